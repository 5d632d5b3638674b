// Tests of the alchemy window with a local server.
#include "engine/core/Chance.h"
#include "engine/core/Event.h"
#include "game/Playing.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/AlchemyView.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/modules/alchemy/decompose/DecomposeView.h"
#include "game/modules/alchemy/evolution/EvolutionModel.h"
#include "game/modules/alchemy/evolution/EvolutionView.h"
#include "game/modules/alchemy/lock/LockView.h"
#include "game/modules/alchemy/protect/CardProtectModel.h"
#include "game/modules/alchemy/protect/CardProtectView.h"
#include "game/modules/scene/SceneModel.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/SettingData.h"
#include "localserver/player/Decks.h"

using namespace game;
using namespace game::alchemy;
using Cmd = CardSetCmd;
using localserver::Mishap;

namespace {

// Ids of cards that the tests give to the player. His first deck contains none of them, because it is made
// before.
constexpr int RATTAN_2 = 12, MA_CHAO = 71, GUAN_YU = 141, RARE_SPELL = 11031, WALL = 16003, MATERIAL = 19001;
constexpr Point PANEL{240, 300};

class Workshop : public Playing {
public:
    using Won = std::initializer_list<std::pair<int, int>>;

    explicit Workshop(Won won = {}, int tab = 0, int stored = 0, int width = 960) : Playing(width, 640) {
        enter();
        settle();
        player().own("alchemy").set("pool", stored);
        for (const auto& [card, copies] : won)
            win(card, copies);
        ModuleManager::openByName("alchemy");
        ModuleManager::tell("alchemy", "showTab", tab);
        settle();
        step(0.3);
    }

    int pool() { return player().own("alchemy")["pool"].toInt(); }
    AlchemyView& window() { return *ModuleManager::view<AlchemyView>(); }
    DecomposeModel& slots() { return AlchemyModel::page<DecomposeModel>(); }
    EvolutionModel& upgrades() { return AlchemyModel::page<EvolutionModel>(); }
    List& spares() { return *find<DecomposeWin>("decomposeWin")->cards->list(); }
    List& candidates() { return *find<EvolutionWin>("evolutionWin")->cards->list(); }
    LockView& locks() { return dynamic_cast<LockView&>(*window().views.back()); }
    bool isOn(const char* button) { return find<CustomButton>(button)->isEnabled(); }
    int cardOfDeck() { return localserver::cardsInUse(player()).front(); }
    int sent(int cmd) { return requests(Cmd::DEST, cmd); }

    void win(int card, int copies) {
        player().addCard(card, copies);
        settle();
    }
    /// Returns whether a toast with this text appears, and waits until it has disappeared.
    bool hears(std::string_view words) {
        return reads(words) && until([&] { return !isReadable(words); });
    }
    ListCell* tile(List& list, int card) { return Playing::tile(list, card, list.height() > 400 ? 9 : 6); }
    void lay(int card) { tap(tile(spares(), card)); }
    void choose(int card) {
        drag(tile(candidates(), card), PANEL);
        settle();
    }
    /// Returns the protected cards with their numbers of copies, such as "141×1 142×1 ". Leaves out cards
    /// that are not marked as locked.
    std::string protectedCards() {
        std::string cards;
        for (const auto& card : ModuleManager::model<CardProtectModel>()->kitCardCollection->items())
            if (card["isLock"].toBool())
                cards += card["id"].toText() + "×" + card["num"].toText() + " ";
        return cards;
    }
    /// Returns a counter that counts this event of `source` from now on.
    std::shared_ptr<int> count(Object& source, std::string_view event) {
        const auto times = std::make_shared<int>(0);
        source.on(event, &source, [times] { ++*times; });
        return times;
    }
};

}  // namespace

TEST(Alchemy, CardsAreDissolvedOnceAndPreciousOnesOnlyAfterAQuestion) {
    Workshop game({{RATTAN_2, 4}, {MA_CHAO, 2}});
    const Rect first = game.spares().cellAt(0)->boundsIn(*game.find("decomposeWin"));
    EXPECT_NEAR(first.x, 505, 1);
    EXPECT_EQ(first.y, 126);
    EXPECT_FALSE(game.isOn("btnDecompose"));
    const auto concluded = game.count(*game.find("decomposeView"), "DecomposeEffectComplete");

    for (const int card : {RATTAN_2, MA_CHAO, RATTAN_2})
        game.lay(card);
    const int worth = 2 * worthOf(RATTAN_2) + worthOf(MA_CHAO);
    EXPECT_TRUE(game.reads("本次分解可得经验：+" + std::to_string(worth)));
    game.save("alchemy-decompose");
    game.tap("btnDecompose");
    EXPECT_TRUE(game.reads("珍贵卡牌"));
    game.save("alchemy-question");
    game.press("cancel");
    EXPECT_EQ(game.sent(Cmd::CARD_EXP_DISPEL), 0);

    game.tap("btnDecompose");
    game.server().switches.next = Mishap::Late;
    game.tap("confirm");
    game.find("decomposeCardsCanvas")->bubble("clickCardExpDecompose");
    EXPECT_TRUE(game.until([&] { return game.slots().countFillExp() == 0; }));
    game.step(0.35);
    game.save("alchemy-dissolving");
    EXPECT_TRUE(game.hears("恭喜你获得 " + std::to_string(worth) + " 卡牌经验"));
    EXPECT_EQ(game.sent(Cmd::CARD_EXP_DISPEL), 1);
    EXPECT_EQ(game.server().lastRequest(4, Cmd::CARD_EXP_DISPEL)["card_str"].toText(), "12,2|71,1");
    EXPECT_EQ(game.slots().getPickItemDataByID(RATTAN_2)->num, 2);
    EXPECT_EQ(game.pool(), worth);
    EXPECT_EQ(DecomposeModel::nowEvoExp, worth);
    EXPECT_EQ(*concluded, 1);

    game.find("decomposeCardsCanvas")->bubble("clickCardExpDecompose");
    game.settle();
    EXPECT_EQ(game.sent(Cmd::CARD_EXP_DISPEL), 1) << "empty slots send nothing";

    game.slots().getPickItemDataByID(RATTAN_2)->lv = 6;
    game.lay(RATTAN_2);
    game.tap("btnDecompose");
    EXPECT_TRUE(game.reads("珍贵卡牌"));
}

TEST(Alchemy, TheDeckKeepsItsCardsAndSlotsFollowTheStore) {
    Workshop game({{RATTAN_2, 4}});
    const int used = game.cardOfDeck();
    game.win(used, 2);
    game.win(MATERIAL, 1);
    const int spare = game.player().cards(used) - (DataManager::getCardByID(used)->lv <= 2 ? 2 : 1);
    for (int copy = 0; copy <= spare; ++copy)
        game.lay(used);
    EXPECT_TRUE(game.hears("当前卡组卡牌不足"));
    EXPECT_EQ(game.slots().getMateralString(), std::to_string(used) + "," + std::to_string(spare));
    game.tap(game.find<DecomposeCardsCanvas>("decomposeCardsCanvas")->lstCards->cellAt(0));
    game.lay(MATERIAL);
    EXPECT_TRUE(game.hears("材料卡无法进行分解"));

    game.tap("batch");
    game.lay(used);
    EXPECT_TRUE(game.hears("不能批量放置"));
    game.lay(RATTAN_2);
    EXPECT_EQ(game.slots().getMateralString(), "12,4");
    EXPECT_FALSE(game.slots().getPickItemDataByID(RATTAN_2)->enabled);

    game.server().switches.refuseNext = "炉火已熄";
    game.tap("btnDecompose");
    EXPECT_TRUE(game.hears("炉火已熄"));
    game.win(RATTAN_2, -1);
    EXPECT_EQ(game.slots().getMateralString(), "12,3");
    game.win(RATTAN_2, -3);
    EXPECT_EQ(game.slots().getMateralString(), "");
    EXPECT_FALSE(game.isOn("btnDecompose"));
}

TEST(Alchemy, SixSlotsAreEmptiedWhenTheTabIsLeftAndAClosedTabLeadsToTheFirst) {
    Workshop game({{2, 1}, {3, 1}, {4, 1}, {5, 1}, {6, 1}, {7, 1}, {8, 1}}, 0, 0, 1136);
    for (int card = 2; card <= 8; ++card)
        game.lay(card);
    EXPECT_TRUE(game.hears("最多同时放入6种卡牌，请先分解或取出"));
    EXPECT_EQ(game.slots().getMateralString(), "2,1|3,1|4,1|5,1|6,1|7,1");
    game.save("alchemy-full-wide");
    game.press("升级");
    EXPECT_EQ(game.slots().getMateralString(), "");
    EXPECT_TRUE(game.slots().getPickItemDataByID(2)->enabled);
    game.tap("武将魔化");
    EXPECT_TRUE(game.hears("该功能达43级后开放"));
    EXPECT_EQ(game.window().lastSelectedIndex(), 0);

    CardPickers& pickers = *game.find<DecomposeWin>("decomposeWin")->cards->pickers();
    pickers.select(0, CardPickers::Kind::Spells);
    EXPECT_EQ(pickers.filter().career, CardFilter::ALL_SPELLS);
    ModuleManager::tell("alchemy", "resetPick", 1);
    ASSERT_FALSE(game.spares().dataProvider()->isEmpty());
    for (const Value& card : game.spares().dataProvider()->items())
        EXPECT_TRUE(card["lv"].toInt() == 1 && !card["isSkill"].toBool());
}

TEST(Alchemy, FiveHundredCardsGoAtAStrokeAndTheScreensChangeOnce) {
    Workshop game({{1, 250}, {11, 250}, {21, 5}, {RATTAN_2, 9}, {MA_CHAO, 3}}, 2, 1200, 1136);
    const int gain = 250 * (worthOf(1) + worthOf(11));
    for (Value entry : localserver::holdings(game.player()))
        entry.set("locked", entry["cid"].toInt() == 21 ? 1 : 0);
    CardModel::instance().request("initCard");
    game.tap("确认分解");
    EXPECT_TRUE(game.hears("请先选择一种分解方式"));
    game.tap("蓝紫橙保一分解");
    game.tap("白绿保二分解");
    EXPECT_TRUE(game.reads("可得经验：" + std::to_string(gain)));
    game.save("alchemy-fast");

    const auto changes = game.count(CardModel::instance(), "UpdateCard");
    const auto redrawn = game.count(*game.slots().pickCardCollection, "change");
    game.tap("确认分解");
    EXPECT_TRUE(game.hears("恭喜你获得 " + std::to_string(gain)));
    EXPECT_EQ(*changes, 1);
    EXPECT_EQ(*redrawn, 1);
    EXPECT_EQ(game.pool(), 1200 + gain);
    EXPECT_EQ(DecomposeModel::nowEvoExp, 1200 + gain);
    for (const auto& [card, left] : {std::pair(1, 2), {11, 2}, {21, 7}, {RATTAN_2, 9}, {MA_CHAO, 3}})
        EXPECT_EQ(CardModel::instance().cardMap.at(card)->num, left) << card;

    // The server sends the new numbers of cards only in its reply. When the reply is lost, the client must
    // load all cards again.
    game.tap("蓝紫橙保一分解");
    game.server().switches.next = Mishap::Lost;
    game.tap("确认分解");
    EXPECT_TRUE(game.until([] { return CardModel::instance().cardMap.at(MA_CHAO)->num == 1; }));
    EXPECT_TRUE(game.isReadable("服务器没有回应"));
    game.settle();
    EXPECT_EQ(DecomposeModel::nowEvoExp, game.pool());
}

TEST(Alchemy, AnUpgradeIsPaidOnceShownAndOffersTheNextStep) {
    Workshop game({{MA_CHAO, 1}}, 1, 8000);
    game.save("alchemy-upgrade-empty");
    const auto seen = game.count(*game.find("evolutionWin"), "CloseEvolutionSucc");
    game.choose(MA_CHAO);
    EXPECT_TRUE(game.reads("6400 / 6400"));
    EXPECT_FALSE(game.upgrades().getPickItemDataByID(MA_CHAO)->enabled);
    game.save("alchemy-upgrade");

    game.server().switches.refuseNext = "炉火已熄";
    game.tap("btnEvolution");
    EXPECT_TRUE(game.hears("炉火已熄"));
    game.tap("btnEvolution");
    EXPECT_TRUE(game.until([&] { return game.upgrades().up_cid != 0; }));
    for (int frame = 0; frame < 3; ++frame) {
        game.step(0.13);
        game.save("alchemy-charge-" + std::to_string(frame));
        EXPECT_FALSE(game.isOn("btnEvolution"));
        game.find("btnEvolution")->dispatch("triggered");
    }
    for (int frame = 0; frame < 3; ++frame) {
        game.step(0.2 + 0.2 * frame);
        game.save("alchemy-reveal-" + std::to_string(frame));
    }
    EXPECT_EQ(game.sent(Cmd::CARD_EVOLUTION), 2);
    EXPECT_EQ(game.pool(), 1600);
    EXPECT_EQ(game.player().cards(MA_CHAO), 0);
    game.press({20, 320});
    EXPECT_EQ(*seen, 1);
    EXPECT_EQ(game.upgrades().mainCardItemData->id, MA_CHAO + 1);
    EXPECT_TRUE(game.reads("1600 / 12800") && game.reads("12.50%"));
    EXPECT_FALSE(game.isOn("btnEvolution"));

    game.press("shengjihou");
    game.press({20, 320});
    EXPECT_EQ(*seen, 1) << "other tips are none of the guide's business";
    game.win(MA_CHAO + 1, -1);
    EXPECT_FALSE(game.upgrades().mainCardItemData);
    EXPECT_TRUE(game.isReadable("把要升级的卡牌拖到这里"));
}

TEST(Alchemy, AGreatSuccessIsAHeadStartForTheNextStep) {
    Workshop game({{1, 1}}, 1, 1000);
    const auto upgrade = [&](bool isGreat) {
        // The server draws one random number for each upgrade. Find a seed that leads to the wanted result.
        unsigned luck = 0;
        for (bool rolled = !isGreat; rolled != isGreat; ++luck) {
            engine::chance().seed(luck);
            rolled = std::bernoulli_distribution(0.15)(engine::chance());
        }
        engine::chance().seed(luck - 1);
        game.upgrades().upgrade();
        game.settle();
        game.step(2);
        CardTip::close();
        game.settle();
    };
    game.choose(1);
    upgrade(true);
    EXPECT_EQ(game.pool(), 1000 - 100);
    EXPECT_EQ(game.upgrades().evolutionInfo->exp, 100) << "of 200";
    game.save("alchemy-head-start");
    upgrade(false);
    EXPECT_EQ(game.pool(), 1000 - 100 - 100);
    EXPECT_EQ(game.upgrades().evolutionInfo->exp, 0);
}

TEST(Alchemy, AHeldCardShowsItsTipAndIsNotLaidDown) {
    Workshop game({{MA_CHAO, 2}}, 0, 0, 1136);
    const Point place = game.tile(game.spares(), MA_CHAO)->toStage({50, 70});
    game.stage().touchBegan(7, place);
    game.step(0.8);
    EXPECT_TRUE(game.isReadable("能力"));
    game.save("alchemy-held");
    game.stage().touchEnded(7, place);
    game.step(0.3);
    EXPECT_FALSE(game.isReadable("能力"));
    EXPECT_EQ(game.slots().getMateralString(), "");
}

TEST(Alchemy, TheSweepShowsWhatTheStoreHoldsNow) {
    Workshop game({}, 2, 230);
    EXPECT_TRUE(game.isReadable("230"));
    game.press(game.window().closeButton());
    game.player().own("alchemy").set("pool", 460);
    ModuleManager::openByName("alchemy");
    ModuleManager::tell("alchemy", "showTab", 2);
    game.settle();
    EXPECT_TRUE(game.isReadable("460"));
}

TEST(Alchemy, ProtectionFollowsAnUpgradeAndIsRememberedOnTheDevice) {
    Workshop game({{GUAN_YU, 2}}, 1, 100000);
    game.press("protect");
    game.step(0.4);
    game.drag(game.tile(*ModuleManager::view<CardProtectView>()->pickCardList, GUAN_YU), PANEL);
    game.press({860, 30});
    game.choose(GUAN_YU);
    game.tap("btnEvolution");
    game.step(3);
    ASSERT_EQ(game.player().cards(GUAN_YU + 1), 1);
    game.press("protect");
    game.step(0.4);
    auto& kept = *ModuleManager::view<CardProtectView>()->kitCardList;
    EXPECT_EQ(game.protectedCards(), "141×1 142×1 ");
    EXPECT_NEAR(kept.cellAt(0)->toStage({}).x, 44, 1) << "it lies in the first place";
    game.save("alchemy-protect-upgraded");
    game.restart();
    game.enter();
    game.settle();
    ModuleManager::openByName("alchemy");
    game.settle();
    game.lay(GUAN_YU + 1);
    EXPECT_TRUE(game.hears("该卡已被保护"));
}

TEST(Alchemy, AnUpgradedCardKeepsItsPlaceInTheDeck) {
    Workshop game({}, 1, 100000);
    const int used = game.cardOfDeck();
    const std::size_t size = localserver::cardsInUse(game.player()).size();
    game.choose(used);
    game.tap("btnEvolution");
    game.step(1);
    const auto deck = localserver::cardsInUse(game.player());
    EXPECT_EQ(deck.size(), size);
    EXPECT_EQ(std::ranges::count(deck, used + 1), 1);
    EXPECT_TRUE(CardSetModel::instance().getKitItemDataByID(used + 1));
    EXPECT_TRUE(game.upgrades().getPickItemDataByID(used + 1)->isInKit);
}

TEST(Alchemy, WhatCannotGrowIsTurnedAwayAndAnOddReplyLeavesTheButtonAlive) {
    Workshop game({{10, 1}, {WALL, 1}, {9, 1}}, 1, 900);
    game.choose(10);
    EXPECT_TRUE(game.hears("已达最高品质"));
    game.choose(WALL);
    EXPECT_TRUE(game.hears("该卡牌不能升级"));
    EXPECT_EQ(game.sent(Cmd::GET_CARD_EVOLUTION), 0);
    for (int look = 0; look < 2; ++look) {
        game.press(game.tile(game.candidates(), 9));
        CardTip::close();
    }
    EXPECT_EQ(game.sent(Cmd::SET_STATUS), 1);

    game.choose(9);
    game.server().on.instead(Cmd::DEST, Cmd::CARD_EVOLUTION, [] { return localserver::done(); });
    game.press("btnEvolution");
    EXPECT_EQ(game.sent(Cmd::GET_CARD_EVOLUTION), 2);
    EXPECT_TRUE(game.isOn("btnEvolution"));
    game.press("dangqian");
    EXPECT_FALSE(game.isOn("btnEvolution"));
    EXPECT_TRUE(game.upgrades().getPickItemDataByID(9)->enabled);
}

TEST(Alchemy, TheBarCountsWhatACardHasAndMissingFramesHoldNothingUp) {
    Workshop game({}, 1);
    auto& panel = *game.find<EvolutionMainCardCanvas>("evolutionMainCardCanvas");
    const struct {
        int most, pool;
        const char *percent, *figures;
        bool isReady;
    } cases[] = {{100, 50, "80.00%", "80 / 100", false},
                 {100, 70, "100.00%", "100 / 100", true},
                 {90, 0, "33.33%", "30 / 90", false},
                 {0, 500, "%", " / ", false}};
    for (const auto& one : cases) {
        const auto record = make<EvolutionInfoVO>();
        record->exp = 30;
        record->max_exp = one.most;
        panel.showExp(record.get(), one.pool);
        game.step();
        EXPECT_EQ(game.isReadable(one.percent) && game.isReadable(one.figures), one.most > 0) << one.figures;
        EXPECT_EQ(game.isOn("btnEvolution"), one.isReady) << one.figures;
    }

    struct Frameless : SubModuleView {
        using SubModuleView::playDecompose;
    };
    const auto page = make<Frameless>();
    const auto concluded = game.count(*page, "DecomposeEffectComplete");
    page->playDecompose(7, 99, 20);
    EXPECT_EQ(*concluded, 1);
}

TEST(Alchemy, ALockReachesTheCardThatWasMeantAndKeepsItFromTheSlots) {
    Workshop game({{MA_CHAO, 2}, {GUAN_YU, 2}}, 0, 0, 1136);
    game.lay(MA_CHAO);
    game.press("lock");
    EXPECT_EQ(game.slots().getMateralString(), "");
    LockCardCanvas& cards = *game.locks().lockCardCanvas;
    game.tap(game.tile(*cards.list(), MA_CHAO));
    game.server().switches.next = Mishap::Late;
    game.tap("btnLock");
    cards.dispatch("pushCard", game.tile(*cards.list(), GUAN_YU)->data());
    EXPECT_TRUE(game.reads("成功锁定卡片"));
    game.step(2.5);
    game.save("alchemy-lock");
    EXPECT_TRUE(CardModel::instance().cardMap.at(MA_CHAO)->isLock);
    EXPECT_FALSE(CardModel::instance().cardMap.at(GUAN_YU)->isLock);
    EXPECT_EQ(game.locks().lockCanvas->cardItem->data()["id"].toInt(), GUAN_YU);
    game.press(game.locks().closeButton());
    game.lay(MA_CHAO);
    EXPECT_TRUE(game.hears("此卡牌已经锁定"));

    // The server must refuse wrong requests, even if our client would never send them.
    for (const char* cards : {"71,1", "141,3", "141,2|141,2", "141,-1", "141,1|5,1", ""}) {
        game.slots().request("cardExpDispel", {{"card_str", cards}});
        game.settle();
        EXPECT_EQ(game.pool(), 0) << cards;
    }
}

TEST(Alchemy, TheDeckEditorsButtonOpensTheLocksOverAnyTab) {
    Workshop game({}, 1);
    ModuleManager::tell("CardSet", "Open");
    game.settle();
    game.press("lock");
    ASSERT_TRUE(game.locks().isOnStage());
    game.press(game.locks().closeButton());
    EXPECT_FALSE(CardSetModel::isLockView);
    EXPECT_EQ(game.window().lastSelectedIndex(), 0);

    scene::SceneModel::isFT = true;
    game.press(game.window().closeButton());
    EXPECT_FALSE(scene::SceneModel::isFT);
    CardSetModel::isLockView = true;
    ModuleManager::openByName("alchemy");
    ModuleManager::closeAllModule();
    EXPECT_FALSE(game.locks().isOnStage() || CardSetModel::isLockView);
}

TEST(Alchemy, ProtectedCardsAreCarriedToAndFroAndCannotBeDissolved) {
    Workshop game({{MA_CHAO, 2}, {GUAN_YU, 2}, {MATERIAL, 1}}, 1);
    game.player().push(Cmd::DEST, Cmd::GET_LOCK_CARD, Value::object({{"str", "141,999"}}));
    game.choose(MA_CHAO);
    game.press("protect");
    game.step(0.4);
    const CardProtectView& lists = *ModuleManager::view<CardProtectView>();
    const auto listed = [] { return ModuleManager::model<CardProtectModel>()->protectedIds(); };
    for (const int card : {MA_CHAO, MATERIAL, MA_CHAO})
        game.drag(game.tile(*lists.pickCardList, card), PANEL);
    EXPECT_TRUE(game.hears("该卡已被保护"));
    EXPECT_EQ(listed(), "141,71,19001");
    game.save("alchemy-protect");
    game.drag(game.tile(*lists.kitCardList, GUAN_YU), {700, 400});
    EXPECT_EQ(listed(), "71,19001");

    game.press({860, 30});
    EXPECT_EQ(game.upgrades().mainCardItemData->id, MA_CHAO);
    game.press("分解卡牌");
    game.lay(MA_CHAO);
    EXPECT_TRUE(game.hears("该卡已被保护"));
    game.lay(GUAN_YU);
    EXPECT_EQ(game.slots().getMateralString(), "141,1");

    game.press("一键分解");
    for (const char* outcome : {"恭喜你获得", "没有可以分解的卡牌"}) {
        game.tap("蓝紫橙保一分解");
        game.tap("确认分解");
        EXPECT_TRUE(game.hears(outcome));
    }
    EXPECT_EQ(game.player().cards(MA_CHAO), 2);
    EXPECT_EQ(game.player().cards(GUAN_YU), 1);
    EXPECT_EQ(CardModel::instance().cardMap.at(GUAN_YU)->num, 1);
    EXPECT_EQ(DecomposeModel::nowEvoExp, game.pool());
}

TEST(Alchemy, SparesEveryCopyOfTheDeckInUseWhicheverDeckWasEditedLast) {
    Workshop game({{RARE_SPELL, 3}});
    ASSERT_EQ(DataManager::getCardByID(RARE_SPELL)->lv, 3);
    const Value defence = localserver::deckFor(game.player(), "defence");
    localserver::fillDeck(game.player(), defence, {});
    localserver::fillDeck(game.player(), localserver::deckInUse(game.player()),
                          Value::array({Value::object({{"cid", RARE_SPELL}, {"num", 2}})}));
    ModuleManager::closeAllModule();
    CardSetModel::instance().request("changeKit", {{"kid", defence["kid"]}});
    game.settle();

    ModuleManager::openByName("alchemy");
    game.settle();
    game.press("士兵");
    game.press("技能");
    for (int copy = 0; copy < 2; ++copy)
        game.lay(RARE_SPELL);
    EXPECT_TRUE(game.isReadable("当前卡组卡牌不足"));
    EXPECT_EQ(game.slots().getMateralString(), std::to_string(RARE_SPELL) + ",1");
}

TEST(Alchemy, TheBetterCardIsChosenWhetherItOrTheReplyComesFirstAndACriticalUpgradeIsHailed) {
    Workshop game({{MA_CHAO, 1}}, 1, 80000, 1136);
    game.choose(MA_CHAO);
    game.save("alchemy-upgrade-wide");
    int better = MA_CHAO;
    for (const auto order : {localserver::Mishap::None, localserver::Mishap::Late}) {
        game.server().switches.next = order;
        game.tap("btnEvolution");
        EXPECT_TRUE(game.sees("biggerCard"));
        game.step(1.5);
        game.press({20, 320});
        game.step(1);
        ASSERT_TRUE(game.upgrades().mainCardItemData);
        EXPECT_EQ(game.upgrades().mainCardItemData->id, ++better);
    }

    game.server().on.instead(Cmd::DEST, Cmd::CARD_EVOLUTION, [] {
        return localserver::done(
            {{"evolutionInfoVO", Value::object()}, {"up_cid", MA_CHAO + 3}, {"flag", 1}});
    });
    game.upgrades().upgrade();
    ASSERT_TRUE(game.sees("crit-succ"));
    for (int frame = 0; frame < 3; ++frame) {
        game.step(0.17 + 0.1 * frame);
        game.save("alchemy-critical-" + std::to_string(frame));
    }
    game.step(1);
    EXPECT_FALSE(game.stage().find("crit-succ"));
}
