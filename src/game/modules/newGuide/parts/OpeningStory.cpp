#include "game/modules/newGuide/parts/OpeningStory.h"

#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"

namespace game::newGuide {

namespace {

constexpr double FADE = 0.5;
constexpr Point PICTURE{960, 640};
/// If a picture is higher than the screen, this share of the surplus is cut off at its top, and the rest at
/// its bottom.
constexpr double SKYS_SHARE = 0.6;
constexpr double BAR_HEIGHT = 80;
constexpr int FIRST_COUNT = 5;

template <class Part>
void drop(Ref<Part>& part) {
    if (const Ref<Part> gone = std::exchange(part, nullptr))
        gone->dispose();
}

template <class Part>
void fadeAway(Ref<Part>& part) {
    if (const Ref<Part> gone = std::exchange(part, nullptr))
        fadeTo(gone.get(), 0, FADE)->onComplete(gone.get(), [gone = gone.get()] { gone->dispose(); });
}

/// Returns the area of a picture that fills the whole screen, whatever the shape of the screen is.
Rect covering(const Control& screen) {
    const double scale = std::max(screen.width() / PICTURE.x, screen.height() / PICTURE.y);
    const Point size{PICTURE.x * scale, PICTURE.y * scale};
    return {std::floor((screen.width() - size.x) / 2), std::floor((screen.height() - size.y) * SKYS_SHARE),
            size.x, size.y};
}

}  // namespace

void OpeningStory::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
}

// Texts on black --------------------------------------------------------------------------------------------

void OpeningStory::showStory(std::string_view text) {
    const double middle = height() / 2 - 20;
    if (later) {
        earlier = later;
        moveTo(earlier.get(), earlier->x(), middle - 50, FADE);
        fadeTo(earlier.get(), 0.5, FADE);
    }
    later = addCentred(label(28, 0xFFFFFF, text), middle);
    later->setAlpha(0);
    fadeTo(later.get(), 1, FADE);
}

void OpeningStory::removeStory() {
    fadeAway(earlier);
    fadeAway(later);
}

// Four pictures ---------------------------------------------------------------------------------------------

Point OpeningStory::frameOf(int picture) const {
    constexpr double GAP = 40;
    const Rect place = covering(*this);
    return {picture % 2 == 1 ? place.width + GAP : 0, picture <= 2 ? place.height + GAP : 0};
}

void OpeningStory::showFourStory() {
    pictures = add(make<Container>());
    const Point gap = frameOf(1);
    const Rect place = covering(*this);
    for (int picture = 1; picture <= 4; ++picture)
        pictures->add(pictureFile("guide/story" + std::to_string(picture) + ".jpg"),
                      place.x - frameOf(picture).x, place.y - frameOf(picture).y, place.width, place.height);
    pictures->place(width() / 2 + (gap.x - width()) / 4, height() / 2 + (gap.y - height()) / 4);
    pictures->setScale(0.1);
    pictures->setAlpha(0);
    wandering = tween(pictures.get(), 1, ease::inOut);
    wandering->setDelay(0.5)
        ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 1)
        ->animate(&DisplayObject::scale, &DisplayObject::setScale,
                  std::min(width() / (2 * gap.x), height() / (2 * gap.y)));
}

void OpeningStory::moveStory(int picture) {
    if (!pictures)
        return;
    wandering->cancel();
    wandering = moveTo(pictures.get(), frameOf(picture).x, frameOf(picture).y, 1, ease::inOut);
    wandering->animate(&DisplayObject::scale, &DisplayObject::setScale, 1);
}

void OpeningStory::setStory(int picture) {
    if (pictures)
        pictures->place(frameOf(picture).x, frameOf(picture).y);
}

void OpeningStory::removeFourStory() {
    drop(pictures);
}

// The journey through time ----------------------------------------------------------------------------------

void OpeningStory::showCountDown(Callback<> done) {
    count = FIRST_COUNT;
    number = add(make<Image>());
    showCount();
    counting = every(
        1, this, [this, done] { onCount(done); }, FIRST_COUNT + 1);
}

void OpeningStory::onCount(Callback<> done) {
    --count;
    showCount();
    if (count < 0)
        done();
}

void OpeningStory::showCount() {
    number->setTexture(count < 0 ? nullptr
                                 : texture(count ? "num-" + std::to_string(count) : "num-go", "guide"));
    number->adoptSize();
    number->centrePivot();
    centreIn(number.get(), covering(*this));
    number->setScale(1.3);
    scaleTo(number.get(), 1, 0.2, ease::outBack);
}

void OpeningStory::removeCountDown() {
    if (counting)
        counting->cancel();
    drop(number);
}

void OpeningStory::showLight(Callback<> done) {
    light = centreIn(add(picture("light", "guide")), covering(*this));
    light->centrePivot();
    scaleTo(light.get(), 30, 1, ease::in)->onComplete(this, [done] { done(); });
    after(1.5, light.get(), [this] { fadeAway(light); });
}

// The arrival in the past -----------------------------------------------------------------------------------

void OpeningStory::showStoryTalk(std::string_view text) {
    if (!bar) {
        bar = add(make<Container>(), 0, height() - BAR_HEIGHT);
        bar->add(make<Quad>(width(), BAR_HEIGHT, 0x000000));
        barText = bar->add(label(36, 0xFFFFFF));
    }
    barText->setText(text);
    centreIn(barText, {0, 0, width(), BAR_HEIGHT});
}

void OpeningStory::removeStoryTalk() {
    drop(bar);
    barText = nullptr;
}

void OpeningStory::showImageTalk() {
    // The tip of the speech bubble points at the prince's head.
    constexpr Point HEAD{502, 210}, TIP{312, 210};
    constexpr double HIGHEST = -18;
    const Rect place = covering(*this);
    const double scale = place.width / PICTURE.x;
    speech = add(picture("talk1", "guide"), std::round(place.x + HEAD.x * scale - TIP.x),
                 std::max(HIGHEST, std::round(place.y + HEAD.y * scale - TIP.y)));
}

void OpeningStory::removeImageTalk() {
    drop(speech);
}

void OpeningStory::showBlackBG(Callback<> done) {
    const auto night = add(make<Quad>(width(), height(), 0x000000));
    night->setAlpha(0);
    fadeTo(night.get(), 1, FADE)->onComplete(night.get(), [night = night.get(), done] {
        done();
        const auto dawn = fadeTo(night, 0, FADE);
        dawn->setDelay(FADE)->onComplete(night, [night] { night->dispose(); });
    });
}

}  // namespace game::newGuide
