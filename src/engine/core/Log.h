// Log messages for developers.
#pragma once

#include <functional>
#include <string_view>

namespace engine {

/// Writes a line to the standard error output, or to the function that was set with setLogOutput().
void log(std::string_view line);
/// Passes all further lines to `output`, for instance to a test that reads them. An empty function restores
/// the standard error output.
void setLogOutput(std::function<void(std::string_view line)> output);

}  // namespace engine
