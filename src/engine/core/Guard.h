// Catches exceptions where the game's code is called (for a touch, a timer or a reply), so that the program
// goes on after an error.
#pragma once

#include <exception>
#include <functional>
#include <string_view>

namespace engine {

/// Sets the function that receives errors which no other code caught. An empty function removes the old one.
void setErrorHandler(std::function<void(std::string_view message)> handler);
/// Passes an error that no other code caught to the error handler. Also reports it as a mistake (see
/// Mistakes.h).
void reportError(std::string_view message);

/// Calls the function. If it throws an exception, the exception is reported and goes no further.
template <class Function>
void runGuarded(Function&& function) {
    try {
        function();
    } catch (const std::exception& error) {
        reportError(error.what());
    } catch (...) {
        reportError("unknown error");
    }
}

/// Returns a function that does the same, but reports exceptions instead of passing them on. Use this to call
/// functions of others in the middle of something that an exception must not stop.
template <class... Arguments>
std::function<void(Arguments...)> guarded(std::function<void(Arguments...)> function) {
    if (!function)
        return function;
    return [function = std::move(function)](Arguments... arguments) {
        runGuarded([&] { function(arguments...); });
    };
}

}  // namespace engine
