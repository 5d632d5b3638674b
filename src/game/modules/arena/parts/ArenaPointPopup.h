// The rewards for all ranks: items and money for each day and week, cards and money for each month.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/items/BaseItemItemRenderer.h"
#include "game/modules/arena/ArenaModel.h"
#include "kit/ListCollection.h"

namespace game::arena {

/// The reward for one group of ranks: the name of the group, an item or a card, and up to three amounts of
/// money.
class TierItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    /// Shows the item or the card. Returns the y position at which the amounts of money begin.
    virtual double showReward() = 0;

private:
    struct MoneyAmount {
        const char* field;
        Ref<CustomLabel> lblAmount;
        Ref<Image> icon;
    };

    Ref<CustomLabel> lblTier;
    std::vector<MoneyAmount> moneyAmounts;
};

class ArenaPointRewardItemRenderer : public TierItemRenderer {
protected:
    void initialize() override;
    double showReward() override;

private:
    Ref<Image> itemBackground;
    Ref<TapItemItemRenderer> item;
    Ref<CustomLabel> lblCount;
};

class ArenaPointCardItemRenderer : public TierItemRenderer {
protected:
    void initialize() override;
    double showReward() override;

private:
    Ref<TapCardItemRenderer> card;
};

class ArenaPointPopup : public ViewOf<ArenaModel> {
protected:
    void initialize() override;

private:
    void addPeriod(const char* title, Rect area, Ref<ListCollection> tiers);
    void addMonth(Rect area);
    void showTexts();

    Ref<CustomLabel> lblDay, lblWeek, lblMonth;
};

}  // namespace game::arena
