/*
 * Tests the program as a whole. Input tests push events into SDL's queue, let a Screen step the
 * program and look at what the handlers received. Others compare drawn pictures, check when a
 * frame is drawn or a texture is freed, or make sure that background work is finished before the
 * objects it uses disappear.
 */
#include "engine/Program.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <atomic>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <thread>

#include "engine/Keyboard.h"
#include "engine/Statistics.h"
#include "engine/core/Background.h"
#include "engine/core/Event.h"
#include "engine/core/Guard.h"
#include "engine/display/Filter.h"
#include "engine/display/Image.h"
#include "engine/io/Files.h"
#include "engine/render/TexturePage.h"
#include "engine/text/Text.h"
#include "engine/time/Clock.h"
#include "support/LogCapture.h"
#include "support/Screen.h"

using namespace engine;

namespace {

void pushMouseEvent(Uint32 type, int x, int y) {
    SDL_Event event{};
    event.type = type;
    event.button.button = SDL_BUTTON_LEFT;
    event.button.x = x;
    event.button.y = y;
    SDL_PushEvent(&event);
}

// SDL gives finger positions as parts of the window from 0 to 1, so 0.5 is the middle.
void pushFingerEvent(Uint32 type, int id) {
    SDL_Event event{};
    event.type = type;
    event.tfinger.fingerId = id;
    event.tfinger.x = event.tfinger.y = 0.5f;
    SDL_PushEvent(&event);
}

void pushKeyEvent(SDL_Keycode code) {
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = code;
    SDL_PushEvent(&event);
}

}  // namespace

TEST(Program, TouchesHaveTheRightPositionOnTheStage) {
    Screen screen(200, 100);
    Program& program = screen.runningProgram();
    const double side = program.screenWidth();
    Point touched;
    screen.stage().on("touch", &program, [&](Event& event) { touched = Touch::of(event).position(); });

    // The window is square and the stage is stretched to fill it. With a side of 400, the point
    // (200, 100) becomes 200 * 200 / 400 = 100 and 100 * 100 / 400 = 25.
    pushMouseEvent(SDL_MOUSEBUTTONDOWN, int(side / 2), int(side / 4));
    screen.step();
    EXPECT_EQ(touched, (Point{100, 25}));

    // With black bars above and below, the stage begins at a quarter of the window's height.
    program.setStageSize(200, 100, Program::Fit::Letterboxed);
    // The same point of the window as before. With a side of 400 the stage now covers 400x200 and
    // begins at y = 100, so the touch lies on its upper edge.
    pushMouseEvent(SDL_MOUSEBUTTONUP, int(side / 2), int(side / 4));
    screen.step();
    EXPECT_EQ(touched, (Point{100, 0}));
}

TEST(Program, OnlyOneFingerCountsAtATime) {
    Screen screen;
    std::string events;
    screen.stage().on("touch", &screen.runningProgram(), [&](Event& event) {
        events += Touch::of(event).phase() == Touch::Phase::Began ? "down " : "up ";
    });
    // Finger 2 goes down and up while finger 1 is held, so both of its events are ignored. Finger
    // 3 counts again, because finger 1 has been lifted by then.
    pushFingerEvent(SDL_FINGERDOWN, 1);
    pushFingerEvent(SDL_FINGERDOWN, 2);
    pushFingerEvent(SDL_FINGERUP, 2);
    pushFingerEvent(SDL_FINGERUP, 1);
    pushFingerEvent(SDL_FINGERDOWN, 3);
    screen.step();
    EXPECT_EQ(events, "down up down ");
}

TEST(Program, KeysGoToTheFocusedTextFieldOrToTheGame) {
    Screen screen;
    Program& program = screen.runningProgram();
    std::string events;
    program.on("back", &program, [&] { events += "back "; });
    program.on("key", &program, [&](Event& event) { events += event.data.toText() + ' '; });
    pushKeyEvent(SDLK_AC_BACK);
    screen.step();
    // While the keyboard is open, its owner receives the keys as "key" events. The same Back key
    // that raised "back" before now arrives as "escape".
    Keyboard::open(&program);
    pushKeyEvent(SDLK_AC_BACK);
    pushKeyEvent(SDLK_BACKSPACE);
    screen.step();
    Keyboard::close(&program);
    EXPECT_EQ(events, "back escape backspace ");
}

TEST(Program, ReceivesTheWholeTextThatThePlayerComposes) {
    Screen screen;
    Program& program = screen.runningProgram();
    std::vector<std::string> texts;
    program.on("composing", &program, [&](Event& event) { texts.push_back(event.data.toText()); });
    Keyboard::open(&program);
    // The plain SDL event has room for 32 bytes. The short text takes 6 bytes in UTF-8, the long
    // one 14 * 3 = 42.
    const std::string shortText = "大海", longText = "东风不与周郎便铜雀春深锁二乔";
    SDL_Event event{};
    event.type = SDL_TEXTEDITING;
    // copy() writes no terminating zero; the event was zeroed above, which supplies it.
    shortText.copy(event.edit.text, sizeof event.edit.text);
    SDL_PushEvent(&event);
    // The system sends longer texts in this way.
    event = {};
    event.type = SDL_TEXTEDITING_EXT;
    // The receiver of this event has to release the text with SDL_free(), so it must come from
    // SDL's own allocator.
    event.editExt.text = SDL_strdup(longText.c_str());
    SDL_PushEvent(&event);
    screen.step();
    Keyboard::close(&program);
    EXPECT_EQ(texts, (std::vector{shortText, longText}));
    // SDL sends the long form of the event only if this hint is set.
    EXPECT_STREQ(SDL_GetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT), "1");
}

TEST(Program, AnErrorDoesNotStopLaterCalls) {
    Screen screen;
    auto owner = make<Object>();
    std::string errorMessage, laterCall;
    const LogCapture expectedMistakes;
    setErrorHandler([&](std::string_view message) { errorMessage = message; });
    // Both calls are due in the same step, and the first one throws.
    engine::after(0, owner.get(), [] { throw std::runtime_error("the card is gone"); });
    engine::after(0, owner.get(), [&] { laterCall = "went on"; });
    screen.step();
    // The handler refers to a local variable, so it must not outlive this test.
    setErrorHandler(nullptr);
    EXPECT_EQ(errorMessage, "the card is gone");
    EXPECT_EQ(laterCall, "went on");
}

TEST(Program, ShowsTheSameAfterTheGpuHasLostItsMemory) {
    Screen screen(200, 100);
    Picture face(20, 20);
    std::fill(face.pixels.begin(), face.pixels.end(), std::uint8_t(200));
    const auto texture = make<Texture>(make<TexturePage>(face));
    screen.stage().add(make<Text>("卡牌", format({.size = 30, .colour = 0xFFE08A})), 10, 10);
    screen.stage().add(make<NineSlice>(texture, Rect{5, 5, 10, 10}), 100, 10, 60, 40);
    screen.stage().add(make<Image>(texture), 20, 60)->setFilter(make<GlowFilter>(0xFF0000, 2, 6));
    const Picture before = screen.picture();
    // This pixel is the centre of the nine-slice, which covers 100 to 160 by 10 to 50. If it were
    // black, the final comparison could succeed with two empty pictures.
    EXPECT_NE(before.pixel(130, 30) >> 8, 0u);

    SDL_Event lost{};
    lost.type = SDL_RENDER_DEVICE_RESET;
    SDL_PushEvent(&lost);
    const LogCapture expectedMistakes;
    screen.step();
    // A frame must be drawn although no object on the stage has changed.
    EXPECT_TRUE(screen.runningProgram().draw());
    EXPECT_EQ(screen.picture().pixels, before.pixels);
}

TEST(Program, FreesDisposedTexturesEvenIfNothingIsDrawn) {
    Screen screen(100, 100);
    screen.runningProgram().draw();
    const auto page = make<TexturePage>(Picture(4, 4));
    const unsigned texture = page->prepare();
    page->dispose();
    EXPECT_TRUE(glIsTexture(texture))
        << "the texture must stay until the next frame, because a recorded frame may still show it";
    // The stage is empty, so the texture has to be freed by the step itself and not by drawing.
    screen.runningProgram().runOnce(0);
    EXPECT_FALSE(glIsTexture(texture));
}

TEST(Background, EndsWhenTheWorkThatHasBegunIsFinished) {
    std::atomic<bool> hasBegun = false, hasFinished = false;
    const auto work = [&] {
        hasBegun = true;
        hasBegun.notify_one();
        // Keeps the work busy long enough for end() to be called in the middle of it.
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        hasFinished = true;
    };
    Background::start(work, [] {});
    // Without this wait, end() could come before the work has begun, and the test would show
    // nothing about running work.
    hasBegun.wait(false);
    Background::end();
    EXPECT_TRUE(hasFinished) << "the work would use objects that no longer exist";
}

// The program can end at any moment, for instance when the player logs out of his desktop.
TEST(Background, CanUseTheFoldersUntilTheProgramHasEnded) {
    // In this style the child process starts the test program afresh instead of only forking,
    // which matters because other threads may be running already.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto endDuringWork = [] {
        std::filesystem::remove_all(Folder::cache().path());
        std::atomic<bool> hasBegun = false;
        const auto work = [&] {
            hasBegun = true;
            hasBegun.notify_one();
            // Takes at least 200 milliseconds, so the exit below falls into the middle of the
            // work.
            for (int i = 0; i < 200; ++i) {
                Folder::cache().exists("card.xml");
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            }
        };
        Background::start(work, [] {});
        hasBegun.wait(false);
        // exit() destroys static objects but not the local ones, so the work can still use
        // hasBegun. A crash during this would end the child with a signal instead of code 0.
        std::exit(0);
    };
    EXPECT_EXIT(endDuringWork(), testing::ExitedWithCode(0), "");
}

TEST(Program, ShowsDevelopersItsFrameRate) {
    Screen screen;
    auto statistics = screen.stage().add(make<Statistics>());
    // Added after the statistics and large enough to cover them. The statistics must move back to
    // the end of the children, where they are drawn on top.
    screen.stage().add(make<Quad>(960, 640));
    screen.step(1.1);
    const auto* label = dynamic_cast<Text*>(statistics->childAt(1));
    EXPECT_TRUE(label->text().starts_with("60 fps")) << label->text();
    EXPECT_EQ(screen.stage().children().back(), statistics);
}

TEST(Program, DrawsOnlyIfSomethingHasChanged) {
    Screen screen;
    Program& program = screen.runningProgram();
    auto quad = screen.stage().add(make<Quad>(10, 10));
    EXPECT_TRUE(program.draw());
    // The first frame opens the window. The events of the window then request a second frame.
    screen.step();
    program.draw();
    screen.step();
    EXPECT_FALSE(program.draw());
    // The quad is already at 0, so setting the same value must not cause a new frame.
    quad->setX(0);
    EXPECT_FALSE(program.draw());
    quad->setX(1);
    EXPECT_TRUE(program.draw());
}
