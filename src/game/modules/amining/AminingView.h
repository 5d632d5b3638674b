// The window of the money tree, with buttons for one shake and for ten shakes.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/Create.h"
#include "game/controls/windows/Window.h"
#include "game/records/silverMin/MineListInfoData.h"

namespace game::amining {

/// Shows what one shake and ten shakes cost, and how much silver they bring. Bubbles "mineEvent" for one
/// shake and "tenMineEvent" for ten, or "needsPrices" while the prices are not known.
class MinePanel : public Control {
public:
    void setData(const MineListInfoData& prices);

protected:
    void initialize() override;

private:
    struct PriceRow {
        Ref<CustomLabel> goldLabel, silverLabel;
    };
    PriceRow addPriceRow(double y, const Ref<CustomButton>& btnShake, const char* event);

    PriceRow oneShakeRow, tenShakesRow;
    bool hasPrices = false;
};

class AminingView : public Window {
public:
    MinePanel* minePanel() const { return minePanel_.get(); }
    /// Lets coins fall from the tree. Call this only for shakes that the server has accepted.
    void dropCoins(int shakeCount);

protected:
    void initialize() override;

private:
    void startSwaying();
    void leanTree(std::size_t step);
    void dropCoin();

    Ref<Image> tree;
    Ref<Tween> leanTween;
    std::size_t droppedCoins = 0;
    Ref<MinePanel> minePanel_;
};

}  // namespace game::amining
