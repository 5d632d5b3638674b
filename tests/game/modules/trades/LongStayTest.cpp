#include "engine/time/Clock.h"
#include "game/FeatureGameTest.h"
#include "kit/List.h"

using namespace game;

// Returns how many bytes the program uses at the moment. The function belongs to the address sanitizer,
// without which this test can't be built.
extern "C" std::size_t __sanitizer_get_current_allocated_bytes();

namespace {

int countObjects(const DisplayObject& object) {
    int count = 1;
    if (const auto* container = dynamic_cast<const Container*>(&object))
        for (const auto& child : container->children())
            count += countObjects(*child);
    return count;
}

struct LongStay : FeatureGameTest {
    static int activeObjects() {
        return countObjects(*ModuleManager::showingWindow()) + Clock::main().count() + Timer::runningCount();
    }
    static std::int64_t allocatedBytes() { return std::int64_t(__sanitizer_get_current_allocated_bytes()); }

    void passMinutes(int minutes) {
        for (int second = 0; second < minutes * 60; ++second)
            runOnce(1);
    }
    void stayAnHour(const char* windowName, std::int64_t maxBytes = 50'000) {
        step(1);
        const int objectsBefore = activeObjects();
        // Some objects are created once and then kept. After ten minutes, all of them exist.
        passMinutes(10);
        const std::int64_t bytesBefore = allocatedBytes();
        passMinutes(50);
        EXPECT_LE(activeObjects(), objectsBefore + 10)
            << windowName << ": there may only be a few more objects, such as bubbles";
        EXPECT_LE(allocatedBytes() - bytesBefore, maxBytes) << windowName;
        EXPECT_TRUE(ModuleManager::showingWindow()) << windowName;
        closeMessages();
    }
};

}  // namespace

TEST_F(LongStay, AnHourInEachWindowLeaksNoMemory) {
    // Some lists keep a limited number of entries. After two hours, they are full and need no more memory.
    passMinutes(120);
    setMoney(5000, 100'000);
    openFeature("Fish");
    for (int fish = 0; fish < 10; ++fish) {
        tap(find<List>("lstFishFry")->cellAt(fish % 6));
        tapAndWait("购 入");
    }
    stayAnHour("aquarium");
    player().own("caravans").set("quality", 6);
    openFeature("trade");
    tapAndWait("btnStart");
    tapAndWait("确定");
    // At the end of this hour, a reward is open, and the textures of its lights are in memory.
    constexpr std::int64_t MAX_BYTES_WITH_REWARD = 2'400'000;
    stayAnHour("caravan", MAX_BYTES_WITH_REWARD);
    openFeature("astrology");
    stayAnHour("divination");
    openFeature("amining");
    stayAnHour("money tree");
    openActivityPage(22);
    tapAndWait("hire");
    stayAnHour("mine");
}
