// Tests of the deck editor with a local server.
#include "engine/core/Event.h"
#include "game/FeatureGame.h"
#include "game/controls/PageButtons.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/decks/CardSetView.h"
#include "game/controls/decks/KitChooser.h"
#include "game/controls/decks/PurposeDeckView.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/UserData.h"
#include "localserver/player/Decks.h"

using namespace game;

namespace {

// Where a dragged card is dropped: the deck is on the left of the editor, the player's other cards
// on the right. Both points are stage coordinates and serve both screen widths used below.
constexpr Point DECK_POSITION{270, 400}, OWNED_CARDS_POSITION{690, 400};

/// A game in the city, with the deck editor open. It shows the player's first deck, which is full.
class DeckEditorGame : public FeatureGame {
public:
    // The player must have entered the game before he can be given cards, one of each. The client
    // receives them before the editor opens, so that they are already listed when a test begins.
    explicit DeckEditorGame(std::initializer_list<int> cards = {}, int width = 960)
        : FeatureGame(width, 640) {
        enter();
        waitForServer();
        for (const int card : cards)
            player().addCard(card, 1);
        waitForServer();
        openEditor();
    }

    CardSetModel& decks() { return CardSetModel::instance(); }
    CardSetView& view() { return *ModuleManager::view<CardSetView>(); }
    // Counts the cards in the server's record, not in the client's model. Comparing it with
    // kitCardNum() shows whether a change has really been saved.
    std::size_t savedCardCount() { return localserver::battleCardsInUse(player()).size(); }

    void openEditor() {
        ModuleManager::tell("CardSet", "Open");
        waitForServer();
        step(0.4);
    }
    /// Closes the editor, and waits until any toast has disappeared.
    void closeEditor() {
        tapAndWait(view().closeButton());
        step(2.5);
    }
    // Drags one copy into the deck. The pause is short enough that a toast with a refusal can
    // still be read afterwards. A test then waits 2.5 s before it expects the next toast.
    void addToDeck(int card) {
        drag(showCard(*view().pickCardList, card), DECK_POSITION);
        step(0.4);
    }
    void removeFromDeck(int card) {
        drag(showCard(*view().kitCardList, card), OWNED_CARDS_POSITION);
        step(0.4);
    }
    void confirmDeckName(const char* deck) {
        find<TextInput>("kitName")->setText(deck);
        tapAndWait("confirmName");
    }
    void createDeck(const char* deck) {
        tapAndWait(view().btnKitName);
        tapAndWait("新建");
        confirmDeckName(deck);
    }
    // The list of decks must already be open. The index counts from 0, so 0 is the first deck.
    void chooseDeck(int index) {
        auto* list = dynamic_cast<List*>(view().kitChooser->listPopup->find("kits"));
        tapAndWait(list->cellAt(index));
    }
    // Cuts the connection, waits for the message about it, and connects again by a tap. A failed
    // ASSERT leaves only this method, and the calling test goes on with its own checks.
    void reconnect() {
        server().switches.isSilent = false;
        server().dropConnections();
        ASSERT_TRUE(waitForText("连接断开"));
        step(2.5);
        // The editor has usually sent this request before. Only a higher count than the one taken
        // here proves that the client has asked for its decks again after the new connection.
        const long requestsBefore = requestCount(CardSetCmd::OPEN_CARD);
        tap("重连中");
        ASSERT_TRUE(waitUntil([&] { return requestCount(CardSetCmd::OPEN_CARD) > requestsBefore; }));
        waitForServer();
        step(2.5);
    }
};

}  // namespace

TEST(DeckEditor, AFullDeckAndForeignCardsAreRefused) {
    DeckEditorGame game({Card::GUAN_YU, Card::SWEET_RAIN}, 1136);
    EXPECT_EQ(game.decks().kitCardNum(), 20) << "the first deck must be full";
    game.save("deck-first");
    game.addToDeck(Card::GUAN_YU);
    EXPECT_TRUE(game.isReadable("无法添加，超出卡牌上限！"));
    game.step(2.5);
    // The deck is still full, but this time the player reads about the profession. That check must
    // therefore come before the one for the number of cards.
    game.addToDeck(Card::SWEET_RAIN);
    EXPECT_TRUE(game.isReadable("职业不符，无法添加！"));
    EXPECT_FALSE(game.decks().isNeedSave);

    // Some servers also list cards that are no longer in the deck.
    game.server().on.replace(CardSetCmd::OPEN_CARD, [] {
        // The entry has a number of 0, so after loading the deck must be empty instead of showing
        // a card without copies.
        const Value cards = Value::array({Value::object({{"cid", Card::GUAN_YU}, {"num", 0}})});
        return localserver::successReply({{"currentKitInfoVO", {{"kid", 1}, {"kit_card", cards}}}});
    });
    game.decks().reload();
    game.waitForServer();
    EXPECT_TRUE(game.decks().kitCardCollection->isEmpty());
}

TEST(DeckEditor, ANewDeckIsNamedAndBuiltByHand) {
    DeckEditorGame game({atGrade(Card::SHU_SPEARMAN, 2), Card::GUAN_YU, Card::BREAKING_SLASH}, 1136);
    CardSetModel& decks = game.decks();
    game.tapAndWait(game.view().btnKitName);
    game.tapAndWait("新建");
    game.save("deck-name");
    // An empty name, the name of an existing deck and a name of five characters, one above the
    // limit of four. The dialog stays open after each refusal, so the next name can be typed at
    // once.
    for (const auto& [name, refusal] : {std::pair("", "无效的卡牌名！"),
                                        {"卡组一", "重复的卡套名！"},
                                        {"五个字的名", "名字过长，请限制在4个字以内"}}) {
        game.confirmDeckName(name);
        EXPECT_TRUE(game.isReadable(refusal));
        game.step(2.5);
    }
    // The client refuses these names itself. The server must not have received any request until
    // the valid name of four characters follows.
    EXPECT_EQ(game.requestCount(CardSetCmd::CREATE_NEW_KIT), 0);
    game.confirmDeckName("虎贲之军");
    EXPECT_EQ(game.view().btnKitName->label(), "虎贲之军");
    EXPECT_EQ(decks.kitCardNum(), 0);

    // A deck may contain two common cards of a family, in any grades, but only one rare card.
    for (const int card : {Card::SHU_SPEARMAN, atGrade(Card::SHU_SPEARMAN, 2), Card::SHU_SPEARMAN,
                           Card::GUAN_YU, Card::HARPIST, Card::HARPIST, Card::BREAKING_SLASH})
        game.addToDeck(card);
    // Seven cards were dragged, but the third spearman and the second harpist are refused, which
    // leaves 5. The two accepted spearmen have different grades and still share one limit.
    EXPECT_EQ(decks.kitCardNum(), 5);
    // Taking out the spearman of the second grade makes room in the family for another of the
    // first. The deck then has two equal spearmen, and its power is 100 + 342 + 143 + 70 = 655.
    game.removeFromDeck(atGrade(Card::SHU_SPEARMAN, 2));
    game.addToDeck(Card::SHU_SPEARMAN);
    EXPECT_EQ(decks.currentKit->battle_num, 2 * 50 + 342 + 143 + 70);
    game.step(1);
    game.save("deck-by-hand");
    game.closeEditor();
    // All the drags together cause a single request, which is sent when the editor is closed.
    EXPECT_EQ(game.requestCount(CardSetCmd::ADD_CARD_TO_KIT), 1);
    EXPECT_EQ(localserver::battleCardsInUse(game.player()),
              (std::vector<int>{Card::SHU_SPEARMAN, Card::SHU_SPEARMAN, Card::GUAN_YU, Card::HARPIST,
                                Card::BREAKING_SLASH}));
    // Client and server each work out the power of the deck, and both must get the same result.
    EXPECT_EQ(localserver::deckInUse(game.player())["battle_num"].toInt(), decks.currentKit->battle_num);
}

TEST(DeckEditor, ADeckIsFilledSwitchedAndDeleted) {
    DeckEditorGame game({Card::ZHUGE_LIANG}, 1136);
    CardSetModel& decks = game.decks();
    game.createDeck("虎贲之军");
    game.addToDeck(Card::SHU_SPEARMAN);
    game.closeEditor();
    ModuleManager::tell("CardSet", "Open", 2);
    game.waitForServer();
    game.step(0.5);
    EXPECT_TRUE(game.isReadable("牌数过少"));
    game.save("deck-list");
    game.tapAndWait("确定");
    // The deck holds a single card. Confirming it must not send a request to change the deck.
    EXPECT_EQ(game.requestCount(CardSetCmd::CHANGE_KIT), 0);
    game.tapAndWait(game.view().btnAutoChooseCard);
    // The space belongs to the label. This button of the question is a different one from "确定" in
    // the list of decks.
    game.tapAndWait("确 定");
    EXPECT_TRUE(game.isReadable("组牌完成"));
    EXPECT_EQ(decks.kitCardNum(), 20);
    // Filling must also use the card that the player received in this test, not only those of the
    // first deck.
    EXPECT_TRUE(decks.getKitItemDataByID(Card::ZHUGE_LIANG));
    game.step(2.5);
    game.save("deck-filled");

    game.tapAndWait(game.view().btnKitName);
    game.chooseDeck(0);
    game.tapAndWait("确定");
    EXPECT_EQ(localserver::deckInUse(game.player())["kit_name"].text(), "卡组一");
    game.tapAndWait(game.view().btnKitName);
    // The first pass deletes the deck in use, and the name of the remaining one appears. The
    // second pass tries to delete the last deck and is refused. Only one request may reach the
    // server, so the client itself must stop the second.
    for (const char* outcome : {"虎贲之军", "至少保留一个卡套！"}) {
        game.tapAndWait("删除");
        game.tapAndWait("确 定");
        EXPECT_TRUE(game.isReadable(outcome));
    }
    EXPECT_EQ(decks.currentKit->kit_name, "虎贲之军");
    EXPECT_EQ(game.requestCount(CardSetCmd::DELETE_KIT), 1);
}

TEST(DeckEditor, ChangesAreSavedAfterARefusalAndALostConnection) {
    DeckEditorGame game;
    game.removeFromDeck(Card::SHU_SPEARMAN);
    // The refusal meets the next request. A tap on the name of the deck first saves the changed
    // deck, so it is the save that fails, and the deck must stay marked as unsaved.
    game.server().switches.nextRefusal = "服务器正忙";
    game.tapAndWait(game.view().btnKitName);
    EXPECT_TRUE(game.isReadable("服务器正忙"));
    EXPECT_TRUE(game.decks().isNeedSave);
    ModuleManager::closeAllModule();
    game.step(2.5);
    game.openEditor();
    // The server still has 20 cards at this moment, but the client has 19.
    EXPECT_EQ(game.decks().kitCardNum(), 19) << "the server's deck must not replace unsaved changes";
    EXPECT_EQ(game.savedCardCount(), 19u) << "the changed deck must be sent again at once";
    game.step(2.5);
    game.closeEditor();
    EXPECT_EQ(game.savedCardCount(), 19u);

    // The connection is lost while the player is editing.
    game.openEditor();
    game.removeFromDeck(Card::SHU_SPEARMAN);
    // Taken before the connection is lost, so that the check below proves that connecting again
    // sends the change exactly once.
    const auto savesBefore = game.requestCount(CardSetCmd::ADD_CARD_TO_KIT);
    game.reconnect();
    EXPECT_EQ(game.savedCardCount(), 18u);
    EXPECT_EQ(game.requestCount(CardSetCmd::ADD_CARD_TO_KIT), savesBefore + 1);

    // The connection is lost before the reply to the save request arrives.
    game.openEditor();
    game.removeFromDeck(Card::RATTAN_SOLDIER);
    // A plain tap does not wait for the server, so the save request is still on its way when the
    // connection is cut.
    game.tap(game.view().closeButton());
    game.reconnect();
    EXPECT_EQ(game.savedCardCount(), 17u);
    EXPECT_FALSE(game.decks().isNeedSave);

    // The server has created a new deck, but the reply is lost together with the connection.
    game.openEditor();
    // The deck is created and put into use directly in the server's record. The client hears
    // nothing of it and can only learn of the new deck by loading after it has connected again.
    localserver::useDeck(game.player(), localserver::addDeck(game.player(), "新军"));
    game.reconnect();
    EXPECT_EQ(game.decks().currentKit->kit_name, "新军");
    EXPECT_EQ(game.decks().selectedKit->kit_name, "新军");
}

TEST(DeckEditor, OnlyTheCloseButtonSavesAndLaterChangesMustBeSavedAgain) {
    DeckEditorGame game;
    game.removeFromDeck(Card::SHU_SPEARMAN);
    // Closing all modules, unlike the close button, drops the change: the deck has 20 cards again
    // when the editor is next opened.
    ModuleManager::closeAllModule();
    EXPECT_TRUE(game.waitForText("你的卡组仍有空位,建议放满卡牌"));
    game.openEditor();
    CardSetModel& decks = game.decks();
    EXPECT_EQ(decks.kitCardNum(), 20);

    decks.removeCardFromKit(decks.getKitItemDataByID(Card::SHU_SPEARMAN));
    // The request carries the deck with 19 cards. Another card is removed before the reply
    // arrives, so the server has 19 and the client 18. The reply must not clear the mark, or the
    // second change would be lost.
    decks.request("addCard", decks.saveRequest());
    decks.removeCardFromKit(decks.getKitItemDataByID(Card::RATTAN_SOLDIER));
    game.waitForServer();
    EXPECT_EQ(game.savedCardCount(), 19u);
    EXPECT_TRUE(decks.isNeedSave);
}

TEST(DeckEditor, ShowsCardsThatAreWonOrLostWhileItIsOpen) {
    DeckEditorGame game({Card::MA_CHAO});
    CardSetModel& decks = game.decks();
    // This leaves a free place in the deck. If the new spearman is disabled below, the limit of
    // its family must be the reason and not a full deck.
    game.removeFromDeck(Card::RATTAN_SOLDIER);
    game.player().addCard(atGrade(Card::SHU_SPEARMAN, 2), 1);
    game.waitForServer();
    EXPECT_FALSE(decks.getPickItemDataByID(2)->enabled)
        << "the deck contains all allowed cards of this family, so this card must be disabled";

    // The card is decomposed while the player is dragging it.
    game.stage().touchBegan(0, game.showCard(*game.view().pickCardList, Card::MA_CHAO)->toStage({50, 70}));
    game.step(0.2);
    game.stage().touchMoved(0, {460, 330});
    game.step(0.2);
    game.stage().touchMoved(0, DECK_POSITION);
    game.step(0.03);
    game.save("deck-carried");
    // The finger is still down here. The loss must reach the client before the finger is lifted,
    // so that the drop concerns a card that no longer exists. The deck keeps its 19 cards.
    game.player().addCard(Card::MA_CHAO, -1);
    game.waitForServer();
    game.stage().touchEnded(0, DECK_POSITION);
    game.step(0.08);
    game.save("deck-refused");
    game.step(0.5);
    EXPECT_EQ(decks.kitCardNum(), 19);

    // The player loses all his harpists. Then he receives one again, with a new `tid` from the server. The
    // deck keeps this harpist, but not the lost spearmen.
    game.player().addCard(Card::HARPIST, -2);
    game.player().addCard(Card::SHU_SPEARMAN, -2);
    // The client must see the loss before the new harpist arrives. Otherwise it would not have to
    // match the card in the deck with a new tid.
    game.waitForServer();
    game.player().addCard(Card::HARPIST, 1);
    game.waitForServer();
    game.closeEditor();
    // The deck had 19 cards. It loses the two spearmen and keeps the harpist, so 17 are saved.
    EXPECT_EQ(game.savedCardCount(), 17u);

    // The server's deck contains a card that the client does not know yet. The client must load this card,
    // too.
    localserver::ownedCards(game.player())
        .append({{"tid", 77}, {"cid", Card::GUAN_YU}, {"num", 1}, {"status", 1}});
    localserver::fillDeck(game.player(), localserver::deckInUse(game.player()),
                          localserver::strongestCards(game.player()));
    game.openEditor();
    ASSERT_TRUE(decks.getKitItemDataByID(Card::GUAN_YU));
    // The card has the status 1 at first. The first tap sets it to 0 and tells the server. The
    // second finds it already cleared, so there must be one request and not two.
    for (int taps = 0; taps < 2; ++taps) {
        game.tapAndWait(game.showCard(*game.view().kitCardList, Card::GUAN_YU));
        CardTip::close();
        game.step(0.5);
    }
    EXPECT_EQ(game.requestCount(CardSetCmd::SET_STATUS), 1);
    EXPECT_EQ(decks.getPickItemDataByID(Card::GUAN_YU)->status, 0);
    // The editor and the general card list each offer this card, and both must show the new
    // status.
    EXPECT_EQ(CardModel::instance().cardMap.at(Card::GUAN_YU)->status, 0);
}

TEST(DeckEditor, DecksForEachPurposeContainTheStrongerFormOfAHero) {
    constexpr int NORMAL_HERO = Card::ZHAO_YUN, AWAKENED_HERO = Card::AWAKENED_ZHAO_YUN,
                  NORMAL_HERO_10 = atGrade(Card::ZHAO_YUN, 10), DEMON = atGrade(Card::DEMON_MA_CHAO, 5),
                  HERO_OF_DEMON = atGrade(Card::MA_CHAO, 10), UPGRADED = atGrade(Card::FLYING_SOLDIER, 10);
    DeckEditorGame game({NORMAL_HERO, AWAKENED_HERO, DEMON, HERO_OF_DEMON, UPGRADED});
    // Gives the number of entries with this card id, so 0 counts as false and any other number as
    // true.
    const auto contains = [&](const Value& deck, int card) {
        return std::ranges::count(deck["kit_card"], card,
                                  [](const Value& entry) { return entry["cid"].toInt(); });
    };
    // Two forms of one hero never stand in the same deck. The awakened form replaces the normal
    // one, and the demon of the fifth grade replaces even the hero of the tenth.
    for (const char* purpose : {"defence", "boss", "deathGame"}) {
        const Value deck = localserver::deckForPurpose(game.player(), purpose);
        EXPECT_TRUE(contains(deck, AWAKENED_HERO) && !contains(deck, NORMAL_HERO)) << purpose;
        EXPECT_TRUE(contains(deck, DEMON) && !contains(deck, HERO_OF_DEMON)) << purpose;
    }
    game.player().addCard(NORMAL_HERO_10, 1);
    const Value deck = localserver::deckForPurpose(game.player(), "defence");
    // The deck was read before it was filled again. The check below still sees the new cards,
    // because the value refers to the server's record and is not a separate copy.
    localserver::fillDeck(game.player(), deck, localserver::strongestCards(game.player()));
    EXPECT_TRUE(contains(deck, NORMAL_HERO_10))
        << "a hero of the tenth grade must be preferred to an awakened hero of the first grade";
}

TEST(DeckEditor, FiltersAndSortsCardsAndShowsTheirPages) {
    DeckEditorGame game({Card::MA_CHAO, Card::GUAN_YU, Card::ZHOU_YU, Card::BREAKING_SLASH, Card::SWEET_RAIN,
                         Card::COPPER_TOKEN, Card::BASIC_WAR_BOOK, Card::WEI_FOOTMAN, Card::ASSAULT_FOOTMAN,
                         Card::CATAPULT, Card::TIGER_RIDER, Card::TIGER_GUARD, Card::SPY});
    // A reference to the model's live list: its size and order change below with each filter and
    // sort key.
    const ListCollection& listedCards = *game.decks().pickCardCollection;
    EXPECT_EQ(listedCards.size(), 22) << "materials and experience cards must not be listed";
    EXPECT_EQ(game.view().lblPickCardMaxPage->text(), "共\n3\n页");
    game.tapAndWait("全部");
    game.tapAndWait("技能");
    // The next line reads the first entry, so the test must stop here if the list is empty.
    ASSERT_EQ(listedCards.size(), 1);
    EXPECT_EQ(listedCards.at(0)["id"].toInt(), Card::BREAKING_SLASH);
    // The button shows the current choice. It must therefore be tapped as "技能" now, no longer as
    // "全部", to open the choices again.
    game.tapAndWait("技能");
    game.tapAndWait("士兵");
    EXPECT_EQ(listedCards.size(), 20);
    game.view().pickCardList->scrollToPage(2);
    game.tapAndWait("士兵");
    game.tapAndWait("全部");
    EXPECT_EQ(game.view().pickCardList->pageIndex(), 0) << "a new filter must begin at the first page";
    game.tapAndWait("全部");
    game.tapAndWait("士兵");

    game.tapAndWait("sort");
    // The order is checked by its first two cards. A wrong number of cards ends the test before
    // they are read.
    game.find<PickerList>("key1")->setSelectedIndex(3);
    game.tapAndWait("确认");
    ASSERT_EQ(listedCards.size(), 20);
    EXPECT_EQ(listedCards.at(0)["id"].toInt(), Card::GUAN_YU);
    EXPECT_EQ(listedCards.at(1)["id"].toInt(), Card::ZHOU_YU);
    // The sort key is kept as a setting, so it is put back to 0 and does not change the order of
    // the cards for later steps.
    DataManager::changeSetting("sortCard1", 0);
    game.step(0.3);

    // The editor ignores a second finger. After the editor is closed, an arrow button that is still pressed
    // no longer scrolls to another page.
    game.stage().touchBegan(0, {905, 540});
    game.stage().touchBegan(1, {55, 540});
    game.stage().touchEnded(1, {55, 540});
    game.step(0.5);
    ModuleManager::closeAllModule();
    game.step(2);
    EXPECT_EQ(game.view().kitCardList->pageIndex(), 0);
    EXPECT_EQ(game.view().pickCardList->pageIndex(), 1);
}

TEST(DeckEditor, ATapOnTheCardCountShowsTheStatisticsOfTheDeck) {
    DeckEditorGame game({Card::MA_CHAO, Card::GUAN_YU, Card::ZHOU_YU, Card::BREAKING_SLASH});
    // The hint about closing is used as the sign that the page with the statistics is open.
    const auto areFiguresShown = [&] { return game.isReadable("点击空白处关闭此页面"); };
    EXPECT_FALSE(areFiguresShown());
    game.tapAndWait("deckFigures");
    game.save("deck-figures");
    EXPECT_TRUE(game.isReadable(std::to_string(game.decks().currentKit->battle_num)));
    EXPECT_TRUE(game.isReadable("普通:"));
    // A tap in the middle hits the page itself and leaves it open. Only the tap further down,
    // beside the page, closes it.
    game.tap({480, 320});
    EXPECT_TRUE(areFiguresShown());
    game.tapAndWait({480, 560});
    EXPECT_FALSE(areFiguresShown());

    game.tapAndWait("deckFigures");
    // The page must disappear together with the editor and not come back when the editor is opened
    // again.
    ModuleManager::closeAllModule();
    game.openEditor();
    EXPECT_FALSE(areFiguresShown());
}

TEST(DeckEditor, TheDeckSwitcherChangesTheDeckAndOpensTheEditor) {
    DeckEditorGame game;
    game.createDeck("新军");
    game.closeEditor();
    auto& switcher = EditorCardSetKitListPopup::instance();
    std::string lastEvent;
    const auto listener = make<Object>();
    // Each event is stored as its name followed by its data as text. A changed deck thus gives
    // "change_kit_success卡组一", while an event without data leaves only its name.
    for (const char* event : {"openCardSetWin", "closeCardSetWin", "change_kit_success"})
        switcher.on(event, listener.get(),
                    [&lastEvent, event](Event& raised) { lastEvent = event + raised.data.toText(); });

    switcher.open();
    game.waitForServer();
    game.step(0.4);
    game.save("deck-switcher");
    // The new deck is in use after its creation. The first cell is the full deck, which explains
    // the 20 cards on the server.
    game.tapAndWait(dynamic_cast<List*>(switcher.find("kits"))->cellAt(0));
    game.tapAndWait("确定");
    EXPECT_EQ(lastEvent, "change_kit_success卡组一");
    EXPECT_EQ(game.savedCardCount(), 20u);
    switcher.open();
    game.waitForServer();
    game.tapAndWait("编辑");
    EXPECT_EQ(ModuleManager::showingWindow(), &game.view());
    game.closeEditor();
    EXPECT_EQ(lastEvent, "closeCardSetWin");
}

TEST(DeckEditor, AnEditorForOnePurposeDoesNotChangeTheDeckInUse) {
    DeckEditorGame game({Card::BREAKING_SLASH});
    game.closeEditor();
    const Value bossDeck = localserver::deckForPurpose(game.player(), "boss");
    for (const Value& card : bossDeck["kit_card"])
        EXPECT_NE(card["cid"].toInt(), Card::BREAKING_SLASH)
            << "the deck for the boss must contain no spells";
    // This editor belongs to the test and not to a module, so the test also opens it by the id of
    // a deck and disposes of it at the end. It offers soldiers only.
    const auto editor =
        make<PurposeDeckView>("cardSet_huodongkazu", std::vector{CardPickers::Kind::Soldiers});
    const auto openBossDeck = [&] {
        editor->open(bossDeck["kid"].toInt());
        game.waitForServer();
        game.step(0.5);
    };
    openBossDeck();
    EXPECT_TRUE(game.isReadable("活动卡组"));
    EXPECT_EQ(editor->btnKitName->label(), "BOSS讨伐");
    game.tapAndWait(editor->btnKitName);
    EXPECT_FALSE(game.waitForObject("kits")) << "this editor must not offer other decks";
    game.save("deck-bound");
    game.drag(game.showCard(*editor->kitCardList, Card::HARPIST), OWNED_CARDS_POSITION);
    // The editor shows the cards of another deck, but the current deck of the model must still be
    // the one in use.
    EXPECT_EQ(game.decks().currentKit->kit_name, "卡组一");

    // The lock button saves the deck and closes the editor. After that, the deck model contains the deck in
    // use again.
    game.tapAndWait("lock");
    game.waitForServer();
    EXPECT_FALSE(editor->isOnStage());
    // The lock button has cleared the flag in the server's record of this deck, which shows that
    // the request arrived.
    EXPECT_EQ(localserver::deckById(game.player(), bossDeck["kid"].toInt())["flag"].toInt(), 0);
    EXPECT_EQ(game.decks().kitCardNum(), 20);
    EXPECT_EQ(game.savedCardCount(), 20u);
    ModuleManager::closeAllModule();

    // If the server refuses to open the deck, the player reads the reason, and the editor is not shown.
    game.server().switches.nextRefusal = "服务器正忙";
    openBossDeck();
    EXPECT_TRUE(game.isReadable("服务器正忙"));
    EXPECT_FALSE(editor->isOnStage());
    game.step(2.5);

    // A change that was not saved because the connection was lost is saved after the client has connected
    // again.
    openBossDeck();
    // The value refers to the server's record, so the old power must be copied into a number
    // before the change. The same value is read again below and must then be smaller.
    const int powerBefore = bossDeck["battle_num"].toInt();
    game.drag(game.showCard(*editor->kitCardList, Card::SHU_SPEARMAN), OWNED_CARDS_POSITION);
    game.reconnect();
    EXPECT_FALSE(editor->isOnStage());
    EXPECT_LT(bossDeck["battle_num"].toInt(), powerBefore);
    // Decks for a purpose exist on the server but must not appear in the player's list, which
    // still has one deck.
    EXPECT_EQ(localserver::listedDecks(game.player()).size(), 1u);
    editor->dispose();
}

TEST(DeckEditor, AgreesWithTheServerIfTheConnectionIsLostDuringARequest) {
    DeckEditorGame game;
    // The order matters: the second deck is created with id 2, filled, left for deck 1, and taken
    // again when deck 1 is deleted. Each step needs the result of the one before.
    const std::pair<const char*, Value> steps[] = {{"createNewKit", {{"name", "新军"}}},
                                                   {"autoChooseCard", {{"kid", 2}}},
                                                   {"changeKit", {{"kid", 1}}},
                                                   {"deleteKit", {{"kid", 1}}}};
    CardSetModel& decks = game.decks();
    for (const auto& [service, data] : steps) {
        SCOPED_TRACE(service);
        // Packs the deck id and the number of cards into one number. It goes from 120 to 200, 220,
        // 120 and 220, so each step must change it, and a request without effect would be noticed.
        const int deckBefore = decks.currentKit->kid * 100 + decks.kitCardNum();
        game.server().switches.nextFault = localserver::RequestFault::Cut;
        decks.request(service, data);
        game.step(0.2);
        game.reconnect();
        EXPECT_NE(decks.currentKit->kid * 100 + decks.kitCardNum(), deckBefore);
        EXPECT_TRUE(decks.isCurrent(localserver::deckInUse(game.player())["kid"].toInt()));
        EXPECT_EQ(decks.kitCardNum(), static_cast<int>(game.savedCardCount()));
        EXPECT_EQ(decks.allKitCollection->size(), std::ssize(localserver::listedDecks(game.player())));
    }
}

TEST(DeckEditor, LoadsTheDecksAgainIfAReplyIsLost) {
    DeckEditorGame game;
    CardSetModel& decks = game.decks();
    // After each service and its data come the expected id of the current deck and its number of
    // cards. As above, the steps build on each other.
    const std::tuple<const char*, Value, int, int> steps[] = {{"createNewKit", {{"name", "新军"}}, 2, 0},
                                                              {"autoChooseCard", {{"kid", 2}}, 2, 20},
                                                              {"changeKit", {{"kid", 1}}, 1, 20},
                                                              {"deleteKit", {{"kid", 1}}, 2, 20}};
    for (const auto& [service, data, kid, cards] : steps) {
        game.server().switches.nextFault = localserver::RequestFault::Lost;
        decks.request(service, data);
        // The model waits until it gives up on the reply. The limit of 60 seconds keeps the test
        // from running forever if it never does.
        for (int seconds = 0; seconds < 60 && decks.isWaiting(service); ++seconds)
            game.step(1);
        EXPECT_TRUE(game.isReadable("服务器没有回应")) << service;
        // After the message the client loads its decks again. Only then do the id and the cards
        // agree with what the server has already done.
        game.waitForServer();
        EXPECT_TRUE(decks.isCurrent(kid)) << service;
        EXPECT_EQ(decks.kitCardNum(), cards) << service;
    }
}

TEST(DeckEditor, TheBannerOpensTheCardPacks) {
    DeckEditorGame game;
    game.tapAndWait({53, 250});
    game.step(0.5);
    game.save("deck-to-shop");
    EXPECT_FALSE(game.view().isOnStage());
    EXPECT_TRUE(game.waitForObject("pack1"));
}

TEST(DeckEditor, ABeginnerFillsHisDeckWithoutAQuestionAndCannotLockOrSort) {
    DeckEditorGame game;
    // The level is set on the server and in the client's own data, since each side has its own
    // record. The editor is then closed and opened again, so that it starts with the level 13, one
    // below the limit.
    game.player().userData().set("level", 13);
    DataManager::userData->fill({{"level", 13}, {"is_newer", 0}});
    game.closeEditor();
    game.openEditor();
    for (const char* button : {"lock", "sort"}) {
        game.tapAndWait(button);
        EXPECT_TRUE(game.isReadable("14级后开放"));
        game.step(2.5);
    }
    // No "确 定" is tapped here, unlike in the test with a higher level: the deck must be filled at
    // once. It gets 8 cards at this level, not 20.
    game.tapAndWait(game.view().btnAutoChooseCard);
    EXPECT_TRUE(game.isReadable("组牌完成"));
    EXPECT_EQ(game.decks().kitCardNum(), 8);
}
