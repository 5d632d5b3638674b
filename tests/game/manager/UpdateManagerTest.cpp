/*
 * Checks when and in which order a shared clock calls its handlers. The methods of the screen
 * object add their letters to one string, so the string records the calls and their order. Both
 * tests stop real time and then move it by hand through passSecond(), while delayed calls follow
 * the separate main clock. The UpdateManager is a shared instance, so both tests stop it again.
 */
#include "game/manager/UpdateManager.h"

#include <gtest/gtest.h>

using namespace engine;
using game::UpdateManager;

namespace {

struct UpdateScreen : Object {
    std::string calls;
    void a() { calls += 'a'; }
    void b() {
        calls += 'b';
        UpdateManager::instance().removeTimerHandler(this, &UpdateScreen::b);
        UpdateManager::instance().removeTimerHandler(this, &UpdateScreen::a);
    }
    void c() { calls += 'c'; }
    void d() {
        calls += 'd';
        // The clock is calling handlers at this moment, so c has to wait for the next second.
        // There it goes before d as the newer one: d, then cd.
        UpdateManager::instance().addTimerHandler(this, &UpdateScreen::c);
    }
};

void passSecond() {
    RealTime::step(1000);
    Timer::fireDue();
}

}  // namespace

TEST(UpdateManager, CallsTheNewestHandlerFirstAndSkipsRemovedOnes) {
    RealTime::stop();
    auto& clock = UpdateManager::instance();
    clock.startUpdate();
    auto screen = make<UpdateScreen>();
    clock.addTimerHandler(screen.get(), &UpdateScreen::a);
    clock.addTimerHandler(screen.get(), &UpdateScreen::b);
    clock.addTimerHandler(screen.get(), &UpdateScreen::c);
    clock.addTimerHandler(screen.get(), &UpdateScreen::c);
    // The doubled c counts once. The first second calls c and then b, which removes itself and a
    // before a has its turn. The next second finds c alone.
    passSecond();
    passSecond();
    EXPECT_EQ(screen->calls, "cbc");

    clock.delayCall(1, screen.get(), &UpdateScreen::a);
    clock.remove(clock.delayCall(1, screen.get(), &UpdateScreen::b).get());
    Clock::main().advance(0.9);
    EXPECT_EQ(screen->calls, "cbc");
    Clock::main().advance(0.1);
    EXPECT_EQ(screen->calls, "cbca");
    screen->dispose();
    clock.stopUpdate();
}

TEST(UpdateManager, CallsNewHandlersNextTimeAndSkipsDisposedObjects) {
    RealTime::stop();
    auto& clock = UpdateManager::instance();
    clock.startUpdate();
    auto screen = make<UpdateScreen>(), disposedScreen = make<UpdateScreen>();
    clock.addTimerHandler(disposedScreen.get(), &UpdateScreen::c);
    clock.addTimerHandler(screen.get(), &UpdateScreen::d);
    disposedScreen->dispose();
    passSecond();
    EXPECT_EQ(screen->calls, "d");
    passSecond();
    EXPECT_EQ(screen->calls, "dcd");
    EXPECT_EQ(disposedScreen->calls, "");

    clock.delayCall(1, screen.get(), &UpdateScreen::a);
    // The delayed call outlives the stop. It stays silent for 5 stopped seconds and comes after
    // one second of the running clock.
    clock.stopUpdate();
    passSecond();
    Clock::main().advance(5);
    EXPECT_EQ(screen->calls, "dcd") << "a stopped clock must not call anything";
    clock.startUpdate();
    Clock::main().advance(1);
    EXPECT_EQ(screen->calls, "dcda");
    clock.stopUpdate();
    screen->dispose();
}
