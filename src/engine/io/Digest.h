// Hashes of texts.
#pragma once

#include <string>
#include <string_view>

namespace engine {

/// MD5 as 32 small hexadecimal digits.
std::string md5(std::string_view text);

}  // namespace engine
