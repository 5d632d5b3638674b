/*
 * Runs a program frame by frame under a clock that the test moves, and turns test actions into
 * touches. Both ways of passing time end in runOnce(), which finishes background work, moves the
 * clock and then runs the program. Touches first resolve their target to a point with locate(),
 * usually after waiting for pop-ups, and let frames pass between the beginning and the end of the
 * touch. Texts are found by walking the tree of display objects, and pictures are compared pixel
 * by pixel with a tolerance.
 */
#include "support/Screen.h"

#include <cmath>

#include "engine/Keyboard.h"
#include "engine/core/Background.h"
#include "engine/text/Text.h"
#include "engine/time/Timer.h"

using namespace engine;

namespace {

constexpr double FRAME_SECONDS = 1.0 / 60, LONG_FRAME_SECONDS = 0.1;
constexpr std::int64_t FINGER = 1;
constexpr int MAX_OPENING_FRAMES = 120;

// Fonts and GPUs cause small differences in colour, which are allowed. A missing or moved part changes much
// more.
constexpr double MAX_DIFFERENT_FRACTION = 0.005;
constexpr int MAX_COLOUR_DIFFERENCE = 24;

bool differs(const Picture& a, const Picture& b, std::size_t pixel) {
    // Compares the first three of the four bytes of a pixel. A difference of 24 still passes, 25
    // does not.
    for (std::size_t i = pixel * 4; i < pixel * 4 + 3; ++i)
        if (std::abs(a.pixels[i] - b.pixels[i]) > MAX_COLOUR_DIFFERENCE)
            return true;
    return false;
}

// Waits until the stage accepts a touch at this point.
void awaitTouch(Screen& screen, Point point) {
    // Gives up after 120 frames, or two seconds. The caller then touches anyway, so a blocked
    // target shows up as a touch without effect and not as an endless loop.
    for (int frames = 0; screen.stage().refusesTouchAt(point) && frames < MAX_OPENING_FRAMES; ++frames)
        screen.step();
}

}  // namespace

Screen::Screen(double width, double height) {
    RealTime::stop();
    program = make<Program>("test", 64, 64);
    program->setStageSize(width, height);
}

Screen::~Screen() {
    program->dispose();
}

void Screen::step(double seconds) {
    // At least one frame runs, even for 0 seconds; 0.5 seconds give 30 frames.
    const long frames = std::max(1L, std::lround(seconds / FRAME_SECONDS));
    for (long i = 0; i < frames; ++i) {
        if (beforeFrame)
            beforeFrame();
        runOnce(FRAME_SECONDS);
    }
}

void Screen::passSeconds(double seconds) {
    // Unlike step(), this may run no frame at all, as for 0.04 seconds, and it doesn't call
    // beforeFrame.
    for (long frames = std::lround(seconds / LONG_FRAME_SECONDS); frames > 0; --frames)
        runOnce(LONG_FRAME_SECONDS);
}

void Screen::runOnce(double seconds) {
    awaitBackgroundWork();
    // The clock counts in milliseconds, the program in seconds. It moves first, so that the frame
    // already sees the new time.
    RealTime::step(seconds * 1000);
    program->runOnce(seconds);
}

void Screen::awaitBackgroundWork() {
    Background::waitForAll();
}

void Screen::tap(const TapTarget& target) {
    hold(target, 0);
}

void Screen::tapImmediately(const TapTarget& target) {
    press(locate(target), 0);
}

void Screen::awaitPopUps() {
    for (int frames = 0; stage().isDebouncing() && frames < MAX_OPENING_FRAMES; ++frames)
        step();
}

void Screen::hold(const TapTarget& target, double seconds) {
    awaitPopUps();
    // The target is located again after the wait, because it may have moved during those frames.
    awaitTouch(*this, locate(target));
    press(locate(target), seconds);
}

void Screen::press(Point point, double seconds) {
    stage().touchBegan(FINGER, point);
    // Even a tap of 0 seconds lasts one frame here, so the program runs once with the finger down.
    step(seconds);
    stage().touchEnded(FINGER, point);
    step();
}

void Screen::drag(const TapTarget& from, const TapTarget& to, double seconds) {
    awaitPopUps();
    awaitTouch(*this, locate(from));
    // Both ends are fixed before the touch begins, so the path doesn't follow a target that moves
    // during the drag.
    const Point start = locate(from), movement = locate(to) - start;
    // The default 0.2 seconds give 12 moves, each a twelfth of the way, and the last one lands
    // exactly on the end.
    const long frames = std::max(2L, std::lround(seconds / FRAME_SECONDS));
    stage().touchBegan(FINGER, start);
    for (long i = 1; i <= frames; ++i) {
        step();
        stage().touchMoved(FINGER, start + movement * (double(i) / double(frames)));
    }
    stage().touchEnded(FINGER, start + movement);
    step();
}

void Screen::type(const char* text, Caller caller) {
    const Ref<Object> receiver(Keyboard::receiver());
    if (!receiver)
        ADD_FAILURE_AT(caller.file_name(), caller.line())
            << "no text field accepts the typed text '" << text << "'";
    else
        receiver->dispatch("typed", text);
    // The failure above doesn't stop the test, so this frame runs in either case.
    step();
}

DisplayObject* Screen::find(std::string_view name, Caller caller) {
    DisplayObject* found = stage().find(name);
    if (!found)
        ADD_FAILURE_AT(caller.file_name(), caller.line())
            << "nothing on the stage is called '" << name << "'";
    return found;
}

// Returns the first visible text for which `fits` returns true, or null.
const Text* Screen::findText(const Container& container,
                             const std::function<bool(const std::string&)>& fits) {
    for (const auto& child : container.children()) {
        // Skipping a hidden container also skips everything inside it.
        if (!child->isVisible() || child->alpha() == 0)
            continue;
        const auto* found = dynamic_cast<const Text*>(child.get());
        // A covered text doesn't end the search, since the same words may be readable elsewhere.
        if (found && fits(found->text()) && !isCovered(*found))
            return found;
        if (const auto* childContainer = dynamic_cast<const Container*>(child.get()))
            if ((found = findText(*childContainer, fits)))
                return found;
    }
    return nullptr;
}

bool Screen::isReadable(std::string_view text) {
    return findText(stage(),
                    [&](const std::string& shownText) { return shownText.find(text) != std::string::npos; });
}

Point Screen::locate(const TapTarget& target) {
    const DisplayObject* object = target.object.get();
    // A visible text that equals the name wins over an object of that name. The match is exact:
    // "buy" doesn't find the text "buy now", though isReadable() would. Only if both searches fail
    // does the test report it.
    if (!target.name.empty())
        object = findText(stage(), [&](const std::string& text) { return text == target.name; });
    if (!target.name.empty() && !object)
        object = find(target.name, target.caller);
    return object ? object->toStage(object->contentBounds().centre()) : target.point;
}

Picture Screen::picture() {
    return program->picture();
}

Colour Screen::colourAt(double x, double y) {
    // The shift drops the lowest byte: 0xFF8000FF becomes 0xFF8000.
    return picture().pixel(int(x), int(y)) >> 8;
}

void Screen::save(const std::string& name) {
    EXPECT_TRUE(picture().save(pictureFolder + name + ".png"));
}

testing::AssertionResult Screen::looksLike(const std::string& name) {
    const Picture current = picture(), stored = Picture::load("tests/pictures/" + name + ".png");
    // Saved before any comparison, so that the new picture is there to look at after each kind of
    // failure.
    current.save("build/pictures/" + name + ".png");
    // The loop below uses the same index for both pictures, so their sizes must be equal.
    if (current.width != stored.width || current.height != stored.height)
        return testing::AssertionFailure() << name << " has another size, see build/pictures";
    std::size_t different = 0;
    for (std::size_t i = 0; i < current.pixels.size() / 4; ++i)
        different += differs(current, stored, i);
    // With 960 by 640 pixels, 3072 may differ.
    if (double(different) > MAX_DIFFERENT_FRACTION * double(current.pixels.size() / 4))
        return testing::AssertionFailure() << name << " looks different, see build/pictures";
    return testing::AssertionSuccess();
}
