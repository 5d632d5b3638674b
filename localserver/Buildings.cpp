#include "localserver/Buildings.h"

#include <algorithm>
#include <climits>

#include "game/controls/Adventures.h"
#include "game/controls/OpenLevels.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/net/cmd/AstrologyCmd.h"
#include "game/net/cmd/BossBattleCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/net/cmd/CorpsCmd.h"
#include "game/net/cmd/DeathGameCmd.h"
#include "game/net/cmd/DownCityCmd.h"
#include "game/net/cmd/FishCmd.h"
#include "game/net/cmd/MotorcadeCmd.h"
#include "game/net/cmd/OnlineActivityCmd.h"
#include "game/net/cmd/PassFunsCmd.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "game/net/cmd/SkyCityCmd.h"
#include "game/net/cmd/SmithyCmd.h"
#include "localserver/arena/ArenaRoom.h"

namespace localserver {

using namespace game;

namespace {

struct BuildingRequests {
    FeatureName building;
    /// The first and the last command that belong to the building.
    Command first, last;
    /// The player level that the requests need, if it differs from the level of the building.
    int level = requiredLevel(building);
};

/// All commands of this service belong to the building.
constexpr BuildingRequests allOf(FeatureName building, int dest) {
    return {building, {dest, 0}, {dest, INT_MAX}};
}

// If several rows contain a command, the first of them counts. Commands without a row are always allowed.
constexpr BuildingRequests BUILDING_REQUESTS[] = {
    allOf("副本", CopyCmd::DEST),
    {"抽奖", CardSetCmd::BEGIN_LOTTERY, CardSetCmd::LOTTERY_PROC},
    {"在线活动", OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE, OnlineActivityCmd::BEGAN_TO_DIG},
    {"竞技场", ArenaCmd::ARENA_OPEN_HALL, ArenaCmd::ARENA_INVITE_USER, MIN_ARENA_LEVEL},
    {"竞技场", ArenaCmd::SHADOW_BATTLE_START, ArenaCmd::SHADOW_BATTLE_START, MIN_ARENA_LEVEL},
    allOf("竞技场", ArenaCmd::DEST),
    {"竞技场", RankArenaCmd::ATHLETICS_FIGHT, RankArenaCmd::ATHLETICS_SEE_CARD},
    {"竞技场", RankArenaCmd::READ_REPORT, RankArenaCmd::ATHLETICS_FIGHT_NOTICE},
    {"铁匠铺", SmithyCmd::SMITHY_OPEN_STRENGTHEN, SmithyCmd::SMITHY_START_MIX},
    {"铁匠铺", SmithyCmd::SMITHY_BREAK_ITEM_LIMIT, SmithyCmd::SMITHY_INHERIT},
    {"卡牌进化", CardSetCmd::GET_CARD_EVOLUTION, CardSetCmd::CARD_EVOLUTION},
    // While the boss can be attacked, the city shows his icon to everybody.
    {"Boss战", {BossBattleCmd::DEST, 0}, {BossBattleCmd::DEST, INT_MAX}, 0},
    {"水族箱", FishCmd::FISH_BOX_LIST, FishCmd::FEED_SPEED_UP},
    {"水族箱", FishCmd::ONE_KEY_MATURE, FishCmd::ONE_KEY_MATURE},
    allOf("地下王城", DownCityCmd::DEST),
    allOf("军团", CorpsCmd::CORPS_DEST),
    {"占星", AstrologyCmd::OPEN_DIVINE_LIST, AstrologyCmd::BUY_STORE_SKILL},
    {"占星", AstrologyCmd::GET_DIVINE_AWARD, AstrologyCmd::GET_DIVINE_AWARD},
    allOf("闯关", PassFunsCmd::DEST),
    {"贸易车队", MotorcadeCmd::REFRESH_QUALITY, MotorcadeCmd::SPEED_UP},
    {"贸易车队", MotorcadeCmd::CALL_CAR, MotorcadeCmd::GET_POINT_AWARD},
    allOf("天空之城", SkyCityCmd::DEST),
    allOf("死亡游戏", DeathGameCmd::DEST),
    {"魔化卡牌", CardSetCmd::GET_CARD_WAKE, CardSetCmd::CARD_WAKE},
};

constexpr bool hasRequests(std::string_view building) {
    return std::ranges::any_of(BUILDING_REQUESTS,
                               [=](const BuildingRequests& row) { return row.building == building; });
}
static_assert(
    std::ranges::all_of(ADVENTURES, hasRequests, &Adventure::name),
    "BUILDING_REQUESTS needs a row for each adventure, so that players of a lower level can't use it.");

}  // namespace

int requiredLevelOf(game::Command command) {
    const auto row = std::ranges::find_if(BUILDING_REQUESTS, [=](const BuildingRequests& one) {
        return command >= one.first && command <= one.last;
    });
    return row == std::end(BUILDING_REQUESTS) ? 0 : row->level;
}

}  // namespace localserver
