// Reports a developer's mistake after which the game can go on, such as an unknown style or a missing text.
// The game only writes a line to the log, but a test fails.
#pragma once

#include <functional>
#include <string_view>

namespace engine {

/// Logs each text only once, but passes it to the handler every time. After 1000 different texts, new ones
/// are logged every time, so that they don't fill the memory. Call this on the main thread only.
void reportMistake(std::string_view description);

using MistakeHandler = std::function<void(std::string_view description)>;
/// Sets the function that receives all mistakes. Returns the previous function. After this call, mistakes
/// that were already logged can be logged again.
MistakeHandler setMistakeHandler(MistakeHandler handler);

}  // namespace engine
