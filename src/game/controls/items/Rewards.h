// What an action brings, whatever its source calls it: for the cells of a list, or for the strip that tells
// the player what is his now.
//
//     list->setDataProvider(make<ListCollection>(rewardsOf(reply.value["award_list"], NUMBERED_REWARDS)));
//     showRewards(rewardsOf(reply.value["awardData"]));
//
// Cells derive from BaseAwardItemRenderer.
#pragma once

#include "game/records/common/BaseAwardData.h"
#include "game/records/common/ItemData.h"

namespace game {

/// How a source writes its rewards down.
struct RewardSource {
    std::string type = "type";
    std::string id = "id";
    std::string num = "num";
    /// Codes of its own, and what they are called everywhere else: {"2", "card"}. The other ones stay.
    std::vector<std::pair<std::string, std::string>> codes;
};

/// 1 is silver, 2 a card, 3 an item, 4 badges.
inline const RewardSource NUMBERED_REWARDS{
    "award_type", "award_id", "num", {{"1", "S"}, {"2", "card"}, {"3", "item"}, {"4", "M"}}};

/// The caravans' awards: the same without the badges.
inline const RewardSource TRADE_REWARDS{
    "award_type", "award_id", "num", {{"1", "S"}, {"2", "card"}, {"3", "item"}}};

class RewardListTip;

enum class RewardKind { None, Card, Item, Currency };
RewardKind rewardKind(std::string_view code);

/// So much of a currency, as an item with its name. Each has an item of the same number as its picture.
engine::Ref<ItemData> pileOf(std::string_view picture, int count);

/// In their order. What the game knows no picture for is left out.
std::vector<engine::Ref<BaseAwardData>> rewardsOf(const engine::Value& entries,
                                                  const RewardSource& source = {});

/// In the reward strip: a card as often as there are copies, and of each currency the sum.
void showRewards(const std::vector<engine::Ref<BaseAwardData>>& rewards, std::string_view tips = {});
/// The same in a strip of another look.
void showRewardsIn(RewardListTip& strip, const std::vector<engine::Ref<BaseAwardData>>& rewards,
                   std::string_view tips = {});

}  // namespace game
