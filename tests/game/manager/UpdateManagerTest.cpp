#include "game/manager/UpdateManager.h"

#include <gtest/gtest.h>

using namespace engine;
using game::UpdateManager;

namespace {

struct Screen : Object {
    std::string calls;
    void a() { calls += 'a'; }
    void b() {
        calls += 'b';
        UpdateManager::instance().removeTimerHandler(this, &Screen::b);
        UpdateManager::instance().removeTimerHandler(this, &Screen::a);
    }
    void c() { calls += 'c'; }
    void d() {
        calls += 'd';
        UpdateManager::instance().addTimerHandler(this, &Screen::c);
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
    auto screen = make<Screen>();
    clock.addTimerHandler(screen.get(), &Screen::a);
    clock.addTimerHandler(screen.get(), &Screen::b);
    clock.addTimerHandler(screen.get(), &Screen::c);
    clock.addTimerHandler(screen.get(), &Screen::c);
    passSecond();
    passSecond();
    EXPECT_EQ(screen->calls, "cbc");

    clock.delayCall(1, screen.get(), &Screen::a);
    clock.remove(clock.delayCall(1, screen.get(), &Screen::b).get());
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
    auto screen = make<Screen>(), disposedScreen = make<Screen>();
    clock.addTimerHandler(disposedScreen.get(), &Screen::c);
    clock.addTimerHandler(screen.get(), &Screen::d);
    disposedScreen->dispose();
    passSecond();
    EXPECT_EQ(screen->calls, "d");
    passSecond();
    EXPECT_EQ(screen->calls, "dcd");
    EXPECT_EQ(disposedScreen->calls, "");

    clock.delayCall(1, screen.get(), &Screen::a);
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
