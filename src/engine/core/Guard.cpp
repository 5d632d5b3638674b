#include "engine/core/Guard.h"

#include <boost/assert.hpp>
#include <stdexcept>
#include <string>

#include "engine/core/Slip.h"

namespace engine {

namespace {

std::function<void(std::string_view)> errorHandler;
bool handling = false;

}  // namespace

void setErrorHandler(std::function<void(std::string_view)> handler) {
    errorHandler = std::move(handler);
}

void reportError(std::string_view message) {
    slip("uncaught error: " + std::string(message));
    // Not reentrant: an error inside the handler is only logged.
    if (!errorHandler || handling)
        return;
    handling = true;
    guarded([&] { errorHandler(message); });
    handling = false;
}

}  // namespace engine

// Boost's assertions throw, in release builds too: using an empty Ref ends in guarded(), not in a crash.
void boost::assertion_failed(const char* condition, const char* function, const char*, long) {
    throw std::logic_error(std::string("not ") + condition + " in " + function);
}

void boost::assertion_failed_msg(const char* condition, const char*, const char* function, const char* file,
                                 long line) {
    assertion_failed(condition, function, file, line);
}
