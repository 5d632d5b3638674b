// Hashes of texts.
#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Returns the MD5 hash as 32 hexadecimal digits in lower case.
std::string md5(std::string_view text);

}  // namespace engine
