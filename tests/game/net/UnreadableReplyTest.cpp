#include "game/modules/trades/Trading.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/ExploreCmd.h"
#include "game/net/cmd/WishingCmd.h"

using namespace game;

using UnreadableReply = Trading;

// The client must treat such a reply like a missing one. If it caused an exception, the test would fail, too.
TEST_F(UnreadableReply, AListWhereARecordBelongsIsToldAsNoReply) {
    constexpr int WELL = 28, VOYAGE = 6;
    const struct {
        int dest, cmd;
        std::function<void()> open;
    } WINDOWS[] = {{WishingCmd::DEST, WishingCmd::OPEN_WISH, [this] { openPage(WELL); }},
                   {ExploreCmd::DEST, ExploreCmd::OPEN_DISCOVERY, [this] { openPage(VOYAGE); }},
                   {CardSetCmd::DEST, CardSetCmd::GET_LOTTERY_INFO, [this] { open("luckyDraw"); }}};
    for (const auto& one : WINDOWS) {
        SCOPED_TRACE(one.cmd);
        server().on.instead(one.dest, one.cmd, [] {
            return engine::Value::array({engine::Value::object({{"gold", 5}})});
        });
        const int asked = requests(one.dest, one.cmd);
        one.open();
        EXPECT_TRUE(reads("服务器没有回应"));
        EXPECT_GT(requests(one.dest, one.cmd), asked);
        kit::PopUps::hideAll();
        wait(6);
    }
}
