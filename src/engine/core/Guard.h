// Exceptions are caught at the entry points (a touch, a timer, a reply), and the program goes on.
#pragma once

#include <exception>
#include <functional>
#include <string_view>

namespace engine {

/// Who hears of errors that nobody caught; without a handler they are only logged.
void setErrorHandler(std::function<void(std::string_view message)> handler);
void reportError(std::string_view message);

template <class Function>
void guarded(Function&& function) {
    try {
        function();
    } catch (const std::exception& error) {
        reportError(error.what());
    } catch (...) {
        reportError("unknown error");
    }
}

}  // namespace engine
