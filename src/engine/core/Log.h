// One line of text for the developer.
#pragma once

#include <functional>
#include <string_view>

namespace engine {

/// Writes a line to the debug output.
void log(std::string_view line);
/// Sends the lines elsewhere, such as to a test that reads them; an empty function restores the output.
void setLogOutput(std::function<void(std::string_view line)> output);

}  // namespace engine
