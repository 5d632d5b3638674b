/*
 * Draws two effects that borrow a card belonging to another display object. Each constructor
 * builds its lights and then starts animateFor(), and showAt() derives the whole picture from the
 * elapsed time alone, without using the previous frame. UpgradeCharge restores the card in
 * finish() and disposes itself, while UpgradeReveal stays until the tip closes and restores the
 * card in onDispose(). Both remember the card's position at the start and hold the card weakly, so
 * it may disappear first.
 */
#include "game/modules/alchemy/evolution/UpgradeLights.h"

#include <numbers>

#include "engine/display/Filter.h"
#include "engine/time/Progress.h"
#include "game/controls/Lights.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/cards/CardTip.h"

namespace game::alchemy {

namespace {

constexpr double CHARGE_SECONDS = 0.5, FLIGHT_SECONDS = 0.26, REVEAL_SECONDS = 1.2;
constexpr int SPARK_COUNT = 16;
// The positions of the numbers on a large card.
constexpr Point GRADE_POSITION{240, 56}, DAMAGE_POSITION{95, 342}, LIFE_POSITION{226, 342};

// Returns a value that rises from 0 to 1 and falls back to 0 while `share` goes from 0 to 1.
double riseAndFall(double share) {
    return std::sin(share * std::numbers::pi);
}

void whiten(DisplayObject* card, double amount) {
    // At 0 the filter is removed altogether, which leaves the card as it was before the effect.
    card->setFilter(amount > 0 ? ColourFilter::brightness(amount) : nullptr);
}

// For this number of seconds, calls `showAt` in every frame with the seconds since the start.
Ref<Tween> animateFor(Object* owner, double seconds, std::function<void(double)> showAt) {
    // Shows the first state without waiting for a frame. It must precede the std::move below, and
    // the lights must exist before animateFor() is called.
    showAt(0);
    const auto motion = tween(owner, seconds);
    motion->animate([] { return 0.0; }, std::move(showAt), seconds);
    return motion;
}

}  // namespace

// `face` must not be null here, because its position is read. Later it may be gone, and the lights
// go on without it.
UpgradeCharge::UpgradeCharge(DisplayObject* face, Rect bar, Point target, int quality)
    : card(face), restPosition{face->x(), face->y()}, target(target), bar(bar) {
    glow = add(light("glow", {340, 400}, colourOfQuality(quality), 0), target.x, target.y);
    for (int i = 0; i < SPARK_COUNT; ++i)
        sparks.push_back(add(light("spark", {64, 64}, 0xFFD070, 0)));
    animateFor(this, CHARGE_SECONDS, [this](double time) {
        showAt(time);
    })->onComplete(this, &UpgradeCharge::finish);
}

void UpgradeCharge::showAt(double time) {
    // Reaches 1 after 0.26 seconds, before the effect ends. The first event, with 0, is raised
    // inside the constructor, before a listener can be attached.
    dispatch("drained", progressAt(time, 0, FLIGHT_SECONDS));
    for (int i = 0; i < SPARK_COUNT; ++i) {
        // Each spark starts at the right end of the remaining bar. At first it moves mostly sideways. It
        // rises when it is under the card.
        const double share = static_cast<double>(i) / SPARK_COUNT,
                     progress = progressAt(time, share * 0.2, FLIGHT_SECONDS);
        // Spark 8 has a share of 0.5: it starts in the middle of the bar after 0.1 seconds. The
        // last one starts after 0.1875 and arrives after 0.4475 seconds, within the half second.
        const Point from{bar.right() - share * bar.width, bar.y + bar.height / 2};
        // i % 5 - 2 gives -2 to 2, so the sparks arrive in five columns, from 28 to the left of
        // the target to 28 to the right.
        sparks[i]->place(std::lerp(from.x, target.x + (i % 5 - 2) * 14, ease::out(progress)),
                         std::lerp(from.y, target.y, ease::in(progress)));
        // Doubling and cutting off at 1 keeps the spark fully visible from one sixth to five
        // sixths of its flight.
        sparks[i]->setAlpha(std::min(1.0, 2 * riseAndFall(progress)));
    }
    const double intensity = ease::in(progressAt(time, 0.1, CHARGE_SECONDS - 0.1));
    glow->setAlpha(intensity);
    if (!card)
        return;
    card->setScale(1 + 0.1 * progressAt(time, 0, CHARGE_SECONDS));
    // The shaking is added to the rest position, not to the current one, so the card cannot drift
    // away.
    card->place(restPosition.x + 3.5 * intensity * std::sin(time * 110),
                restPosition.y + 2 * intensity * std::cos(time * 83));
    whiten(card.get(), 0.9 * intensity);
}

void UpgradeCharge::finish() {
    if (card) {
        card->setScale(1);
        card->place(restPosition.x, restPosition.y);
        whiten(card.get(), 0);
    }
    dispose();
}

// The tip ---------------------------------------------------------------------------------------------------

void UpgradeReveal::show(const CardData* before, const Ref<CardData>& after) {
    // The tip has to show the new card first, because its "biggerCard" is looked up below. `after`
    // must not be null.
    CardTip::show(after);
    CardTip& tip = sharedInstance<CardTip>();
    const Point middle{tip.width() / 2, tip.height() / 2};
    const auto lights = tip.add(make<UpgradeReveal>(tip.find("biggerCard"), middle, before, *after));
    // The tip is shared, so the lights must leave it when it closes.
    tip.manager().once("close", lights.get(), &UpgradeReveal::dispose);
}

UpgradeReveal::UpgradeReveal(DisplayObject* face, Point middle, const CardData* before, const CardData& after)
    : card(face), restPosition{face->x(), face->y()} {
    setTouchable(false);
    backdrop = add(make<Additive<Image>>(texture("evolution-effect1", "effect2")));
    backdrop->centrePivot();
    backdrop->place(middle.x, middle.y);
    backdrop->setTint(colourOfQuality(after.lv));
    // If the grade rises from 3 to 4 but damage and life stay equal, one spark appears. The order
    // of this list is also the order in which the sparks light up.
    for (const auto& [number, position] : {std::pair(&CardData::grade, GRADE_POSITION),
                                           {&CardData::damage, DAMAGE_POSITION},
                                           {&CardData::hp, LIFE_POSITION}})
        if (before && after.*number > before->*number)
            sparks.push_back(add(light("spark", {150, 150}, 0xFFF0C0, 0), restPosition.x + position.x,
                                 restPosition.y + position.y));
    animateFor(this, REVEAL_SECONDS, [this](double time) { showAt(time); });
}

void UpgradeReveal::showAt(double time) {
    backdrop->setAlpha(progressAt(time, 0, 0.15));
    for (std::size_t i = 0; i < sparks.size(); ++i) {
        // The sparks start at 0.4, 0.5 and 0.6 seconds and last 0.5, so the third ends at 1.1,
        // before the animation stops at 1.2.
        const double share = progressAt(time, 0.4 + 0.1 * static_cast<double>(i), 0.5);
        sparks[i]->setAlpha(riseAndFall(share));
        sparks[i]->setRotation(90 * share);
    }
    if (!card)
        return;
    const double growth = 0.35 * (1 - ease::out(progressAt(time, 0, 0.22)));
    card->setScale(1 + growth);
    // Scaling starts at the upper left corner. Moving the card back by half of its growth keeps
    // its centre in place.
    card->place(restPosition.x - growth * BiggerCard::WIDTH / 2,
                restPosition.y - growth * BiggerCard::HEIGHT / 2);
    whiten(card.get(), 0.9 * (1 - progressAt(time, 0, 0.4)));
}

// Shows the card in its normal size, position and colours again, because the same tip will show other cards.
void UpgradeReveal::onDispose() {
    // At the final time the growth and the whitening are 0, so this restores the card even if the
    // tip is closed early.
    showAt(REVEAL_SECONDS);
    Container::onDispose();
}

}  // namespace game::alchemy
