// The tree in its garden, with the two offers at its foot.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/Create.h"
#include "game/controls/windows/Window.h"
#include "game/records/silverMin/MineListInfoData.h"

namespace game::amining {

/// Bubbles "mineEvent" and "tenMineEvent".
class MinePanel : public Control {
public:
    void setData(const MineListInfoData& offers);

protected:
    void initialize() override;

private:
    struct Offer {
        Ref<CustomLabel> price, yield;
    };
    Offer addOffer(double y, const Ref<CustomButton>& shake, const char* event);

    Offer one, ten;
};

class AminingView : public Window {
public:
    MinePanel* minePanel() const { return offers.get(); }
    /// The tree sways at every tap; coins fall only for shakes that were granted.
    void dropCoins(int shakes);

protected:
    void initialize() override;

private:
    void shake();
    void lean(std::size_t step);
    void dropCoin();

    Ref<Image> tree;
    Ref<Tween> leaning;
    std::size_t dropped = 0;
    Ref<MinePanel> offers;
};

}  // namespace game::amining
