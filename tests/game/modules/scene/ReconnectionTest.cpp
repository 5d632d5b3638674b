// After a lost connection, the city must again show everything that the server reports.
#include "game/FeatureGame.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/records/common/UserData.h"
#include "game/utils/Hooks.h"
#include "kit/PopUps.h"

using namespace game;

// The changes are made in the gap between the request to enter and the creation of the city, when
// no scene module exists that could show them.
TEST(Entering, TheCityShowsChangesThatHappenedWhileTheGameLoaded) {
    FeatureGame game;
    game.enter();
    game.restart();
    game.signIn();
    // The first game.enter() has already sent such a request, so the test waits for the number to
    // grow.
    const int entries = game.requestCount(LoginCmd::ENTER_GAME);
    game.pickServer();
    ASSERT_TRUE(game.waitUntil([&] { return game.requestCount(LoginCmd::ENTER_GAME) > entries; }));
    ASSERT_FALSE(ModuleManager::getModuleByName("scene"));
    localserver::Player& player = game.player();
    // An absolute and a relative change follow each other, and the client must apply both in this
    // order: 4000 + 321 = 4321.
    player.set("silver", 4000);
    player.add("silver", 321);
    player.set("family_id", 7);
    ASSERT_TRUE(game.waitUntil([] { return ModuleManager::getModuleByName("scene"); }));
    EXPECT_EQ(DataManager::userData->family_id, 7)
        << "the client must know the player's guild, or he can't use the guild's chat";
    EXPECT_EQ(DataManager::userData->silver, 4321);
}

TEST(Reconnection, TheCityStillShowsChangesAfterwards) {
    WholeGame game;
    game.enter();
    game.step(1);
    localserver::Player& player = *game.server().players.all().front();
    // The dot is the second child of the icon's parent. The icon is looked up on each call, so no
    // pointer is kept that could outlive a rebuilt city.
    const auto hasMail = [&] { return game.find("邮件")->parent()->childAt(1)->isVisible(); };
    EXPECT_FALSE(hasMail());
    // The server does not know yet that the guide is over.
    player.userData().set("is_newer", 0);

    // The second round shows that the city still follows the server after it has already come back
    // once.
    for (const int round : {1, 2}) {
        SCOPED_TRACE(round);
        // Without an open alert at this moment, the check for a single pop-up below would prove
        // little.
        CustomAlert::alert("说到一半");
        game.server().dropConnections();
        ASSERT_TRUE(game.waitForText("连接断开"));
        EXPECT_EQ(kit::PopUps::all().size(), 1u)
            << "no other pop-up may lie below the question whether to reconnect";
        // The client is not connected, so it does not receive this change. It must show the new amount when
        // the player is back.
        player.set("gold", 1000 * round);
        game.tap("重连中");
        ASSERT_TRUE(game.waitForText(std::to_string(1000 * round)));

        // The amounts differ from round to round, so a text left from the first round can't
        // satisfy the second. Stamina starts at 100 and falls by 7 each time, to 93/100 and then
        // 86/100.
        player.set("silver", 4321 * round);
        player.add("order", -7);
        player.set("gold", 777 + round);
        EXPECT_TRUE(game.waitForText(std::to_string(4321 * round)));
        EXPECT_TRUE(game.waitForText(std::to_string(100 - 7 * round) + "/100"));
        EXPECT_TRUE(game.waitForText(std::to_string(777 + round)));
    }

    game.server().pushToAll(SceneCmd::NEW_NOTIFICATION, {{"type", 2}});
    EXPECT_TRUE(game.waitUntil(hasMail));
    player.set("level", 21);
    EXPECT_TRUE(game.waitForText("20 → 21"));
    EXPECT_TRUE(game.waitForText("21"));
    game.save("after-reconnection");
}

TEST(Reconnection, FeaturesSendTheirRequestsAfterTheSignIn) {
    FeatureGame game;
    game.enter();
    // When a window is closed, the city requests the badges of the adventures.
    ModuleManager::tell("scene", "TapNavition", "任务");
    game.step(1);
    game.server().dropConnections();
    // Only the requests of the sign-in are answered late. That leaves time in which a feature
    // could send a request too early, and such a request would be counted.
    game.server().switches.faultOf = [](Command command) {
        return command.dest == LoginCmd::DEST ? localserver::RequestFault::Late
                                              : localserver::RequestFault::None;
    };
    const auto countFeatureRequests = [&] {
        return std::ranges::count_if(game.server().receivedRequests(), [](const auto& request) {
            return request.command.dest != LoginCmd::DEST;
        });
    };
    const auto countBefore = countFeatureRequests();
    const int badgeRequests = game.requestCount(AdventureCmd::GET_ADV_TYPE);
    // An empty value means that the event has not come yet, which a count of 0 could not express.
    std::optional<std::ptrdiff_t> countAfterSignIn;
    const auto listener = engine::make<engine::Object>();
    // The count is taken inside the event, so requests that the features send after it don't
    // disturb the comparison.
    gameEvents().on("BackInGame", listener.get(), [&] { countAfterSignIn = countFeatureRequests(); });
    game.reconnect();
    ASSERT_TRUE(game.waitUntil([&] { return countAfterSignIn.has_value(); }));
    EXPECT_EQ(*countAfterSignIn, countBefore);
    game.step(1);
    // The city must then ask for the badges again, so waiting for the sign-in has not swallowed
    // the request.
    EXPECT_GT(game.requestCount(AdventureCmd::GET_ADV_TYPE), badgeRequests);
}
