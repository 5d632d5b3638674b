#include "game/controls/TaskGoto.h"

#include <algorithm>

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/OpenLevels.h"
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

/// The names by which requiredLevel() finds the features.
constexpr std::pair<std::string_view, std::string_view> BUILDING_NAMES[] = {
    {"copy", "副本"},      {"rankArena", "竞技场"}, {"smithy", "铁匠铺"},   {"alchemy", "卡牌进化"},
    {"astrology", "占星"}, {"trade", "贸易车队"},   {"skyCity", "天空之城"}};

}  // namespace

bool TaskGoto::isOpenOrShowLevel(std::string_view feature) {
    const auto* building =
        std::ranges::find(BUILDING_NAMES, feature, &std::pair<std::string_view, std::string_view>::first);
    const int level = building == std::end(BUILDING_NAMES) ? 0 : requiredLevel(building->second);
    if (DataManager::userData->level >= level)
        return true;
    CustomAlert::show(text("provision_level_error", level));
    return false;
}

void TaskGoto::go(std::string_view moduleType) {
    const std::vector<std::string> parts = split(std::string(moduleType), '|');
    const Destination* destination =
        std::ranges::find(DESTINATIONS, parts.empty() ? "" : parts[0], &Destination::name);
    if (destination == std::end(DESTINATIONS) || !isOpenOrShowLevel(destination->feature))
        return;
    if (parts.size() > 1 && destination->eventWithNumber)
        ModuleManager::tell(destination->feature, destination->eventWithNumber, Value(parts[1]).toInt());
    else if (destination->eventWithoutNumber)
        ModuleManager::tell(destination->feature, destination->eventWithoutNumber,
                            destination->defaultNumber);
    openFeature(destination->feature);
}

}  // namespace game
