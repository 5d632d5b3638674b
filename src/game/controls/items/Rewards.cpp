#include "game/controls/items/Rewards.h"

#include <algorithm>

#include "game/controls/Single.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"

namespace game {

namespace {

// The server sends the number of copies. Limit it, so that a wrong number can't create too many cells.
constexpr int MOST_COPIES = 50;

}  // namespace

RewardKind rewardKind(std::string_view code) {
    if (code == "card" || code == "C")
        return RewardKind::Card;
    if (code == "item" || code == "I")
        return RewardKind::Item;
    return currencyOf(code) ? RewardKind::Currency : RewardKind::None;
}

Ref<ItemData> pileOf(std::string_view picture, int count) {
    const auto pile = DataManager::getItemByID(Value(picture).toInt(), true);
    pile->item_img = picture;
    pile->item_num = count;
    return pile;
}

std::vector<Ref<BaseAwardData>> rewardsOf(const Value& entries, const RewardSource& source) {
    std::vector<Ref<BaseAwardData>> rewards;
    for (const Value& entry : entries) {
        std::string code = entry[source.type].toText();
        for (const auto& [own, common] : source.codes)
            if (own == code) {
                code = common;
                break;
            }
        if (rewardKind(code) == RewardKind::None)
            continue;
        rewards.push_back(make<BaseAwardData>());
        rewards.back()->type = code;
        rewards.back()->id = entry[source.id].toInt();
        rewards.back()->num = entry[source.num].toInt();
    }
    return rewards;
}

void showRewards(const std::vector<Ref<BaseAwardData>>& rewards, std::string_view tips) {
    showRewardsIn(single<RewardListTip>(), rewards, tips);
}

void showRewardsIn(RewardListTip& strip, const std::vector<Ref<BaseAwardData>>& rewards,
                   std::string_view tips) {
    Value things = Value::array();
    RewardAmounts amounts;
    for (const auto& reward : rewards) {
        const RewardKind kind = rewardKind(reward->type);
        if (kind == RewardKind::Card) {
            const Value card = DataManager::getCardByID(reward->id);
            for (int copy = std::clamp(reward->num, 1, MOST_COPIES); copy > 0; --copy)
                things.append(card);
        } else if (kind == RewardKind::Item) {
            const auto item = make<ItemData>();
            item->copy(DataManager::getItemByID(reward->id).get());
            item->item_num = reward->num;
            things.append(item);
        } else if (const Currency* currency = currencyOf(reward->type); currency && currency->amount) {
            int& sum = amounts.*currency->amount;
            sum = Value(std::int64_t{sum} + reward->num).toInt();
        }
    }
    strip.present(things, amounts, tips);
}

}  // namespace game
