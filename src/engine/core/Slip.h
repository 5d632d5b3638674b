// A developer's mistake that the game survives, such as an unknown style or a missing text. In the game it is
// a line in the log; a test that meets one fails.
#pragma once

#include <functional>
#include <string_view>

namespace engine {

/// Logs it, once for each wording, and tells the handler every time. Main thread only.
void slip(std::string_view what);

using SlipHandler = std::function<void(std::string_view what)>;
/// Returns the handler that it replaces.
SlipHandler setSlipHandler(SlipHandler handler);

}  // namespace engine
