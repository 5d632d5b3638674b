#include "engine/core/Guard.h"

#include <boost/assert.hpp>
#include <stdexcept>
#include <string>

#include "engine/core/Mistakes.h"

namespace engine {

namespace {

std::function<void(std::string_view)> errorHandler;
bool isHandlingError = false;

}  // namespace

void setErrorHandler(std::function<void(std::string_view)> handler) {
    errorHandler = std::move(handler);
}

void reportError(std::string_view message) {
    reportMistake("uncaught error: " + std::string(message));
    // An error inside the handler is not passed to the handler, which must not be called again while it runs.
    if (!errorHandler || isHandlingError)
        return;
    isHandlingError = true;
    runGuarded([&] { errorHandler(message); });
    isHandlingError = false;
}

}  // namespace engine

// Boost calls these two functions when an assertion fails, also in release builds. They throw, so that the
// use of an empty Ref is caught by runGuarded() instead of ending the program.
void boost::assertion_failed(const char* condition, const char* function, const char*, long) {
    throw std::logic_error(std::string("not ") + condition + " in " + function);
}

void boost::assertion_failed_msg(const char* condition, const char*, const char* function, const char* file,
                                 long line) {
    assertion_failed(condition, function, file, line);
}
