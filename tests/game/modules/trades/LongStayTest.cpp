#include "engine/time/Clock.h"
#include "game/modules/trades/Trading.h"
#include "kit/List.h"

using namespace game;

// Returns how many bytes the program uses at the moment. The function belongs to the address sanitizer, with
// which tests always run.
extern "C" std::size_t __sanitizer_get_current_allocated_bytes();

namespace {

int objectsIn(const DisplayObject& top) {
    int all = 1;
    if (const auto* container = dynamic_cast<const Container*>(&top))
        for (const auto& child : container->children())
            all += objectsIn(*child);
    return all;
}

struct LongStay : Trading {
    static int things() {
        return objectsIn(*ModuleManager::showingWindow()) + Clock::main().count() + Timer::runningCount();
    }
    static std::int64_t bytes() { return std::int64_t(__sanitizer_get_current_allocated_bytes()); }

    void pass(int minutes) {
        for (int second = 0; second < minutes * 60; ++second)
            turn(1);
    }
    void stayAnHour(const char* where, std::int64_t mostBytes = 50'000) {
        step(1);
        const int thingsBefore = things();
        // Some objects are created once and then kept. After ten minutes, all of them exist.
        pass(10);
        const std::int64_t bytesBefore = bytes();
        pass(50);
        EXPECT_LE(things(), thingsBefore + 10) << where << ": only a few bubbles may be under way";
        EXPECT_LE(bytes() - bytesBefore, mostBytes) << where;
        EXPECT_TRUE(ModuleManager::showingWindow()) << where;
        dismiss();
    }
};

}  // namespace

TEST_F(LongStay, AnHourInEachWindowLeavesNothingBehind) {
    // Some lists keep a limited number of entries. After two hours, they are full and need no more memory.
    pass(120);
    setPurse(5000, 100'000);
    open("Fish");
    for (int fish = 0; fish < 10; ++fish) {
        tap(find<List>("lstFishFry")->cellAt(fish % 6));
        press("购 入");
    }
    stayAnHour("aquarium");
    player().own("caravans").set("quality", 6);
    open("trade");
    press("btnStart");
    press("确定");
    // At the end of this hour, a reward is open, and the textures of its lights are in memory.
    constexpr std::int64_t WITH_LIGHTS = 2'400'000;
    stayAnHour("caravan", WITH_LIGHTS);
    open("astrology");
    stayAnHour("divination");
    open("amining");
    stayAnHour("money tree");
    openPage(22);
    press("hire");
    stayAnHour("mine");
}
