#include "game/Played.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

using namespace game;

TEST(SignIn, ANewPlayerIsInTheGameAfterThreeTaps) {
    Played played;
    played.signIn("liubei");
    played.save("login-servers");
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    played.step(1);
    played.save("login-character");
    played.tap("join");
    ASSERT_TRUE(played.reads("%"));
    played.until([&] { return played.isReadable("9%"); });
    played.save("login-loading");
    EXPECT_FALSE(DataManager::userData->playerName.empty());
    ASSERT_TRUE(played.until([] { return !DataManager::cardMap.empty(); }));
}

TEST(SignIn, EveryRefusalIsShownAndCanBeLeftAgain) {
    using localserver::WebFault;
    struct Case {
        std::optional<int> status;
        std::string newVersion;
        WebFault fault;
        std::string told;
    };
    const Case cases[] = {
        {0, "0:0", WebFault::None, "异常登陆"},      {3, "0:0", WebFault::None, "禁止登陆"},
        {{}, "0:0", WebFault::Refuse, "网络异常"},   {{}, "0:0", WebFault::CutOff, "网络异常"},
        {{}, "1:0", WebFault::None, "您的版本过低"}, {{}, "1:1", WebFault::None, "请及时更新"},
    };
    Played played;
    played.signIn();
    for (const Case& c : cases) {
        played.server().switches.loginStatus = c.status;
        played.server().switches.newVersion = c.newVersion;
        played.server().web.fail(c.fault, c.fault == WebFault::None ? 0 : 1, "/api");
        played.pickServer();
        EXPECT_TRUE(played.reads(c.told)) << c.told;
        played.save("refused-" + c.newVersion + c.told.substr(0, 6));
        played.step(3);
    }
}

TEST(SignIn, LeadsToTheCity) {
    Played played;
    played.enter("guanyu");
    played.step(3);
    played.save("entered");
}
