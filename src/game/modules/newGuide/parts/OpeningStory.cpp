/*
 * Plays the parts of the opening: lines of text on black, four pictures in a grid, a countdown, a
 * flash of light, and texts over the pictures. The caller decides the order; each show method
 * creates its part, and most parts have a matching remove method. The light and the black screen
 * remove themselves. The methods that take a callback use it to tell the caller when to go on.
 */
#include "game/modules/newGuide/parts/OpeningStory.h"

#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"

namespace game::newGuide {

namespace {

constexpr double FADE_SECONDS = 0.5;
constexpr Point PICTURE_SIZE{960, 640};
/// If a picture is higher than the screen, this share of the surplus is cut off at its top, and the rest at
/// its bottom.
constexpr double TOP_CUT_SHARE = 0.6;
constexpr double BAR_HEIGHT = 80;
constexpr int COUNTDOWN_START = 5;

template <class Part>
void disposeAndClear(Ref<Part>& part) {
    // The member is emptied before the part is disposed of, so a second call finds nothing and
    // does nothing.
    if (const Ref<Part> oldPart = std::exchange(part, nullptr))
        oldPart->dispose();
}

template <class Part>
void fadeAway(Ref<Part>& part) {
    // The member is emptied at once, so a new part can take its place while the old one is still
    // fading.
    if (const Ref<Part> oldPart = std::exchange(part, nullptr))
        fadeTo(oldPart.get(), 0, FADE_SECONDS)->onComplete(oldPart.get(), [gone = oldPart.get()] {
            gone->dispose();
        });
}

/// Returns the area of a picture that fills the whole screen, whatever the shape of the screen is.
Rect pictureArea(const Control& screen) {
    // The larger ratio makes the picture cover the screen in both directions. A screen of 1200 by
    // 640 gives max(1.25, 1) = 1.25 and a size of 1200 by 800; of the surplus of 160, 96 is cut
    // off at the top, so y is -96.
    const double scale = std::max(screen.width() / PICTURE_SIZE.x, screen.height() / PICTURE_SIZE.y);
    const Point size{PICTURE_SIZE.x * scale, PICTURE_SIZE.y * scale};
    return {std::floor((screen.width() - size.x) / 2), std::floor((screen.height() - size.y) * TOP_CUT_SHARE),
            size.x, size.y};
}

}  // namespace

void OpeningStory::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
}

// Texts on black --------------------------------------------------------------------------------------------

void OpeningStory::showStory(std::string_view text) {
    // On a screen 640 high, the new line stands at 300, and the line before it moves up to 250.
    const double middle = height() / 2 - 20;
    if (newestLine) {
        formerLine = newestLine;
        moveTo(formerLine.get(), formerLine->x(), middle - 50, FADE_SECONDS);
        fadeTo(formerLine.get(), 0.5, FADE_SECONDS);
    }
    newestLine = addCentred(label(28, 0xFFFFFF, text), middle);
    newestLine->setAlpha(0);
    fadeTo(newestLine.get(), 1, FADE_SECONDS);
}

void OpeningStory::removeStory() {
    fadeAway(formerLine);
    fadeAway(newestLine);
}

// Four pictures ---------------------------------------------------------------------------------------------

// Returns the position of `pictures` at which this picture fills the screen.
Point OpeningStory::positionFor(int picture) const {
    constexpr double GAP = 40;
    const Rect area = pictureArea(*this);
    // Odd pictures form the left column, and 1 and 2 the upper row. With an area of 960 by 640,
    // picture 1 needs the position (1000, 680) and picture 4 needs (0, 0). In showFourStory the
    // pictures are placed by the negated offsets, so the two cancel out.
    return {picture % 2 == 1 ? area.width + GAP : 0, picture <= 2 ? area.height + GAP : 0};
}

void OpeningStory::showFourStory() {
    pictures = add(make<Container>());
    const Point pictureDistance = positionFor(1);
    const Rect area = pictureArea(*this);
    for (int picture = 1; picture <= 4; ++picture)
        pictures->add(pictureFile("guide/story" + std::to_string(picture) + ".jpg"),
                      area.x - positionFor(picture).x, area.y - positionFor(picture).y, area.width,
                      area.height);
    // At a scale of one half, this position puts the grid's middle at the middle of the screen
    // horizontally; the final scale below is close to that.
    pictures->place(width() / 2 + (pictureDistance.x - width()) / 4,
                    height() / 2 + (pictureDistance.y - height()) / 4);
    pictures->setScale(0.1);
    pictures->setAlpha(0);
    picturesMotion = tween(pictures.get(), 1, ease::inOut);
    // The smaller ratio is taken so that the grid fits both ways: for 960 by 640 it is min(960 /
    // 2000, 640 / 1360), about 0.47.
    picturesMotion->setDelay(0.5)
        ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 1)
        ->animate(&DisplayObject::scale, &DisplayObject::setScale,
                  std::min(width() / (2 * pictureDistance.x), height() / (2 * pictureDistance.y)));
}

void OpeningStory::moveStory(int picture) {
    if (!pictures)
        return;
    // The earlier motion also changes the scale, so it has to stop before the new one zooms in.
    // The opacity stays where the earlier motion left it.
    picturesMotion->cancel();
    picturesMotion = moveTo(pictures.get(), positionFor(picture).x, positionFor(picture).y, 1, ease::inOut);
    picturesMotion->animate(&DisplayObject::scale, &DisplayObject::setScale, 1);
}

// Jumps without changing the scale, so the picture fills the screen only if moveStory has already
// brought the scale to 1.
void OpeningStory::setStory(int picture) {
    if (pictures)
        pictures->place(positionFor(picture).x, positionFor(picture).y);
}

void OpeningStory::removeFourStory() {
    disposeAndClear(pictures);
}

// The countdown and the light -------------------------------------------------------------------------------

void OpeningStory::showCountDown(Callback<> done) {
    count = COUNTDOWN_START;
    countPicture = add(make<Image>());
    showCount();
    // The 5 is shown at once, and the timer then runs six times for 4, 3, 2, 1, the go picture at
    // 0, and the empty picture at -1.
    countTimer = every(
        1, this, [this, done] { countDown(done); }, COUNTDOWN_START + 1);
}

void OpeningStory::countDown(Callback<> done) {
    --count;
    showCount();
    // The callback comes last, so it can remove the countdown without anything here using the
    // picture afterwards.
    if (count < 0)
        done();
}

void OpeningStory::showCount() {
    countPicture->setTexture(count < 0 ? nullptr
                                       : texture(count ? "num-" + std::to_string(count) : "num-go", "guide"));
    // The pictures can differ in size, so size and pivot are set again before centring.
    countPicture->adoptTextureSize();
    countPicture->centrePivot();
    centreIn(countPicture.get(), pictureArea(*this));
    countPicture->setScale(1.3);
    scaleTo(countPicture.get(), 1, 0.2, ease::outBack);
}

void OpeningStory::removeCountDown() {
    // The timer goes first, because another tick would use the picture that is removed below.
    if (countTimer)
        countTimer->cancel();
    disposeAndClear(countPicture);
}

void OpeningStory::showLight(Callback<> done) {
    light = centreIn(add(picture("light", "guide")), pictureArea(*this));
    light->centrePivot();
    // The callback comes after one second, when the light is at its largest; the fading starts
    // half a second later, which leaves time to change what lies beneath.
    scaleTo(light.get(), 30, 1, ease::in)->onComplete(this, [done] { done(); });
    after(1.5, light.get(), [this] { fadeAway(light); });
}

// Texts over the pictures, and the black screen -------------------------------------------------------------

void OpeningStory::showStoryTalk(std::string_view text) {
    // The bar is made for the first text and kept for the following ones, which only replace the
    // words.
    if (!textBar) {
        textBar = add(make<Container>(), 0, height() - BAR_HEIGHT);
        textBar->add(make<Quad>(width(), BAR_HEIGHT, 0x000000));
        barText = textBar->add(label(36, 0xFFFFFF));
    }
    barText->setText(text);
    centreIn(barText, {0, 0, width(), BAR_HEIGHT});
}

void OpeningStory::removeStoryTalk() {
    disposeAndClear(textBar);
    // The label belongs to the bar, so it is forgotten together with it.
    barText = nullptr;
}

void OpeningStory::showImageTalk() {
    // The tip of the speech bubble points at the prince's head.
    constexpr Point HEAD_POSITION{502, 210}, TIP_POSITION{312, 210};
    constexpr double MIN_Y = -18;
    const Rect area = pictureArea(*this);
    // The head moves with the scaled picture, while the bubble keeps its size. At 960 by 640 the
    // bubble lies at (190, 0); at 1200 by 640 it would lie at y = -44, which MIN_Y limits to -18.
    const double scale = area.width / PICTURE_SIZE.x;
    speechBubble =
        add(picture("talk1", "guide"), std::round(area.x + HEAD_POSITION.x * scale - TIP_POSITION.x),
            std::max(MIN_Y, std::round(area.y + HEAD_POSITION.y * scale - TIP_POSITION.y)));
}

void OpeningStory::removeImageTalk() {
    disposeAndClear(speechBubble);
}

void OpeningStory::showBlackBG(Callback<> done) {
    const auto blackScreen = add(make<Quad>(width(), height(), 0x000000));
    blackScreen->setAlpha(0);
    fadeTo(blackScreen.get(), 1, FADE_SECONDS)
        ->onComplete(blackScreen.get(), [screen = blackScreen.get(), done] {
            // The callback runs while the screen is fully black, so the caller can change the
            // scene unseen. The black stays for another half second and then fades and disposes of
            // itself.
            done();
            const auto fadeOut = fadeTo(screen, 0, FADE_SECONDS);
            fadeOut->setDelay(FADE_SECONDS)->onComplete(screen, [screen] { screen->dispose(); });
        });
}

}  // namespace game::newGuide
