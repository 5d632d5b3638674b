// Light effects for upgrades. They only decorate: they change no data and do not react to taps.
#pragma once

#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "game/records/common/CardData.h"
#include "game/utils/Basics.h"

namespace game::alchemy {

/// The effect during an upgrade: for half a second, sparks fly from the experience bar to the card, which
/// grows, shakes and turns white. Then the card is shown normally again, and the effect disposes itself.
/// Raises "drained" with the share of the bar (0 to 1) that is already empty.
class UpgradeCharge : public Container {
public:
    UpgradeCharge(DisplayObject* card, Rect bar, Point target, int quality);

private:
    void showAt(double time);
    void finish();

    const Weak<DisplayObject> card;
    const Point restPosition, target;
    const Rect bar;
    Ref<Image> glow;
    std::vector<Ref<Image>> sparks;
};

/// The effect for the new card. It is a child of the card tip until the tip is closed: rays shine around the
/// card, the card fades from white to its own colours, and a spark appears on each number that has grown.
class UpgradeReveal : public Container {
public:
    /// Opens the tip of the card `after` with this effect. `before` is the old card, or null if there is
    /// none; then no sparks appear.
    static void show(const CardData* before, const Ref<CardData>& after);

    UpgradeReveal(DisplayObject* card, Point middle, const CardData* before, const CardData& after);

protected:
    void onDispose() override;

private:
    void showAt(double time);

    const Weak<DisplayObject> card;
    const Point restPosition;
    Ref<Image> backdrop;
    std::vector<Ref<Image>> sparks;
};

}  // namespace game::alchemy
