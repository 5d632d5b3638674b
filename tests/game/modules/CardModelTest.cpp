#include "game/Connected.h"
#include "game/Played.h"
#include "game/controls/cards/CardModel.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/card/CardModule.h"
#include "game/net/cmd/CardPushCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/support/GameScreen.h"

using namespace game;

namespace {

struct Cards : Connected {
    GameScreen screen;
    Ref<card::CardModule> module = make<card::CardModule>();
    CardModel* store = nullptr;
    std::string heard;

    Cards() {
        screen.loadTables();
        module->initialize();
        store = module->model<CardModel>();
        for (const char* type : {"InitCardComplete", "InitCardFailed"})
            module->on(type, ear.get(), [this, type] { heard += type; });
        store->on("UpdateCard", ear.get(), [this](const Event& event) {
            heard += "(";
            for (const auto& card : event.data.records<CardItemData>())
                heard += " " + std::to_string(card->id) + "x" + std::to_string(card->num);
            heard += " )";
        });
    }
    ~Cards() override { module->dispose(); }

    std::string afterLoading() {
        module->dispatch("InitCard");
        EXPECT_TRUE(until([&] { return !heard.empty(); }));
        return std::exchange(heard, {});
    }
};

}  // namespace

TEST_F(Cards, FollowTheServer) {
    enter();
    player().own("cards")["list"][1].set("locked", 1);
    ASSERT_EQ(afterLoading(), "InitCardComplete");
    ASSERT_EQ(store->cardMap.size(), 11u);
    EXPECT_EQ(store->md5String(), "1:2|11:2|21:2|31:2|41:2|51:2|61:2|81:2|208:2|218:2|228:2|");
    EXPECT_TRUE(store->cardMap[11]->isLock);
    EXPECT_EQ(store->cardMap[11]->status, 0) << "nobody has to look at what he begins with";

    // getAllCard() returns copies. A change of a copy does not change the model's own record.
    store->cardMap[1]->decomNum = 1;
    EXPECT_EQ(store->getAllCard()[0]->decomNum, 0);
    store->getAllCard()[0]->num = 9;
    EXPECT_EQ(store->cardMap[1]->num, 2);
    store->cardMap[1]->status = 0;

    screen.step();
    heard.clear();
    player().addCard(1, 3);
    player().addCard(11, -2);
    player().addCard(12, 1);
    server->pushAll(CardPushCmd::DEST, CardPushCmd::UPDATE_CARD, Value::object({{"cid", 13}, {"num", 0}}));
    server->pushAll(CardPushCmd::DEST, CardPushCmd::UPDATE_CARD,
                    Value::object({{"cid", 987654}, {"num", 1}}));
    server->pushAll(CardPushCmd::DEST, CardPushCmd::UPDATE_CARD, Value::object({{"cid", 14}, {"num", 1}}));
    EXPECT_TRUE(until([&] { return store->cardMap.contains(14); }));
    EXPECT_EQ(heard, "");
    screen.step();
    EXPECT_EQ(heard, "( 1x5 11x0 12x1 13x0 14x1 )");
    EXPECT_EQ(store->md5String(), "1:5|12:1|14:1|21:2|31:2|41:2|51:2|61:2|81:2|208:2|218:2|228:2|");
    EXPECT_EQ(store->cardMap[1]->status, 0);
}

TEST_F(Cards, AreAskedForAgainAfterALostConnection) {
    enter();
    afterLoading();
    const auto held = store->cardMap[1];
    Value list = player().own("cards")["list"];
    list[0].set("num", 7);
    list[1].set("cid", 12);

    server->switches.refuseNext = "稍后再试";
    gameEvents().dispatch("BackInGame");
    EXPECT_TRUE(until([&] { return !heard.empty(); }));
    EXPECT_EQ(std::exchange(heard, {}), "InitCardFailed");
    EXPECT_EQ(store->cardMap.size(), 11u);

    gameEvents().dispatch("BackInGame");
    EXPECT_TRUE(until([&] { return !heard.empty(); }));
    screen.step();
    EXPECT_EQ(heard, "InitCardComplete( 1x7 12x2 11x0 )");
    EXPECT_EQ(store->cardMap[1], held);
}

TEST_F(Cards, ALoadThatFailedCanBeRepeated) {
    EXPECT_EQ(afterLoading(), "InitCardFailed");
    enter();
    server->switches.refuseNext = "稍后再试";
    EXPECT_EQ(afterLoading(), "InitCardFailed");
    EXPECT_TRUE(messages.empty());
    EXPECT_EQ(afterLoading(), "InitCardComplete");
}

TEST_F(Cards, OfferTheirFilters) {
    const auto texts = [](const Ref<kit::ListCollection>& list, const char* value) {
        std::string all;
        for (const Value& entry : list->items())
            all += entry[value].toText() + entry["text"].toText() + " ";
        return all;
    };
    EXPECT_EQ(texts(store->qualityPickData(), "quality"), "0全品质 1普通 2精良 3稀有 4史诗 5传说 ");
    EXPECT_EQ(texts(store->armyCareerPickData(), "career"), "0全阵营 1蜀国 2吴国 3魏国 4群雄 5特殊 ");
    EXPECT_EQ(texts(store->skillCareerPickData(), "career"), "50全职业 51猛将 52方士 53军师 ");
}

// The player cannot play without his cards. If they cannot be loaded, he is asked whether he wants to try
// again.
TEST(CardsAtStart, AreAskedForAgainWhenTheyDoNotCome) {
    const char* question = "您的网络不太好，是否继续加载？";
    Played played;
    localserver::Server& server = played.server();
    const localserver::Handlers::Handler answer = *server.on.find(CardSetCmd::DEST, CardSetCmd::INIT_CARD);
    server.on.instead(CardSetCmd::DEST, CardSetCmd::INIT_CARD,
                      [] { return localserver::refused("稍后再试"); });
    played.signIn();
    played.pickServer();
    ASSERT_TRUE(played.sees("join"));
    played.tap("join");
    ASSERT_TRUE(played.reads(question)) << "refused";
    played.save("cards-refused");

    server.on.instead(CardSetCmd::DEST, CardSetCmd::INIT_CARD, [&] { server.switches.silent = true; });
    played.tap("继续加载");
    ASSERT_TRUE(played.reads(question)) << "no answer";

    server.switches.silent = false;
    server.on.instead(CardSetCmd::DEST, CardSetCmd::INIT_CARD, answer);
    played.tap("继续加载");
    EXPECT_TRUE(played.until([] { return ModuleManager::getModuleByName("scene"); }));
    EXPECT_FALSE(played.isReadable(question));
}
