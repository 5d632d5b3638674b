#include "game/controls/TaskGoto.h"

#include <algorithm>

#include "engine/text/Characters.h"
#include "game/controls/Doors.h"
#include "game/manager/ModuleManager.h"

namespace game {

namespace {

struct Way {
    std::string_view word;
    const char* feature;
    /// Told to the feature with the argument, before its window opens.
    const char* event = nullptr;
    /// The same without an argument.
    const char* otherwise = nullptr;
    int usual = 0;
};

constexpr int NEWEST_CHAPTER = 3;

constexpr Way WAYS[] = {
    {"map", "map", "setChapter", "setOpenType", NEWEST_CHAPTER},
    {"role", "role"},
    {"amining", "amining"},
    {"shop", "shop"},
    {"rankArena", "rankArena", "Open", "Open"},
    {"copy", "copy"},
    {"alchemy", "alchemy"},
    {"smithy", "smithy"},
    {"cardSet", "CardSet", "Open", "Open"},
    {"mail", "mail"},
    {"setting", "setting"},
    {"chat", "chat"},
    {"tower", "tower"},
    {"task", "task"},
};

}  // namespace

void TaskGoto::go(std::string_view moduleType) {
    const std::vector<std::string> parts = split(std::string(moduleType), '|');
    const Way* way = std::ranges::find(WAYS, parts.empty() ? "" : parts[0], &Way::word);
    if (way == std::end(WAYS))
        return;
    if (parts.size() > 1 && way->event)
        ModuleManager::tell(way->feature, way->event, Value(parts[1]).toInt());
    else if (way->otherwise)
        ModuleManager::tell(way->feature, way->otherwise, way->usual);
    openFeature(way->feature);
}

}  // namespace game
