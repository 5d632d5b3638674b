/*
 * Remembers the texts that were already logged, so that a mistake repeated in every frame gives
 * one line.
 */
#include "engine/core/Slip.h"

#include <set>
#include <string>
#include <utility>

#include "engine/core/Log.h"

namespace engine {

namespace {

SlipHandler slipHandler;
std::set<std::string, std::less<>> logged;

}  // namespace

void slip(std::string_view what) {
    if (logged.emplace(what).second)
        log(what);
    if (slipHandler)
        slipHandler(what);
}

SlipHandler setSlipHandler(SlipHandler handler) {
    // Under the new handler, earlier texts are logged again.
    logged.clear();
    return std::exchange(slipHandler, std::move(handler));
}

}  // namespace engine
