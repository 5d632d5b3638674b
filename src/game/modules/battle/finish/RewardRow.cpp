/*
 * Turns the different kinds of battle rewards into one list of cards and items, and shows it as a
 * row of cells. FinishScreen first calls rewardsOf() and creates the row only if the list has
 * entries. Later it calls playEntrance(), which puts short light effects over the visible cells.
 * The effects are children of the row and not of the list, and remove themselves.
 */
#include "game/modules/battle/finish/RewardRow.h"

#include "engine/display/Additive.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/cards/GoodsCardItremRenderer.h"
#include "game/controls/cards/Sheen.h"
#include "game/controls/items/Rewards.h"
#include "game/manager/DataManager.h"
#include "game/records/battle/BattleArenaRankRewardData.h"
#include "game/records/battle/BattleArenaRewardData.h"
#include "game/records/battle/BattleMapRewardData.h"
#include "game/records/battle/BattleSkyCityRewardData.h"
#include "game/records/common/ItemData.h"

namespace game::battle {

namespace {

// Limits the width of the row and also the number of light effects. Further rewards are still in
// the list, but outside its visible part.
constexpr int MAX_VISIBLE_CELLS = 5;
constexpr double WIDTH = BaseCardItemRenderer::WIDTH, HEIGHT = BaseCardItemRenderer::HEIGHT, GAP = 10;

struct RewardList {
    void addCard(const Value& id) { rewards.push_back(DataManager::getCardByID(id.toInt(), true)); }
    void addItem(const Value& id, int count) {
        const auto item = DataManager::getItemByID(id.toInt(), true);
        item->item_num = count;
        rewards.push_back(item);
    }
    void addAmount(Item::Id currency, int count) {
        // An amount of 0 or less gets no cell.
        if (count > 0)
            rewards.push_back(currencyItem(currency, count));
    }

    // Cards and items come first, so that the player doesn't miss them.
    void add(const BattleMapRewardData& reward) {
        for (const Value& card : reward.card_info.items())
            addCard(card["cid"]);
        for (const Value& item : reward.item_info.items())
            addItem(item["equip_id"], item["num"].toInt());
        addAmount(Item::EXPERIENCE, reward.exp);
        addAmount(Item::SILVER, reward.silver);
        addAmount(Item::CARD_EXPERIENCE, reward.cardExp);
    }

    void add(const BattleSkyCityRewardData& reward) {
        using Reward = BattleSkyCityRewardData;
        for (const Value& award : reward.ext_award.items()) {
            // The kind decides what award_id means: the id of a card, the id of an item, or the
            // number of medals. Awards of other kinds are left out.
            const int kind = award["award_type"].toInt();
            if (kind == Reward::CARD)
                addCard(award["award_id"]);
            else if (kind == Reward::ITEM)
                addItem(award["award_id"], 1);
            else if (kind == Reward::MEDALS)
                addAmount(Item::MEDALS, award["award_id"].toInt());
        }
        addAmount(Item::EXPERIENCE, reward.exp_award);
        addAmount(Item::SILVER, reward.silver_award);
    }

    void add(const BattleArenaRewardData& reward) {
        if (reward.battleType == BattleArenaRewardData::DIAMOND_RACE)
            addAmount(Item::BLUE_DIAMONDS, reward.getPoint);
        else
            addAmount(Item::MERIT, Value(reward.getPoint * 10.0).toInt());
    }

    std::vector<Value> rewards;
};

class RewardCell : public GoodsCardItremRenderer {
    void initialize() override {
        // Added before the base class adds its parts, so that it lies behind them.
        add(picture("reward-cell", "battle"), 0, 0, WIDTH, HEIGHT);
        GoodsCardItremRenderer::initialize();
        setTextFormat(22, 0xFFFFFF, true);
    }
    // The cell has a background of its own, so hide the empty card behind an item.
    void commitData() override {
        GoodsCardItremRenderer::commitData();
        baseCardItemRenderer->setVisible(!imgGoodsIcon->isVisible());
    }
};

Colour lightColour(const Value& entry) {
    constexpr Colour BY_QUALITY[] = {0xFFD890, 0xCFD8E0, 0x8DF05A, 0x58B0FF, 0xC878FF, 0xFFB83A, 0xFF5A3A};
    // Cards are rated by "lv" and everything else by "quality". The limits fit the seven colours,
    // so a value of 9 uses the last one and a negative value the first.
    return BY_QUALITY[std::clamp(entry[entry.as<CardData>() ? "lv" : "quality"].toInt(), 0, 6)];
}

}  // namespace

// Returns an empty list if there is no reward or its type isn't known here.
std::vector<Value> rewardsOf(const Value& reward) {
    RewardList cells;
    if (const auto map = reward.as<BattleMapRewardData>())
        cells.add(*map);
    else if (const auto sky = reward.as<BattleSkyCityRewardData>())
        cells.add(*sky);
    else if (const auto arena = reward.as<BattleArenaRewardData>())
        cells.add(*arena);
    else if (const auto ladder = reward.as<BattleArenaRankRewardData>())
        cells.addAmount(Item::HONOUR, ladder->score);
    return cells.rewards;
}

RewardRow::RewardRow(const std::vector<Value>& rewards) : entries(rewards) {
    // The last cell has no gap after it, so three cells need 3 * WIDTH + 20. The list must not be
    // empty, or the width would be negative.
    setSize(std::min<int>(std::ssize(entries), MAX_VISIBLE_CELLS) * (WIDTH + GAP) - GAP, HEIGHT);
    const auto list = add(make<List>(cells<RewardCell>(), Row{.gap = GAP}), 0, 0, width(), HEIGHT);
    list->setName("rewards");
    list->setScrollBarsVisible(false);
    list->setDataProvider(make<ListCollection>());
    for (const Value& entry : entries)
        list->dataProvider()->append(entry);
    // The scroll bars are hidden, so this picture beside the row is the sign that there is more to
    // see.
    if (std::ssize(entries) > MAX_VISIBLE_CELLS)
        add(picture("more-rewards", "battle"), width() + 6, HEIGHT / 2 - 18);
}

void RewardRow::playEntrance() {
    // With the pivot in the middle, the row shrinks from 1.09 to 1 evenly towards its centre.
    centrePivot();
    setScale(1.09);
    scaleTo(this, 1, 0.15, ease::out);
    for (int i = 0; i < std::min<int>(std::ssize(entries), MAX_VISIBLE_CELLS); ++i)
        shineOnCell(i);
}

void RewardRow::shineOnCell(int index) {
    // The origin of the container is the middle of the cell, so the light and the sheen are placed
    // relative to that point.
    const auto lights = add(make<Additive<Container>>(), index * (WIDTH + GAP) + WIDTH / 2, HEIGHT / 2);
    const auto cardLight = lights->add(picture("light/card", "lights"));
    cardLight->setPivot(cardLight->width() / 2, cardLight->height() / 2);
    cardLight->setScale(0.42);
    cardLight->setTint(lightColour(entries[index]));
    // When the card's light has faded, the whole container goes, and the sheen with it.
    fadeTo(cardLight.get(), 0, 0.6)->onComplete(lights.get(), [lights = lights.get()] { lights->dispose(); });
    // The area is 3 smaller than the cell on each side. The last value rises from 0.1 for the
    // first cell to 0.3 for the fifth.
    showSheen(*lights, {3 - WIDTH / 2, 3 - HEIGHT / 2, WIDTH - 6, HEIGHT - 6}, 0.1 + 0.05 * index);
}

}  // namespace game::battle
