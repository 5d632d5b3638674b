#include "game/modules/fish/items/FishItemRenderer.h"

#include <cmath>

#include "engine/core/Chance.h"
#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "engine/display/Touch.h"
#include "game/controls/Centre.h"
#include "game/controls/Lights.h"
#include "game/manager/DataManager.h"
#include "game/records/fish/FishOffsetData.h"

namespace game::fish {

namespace {

constexpr double YOUNG = 0.7, RIPENING = 0.7;
constexpr Colour AMBER = 0xFFB030;
/// The position of the player's silver, seen from the tank. The coins fly there.
constexpr Point PURSE{245, 50};
/// The position of the glow. The offset for the kind of fish is added to it.
constexpr Point GLOW_PLACE{-14, -10};

// Returns the distance from the upper left corner of the tank. The time of a movement depends on it, and not
// on the length of the way. So the fish swim fast on the left, and slowly on the right.
double fromCorner(Point point) {
    return std::round(std::hypot(point.x, point.y));
}

}  // namespace

double upTo(double most) {
    return std::round(std::uniform_real_distribution<>(0, most)(chance()));
}

FishItemRenderer::FishItemRenderer(Ref<FishInfoVO> fish, Ref<SceneryClock> scenery)
    : dataVO(std::move(fish)), scenery(std::move(scenery)) {
    setSize(120, 130);
}

void FishItemRenderer::initialize() {
    addBody();
    addGauge();
    hint = add(picture("fish/click", "aquarium"), 38, 92);
    hint->setVisible(false);
    on("touch", this, [this](Event& event) {
        if (Touch::of(event).ended())
            dispatch("Tap", dataVO->pid);
    });
    const Point start = somewhere();
    place(start.x, start.y);
    swim();
    if (dataVO->ctime <= 0)
        return ripen();
    growth->start(dataVO->ctime);
    showTime();
    // Update the time when the fish move. Then ten countdowns cause no extra frames.
    scenery->onStep(this, [this](double) { showTime(); });
    growth->on("complete", this, &FishItemRenderer::ripen);
}

void FishItemRenderer::addBody() {
    body = add(make<Container>(), width() / 2, 60);
    body->setTouchable(false);
    glow = body->add(make<Additive<Image>>(texture("fish/shine", "aquarium")));
    glow->setTint(AMBER);
    glow->setAlpha(0);
    glow->setPivot(glow->width() / 2, glow->height() / 2);
    if (const auto offset = DataManager::getFishOffsetByID(dataVO->fid)) {
        glow->place(GLOW_PLACE.x + offset->offsetX, GLOW_PLACE.y + offset->offsetY);
        glow->setScaleX(offset->scaleX);
        glow->setScaleY(offset->scaleY);
    }
    figure = body->add(frameClip("fish/fish" + std::to_string(dataVO->fid) + "_", "aquarium", 2));
    figure->setPivot(figure->width() / 2, figure->height() / 2);
    figure->setScale(YOUNG);
    // Start at a random time of the animation, so that the fish do not all move their tails together.
    figure->advance(upTo(20) / 10);
    scenery->add(figure->motion());
}

void FishItemRenderer::addGauge() {
    gauge = add(make<Container>(), 10, 0);
    gauge->add(picture("fish/time-bg", "aquarium"));
    bar = gauge->add(picture("fish/time1", "aquarium"));
    bar->setVisible(false);
    time = gauge->add(label("font18_bold"));
}

Point FishItemRenderer::somewhere() const {
    return {upTo(parent()->width() - width()), upTo(parent()->height() - height())};
}

void FishItemRenderer::swim() {
    const Point target = somewhere();
    body->setScaleX(target.x > x() ? 1 : -1);
    leg = scenery->tween(this, fromCorner(target) / 50);
    leg->animate(&DisplayObject::x, &DisplayObject::setX, target.x)
        ->animate(&DisplayObject::y, &DisplayObject::setY, target.y)
        ->onComplete(this, &FishItemRenderer::swim);
}

void FishItemRenderer::setIntTime(int seconds) {
    if (growth->isRunning())
        growth->start(seconds);
}

void FishItemRenderer::showTime() {
    if (!growth->isRunning() || std::exchange(shownTime, intTime()) == intTime())
        return;
    const std::string clock = growth->text();
    time->setText(clock.starts_with("00:") ? clock.substr(3) : clock);
    centreOn(time, {gauge->width() / 2, 11});
    const auto kind = DataManager::getBaseFishByID(dataVO->fid);
    const double whole = std::max({1, intTime(), kind ? kind->get("ctime").toInt() : 0});
    bar->setClip(Rect{0, 0, std::round(bar->width() * (1 - intTime() / whole)), bar->height()});
    bar->setVisible(true);
}

void FishItemRenderer::ripen() {
    gauge->setVisible(false);
    hint->setVisible(true);
    // Put the full-grown fish in front of the others. Otherwise a tap could hit a growing fish that swims
    // past, and offer fodder for that one.
    parent()->bringToFront(this);
    fadeTo(glow.get(), 0.8, RIPENING);
    scaleTo(figure.get(), 1, RIPENING, ease::outBack);
    dispatch("HasFishRiped", true);
}

void FishItemRenderer::changeToSilver() {
    leg->cancel();
    growth->stop();
    setTouchable(false);
    setAllVisible(false, body, gauge, hint);
    const auto coins = centreIn(add(picture("fish/silvers", "aquarium")), contentBounds());
    coins->centrePivot();
    coins->setScale(0);
    scaleTo(coins.get(), 1, 0.5, ease::outBack);
    const double seconds = fromCorner({x(), y()}) / 350;
    scaleTo(this, 0, seconds, ease::in);
    moveTo(this, PURSE.x, PURSE.y, seconds)->onComplete(this, [this] { dispose(); });
    every(0.05, this, &FishItemRenderer::dropSpark);
}

void FishItemRenderer::dropSpark() {
    const Point at = bounds().centre();
    const auto spark = parent()->add(light("spark", {40, 40}, 0xFFF0C0, 1), at.x, at.y);
    fadeTo(spark.get(), 0, 0.4)->onComplete(spark.get(), [gone = spark.get()] { gone->dispose(); });
}

void FishItemRenderer::onDispose() {
    growth->dispose();
    Control::onDispose();
}

void BubbleItem::initialize() {
    setSize(46, 46);
    add(picture("fish/bubble", "aquarium"));
}

void BubbleItem::beginMove(SceneryClock& scenery) {
    setScale(0.2);
    const double seconds = (y() - 40) / 50;
    // The bubble fades slowly at first, so that it stays opaque while it is small.
    const auto fade = make<Tween>(this, seconds, ease::in);
    scenery.add(fade->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0));
    scenery.tween(this, seconds)
        ->animate(&DisplayObject::y, &DisplayObject::setY, 50)
        ->animate(&DisplayObject::scale, &DisplayObject::setScale, 1)
        ->onComplete(this, [this] { dispose(); });
}

}  // namespace game::fish
