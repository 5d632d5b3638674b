#include "engine/time/Clock.h"
#include "game/modules/trades/Trading.h"

using namespace game;

namespace {

int objectsIn(const DisplayObject& top) {
    int all = 1;
    if (const auto* container = dynamic_cast<const Container*>(&top))
        for (const auto& child : container->children())
            all += objectsIn(*child);
    return all;
}

}  // namespace

TEST_F(Trading, AQuarterOfAnHourInEachWindowLeavesNothingBehind) {
    const auto stay = [this](const char* where) {
        step(1);
        const auto things = [] {
            return objectsIn(*ModuleManager::showingWindow()) + Clock::main().count() + Timer::runningCount();
        };
        const int before = things();
        for (int second = 0; second < 15 * 60; ++second) {
            RealTime::step(1000);
            running().turn(1);
        }
        EXPECT_LE(things(), before + 10) << where << ": only a few bubbles may be under way";
    };
    open("Fish");
    for (int fish = 0; fish < 10; ++fish)
        press("购 入");
    stay("aquarium");
    player().own("caravans").set("quality", 6);
    open("trade");
    press("btnStart");
    press("确定");
    stay("caravan");
    open("astrology");
    stay("divination");
    openPage(22);
    press("hire");
    stay("mine");
}
