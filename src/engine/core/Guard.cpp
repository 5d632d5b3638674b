#include "engine/core/Guard.h"

#include <string>

#include "engine/core/Log.h"

namespace engine {

namespace {

std::function<void(std::string_view)> errorHandler;
bool handling = false;

}  // namespace

void setErrorHandler(std::function<void(std::string_view)> handler) {
    errorHandler = std::move(handler);
}

void reportError(std::string_view message) {
    log("uncaught error: " + std::string(message));
    // An error while the last one is shown is only logged, or they would call each other for ever.
    if (!errorHandler || handling)
        return;
    handling = true;
    guarded([&] { errorHandler(message); });
    handling = false;
}

}  // namespace engine
