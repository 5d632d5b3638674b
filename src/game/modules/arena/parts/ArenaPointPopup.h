// What the ranking pays to whom: by day and week items, by month cards.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/items/BaseItemItemRenderer.h"
#include "kit/ListCollection.h"

namespace game::arena {

/// Who earns it, and the sums that come with it.
class TierItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    /// Shows the thing itself, and returns where it ends.
    virtual double showPrize() = 0;

private:
    struct Sum {
        const char* field;
        Ref<CustomLabel> amount;
        Ref<Image> icon;
    };

    Ref<CustomLabel> lblTier;
    std::vector<Sum> sums;
};

class ArenaPointRewardItemRenderer : public TierItemRenderer {
protected:
    void initialize() override;
    double showPrize() override;

private:
    Ref<Image> plate;
    Ref<TapItemItemRenderer> item;
    Ref<CustomLabel> count;
};

class ArenaPointCardItemRenderer : public TierItemRenderer {
protected:
    void initialize() override;
    double showPrize() override;

private:
    Ref<TapCardItemRenderer> card;
};

class ArenaPointPopup : public View {
protected:
    void initialize() override;

private:
    void addPeriod(const char* title, Rect area, Ref<ListCollection> tiers);
    void addMonth(Rect area);
    void showTexts();

    Ref<CustomLabel> lblDay, lblWeek, lblMonth;
};

}  // namespace game::arena
