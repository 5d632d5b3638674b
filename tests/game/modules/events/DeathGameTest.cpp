// Tests of the death game, with the local server.
#include "engine/display/FindShown.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/Fought.h"
#include "game/modules/deathGame/DeathGameModel.h"
#include "game/modules/deathGame/parts/DeathGameCardView.h"
#include "game/net/cmd/DeathGameCmd.h"
#include "game/records/common/UserData.h"
#include "localserver/player/Decks.h"

using namespace game;
using game::deathGame::DeathGameCardView;
using game::deathGame::DeathGameModel;
using Cmd = DeathGameCmd;

namespace {

// A point in the editor's list of cards that are not in the deck.
constexpr Point OWNED{690, 400};

class DeathGame : public battle::Fought {
public:
    DeathGame() {
        player().user().set("level", DataManager::userData->level = 40);
        player().set("gold", 100);
        server().switches.setTimeOfDay(12 * 60);
        open();
    }

    DeathGameModel& round() { return *ModuleManager::model<DeathGameModel>(); }
    Value today() { return player().own("deathGame")["today"]; }
    int sent(int cmd) { return requests(Cmd::DEST, cmd); }
    void settle() override { pass(0.6); }
    void open() { Playing::open("deathGame"); }
    void dismiss() {
        for (int taps = 0; taps < 3 && PopUps::all().size() > 1; ++taps)
            press({480, 4});
    }
    void fight(localserver::SideNumber winner) {
        press("fight");
        ASSERT_TRUE(localserver::Battle::of(player()));
        localserver::Battle::of(player())->decide(winner);
        leave();
        settle();
        dismiss();
    }
    DeathGameCardView* editor() {
        for (const auto& popUp : PopUps::all())
            if (auto* deck = dynamic_cast<DeathGameCardView*>(popUp.get()))
                return deck;
        return nullptr;
    }
    /// Returns the number of captured cards that the player reads in the window.
    int captured() {
        const std::string words = find<Label>("captured")->text();
        return Value(words.substr(words.find('>') + 1)).toInt();
    }
    void openDeck() {
        press("活动卡牌");
        settle();
    }
};

}  // namespace

TEST(DeathGame, AWonFightBringsTheEnemysCardsAndTheNextStep) {
    DeathGame game;
    game.save("death-game");
    EXPECT_EQ(game.captured(), 0);
    game.press("enemy");
    game.save("death-enemy");
    EXPECT_TRUE(game.isReadable("等级:"));
    game.press(findShown("close"));
    game.press("规则");
    game.save("death-rules");
    game.press(findShown("close"));

    // Before the round, the player makes the deck from all his cards.
    game.openDeck();
    ASSERT_TRUE(game.editor());
    game.save("death-deck");
    EXPECT_EQ(game.round().kitCardNum(), 10);
    game.drag(game.editor()->kitCardList->cellAt(0), OWNED);
    game.settle();
    EXPECT_EQ(game.round().kitCardNum(), 9);
    game.press(game.editor()->closeButton());
    EXPECT_EQ(game.sent(Cmd::SAVE_CARD), 1);
    game.press("fight");
    EXPECT_TRUE(game.isReadable("卡牌不足10张"));
    game.dismiss();
    game.openDeck();
    game.press(game.editor()->btnAutoChooseCard);
    game.press("确 定");
    game.dismiss();
    EXPECT_EQ(game.round().kitCardNum(), 10);
    game.press(game.editor()->closeButton());
    EXPECT_EQ(game.sent(Cmd::SAVE_CARD), 1) << "nothing has changed since";

    const int captured = static_cast<int>(game.round().enemy_list[0]["card_list"].size());
    const int asked = game.sent(Cmd::MAIN_INFO);
    game.fight(1);
    EXPECT_EQ(game.sent(Cmd::MAIN_INFO), asked + 1);
    game.save("death-second");
    EXPECT_EQ(game.captured(), captured);
    EXPECT_TRUE(game.isReadable("银币：300"));

    // During the round, he makes it from the cards of the round, and it is saved whenever he closes the
    // editor.
    game.openDeck();
    game.save("death-round-deck");
    EXPECT_TRUE(game.isReadable("活动卡组"));
    EXPECT_FALSE(game.editor()->btnAutoChooseCard->isVisible());
    EXPECT_GT(game.round().pickCardCollection->size(), 5);
    game.press(game.editor()->closeButton());
    EXPECT_EQ(game.sent(Cmd::SAVE_FIGHT_CARD), 1);
    EXPECT_EQ(game.today()["deck"].size() > 0, true);
}

TEST(DeathGame, ALostFightEndsTheRoundUntilLifeIsBoughtOrAllBeginsAnew) {
    DeathGame game;
    const int life = game.today()["life"].toInt();
    game.press("恢复");
    EXPECT_TRUE(game.isReadable("您的生命为满，不需要回复"));
    game.dismiss();
    game.fight(2);
    EXPECT_TRUE(game.isReadable("0/"));
    game.press("fight");
    EXPECT_TRUE(game.isReadable("生命为零，无法挑战"));
    game.dismiss();
    game.press("恢复");
    game.save("death-recover");
    game.press("confirm");
    EXPECT_EQ(game.player().number("gold"), 80);
    EXPECT_TRUE(game.isReadable("10/"));

    game.press("换一个");
    const std::string other = game.round().enemy_list[0]["nick_name"].text();
    EXPECT_FALSE(game.isReadable(other));
    game.press("换一个");
    EXPECT_TRUE(game.isReadable("每一步只能更换一次敌人"));
    game.dismiss();

    game.press("重置(1)");
    EXPECT_FALSE(game.isReadable("重置(1)"));
    EXPECT_EQ(game.today()["life"].toInt(), life);
    EXPECT_EQ(game.today()["status"].toInt(), 0);
}

// A manipulated client can send any request at any time. The server must refuse what is not allowed at this
// moment.
TEST(DeathGame, TheRoundsDeckIsTheRounds) {
    DeathGame game;
    const auto isDone = [&](int cmd, const char* cards = "") {
        const auto& answer = *game.server().on.find(Cmd::DEST, cmd);
        return answer(game.player(), Value::object({{"str", cards}}))["result"].toInt() == 1;
    };
    EXPECT_FALSE(isDone(Cmd::SAVE_FIGHT_CARD, "1,1")) << "before the round";
    EXPECT_TRUE(game.today()["deck"].isEmpty());
    game.press("fight");
    ASSERT_TRUE(localserver::Battle::of(game.player()));
    for (const int cmd : {Cmd::SAVE_FIGHT_CARD, Cmd::RECOVER_HP, Cmd::RESET_DEAD})
        EXPECT_FALSE(isDone(cmd)) << cmd;
    localserver::Battle::of(game.player())->decide(1);
    game.leave();
    game.settle();
    game.dismiss();
    EXPECT_TRUE(isDone(Cmd::SAVE_FIGHT_CARD)) << "he may take out all";
    EXPECT_TRUE(game.today()["deck"].isEmpty());
    EXPECT_FALSE(game.today()["captured"].isEmpty());

    // If the connection is lost while the deck is open, the player's changes are saved later. The deck for
    // the next round stays unchanged.
    game.openDeck();
    const auto card = game.round().pickCardCollection->items()[0].as<CardItemData>();
    game.round().addCardToKit(card);
    game.loseTheLineAndComeBack();
    game.settle();
    EXPECT_EQ(game.today()["deck"][0]["cid"].toInt(), card->id);
    EXPECT_EQ(game.sent(Cmd::SAVE_CARD), 0);
}

TEST(DeathGame, AFightOverTheMorningBelongsToYesterday) {
    DeathGame game;
    game.press("fight");
    game.server().switches.clockShift += 24 * 60 * 60;
    const int silver = game.player().number("silver");
    localserver::Battle::of(game.player())->decide(1);
    game.leave();
    game.settle();
    EXPECT_EQ(game.player().number("silver"), silver + 300);
    EXPECT_EQ(game.today()["step"].toInt(), 1);
    EXPECT_TRUE(game.today()["captured"].isEmpty());
}

TEST(DeathGame, AWindowLeftOpenOverTheMorningFindsTheNewDay) {
    DeathGame game;
    game.fight(1);
    EXPECT_TRUE(game.isReadable("银币：300"));
    game.server().switches.clockShift += 24 * 60 * 60;
    game.press("fight");
    EXPECT_TRUE(game.isReadable("只能挑战当前的一步"));
    game.dismiss();
    EXPECT_FALSE(game.isReadable("银币：300")) << "it still shows yesterday's round";
    game.press("fight");
    EXPECT_TRUE(localserver::Battle::of(game.player()));
}

// The first fight decides which cards belong to the round. So the changed deck must be saved before it.
TEST(DeathGame, ARefusedDeckIsSentAgainBeforeTheFirstFight) {
    DeathGame game;
    game.openDeck();
    game.drag(game.editor()->kitCardList->cellAt(0), OWNED);
    game.settle();
    int other = 0;
    for (const Value& entry : game.round().pickCardCollection->items())
        if (const auto card = entry.as<CardItemData>(); card->enabled && !card->isSkill)
            other = card->id;
    game.round().addCardToKit(game.round().getPickItemDataByID(other));
    ASSERT_EQ(game.round().kitCardNum(), 10);
    game.server().switches.refuseNext = "服务器正忙";
    game.press(game.editor()->closeButton());
    game.dismiss();
    game.press("fight");
    ASSERT_TRUE(localserver::Battle::of(game.player()));
    const Value deck = game.today()["deck"];
    EXPECT_TRUE(std::ranges::any_of(deck, [&](const Value& one) { return one["cid"].toInt() == other; }));
}

TEST(DeathGame, AnUnsavedDeckEndsWithItsRound) {
    DeathGame game;
    game.fight(1);
    game.openDeck();
    game.server().switches.next = localserver::Mishap::Lost;
    game.press(game.editor()->closeButton());
    game.pass(21);
    game.dismiss();
    game.press("重置(1)");
    game.openDeck();
    EXPECT_FALSE(game.isReadable("本轮挑战尚未开始"));
    EXPECT_EQ(game.round().kitCardNum(), 10);
}

TEST(DeathGame, ADeckThatDidNotComeIsNeitherChangedNorSaved) {
    DeathGame game;
    game.server().switches.refuseNext = "服务器正忙";
    game.openDeck();
    EXPECT_TRUE(game.isReadable("服务器正忙"));
    game.dismiss();
    game.press(game.editor()->btnAutoChooseCard);
    if (game.isReadable("确 定"))
        game.press("确 定");
    game.press(game.editor()->closeButton());
    EXPECT_EQ(game.sent(Cmd::SAVE_CARD) + game.sent(Cmd::AUTO_CHOOSE_CARD), 0);

    // If the server refuses to save the deck, the player's change is kept, and sent again later.
    game.openDeck();
    game.drag(game.editor()->kitCardList->cellAt(0), OWNED);
    game.settle();
    game.server().switches.refuseNext = "服务器正忙";
    game.press(game.editor()->closeButton());
    EXPECT_TRUE(game.isReadable("服务器正忙"));
    game.dismiss();
    game.openDeck();
    EXPECT_EQ(game.round().kitCardNum(), 9);
    EXPECT_EQ(game.sent(Cmd::SAVE_CARD), 2);
}

TEST(DeathGame, ShowsEveryStepAndTheLastOneAsEndless) {
    DeathGame game;
    for (const int step : {9, 10, 14, 15}) {
        game.today().set("step", step);
        game.closeWindow();
        game.open();
        EXPECT_EQ(game.find("endless")->isVisible(), step == 15);
        game.save("death-step-" + std::to_string(step));
    }
    game.today().set("status", 2);
    game.today().set("life", 5);
    game.closeWindow();
    game.open();
    game.save("death-won");
}

TEST(DeathGame, OnlyItsOwnDeckCountsAndARefusalLeadsNowhereElse) {
    DeathGame game;
    localserver::deckInUse(game.player()).set("kit_card", Value::array());
    const auto fight = *game.server().on.find(Cmd::DEST, Cmd::START_FIGHT);
    game.server().on.instead(Cmd::DEST, Cmd::START_FIGHT, [] {
        return Value::object({{"result", 0}, {"msg", "活动卡牌不足"}, {"cold_time", 99999}});
    });
    game.press("fight");
    EXPECT_TRUE(game.isReadable("活动卡牌不足"));
    EXPECT_EQ(game.shown(), "deathGame");
    EXPECT_EQ(fight(game.player(), Value::object({{"step_id", 1}}))["result"].toInt(), 1);
}
