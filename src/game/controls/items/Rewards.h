// Functions that read rewards from the server's data. The server uses different names and codes for them. The
// result can be shown in a list or in the reward strip.
//
//     list->setDataProvider(
//         make<ListCollection>(rewardsOf(reply.value["award_list"], NUMBERED_REWARD_FORMAT)));
//     showRewards(rewardsOf(reply.value["awardData"]));
//
// Use a list cell that derives from BaseAwardItemRenderer.
#pragma once

#include "game/records/common/BaseAwardData.h"
#include "game/records/common/ItemData.h"
#include "game/records/generated/CardsAndItems.h"

namespace game {

/// The names and codes that some data of the server uses for rewards. The first three members are the names
/// of fields.
struct RewardFormat {
    std::string typeField = "type";
    std::string idField = "id";
    std::string numField = "num";
    /// Pairs of a code that is only used in this data, and the usual code, such as {"2", "card"}. All other
    /// codes stay unchanged.
    std::vector<std::pair<std::string, std::string>> codes;
};

/// In this format, 1 is silver, 2 a card, 3 an item and 4 medals.
inline const RewardFormat NUMBERED_REWARD_FORMAT{
    "award_type", "award_id", "num", {{"1", "S"}, {"2", "card"}, {"3", "item"}, {"4", "M"}}};

/// The format for the rewards of caravans: like NUMBERED_REWARD_FORMAT, but without medals.
inline const RewardFormat TRADE_REWARD_FORMAT{
    "award_type", "award_id", "num", {{"1", "S"}, {"2", "card"}, {"3", "item"}}};

class RewardListTip;

enum class RewardKind { None, Card, Item, Currency };
/// Returns None for an unknown code.
RewardKind rewardKind(std::string_view code);

/// Returns an amount of a currency as an item. `currency` is the item that stands for it.
engine::Ref<ItemData> currencyItem(Item::Id currency, int count);

/// Returns the rewards in their original order, without those that are unknown to the game.
std::vector<engine::Ref<BaseAwardData>> rewardsOf(const engine::Value& entries,
                                                  const RewardFormat& format = {});

/// Shows the rewards in the reward strip. Each copy of a card is shown separately, and the amounts of a
/// currency are added up.
void showRewards(const std::vector<engine::Ref<BaseAwardData>>& rewards, std::string_view tips = {});
/// Shows the rewards in another strip, whose class derives from RewardListTip.
void showRewardsIn(RewardListTip& strip, const std::vector<engine::Ref<BaseAwardData>>& rewards,
                   std::string_view tips = {});

}  // namespace game
