#include "game/FeatureGameTest.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/ExploreCmd.h"
#include "game/net/cmd/WishingCmd.h"

using namespace game;

using UnreadableReply = FeatureGameTest;

// The server sends a list where the client expects a record. The client must treat this like a missing reply.
// An exception would also fail the test.
TEST_F(UnreadableReply, AListInPlaceOfARecordCountsAsAMissingReply) {
    constexpr int WELL = 28, VOYAGE = 6;
    const struct {
        Command command;
        std::function<void()> open;
    } WINDOWS[] = {{WishingCmd::OPEN_WISH, [this] { openActivityPage(WELL); }},
                   {ExploreCmd::OPEN_DISCOVERY, [this] { openActivityPage(VOYAGE); }},
                   {CardSetCmd::GET_LOTTERY_INFO, [this] { openFeature("luckyDraw"); }}};
    for (const auto& window : WINDOWS) {
        SCOPED_TRACE(window.command.toString());
        server().on.replace(window.command, [] {
            return engine::Value::array({engine::Value::object({{"gold", 5}})});
        });
        const int requestsBefore = requestCount(window.command);
        window.open();
        EXPECT_TRUE(waitForText("服务器没有回应"));
        EXPECT_GT(requestCount(window.command), requestsBefore);
        kit::PopUps::hideAll();
        passLongTime(6);
    }
}
