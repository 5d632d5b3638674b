#include <gtest/gtest.h>

#include <cmath>

#include "engine/time/Timer.h"
#include "engine/time/Tween.h"

using namespace engine;

namespace {

struct Dancer : Object {
    double x_ = 10;
    std::string calls;
    double x() const { return x_; }
    void setX(double x) { x_ = x; }
};

void passFrames(int count) {
    for (int i = 0; i < count; ++i)
        Clock::main().advance(1.0 / 60);
}

}  // namespace

TEST(Clock, CallsWithEqualDelaysKeepTheirOrder) {
    auto dancer = make<Dancer>();
    after(1, dancer.get(), [&] {
        dancer->calls += 'a';
        after(0, dancer.get(), [&] { dancer->calls += 'd'; });
    });
    after(1, dancer.get(), [&] { dancer->calls += 'b'; });
    after(1, dancer.get(), [&] { dancer->calls += 'x'; })->cancel();
    every(
        0.5, dancer.get(), [&] { dancer->calls += 'e'; }, 3);
    passFrames(59);
    EXPECT_EQ(dancer->calls, "e");
    passFrames(1);
    EXPECT_EQ(dancer->calls, "eabe");
    passFrames(120);
    EXPECT_EQ(dancer->calls, "eabede");
}

TEST(Clock, NothingIsCalledAfterItsOwnerIsDisposed) {
    std::string seen;
    auto dancer = make<Dancer>();
    after(0.1, dancer.get(), [&] { seen += "late"; });
    tween(dancer.get(), 0.1)->onComplete(dancer.get(), [&] { seen += "moved"; });
    dancer->dispose();
    passFrames(30);
    EXPECT_EQ(seen, "");
}

TEST(Tween, StartsFromTheValueAtTheEndOfItsDelay) {
    auto dancer = make<Dancer>();
    int ended = 0;
    tween(dancer.get(), 1)
        ->animate(&Dancer::x, &Dancer::setX, 110)
        ->setDelay(0.5)
        ->onComplete(dancer.get(), [&] { ++ended; });
    dancer->x_ = 50;
    passFrames(30);
    EXPECT_NEAR(dancer->x_, 50, 1e-6);
    passFrames(30);
    EXPECT_NEAR(dancer->x_, 80, 1e-6);
    passFrames(60);
    EXPECT_EQ(dancer->x_, 110);
    EXPECT_EQ(ended, 1);
}

TEST(Tween, RepeatsReversesAndCanBeResetAtItsEnd) {
    auto dancer = make<Dancer>();
    auto motion = make<Tween>(dancer.get(), 1);
    motion->animate(&Dancer::x, &Dancer::setX, 20)->setRepeat(2)->setReverse();
    motion->onComplete(dancer.get(), [&](Tween& self) {
        self.reset(dancer.get(), -1)->animate(&Dancer::x, &Dancer::setX, 99);
        // The variables of this function still exist after the reset.
        dancer->calls += 'o';
    });
    Clock::main().add(motion.get());
    passFrames(60);
    EXPECT_NEAR(dancer->x_, 20, 0.2);
    passFrames(60);
    EXPECT_NEAR(dancer->x_, 10, 0.2);
    passFrames(2);
    EXPECT_EQ(dancer->x_, 99);
    EXPECT_EQ(dancer->calls, "o");
    EXPECT_FALSE(Clock::main().contains(motion.get()));
}

TEST(Tween, FinishesAllRepetitionsInTimeDespiteRoundingErrors) {
    for (const double seconds : {0.1, 0.2, 0.3, 0.5, 0.7}) {
        auto dancer = make<Dancer>();
        tween(dancer.get(), seconds)
            ->animate(&Dancer::x, &Dancer::setX, 20)
            ->setRepeat(4)
            ->setReverse()
            ->onComplete(dancer.get(), [&] { dancer->calls = "done"; });
        passFrames(static_cast<int>(std::lround(seconds * 4 * 60)) - 1);
        EXPECT_EQ(dancer->calls, "") << seconds;
        passFrames(1);
        EXPECT_EQ(dancer->calls, "done") << seconds;
        EXPECT_NEAR(dancer->x_, 10, 1e-6);
    }
}

TEST(Timer, IsOnTimeDespiteRoundingErrors) {
    RealTime::stop();
    auto dancer = make<Dancer>();
    auto second = make<Timer>(1000, dancer.get(), [&] { dancer->calls += 's'; });
    second->start();
    for (std::size_t seconds = 1; seconds <= 100; ++seconds) {
        for (int i = 0; i < 60; ++i) {
            RealTime::step(1000.0 / 60);
            Timer::fireDue();
        }
        ASSERT_EQ(dancer->calls.size(), seconds);
    }
}

TEST(Timer, CallsRepeatedlyOrOnceUntilItIsStopped) {
    RealTime::stop();
    auto dancer = make<Dancer>();
    auto second = make<Timer>(1000, dancer.get(), [&] { dancer->calls += 's'; });
    auto once = make<Timer>(
        1500, dancer.get(), [&] { dancer->calls += 'o'; }, 1);
    second->start();
    second->start();
    once->start();
    for (int i = 0; i < 30; ++i) {
        RealTime::step(100);
        Timer::fireDue();
    }
    EXPECT_EQ(dancer->calls, "soss");
    EXPECT_FALSE(once->isRunning());
    second->stop();
    RealTime::step(5000);
    Timer::fireDue();
    EXPECT_EQ(dancer->calls, "soss");
}
