// Tests of the alchemy page on which a card of the tenth grade is demonized.
#include "engine/display/FindShown.h"
#include "game/Playing.h"
#include "game/controls/cards/CardFilter.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/magicCard/MagicItemRenderer.h"
#include "game/modules/alchemy/parts/CardPickModel.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/alchemy/MagicCardData.h"
#include "game/support/GameScreen.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Decks.h"

using namespace game;
using namespace game::alchemy;
using Cmd = CardSetCmd;

namespace {

constexpr int MA_CHAO = 71, MA_CHAO_10 = 80, DEMON = 15005, LU_MENG = 278, BLOOD = 1111222, BONE = 1111223;

class Altar : public Playing {
public:
    explicit Altar(int width = 960) : Playing(width, 640) {
        enter();
        settle();
        player().set("level", 43);
        player().set("silver", 900000);
        player().set("sum_score", 150000);
        for (const int card : {MA_CHAO_10, MA_CHAO, MA_CHAO + 2, LU_MENG})
            player().addCard(card, 1);
        localserver::Bag bag(player());
        bag.give(BLOOD, 15);
        bag.give(BONE, 25);
        settle();
        open("alchemy");
        ModuleManager::tell("alchemy", "showTab", 3);
        settle();
        // A tap closes the screen that announces the player's new level.
        tap({480, 630});
    }

    int sent(int cmd) { return requests(Cmd::DEST, cmd); }
    bool isReady() { return find<CustomButton>("btnMagic")->isEnabled(); }
    /// Opens the pop-up for this slot, and chooses a card in it.
    void choose(const char* slot, int card) {
        tap(slot);
        step(0.4);
        auto& offered = *find<List>("offeredCards");
        tap(tile(offered, card));
        press("confirmCard");
    }
    void leavePicker() {
        tap(engine::findShown("selectCard/close"));
        step(0.4);
    }
    bool offers(const char* slot, int card) {
        tap(slot);
        step(0.4);
        const auto cards = find<List>("offeredCards")->dataProvider()->items();
        const bool found =
            std::ranges::count(cards, card, [](const auto& one) { return one["id"].toInt(); }) > 0;
        leavePicker();
        return found;
    }
    void layAll(int left) {
        choose("cardSold", MA_CHAO_10);
        choose("cardLeft", left);
        choose("cardRight", LU_MENG);
    }
};

}  // namespace

TEST(Demons, ACardTwoOthersAndTheMaterialsBecomeADemonOnce) {
    Altar game;
    game.save("demon-start");
    EXPECT_FALSE(game.isReady());
    game.choose("cardSold", MA_CHAO_10);
    EXPECT_TRUE(game.reads("15/8"));
    game.tap("cardRight");
    game.step(0.4);
    game.save("demon-picker");
    game.leavePicker();
    EXPECT_FALSE(game.offers("cardLeft", MA_CHAO_10)) << "its only copy lies in the middle";
    game.choose("cardLeft", MA_CHAO);
    EXPECT_FALSE(game.isReady());
    game.choose("cardRight", LU_MENG);
    EXPECT_TRUE(game.isReady());
    game.step(0.5);
    game.save("demon-ready");

    game.server().switches.refuseNext = "血气不足";
    game.press("btnMagic");
    EXPECT_TRUE(game.reads("血气不足"));
    EXPECT_TRUE(game.isReady());
    EXPECT_TRUE(game.until([&] { return !game.isReadable("血气不足"); }));

    game.tap("btnMagic");
    game.find("btnMagic")->dispatch("triggered");
    game.step(0.3);
    game.save("demon-rising");
    EXPECT_TRUE(game.reads("神速"));
    game.save("demon-revealed");
    EXPECT_EQ(game.sent(Cmd::CARD_WAKE), 2);
    for (const auto& [card, left] : {std::pair(MA_CHAO_10, 0), {MA_CHAO, 0}, {LU_MENG, 0}, {DEMON, 1}})
        EXPECT_EQ(game.player().cards(card), left) << card;
    EXPECT_EQ(localserver::Bag(game.player()).count(BONE), 25 - 8);
    EXPECT_EQ(game.player().number("silver"), 900000 - 90000);
    EXPECT_EQ(game.player().number("sum_score"), 150000 - 15000);
}

TEST(Demons, EveryGreatHeroCanBecomeOneAndEveryHeroCanBeAwakened) {
    constexpr int PURPLE = 4, LAST_OF_DEMONS = 5, FIRST_SPELL = 11001;
    GameScreen screen;
    screen.loadTables();
    const auto owned = [](const CardData& card) {
        const auto copy = make<CardItemData>();
        copy->copy(&card);
        return copy;
    };
    const auto skillsOf = [](const CardData& card) {
        std::set<std::string> ids;
        for (const auto& skill : card.skills)
            ids.insert(skill->id);
        return ids;
    };
    std::map<std::pair<std::string, int>, Ref<CardData>> angry;
    for (const auto& [id, card] : DataManager::cardMap)
        if (id < FIRST_SPELL && owned(*card)->isWakeUp() == CardItemData::IS_WAKE_UP)
            if (!isDemon(*card))
                angry.emplace(std::pair(card->sub_career, card->grade), card);
    for (const auto& [id, card] : DataManager::cardMap) {
        if (owned(*card)->isWakeUp() != CardItemData::NO_WAKE_UP)
            continue;
        EXPECT_TRUE(angry.contains(std::pair(card->sub_career, card->grade))) << card->name << id;
        if (owned(*card)->isHero() != CardItemData::IS_HERO || card->lv < PURPLE || card->grade < 10)
            continue;
        const auto recipe = DataManager::magicCardMap.find(id);
        ASSERT_NE(recipe, DataManager::magicCardMap.end()) << card->name;
        const auto demon = DataManager::getCardByID(recipe->second->become);
        EXPECT_EQ(demon->grade, LAST_OF_DEMONS) << card->name;
        const CardData& rival = *angry.at({card->sub_career, card->grade});
        EXPECT_EQ(rival.res, card->res) << "the same figure";
        EXPECT_EQ(demon->res, card->res) << "the same figure";
        EXPECT_GT(demon->hp, rival.hp) << card->name;
        EXPECT_GT(demon->damage, rival.damage) << card->name;
        const auto known = skillsOf(*card), learned = skillsOf(*demon);
        EXPECT_TRUE(std::ranges::includes(learned, known)) << card->name;
        EXPECT_EQ(learned.size(), known.size() + 1) << card->name;
        for (const std::string& skill : learned)
            EXPECT_TRUE(DataManager::skillMap.contains(skill)) << card->name << skill;
        EXPECT_EQ(nextGradeOf(demon->id), 0) << card->name;
        EXPECT_EQ(nextGradeOf(demon->id - 1), demon->id) << card->name;
    }
}

TEST(Demons, ALostReplyLeavesNothingOnTheAltar) {
    Altar game;
    game.layAll(MA_CHAO);
    game.server().switches.next = localserver::Mishap::Lost;
    game.tap("btnMagic");
    game.step(21);
    EXPECT_TRUE(game.reads("服务器没有回应"));
    EXPECT_EQ(game.player().cards(DEMON), 1);
    EXPECT_TRUE(game.isReadable("点击选取卡牌")) << "the cards are gone, so none can be given again";
    EXPECT_FALSE(game.isReady());
}

TEST(Demons, WhoWasInTheDeckStaysThereAndOutOfTheFurnace) {
    Altar game;
    game.player().addCard(MA_CHAO_10, 1);
    localserver::deckInUse(game.player())
        .set("kit_card", Value::array({Value::object({{"cid", MA_CHAO_10}, {"num", 1}})}));
    CardSetModel::instance().reload();
    game.settle();
    ASSERT_EQ(CardSetModel::instance().copiesInUse(MA_CHAO_10), 1);
    game.layAll(MA_CHAO);
    game.tap("btnMagic");
    game.settle();
    ASSERT_EQ(game.player().cards(DEMON), 1);
    EXPECT_EQ(CardSetModel::instance().copiesInUse(DEMON), 1);
}

TEST(Demons, WhatIsValuedIsAskedForOrOutOfReach) {
    Altar game(1136);
    for (localserver::Value entry : localserver::holdings(game.player()))
        if (entry["cid"].toInt() == MA_CHAO)
            entry.set("locked", 1);
    CardModel::instance().request("initCard");
    game.settle();
    game.choose("cardSold", MA_CHAO_10);
    EXPECT_FALSE(game.offers("cardLeft", MA_CHAO)) << "it is locked";
    game.choose("cardLeft", MA_CHAO + 2);
    game.choose("cardRight", LU_MENG);
    game.tap("btnMagic");
    EXPECT_TRUE(game.reads("已经强化过的卡牌"));
    game.press("取消");
    EXPECT_EQ(game.sent(Cmd::CARD_WAKE), 0);

    // The server must refuse wrong requests, even if our client would never send them.
    auto& model = *dynamic_cast<MagicCardModel*>(ModuleManager::model<AlchemyModel>()->models[3].get());
    for (const auto& [main, left, right] : {std::tuple(MA_CHAO_10, MA_CHAO, LU_MENG),
                                            {MA_CHAO_10, MA_CHAO_10, LU_MENG},
                                            {MA_CHAO_10, LU_MENG, MA_CHAO + 2},
                                            {MA_CHAO, MA_CHAO + 2, LU_MENG}}) {
        model.request("magicCard", {{"cid", main}, {"scid", left}, {"mcid", right}});
        game.step(2);
    }
    EXPECT_EQ(game.player().cards(DEMON), 0);
    EXPECT_EQ(game.player().cards(MA_CHAO_10), 1);

    // The client must not crash when the server's reply is incomplete.
    game.server().on.instead(Cmd::DEST, Cmd::GET_CARD_WAKE, [] {
        return localserver::done({{"ncid", DEMON}});
    });
    game.choose("cardSold", MA_CHAO_10);
    game.press("分解卡牌");
    game.press("武将魔化");
    EXPECT_FALSE(game.isReady());
    EXPECT_TRUE(game.isReadable("点击选取卡牌"));
}
