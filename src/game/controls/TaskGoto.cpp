/*
 * Turns a short text into an opened window. go() looks up the first part of the text in a table,
 * checks the player's level, passes a number on as an event and then opens the feature. The level
 * check translates the feature into the name under which its required level is found, and a level
 * that is too low ends the way with an alert.
 */
#include "game/controls/TaskGoto.h"

#include <algorithm>

#include "engine/text/Characters.h"
#include "game/controls/Adventures.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

struct Destination {
    std::string_view name;
    const char* feature;
    /// The event that the feature receives before its window opens. Its data is the number in a text such as
    /// "map|160001".
    const char* eventWithNumber = nullptr;
    /// The event that the feature receives if the text contains no number.
    const char* eventWithoutNumber = nullptr;
    /// The data of `eventWithoutNumber`.
    int defaultNumber = 0;
};

constexpr int OPEN_NEWEST_CHAPTER = 3;

// The first two columns can differ, as for "cardSet". Entries without events just open their
// window, so a number after them is ignored: "role|5" acts like "role".
constexpr Destination DESTINATIONS[] = {
    {"map", "map", "setChapter", "setOpenType", OPEN_NEWEST_CHAPTER},
    {"role", "role"},
    {"amining", "amining"},
    {"shop", "shop", "showTab"},
    {"rankArena", "rankArena", "Open", "Open"},
    {"copy", "copy"},
    {"alchemy", "alchemy", "showTab"},
    {"smithy", "smithy", "showTab"},
    {"cardSet", "CardSet", "Open", "Open"},
    {"mail", "mail"},
    {"setting", "setting"},
    {"chat", "chat"},
    {"tower", "tower"},
    {"task", "task"},
};

/// The features that are buildings of the city. All others are adventures, or always open.
struct Building {
    std::string_view feature;
    FeatureName name;
};
constexpr Building BUILDINGS[] = {{"copy", "副本"},
                                  {"rankArena", "竞技场"},
                                  {"smithy", "铁匠铺"},
                                  {"alchemy", "卡牌进化"},
                                  {"corps", "军团"}};

// Buildings are searched before adventures. A feature in neither table gets a default FeatureName.
FeatureName nameOf(std::string_view feature) {
    for (const Building& building : BUILDINGS)
        if (building.feature == feature)
            return building.name;
    for (const Adventure& adventure : ADVENTURES)
        if (adventure.feature == feature)
            return adventure.name;
    return {};
}

}  // namespace

bool TaskGoto::isOpenOrShowLevel(std::string_view feature) {
    const int level = requiredLevel(nameOf(feature));
    // The required level itself is enough: if 10 is needed, 10 passes and 9 gets the alert.
    if (DataManager::userData->level >= level)
        return true;
    CustomAlert::show(text("provision_level_error", level));
    return false;
}

void TaskGoto::go(std::string_view moduleType) {
    const std::vector<std::string> parts = split(std::string(moduleType), '|');
    const Destination* destination =
        std::ranges::find(DESTINATIONS, parts.empty() ? "" : parts[0], &Destination::name);
    // The end of the table must be tested first, as there is no feature to read from it. An empty
    // text also stops here, because no entry has an empty name.
    if (destination == std::end(DESTINATIONS) || !isOpenOrShowLevel(destination->feature))
        return;
    // "map|160001" sends setChapter with 160001, and "map" alone sends setOpenType with
    // OPEN_NEWEST_CHAPTER. "shop" without a number sends nothing.
    if (parts.size() > 1 && destination->eventWithNumber)
        ModuleManager::tell(destination->feature, destination->eventWithNumber, Value(parts[1]).toInt());
    else if (destination->eventWithoutNumber)
        ModuleManager::tell(destination->feature, destination->eventWithoutNumber,
                            destination->defaultNumber);
    openFeature(destination->feature);
}

}  // namespace game
