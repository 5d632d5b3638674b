// An hour in the city with chat messages, payments, windows and lost connections must not use more and more
// memory.
#include <malloc.h>

#include "engine/time/Timer.h"
#include "game/WholeGame.h"
#include "game/controls/windows/Window.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/SceneCmd.h"

using namespace game;

#ifdef __SANITIZE_ADDRESS__
// The compiler provides this function, but no header for it.
extern "C" std::size_t __sanitizer_get_current_allocated_bytes();
#endif

namespace {

// The address sanitizer brings its own allocator, so glibc's statistics would not count the game's
// memory there.
std::size_t memoryInUse() {
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks;
#endif
}

struct CityPlayer : WholeGame {
    CityPlayer() {
        // Set before entering, so that the hour runs from 11:50 past noon.
        server().switches.setTimeOfDay(11 * 60 + 50);
        enter();
        // Held by a reference of its own, because the test still asks for this player after the
        // connections are dropped.
        player = server().players.all().front();
    }

    /// Runs the game with only four frames a second, to save time.
    void passQuickly(int seconds) {
        for (int i = 0; i < seconds * 4; ++i)
            runOnce(0.25);
    }

    void playMinute(int number) {
        // Silver and the card go up in one minute and down in the next, so that the player's
        // possessions do not grow by themselves.
        const int sign = number % 2 ? 1 : -1;
        player->add("silver", sign * 1000);
        player->add("order", -1);
        player->addCard(atGrade(Card::RATTAN_SOLDIER, 2), sign);
        player->push(SceneCmd::NEW_NOTIFICATION, {{"type", number % 4 + 1}});
        for (int line = 0; line < 12; ++line)
            player->push(ChatCmd::PUSH_TALKING, {{"channelId", line % 2},
                                                 {"playerId", 7},
                                                 {"playerName", "路人"},
                                                 {"msg", "第" + std::to_string(line) + "次路过"}});
        for (const char* menu : {"历练", "更多"}) {
            tap(menu);
            passQuickly(2);
            ModuleManager::closeAllModule();
        }
        // Together with two seconds for each of the two menus, this makes 60 seconds.
        passQuickly(56);
        // Happens in minutes 9, 19 and so on, six times in the hour. A failed assertion here
        // leaves this method, not the test.
        if (number % 10 == 9) {
            server().dropConnections();
            ASSERT_TRUE(waitForText("连接断开"));
            tap("重连中");
            ASSERT_TRUE(waitUntil([&] { return player->isOnline(); }));
        }
    }

    Ref<localserver::Player> player;
};

}  // namespace

TEST(CityLife, AnHourInTheCityLeaksNoMemory) {
    // After this number of minutes, all lists have reached their greatest length.
    constexpr int WARM_UP_MINUTES = 20;
    // Spread over the 40 measured minutes with 12 chat lines each, this is about 208 bytes a line,
    // so keeping whole messages would soon exceed it. An even number of minutes also lets the
    // alternating changes cancel out.
    constexpr std::size_t MAX_GROWTH_BYTES = 100'000;
    CityPlayer cityPlayer;
    std::size_t before = 0;
    for (int minute = 0; minute < 60; ++minute) {
        if (minute == WARM_UP_MINUTES)
            before = memoryInUse();
        cityPlayer.playMinute(minute);
    }
    EXPECT_LT(memoryInUse(), before + MAX_GROWTH_BYTES);
    cityPlayer.save("city-after-an-hour");
}

TEST(CityLife, AnimationsPauseWhileAWindowIsOpen) {
    CityPlayer cityPlayer;
    // Compares the icon's scale before and after 0.2 seconds, so it lets time pass itself.
    const auto moves = [&] {
        const DisplayObject* icon = cityPlayer.find("chatIcon");
        const double before = icon->scale();
        cityPlayer.step(0.2);
        return icon->scale() != before;
    };
    cityPlayer.step(1);
    EXPECT_TRUE(moves());
    cityPlayer.tap("历练");
    cityPlayer.step(1);
    EXPECT_FALSE(moves());
    ModuleManager::closeAllModule();
    cityPlayer.step(1);
    EXPECT_TRUE(moves());
}
