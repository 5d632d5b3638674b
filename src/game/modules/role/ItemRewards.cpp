#include "game/modules/role/ItemRewards.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/items/Rewards.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/ModuleManager.h"

namespace game::role {

namespace {

// Codes in the field `tid` of a treasure map. They say why the player can't enter the treasure cave. The
// local server sends neither of them.
constexpr int NO_HUNTS_LEFT = 99999, LEVEL_TOO_LOW = 88888;
// The merit on the screen is ten times the number that the server sends.
constexpr int MERIT_FACTOR = 10;

const RewardFormat ITEM_REWARD_FORMAT{.codes = {{"g", "redDiamond"},
                                                {"s", "silver"},
                                                {"e", "exp"},
                                                {"vp", "jingji"},
                                                {"rp", "rongyu"},
                                                {"j", "jingli"},
                                                {"m", "huizhang"}}};

/// Opens the treasure cave of a treasure map, or tells the player why he can't enter it. Returns false if the
/// other rewards must stay hidden.
bool openTreasureMap(const Value& map) {
    const int code = map["tid"].toInt();
    if (code == LEVEL_TOO_LOW || code == NO_HUNTS_LEFT) {
        CustomAlert::show(
            text(code == LEVEL_TOO_LOW ? "copy_wufagenghuan" : "copy_jinrixunbaocishuyiyongwan"));
        return code == NO_HUNTS_LEFT;
    }
    ModuleManager::closeAllModule();
    if (openFeature("copy"))
        ModuleManager::tell("copy", "createCopyRoomRequest", {{"copy_id", map["id"]}, {"room_pass", ""}});
    return true;
}

}  // namespace

void showItemRewards(const Value& rewardList) {
    for (const Value& entry : rewardList)
        if (entry["type"].text() == "CANGB" && !openTreasureMap(entry))
            return;
    const auto rewards = rewardsOf(rewardList, ITEM_REWARD_FORMAT);
    for (const auto& reward : rewards)
        if (reward->type == "jingji")
            reward->set("num", std::int64_t{reward->num} * MERIT_FACTOR);
    if (!rewards.empty())
        showRewards(rewards);
}

}  // namespace game::role
