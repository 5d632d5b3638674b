// Tests of the alchemy page on which a card of the tenth grade is demonized.
#include "engine/display/FindShown.h"
#include "game/FeatureGame.h"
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

constexpr Card::Id MA_CHAO_10 = atGrade(Card::MA_CHAO, 10), DEMON = atGrade(Card::DEMON_MA_CHAO, 5);

// Puts a player on the demon page with what one demonization needs. A test chooses cards through
// the pop-up, taps the button, and compares the local server's player with these starting amounts,
// so a change to an amount here changes the numbers expected below.
class DemonizeGame : public FeatureGame {
public:
    explicit DemonizeGame(int width = 960) : FeatureGame(width, 640) {
        enter();
        waitForServer();
        player().set("level", 43);
        player().set("silver", 900000);
        player().set("sum_score", 150000);
        // With a single copy of each card, a card that lies in one slot can't be offered for
        // another, and a successful demonization must bring its count down to zero.
        for (const int card : {MA_CHAO_10, Card::MA_CHAO, atGrade(Card::MA_CHAO, 3), Card::LU_MENG})
            player().addCard(card, 1);
        localserver::Bag bag(player());
        // One demonization needs 8 of each material: the page shows "15/8" for the blood, and 25 -
        // 8 = 17 bones are left afterwards.
        bag.add(Item::DEMON_BLOOD, 15);
        bag.add(Item::DEMON_BONE, 25);
        waitForServer();
        openFeature("alchemy");
        ModuleManager::tell("alchemy", "showTab", 3);
        waitForServer();
        // A tap closes the screen that announces the player's new level.
        tap({480, 630});
    }

    bool canDemonize() { return find<CustomButton>("btnMagic")->isEnabled(); }
    /// Opens the pop-up for this slot, and chooses a card in it.
    void chooseCard(const char* slot, int card) {
        tap(slot);
        step(0.4);
        auto& offeredCards = *find<List>("offeredCards");
        tap(showCard(offeredCards, card));
        tapAndWait("confirmCard");
    }
    void closeCardPopup() {
        tap(engine::findShown("selectCard/close"));
        step(0.4);
    }
    // Opens the pop-up as chooseCard() does but leaves it through the close button, so nothing is
    // chosen. The answer comes from the list's data and not from its drawn cells, so a card that
    // is scrolled out of view counts too.
    bool isOffered(const char* slot, int card) {
        tap(slot);
        step(0.4);
        const auto cards = find<List>("offeredCards")->dataProvider()->items();
        const bool isFound =
            std::ranges::count(cards, card, [](const auto& one) { return one["id"].toInt(); }) > 0;
        closeCardPopup();
        return isFound;
    }
    void fillCardSlots(int leftCard) {
        chooseCard("cardSold", MA_CHAO_10);
        chooseCard("cardLeft", leftCard);
        chooseCard("cardRight", Card::LU_MENG);
    }
};

}  // namespace

TEST(Demons, AHeroTwoOtherCardsAndMaterialsBecomeOneDemon) {
    DemonizeGame game;
    game.save("demon-start");
    EXPECT_FALSE(game.canDemonize());
    game.chooseCard("cardSold", MA_CHAO_10);
    EXPECT_TRUE(game.waitForText("15/8"));
    game.tap("cardRight");
    game.step(0.4);
    game.save("demon-picker");
    game.closeCardPopup();
    EXPECT_FALSE(game.isOffered("cardLeft", MA_CHAO_10))
        << "the only copy of this card is in the middle slot, so it must not be offered";
    game.chooseCard("cardLeft", Card::MA_CHAO);
    EXPECT_FALSE(game.canDemonize());
    game.chooseCard("cardRight", Card::LU_MENG);
    EXPECT_TRUE(game.canDemonize());
    game.step(0.5);
    game.save("demon-ready");

    // The server turns down just the next request. The chosen cards must stay, because the second
    // attempt below uses them without choosing again.
    game.server().switches.nextRefusal = "血气不足";
    game.tapAndWait("btnMagic");
    EXPECT_TRUE(game.waitForText("血气不足"));
    EXPECT_TRUE(game.canDemonize());
    EXPECT_TRUE(game.waitUntil([&] { return !game.isReadable("血气不足"); }));

    game.tap("btnMagic");
    // Sends a second press straight to the button before the test lets time pass. The request
    // count below must be 2, one refused and one accepted; a 3 would mean that the double press
    // was sent twice.
    game.find("btnMagic")->dispatch("triggered");
    game.step(0.3);
    game.save("demon-rising");
    EXPECT_TRUE(game.waitForText("神速"));
    game.save("demon-revealed");
    EXPECT_EQ(game.requestCount(Cmd::CARD_WAKE), 2);
    for (const auto& [card, copiesLeft] :
         {std::pair(MA_CHAO_10, 0), {Card::MA_CHAO, 0}, {Card::LU_MENG, 0}, {DEMON, 1}})
        EXPECT_EQ(game.player().cardCount(card), copiesLeft) << card;
    EXPECT_EQ(localserver::Bag(game.player()).count(Item::DEMON_BONE), 25 - 8);
    EXPECT_EQ(game.player().number("silver"), 900000 - 90000);
    EXPECT_EQ(game.player().number("sum_score"), 150000 - 15000);
}

// Checks the card tables without entering a game. The first loop collects the awakened forms; the
// second looks up each ordinary card among them and, for rare heroes of grade 10 or more, also
// checks the demon that the recipe yields.
TEST(Demons, EveryRareHeroHasADemonAndEveryHeroAnAwakenedForm) {
    constexpr int MIN_QUALITY = 4, MAX_DEMON_GRADE = 5, FIRST_SPELL_ID = Card::BREAKING_SLASH;
    GameScreen screen;
    screen.loadTables();
    const auto cardItemOf = [](const CardData& card) {
        const auto copy = make<CardItemData>();
        copy->copy(&card);
        return copy;
    };
    // A std::set keeps the ids sorted, which std::ranges::includes needs for both of its ranges.
    const auto skillsOf = [](const CardData& card) {
        std::set<std::string> ids;
        for (const auto& skill : card.skills)
            ids.insert(skill->id);
        return ids;
    };
    std::map<std::pair<std::string, int>, Ref<CardData>> awakenedCards;
    // Must finish before the next loop, as an awakened form may come later in the map than its
    // ordinary card. Demons are left out so that a lookup by `sub_career` and grade can't return a
    // demon in place of the awakened form.
    for (const auto& [id, card] : DataManager::cardMap)
        if (id < FIRST_SPELL_ID && cardItemOf(*card)->isWakeUp() == CardItemData::IS_WAKE_UP)
            if (!isDemon(*card))
                awakenedCards.emplace(std::pair(card->sub_career, card->grade), card);
    for (const auto& [id, card] : DataManager::cardMap) {
        if (cardItemOf(*card)->isWakeUp() != CardItemData::NO_WAKE_UP)
            continue;
        EXPECT_TRUE(awakenedCards.contains(std::pair(card->sub_career, card->grade))) << card->name << id;
        if (cardItemOf(*card)->isHero() != CardItemData::IS_HERO || card->lv < MIN_QUALITY ||
            card->grade < 10)
            continue;
        const auto recipe = DataManager::magicCardMap.find(id);
        ASSERT_NE(recipe, DataManager::magicCardMap.end()) << card->name;
        const auto demon = DataManager::getCardByID(recipe->second->become);
        EXPECT_EQ(demon->grade, MAX_DEMON_GRADE) << card->name;
        const CardData& awakenedCard = *awakenedCards.at({card->sub_career, card->grade});
        EXPECT_EQ(awakenedCard.res, card->res) << "all forms of a hero must have the same figure";
        EXPECT_EQ(demon->res, card->res) << "all forms of a hero must have the same figure";
        EXPECT_GT(demon->hp, awakenedCard.hp) << card->name;
        EXPECT_GT(demon->damage, awakenedCard.damage) << card->name;
        const auto cardSkills = skillsOf(*card), demonSkills = skillsOf(*demon);
        EXPECT_TRUE(std::ranges::includes(demonSkills, cardSkills)) << card->name;
        EXPECT_EQ(demonSkills.size(), cardSkills.size() + 1) << card->name;
        for (const std::string& skill : demonSkills)
            EXPECT_TRUE(DataManager::skillMap.contains(skill)) << card->name << skill;
        // A result of 0 means that no higher grade follows. The id just below the demon's must
        // lead to him, so the recipe has to name the top of a series of grades.
        EXPECT_EQ(nextGradeOf(demon->id), 0) << card->name;
        EXPECT_EQ(nextGradeOf(demon->id - 1), demon->id) << card->name;
    }
}

TEST(Demons, ALostReplyEmptiesTheCardSlots) {
    DemonizeGame game;
    game.fillCardSlots(Card::MA_CHAO);
    // The server carries out the request but its answer is lost, as the demon among the player's
    // cards shows. The client learns nothing until it gives up, within the 21 seconds stepped
    // here.
    game.server().switches.nextFault = localserver::RequestFault::Lost;
    game.tap("btnMagic");
    game.step(21);
    EXPECT_TRUE(game.waitForText("服务器没有回应"));
    EXPECT_EQ(game.player().cardCount(DEMON), 1);
    EXPECT_TRUE(game.isReadable("点击选取卡牌")) << "cards that the player has lost must leave their slots";
    EXPECT_FALSE(game.canDemonize());
}

TEST(Demons, ADemonReplacesHisHeroInTheDeck) {
    DemonizeGame game;
    game.player().addCard(MA_CHAO_10, 1);
    localserver::deckInUse(game.player())
        .set("kit_card", Value::array({Value::object({{"cid", MA_CHAO_10}, {"num", 1}})}));
    // The deck was changed on the server, so the client has to load it again. The ASSERT proves
    // that the hero is in the deck; otherwise the last check would say nothing about replacing
    // him.
    CardSetModel::instance().reload();
    game.waitForServer();
    ASSERT_EQ(CardSetModel::instance().copiesInUse(MA_CHAO_10), 1);
    game.fillCardSlots(Card::MA_CHAO);
    game.tap("btnMagic");
    game.waitForServer();
    ASSERT_EQ(game.player().cardCount(DEMON), 1);
    EXPECT_EQ(CardSetModel::instance().copiesInUse(DEMON), 1);
}

TEST(Demons, LockedCardsAreNotOfferedAndUpgradedCardsNeedConfirmation) {
    DemonizeGame game(1136);
    for (localserver::Value entry : localserver::ownedCards(game.player()))
        if (entry["cid"].toInt() == Card::MA_CHAO)
            entry.set("locked", 1);
    // The locks were set on the server alone. The client has to ask for the cards again before its
    // pop-up can leave out the locked one.
    CardModel::instance().request("initCard");
    game.waitForServer();
    game.chooseCard("cardSold", MA_CHAO_10);
    EXPECT_FALSE(game.isOffered("cardLeft", Card::MA_CHAO)) << "a locked card must not be offered";
    game.chooseCard("cardLeft", atGrade(Card::MA_CHAO, 3));
    game.chooseCard("cardRight", Card::LU_MENG);
    game.tap("btnMagic");
    EXPECT_TRUE(game.waitForText("已经强化过的卡牌"));
    game.tapAndWait("取消");
    EXPECT_EQ(game.requestCount(Cmd::CARD_WAKE), 0);

    // The server must refuse wrong requests, even if our client would never send them.
    auto& model = *dynamic_cast<MagicCardModel*>(ModuleManager::model<AlchemyModel>()->models[3].get());
    // The cases are a locked card, a single copy used twice, the left and right cards exchanged,
    // and a main hero below grade 10. The requests go through the model, so neither the button nor
    // the confirmation holds them back.
    for (const auto& [main, left, right] : {std::tuple(MA_CHAO_10, Card::MA_CHAO, Card::LU_MENG),
                                            {MA_CHAO_10, MA_CHAO_10, Card::LU_MENG},
                                            {MA_CHAO_10, Card::LU_MENG, atGrade(Card::MA_CHAO, 3)},
                                            {Card::MA_CHAO, atGrade(Card::MA_CHAO, 3), Card::LU_MENG}}) {
        model.request("magicCard", {{"cid", main}, {"scid", left}, {"mcid", right}});
        game.step(2);
    }
    EXPECT_EQ(game.player().cardCount(DEMON), 0);
    EXPECT_EQ(game.player().cardCount(MA_CHAO_10), 1);

    // The client must not crash when the server's reply is incomplete.
    game.server().on.replace(Cmd::GET_CARD_WAKE, [] { return localserver::successReply({{"ncid", DEMON}}); });
    // The shortened reply names the demon and nothing else. Leaving for another tab and coming
    // back must show empty slots and a disabled button.
    game.chooseCard("cardSold", MA_CHAO_10);
    game.tapAndWait("分解卡牌");
    game.tapAndWait("武将魔化");
    EXPECT_FALSE(game.canDemonize());
    EXPECT_TRUE(game.isReadable("点击选取卡牌"));
}
