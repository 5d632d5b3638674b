// How the server refuses what a player wants.
#include "engine/io/Http.h"
#include "game/ConnectedTest.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/SmeltingCmd.h"
#include "localserver/player/DailyData.h"
#include "support/LogCapture.h"

using namespace game;
using localserver::refuse;
using localserver::refuseIf;

namespace {

constexpr Command BUY_LANTERNS{240, 1};

}  // namespace

TEST_F(ConnectedTest, ARefusedRequestChangesNothingAndSaysWhy) {
    enter();
    server->on(BUY_LANTERNS, [](localserver::Player& player, const Value& request) {
        refuseIf(request["num"].toInt() > 99, "一次最多买99盏", 7);
        player.pay("silver", 500);
        player.own("lanterns").set("lit", true);
    });
    struct {
        int silver, number, code;
        const char* refusal;
    } const purchases[] = {{499, 1, 0, "您的银币不足"}, {500, 100, 7, "一次最多买99盏"}, {500, 1, 0, ""}};
    for (const auto& purchase : purchases) {
        const bool isAccepted = !*purchase.refusal;
        player().set("silver", purchase.silver);
        const Value reply = sendRequest(BUY_LANTERNS, {{"num", purchase.number}});
        // Some parts of the client read the reply itself, others this field.
        for (const Value& record : {reply, reply["actionResult"]}) {
            EXPECT_EQ(record["result"].toInt(), isAccepted);
            EXPECT_EQ(record["msg"].toText(), purchase.refusal);
            EXPECT_EQ(record["cold_time"].toInt(), purchase.code);
        }
        EXPECT_EQ(player().number("silver"), isAccepted ? 0 : purchase.silver);
        EXPECT_EQ(player().own("lanterns")["lit"].toBool(), isAccepted);
    }
}

TEST_F(ConnectedTest, WhoLacksACardDoesNotReadThatTheCardIsUnsuitable) {
    enter();
    player().set("level", 43);
    player().addCard(Card::PALISADE, 1);
    const struct {
        Command command;
        int card;
        const char* refusal;
    } cases[] = {{CardSetCmd::AWAKEN, Card::ZHAO_YUN, "卡牌数量不足"},
                 {CardSetCmd::AWAKEN, Card::PALISADE, "该卡牌不能激怒"},
                 {CardSetCmd::CARD_REDUCTION_PRO, Card::AWAKENED_ZHAO_YUN, "卡牌数量不足"},
                 {CardSetCmd::CARD_REDUCTION_PRO, Card::PALISADE, "该卡牌不能复原"},
                 {CardSetCmd::CARD_WAKE, atGrade(Card::MA_CHAO, 10), "卡牌数量不足"},
                 {CardSetCmd::CARD_WAKE, Card::PALISADE, "该卡牌不能魔化"},
                 {SmeltingCmd::SPECIAL_MELTING_LIST, Card::MA_CHAO, "等级不够"},
                 {SmeltingCmd::SPECIAL_MELTING_LIST, Card::PALISADE, "该卡牌不能熔炼"}};
    for (const auto& [command, card, refusal] : cases)
        EXPECT_EQ(sendRequest(command, {{"cid", card}})["msg"].toText(), refusal)
            << command.toString() << " " << card;
}

TEST_F(ConnectedTest, ARefusalOutsideOfARequestIsReportedAndStopsNothingElse) {
    const LogCapture log;
    const auto expectReport = [&](const std::string& reason) {
        EXPECT_NE(log.lines.find("refused outside of a request: " + reason), std::string::npos) << reason;
    };
    int calls = 0;
    localserver::callRegularly(*server, [](localserver::Player&) { refuse("灯会还没开始"); });
    localserver::callRegularly(*server, [&](localserver::Player&) { ++calls; });
    server->players.addDeedListener(
        [](localserver::Player&, const localserver::DeedEvent&) { refuse("灯笼没油了"); });
    server->web.route("/lantern",
                      [](const localserver::WebRequest&) -> localserver::WebAnswer { refuse("灯笼灭了"); });
    enter();
    EXPECT_EQ(calls, 1) << "the player must enter the game, and all features must hear of it";
    expectReport("灯会还没开始");
    passSeconds(61);
    EXPECT_EQ(calls, 2);

    player().set("silver", 0);
    player().add("silver", 5);
    EXPECT_EQ(player().number("silver"), 5);
    expectReport("灯笼没油了");

    int status = 0;
    HttpRequest::get(server->web.url("/lantern"), owner.get(),
                     [&](const HttpReply& reply) { status = reply.status; });
    EXPECT_TRUE(waitUntil([&] {
        HttpRequest::pollAll();
        return status != 0;
    }));
    EXPECT_EQ(status, 503);
    expectReport("灯笼灭了");
}
