#include "engine/core/Mistakes.h"

#include <set>
#include <string>
#include <utility>

#include "engine/core/Log.h"

namespace engine {

namespace {

// Some descriptions contain texts from other programs, which could otherwise fill the memory.
constexpr std::size_t MAX_REMEMBERED_MISTAKES = 1000;

MistakeHandler mistakeHandler;
std::set<std::string, std::less<>> loggedMistakes;

}  // namespace

void reportMistake(std::string_view description) {
    if (!loggedMistakes.contains(description)) {
        log(description);
        if (loggedMistakes.size() < MAX_REMEMBERED_MISTAKES)
            loggedMistakes.emplace(description);
    }
    if (mistakeHandler)
        mistakeHandler(description);
}

MistakeHandler setMistakeHandler(MistakeHandler handler) {
    loggedMistakes.clear();
    return std::exchange(mistakeHandler, std::move(handler));
}

}  // namespace engine
