// The light of an upgrade. It decides nothing and takes no touches: without it the screen is still right.
#pragma once

#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "game/base/Basics.h"
#include "game/records/common/CardData.h"

namespace game::alchemy {

/// Half a second in which sparks run from the bar to the card, which swells, shakes and whitens. Then it puts
/// the card back as it was, and goes. Raises "drained" with the share that has left the bar.
class UpgradeCharge : public Container {
public:
    UpgradeCharge(DisplayObject* card, Rect bar, Point target, int quality);

private:
    void showAt(double time);
    void finish();

    const Weak<DisplayObject> card;
    const Point rest, target;
    const Rect bar;
    Ref<Image> glow;
    std::vector<Ref<Image>> sparks;
};

/// Lies in the new card's tip until that closes: rays from behind it, the card cooling from white, and a spark
/// on each number that has grown.
class UpgradeReveal : public Container {
public:
    /// Opens the tip. `before` may be null.
    static void show(const CardData* before, const Ref<CardData>& after);

    UpgradeReveal(DisplayObject* card, Point middle, const CardData* before, const CardData& after);

protected:
    void onDispose() override;

private:
    void showAt(double time);

    const Weak<DisplayObject> card;
    const Point rest;
    Ref<Image> backdrop;
    std::vector<Ref<Image>> sparks;
};

}  // namespace game::alchemy
