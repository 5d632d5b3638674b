#include "engine/core/Mistakes.h"

#include <set>
#include <string>
#include <utility>

#include "engine/core/Log.h"

namespace engine {

namespace {

MistakeHandler mistakeHandler;
std::set<std::string, std::less<>> loggedMistakes;

}  // namespace

void reportMistake(std::string_view description) {
    if (loggedMistakes.emplace(description).second)
        log(description);
    if (mistakeHandler)
        mistakeHandler(description);
}

MistakeHandler setMistakeHandler(MistakeHandler handler) {
    loggedMistakes.clear();
    return std::exchange(mistakeHandler, std::move(handler));
}

}  // namespace engine
