#include "game/modules/fish/items/FishItemRenderer.h"

#include <cmath>

#include "engine/core/Event.h"
#include "engine/core/RandomGenerator.h"
#include "engine/display/Motion.h"
#include "engine/display/Touch.h"
#include "game/controls/Centre.h"
#include "game/controls/Lights.h"
#include "game/manager/DataManager.h"
#include "game/records/fish/FishOffsetData.h"

namespace game::fish {

namespace {

constexpr double YOUNG_SCALE = 0.7, RIPENING_SECONDS = 0.7;
constexpr Colour GLOW_COLOUR = 0xFFB030;
/// The position of the player's silver, seen from the tank. The coins fly there.
constexpr Point SILVER_POSITION{245, 50};
/// The position of the glow. The offset for the kind of fish is added to it.
constexpr Point GLOW_POSITION{-14, -10};

// Returns the distance between a point and the upper left corner of the tank. The duration of a movement
// depends on this distance, not on the length of the movement.
double distanceFromCorner(Point point) {
    return std::round(std::hypot(point.x, point.y));
}

}  // namespace

double randomUpTo(double max) {
    return std::round(std::uniform_real_distribution<>(0, max)(randomGenerator()));
}

FishItemRenderer::FishItemRenderer(Ref<FishInfoVO> fish, Ref<SceneryClock> scenery)
    : dataVO(std::move(fish)), sceneryClock(std::move(scenery)) {
    setSize(120, 130);
}

void FishItemRenderer::initialize() {
    addBody();
    addTimeBar();
    tapHint = add(picture("fish/click", "aquarium"), 38, 92);
    tapHint->setVisible(false);
    on("touch", this, [this](Event& event) {
        if (Touch::of(event).ended())
            dispatch("Tap", dataVO->pid);
    });
    const Point start = randomPosition();
    place(start.x, start.y);
    swimToNextPosition();
    if (dataVO->ctime <= 0)
        return onFullGrown();
    growthCountdown->start(dataVO->ctime);
    showTime();
    // Update the time only when the fish move, so that the countdowns cause no extra frames.
    sceneryClock->onStep(this, [this](double) { showTime(); });
    growthCountdown->on("complete", this, &FishItemRenderer::onFullGrown);
}

void FishItemRenderer::addBody() {
    body = add(make<Container>(), width() / 2, 60);
    body->setTouchable(false);
    glow = body->add(make<Additive<Image>>(texture("fish/shine", "aquarium")));
    glow->setTint(GLOW_COLOUR);
    glow->setAlpha(0);
    glow->setPivot(glow->width() / 2, glow->height() / 2);
    if (const auto offset = DataManager::getFishOffsetByID(dataVO->fid)) {
        glow->place(GLOW_POSITION.x + offset->offsetX, GLOW_POSITION.y + offset->offsetY);
        glow->setScaleX(offset->scaleX);
        glow->setScaleY(offset->scaleY);
    }
    figure = body->add(frameClip("fish/fish" + std::to_string(dataVO->fid) + "_", "aquarium", 2));
    figure->setPivot(figure->width() / 2, figure->height() / 2);
    figure->setScale(YOUNG_SCALE);
    // Start at a random time of the animation, so that the fish do not all move their tails together.
    figure->advance(randomUpTo(20) / 10);
    sceneryClock->add(figure->motion());
}

void FishItemRenderer::addTimeBar() {
    timeBar = add(make<Container>(), 10, 0);
    timeBar->add(picture("fish/time-bg", "aquarium"));
    timeBarFill = timeBar->add(picture("fish/time1", "aquarium"));
    timeBarFill->setVisible(false);
    timeLabel = timeBar->add(label("font18_bold"));
}

Point FishItemRenderer::randomPosition() const {
    return {randomUpTo(parent()->width() - width()), randomUpTo(parent()->height() - height())};
}

void FishItemRenderer::swimToNextPosition() {
    const Point target = randomPosition();
    body->setScaleX(target.x > x() ? 1 : -1);
    swimTween = sceneryClock->tween(this, distanceFromCorner(target) / 50);
    swimTween->animate(&DisplayObject::x, &DisplayObject::setX, target.x)
        ->animate(&DisplayObject::y, &DisplayObject::setY, target.y)
        ->onComplete(this, &FishItemRenderer::swimToNextPosition);
}

void FishItemRenderer::setIntTime(int seconds) {
    if (growthCountdown->isRunning())
        growthCountdown->start(seconds);
}

void FishItemRenderer::showTime() {
    if (!growthCountdown->isRunning() || std::exchange(shownSeconds, intTime()) == intTime())
        return;
    const std::string timeText = growthCountdown->text();
    timeLabel->setText(timeText.starts_with("00:") ? timeText.substr(3) : timeText);
    centreOn(timeLabel, {timeBar->width() / 2, 11});
    const auto kind = DataManager::getBaseFishByID(dataVO->fid);
    const double totalSeconds = std::max({1, intTime(), kind ? kind->get("ctime").toInt() : 0});
    timeBarFill->setClip(
        Rect{0, 0, std::round(timeBarFill->width() * (1 - intTime() / totalSeconds)), timeBarFill->height()});
    timeBarFill->setVisible(true);
}

void FishItemRenderer::onFullGrown() {
    timeBar->setVisible(false);
    tapHint->setVisible(true);
    // Put the full-grown fish in front of the others. Otherwise a tap could hit a growing fish that swims
    // past, and the player would be asked to feed it.
    parent()->bringToFront(this);
    fadeTo(glow.get(), 0.8, RIPENING_SECONDS);
    scaleTo(figure.get(), 1, RIPENING_SECONDS, ease::outBack);
    dispatch("HasFishRiped", true);
}

void FishItemRenderer::changeToSilver() {
    swimTween->cancel();
    growthCountdown->stop();
    setTouchable(false);
    setAllVisible(false, body, timeBar, tapHint);
    const auto coins = centreIn(add(picture("fish/silvers", "aquarium")), contentBounds());
    coins->centrePivot();
    coins->setScale(0);
    scaleTo(coins.get(), 1, 0.5, ease::outBack);
    const double seconds = distanceFromCorner({x(), y()}) / 350;
    scaleTo(this, 0, seconds, ease::in);
    moveTo(this, SILVER_POSITION.x, SILVER_POSITION.y, seconds)->onComplete(this, [this] { dispose(); });
    every(0.05, this, &FishItemRenderer::addSpark);
}

void FishItemRenderer::addSpark() {
    const Point centre = bounds().centre();
    const auto spark = parent()->add(light("spark", {40, 40}, 0xFFF0C0, 1), centre.x, centre.y);
    fadeTo(spark.get(), 0, 0.4)->onComplete(spark.get(), [spentSpark = spark.get()] {
        spentSpark->dispose();
    });
}

void BubbleItem::initialize() {
    setSize(46, 46);
    add(picture("fish/bubble", "aquarium"));
}

void BubbleItem::beginMove(SceneryClock& sceneryClock) {
    setScale(0.2);
    const double seconds = (y() - 40) / 50;
    // The bubble fades slowly at first, so that it stays opaque while it is small.
    const auto fade = make<Tween>(this, seconds, ease::in);
    sceneryClock.add(fade->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0));
    sceneryClock.tween(this, seconds)
        ->animate(&DisplayObject::y, &DisplayObject::setY, 50)
        ->animate(&DisplayObject::scale, &DisplayObject::setScale, 1)
        ->onComplete(this, [this] { dispose(); });
}

}  // namespace game::fish
