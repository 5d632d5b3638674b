// Pictures of cards, items and rewards as players see them.
#include "engine/core/Event.h"
#include "engine/render/TexturePage.h"
#include "game/controls/Animation.h"
#include "game/controls/ButtonGlow.h"
#include "game/controls/Countdown.h"
#include "game/controls/CustomFlag.h"
#include "game/controls/Gallery.h"
#include "game/controls/QuantityChooser.h"
#include "game/controls/StyleLabel.h"
#include "game/controls/cards/CardGrid.h"
#include "game/controls/cards/CardList.h"
#include "game/controls/cards/CardTiles.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/cards/DropCardToBoxItemRenderer.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/items/IconGrid.h"
#include "game/controls/items/ItemTip.h"
#include "game/controls/items/Rewards.h"
#include "game/controls/shops/ShopItemRenderer.h"
#include "game/controls/shops/TowerShopWin.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/TradePopup.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"
#include "game/records/role/RoleItemData.h"
#include "support/ContainsPicture.h"

using namespace game;

namespace {

// Fixture for the picture tests. It loads the real tables first, because the tests take their
// cards and items from the maps in DataManager.
struct CardGallery : Gallery {
    CardGallery() {
        screen.loadTables();
        DataManager::userData->level = 30;
    }

    // Takes entries 0, step, 2 * step and so on in the order of the map, which gives a varied
    // sample without naming cards. The step must not be 0. The list holds the table's own cards,
    // not copies.
    static Ref<ListCollection> everyNthCard(int step) {
        auto chosenCards = make<ListCollection>();
        int i = 0;
        for (const auto& [id, card] : DataManager::cardMap)
            if (i++ % step == 0)
                chosenCards->append(card);
        return chosenCards;
    }
};

// Every TEST_P below runs twice, once with 960 and once with 1136, and the value becomes part of
// the test name.
INSTANTIATE_TEST_SUITE_P(, CardGallery, testing::Values(960, 1136), testing::PrintToStringParamName());

// Returns 0 if the tables contain no spell.
int firstSpell() {
    for (const auto& [id, card] : DataManager::cardMap)
        if (card->isSkill)
            return id;
    return 0;
}

Value reward(const char* type, int id, int num) {
    return {{"type", type}, {"id", id}, {"num", num}};
}

// A card face with a plain rectangle in place of each emoji, because every version of the emoji font draws
// them differently.
struct CardFaceWithoutEmoji : BaseCardItemRenderer {
    void commitData() override {
        // The base class has to run first, because it sets the pictures that are replaced below.
        // Doing this in commitData means that new data cannot bring the emoji back.
        BaseCardItemRenderer::commitData();
        Picture brown(1, 1);
        // The pixels must be set before the picture is moved into the texture page.
        brown.pixels = {96, 64, 32, 128};
        const auto rectangle = make<Texture>(make<TexturePage>(std::move(brown)));
        for (const auto& emoji : {imgCard, imgCD, imgDamage, imgHP})
            emoji->setTexture(rectangle);
    }
};

// Makes the cards of an imaginary player from every card whose id is a multiple of 17. The amount
// is between 1 and 9, and ids divisible by 4 are disabled. Card 17 gets 17 % 9 + 1 = 9 and is
// enabled; card 68 gets 68 % 9 + 1 = 6 and is disabled.
std::vector<Ref<CardItemData>> ownedCards() {
    std::vector<Ref<CardItemData>> owned;
    for (const auto& [id, card] : DataManager::cardMap)
        if (id % 17 == 0) {
            owned.push_back(make<CardItemData>());
            // The amount and the enabled flag are changed on a copy, so the shared table keeps its
            // values.
            owned.back()->copy(card.get());
            owned.back()->num = id % 9 + 1;
            owned.back()->enabled = id % 4 != 0;
        }
    return owned;
}

}  // namespace

TEST_P(CardGallery, SmallFaces) {
    auto list =
        page().add(make<CardList>(cells<BaseCardItemRenderer>(), TiledRows{.gap = 5}), 30, 20, 900, 600);
    list->setDataProvider(everyNthCard(19));
    save("cards-small");
}

TEST(CardFace, LooksLikeTheSavedPicture) {
    // The screen is just large enough for two faces, which start at x 5 and 115.
    GameScreen screen(224, 160);
    screen.loadTables();
    const int cards[] = {atGrade(Card::FLYING_SOLDIER, 10), firstSpell()};
    for (int i = 0; i < 2; ++i)
        LayerManager::scene()
            ->add(make<CardFaceWithoutEmoji>(), 5 + i * 110, 9)
            ->setData(DataManager::getCardByID(cards[i]));
    // The step lets the faces take over their data before the picture is compared.
    screen.step();
    EXPECT_TRUE(screen.looksLike("card-face"));
}

// The names of awakened cards begin with 怒, and those of demonized cards with 魔.
TEST(CardFace, AwakenedAndDemonizedCardsBurnInAllSizes) {
    constexpr std::pair<const char*, const char*> FORMS[]{{"怒·", "flames-awakened"},
                                                          {"魔·", "flames-demonized"}};
    GameScreen screen;
    screen.loadTables();
    // The same two faces show all cards in turn. This also proves that flames vanish when a
    // burning card is followed by one without them.
    const auto smallFace = LayerManager::scene()->add(make<BaseCardItemRenderer>());
    const auto largeFace = LayerManager::scene()->add(make<BiggerCard>());
    for (const auto& [id, card] : DataManager::cardMap) {
        // Higher grades are left out, which keeps the number of steps and picture searches down.
        if (card->grade > 1)
            continue;
        smallFace->setData(card);
        largeFace->setData(card);
        screen.step();
        for (const auto& [sign, flames] : FORMS) {
            // Both signs are checked for each card, so an awakened card must show its own flames
            // and must not show those of a demonized one.
            const bool isBurning = card->name.starts_with(sign);
            EXPECT_EQ(containsPicture(*smallFace, texture(flames, "cardSmall")), isBurning) << card->name;
            EXPECT_EQ(containsPicture(*largeFace, texture(flames, "cardParts")), isBurning) << card->name;
        }
    }
}

TEST_P(CardGallery, LargeFaces) {
    double x = 10;
    for (const int id : {Card::SHU_SPEARMAN, atGrade(Card::DEMON_MA_CHAO, 5), Card::AWAKENED_ZHAO_YUN}) {
        auto face = page().add(make<BiggerCard>(), x, 120);
        face->setData(DataManager::getCardByID(id));
        x += 320;
    }
    save("cards-large", 0.5);
}

TEST_P(CardGallery, Rewards) {
    Value rewards =
        Value::array({reward("card", atGrade(Card::FLYING_SOLDIER, 10), 1), reward("C", Card::WOODEN_OX, 3),
                      reward("I", Item::CLOTH_HELMET, 2), reward("item", Item::HONOUR, 99),
                      reward("S", 0, 20000), reward("S", 0, 12345)});
    int amount = 1;
    // The amounts grow from 103, 409 and 1327 up to 3011449, so the picture shows numbers of three
    // to seven digits.
    for (const char* code : {"J", "G", "B", "E", "BE", "M", "STAR", "MAG1", "MAG2", "MAG3"})
        rewards.append(reward(code, 0, amount = amount * 3 + 100));
    // The negative gap lets the rows overlap by 20.
    auto list =
        page().add(make<List>(cells<BaseAwardItemRenderer>(), TiledRows{.gap = {5, -20}}), 30, 10, 900, 400);
    list->setDataProvider(make<ListCollection>(rewardsOf(rewards)));

    auto box = make<CardItemData>();
    box->copy(DataManager::getCardByID(atGrade(Card::FLYING_SOLDIER, 10)).get());
    double x = 180;
    // The four slots are locked and empty, open with a hint, filled with a card, and open without
    // a hint.
    for (int state = 0; state < 4; ++state, x += 150) {
        auto slot = page().add(make<DropCardToBoxItemRenderer>(), x, 440);
        slot->setText(state == 1 ? "请放入卡牌" : "");
        slot->setNotLock(state == 1 || state == 3);
        if (state == 2)
            slot->setData(box);
    }
    save("rewards");
}

TEST_P(CardGallery, RewardStrip) {
    showRewards(rewardsOf(
        Value::array({reward("card", atGrade(Card::MA_CHAO, 7), 2), reward("item", Item::CHAIN_ARMOUR, 5),
                      reward("S", 0, 500), reward("E", 0, 20)})));
    save("reward-strip", 0.2);
    // A tap near the corner must be enough to close the strip.
    screen.tap({20, 20});
    EXPECT_TRUE(PopUps::all().empty());
}

TEST_P(CardGallery, CardTips) {
    CardTip::show(DataManager::getCardByID(Card::SHU_SPEARMAN));
    save("card-tip", 0.4);
    CardTip::close();
    screen.step();
    CardTip::show(DataManager::getCardByID(firstSpell()), "left");
    save("card-tip-left", 0.4);
}

TEST_P(CardGallery, ItemTips) {
    ItemTip::show(DataManager::getItemByID(Item::HONOUR));
    save("item-tip");
    ItemTip::instance().close();
    // The strengthened piece is a copy, because the level would otherwise change the item in the
    // shared table for the tests that follow.
    auto piece = make<RoleItemData>();
    piece->copy(DataManager::getItemByID(Item::CLOTH_HELMET).get());
    piece->intensifyLv = 5;
    ItemTip::show(piece, {}, "放入");
    save("item-tip-equipment");
}

TEST_P(CardGallery, TheTextsOfAllCardsAndItemsFitIntoTheirTips) {
    for (const auto& [id, card] : DataManager::cardMap) {
        CardTip::show(card);
        // The tip needs a step to lay out its new content before its texts can be examined.
        screen.step();
        // Stops at the first card with a problem and names it, as the tip would otherwise be
        // replaced by the next one.
        ASSERT_EQ(textProblems(), "") << card->name;
    }
    CardTip::close();
    for (const auto& [id, item] : DataManager::itemMap) {
        ItemTip::show(item);
        screen.step();
        ASSERT_EQ(textProblems(), "") << item->item_name;
    }
    ItemTip::instance().close();
}

TEST_P(CardGallery, Shop) {
    const auto cards = everyNthCard(40);
    auto articles = make<ListCollection>();
    int i = 0;
    for (const auto& [id, item] : DataManager::itemMap) {
        auto article = make<TowerShopItemData>();
        article->item_id = id;
        article->shop_type = i % 3 == 0 ? 1 : 2;
        // Prices run from 60 and 160 to 60 + 24 * 24 * 100 = 57660, so short and long numbers both
        // appear.
        article->need_money = 60 + i * i * 100;
        article->equipItemData = item;
        article->cardItemData = cards->at<CardData>(i);
        articles->append(article);
        // The counter is raised here, after its last use for this article, and the loop ends after
        // 25 of them.
        if (++i == 25)
            break;
    }
    auto shop = make<TowerShopWin>();
    page().add(shop);
    shop->shopItemList()->setDataProvider(articles);
    shop->clTowerGold()->setText("12万3456");
    save("shop", 1);

    // The event is sent from a cell in place of a tap on its button, which allows a price of 600
    // that is independent of the article shown there.
    shop->shopItemList()->cellAt(1)->bubble("confirmBuyItem", {{"item_id", 7}, {"need_money", 600}});
    save("shop-buy");
    // Choosing the largest amount and confirming leads to the question about a large sum, which is
    // saved next.
    screen.tap("最大");
    screen.tap("确定");
    save("shop-buy-large-sum");
}

TEST_P(CardGallery, TradePopups) {
    auto popup = make<TradePopup>();
    CustomPopUpManager::show(popup.get());
    popup->show("立即刷新一次商队", "花费：50", "确定要刷新吗？", "刷新", "refresh", true);
    save("offer");
    // The open window is filled a second time, so nothing of the first offer may remain in it.
    popup->show("今天还可以免费派遣两次", "2 / 3", "现在出发吗？", "出发", "start", false);
    save("offer-free");
}

TEST_P(CardGallery, ItemsAndNumbers) {
    auto items = make<ListCollection>();
    for (const auto& [id, item] : DataManager::itemMap) {
        auto owned = make<RoleItemData>();
        owned->copy(item.get());
        // Amounts run from 0 to 6, so the picture also shows how an amount of 0 looks.
        owned->num = id % 7;
        items->append(owned);
        if (items->size() == 36)
            break;
    }
    // Empty records fill the bag up to 60 places, which shows cells without an item.
    while (items->size() < 60)
        items->append(make<RoleItemData>());
    auto bag = page().add(make<IconGrid>(), 500, 60);
    bag->list()->setDataProvider(items);
    bag->list()->setSelectedIndex(6);

    page().add(make<QuantityChooser>(1, 99), 40, 200);
    auto countdown = make<Countdown>();
    // 3905 seconds are 1 hour, 5 minutes and 5 seconds, so each part of the time has a value. The
    // text is read once, so the label does not count down.
    countdown->start(3905);
    page().add(label("font24", "免费时间：" + countdown->text()), 40, 275);

    auto btnMail = page().add(button("blue48", "邮件"), 40, 350, 120, 60);
    CustomFlag::show(btnMail.get(), 100, -8, "3");
    auto btnSignIn = page().add(button("red48", "签到"), 220, 350, 120, 60);
    page().add(make<ButtonGlow>(btnSignIn.get()))->setOn(true);
    auto silver = page().add(make<StyleLabel>(), 40, 450);
    silver->setTextFormat(24);
    // The old number has to be set before the fade, which starts from it and runs to 150000.
    silver->setOldData(123456);
    silver->fadeLabel(150000, 1);
    save("items-and-numbers", 0.41);
}

TEST_P(CardGallery, Actors) {
    const auto frames = [](const char* animation) {
        return KeyFrame{animation, textures("51-1/" + std::string(animation), "hero")};
    };
    double x = 90;
    for (const int dir : {Animation::DIR_RIGHT, Animation::DIR_LEFT})
        for (const char* animation : {AnimationStatus::STAND, AnimationStatus::ATTACK}) {
            auto actor = page().add(make<Animation>("", frames("stand"), 12, dir), x, 200);
            actor->addKeyFrame(frames("attack"));
            // Each actor is created standing, so only this call makes two of the four attack.
            actor->playFrame(animation);
            x += 180;
        }
    for (int i = 0; i < 5; ++i) {
        auto flying = page().add(make<Animation>("", frames("stand"), 12), 100, 420);
        flying->fly({600, 420}, 300, 150);
        // All five actors make the same flight but are moved on by 0, 0.4, 0.8, 1.2 and 1.6
        // seconds. One picture thus shows five moments of the path. The flight must begin before
        // the time is advanced.
        flying->advanceTime(i * 0.4);
    }
    save("actors");
}

// The controls that most screens with cards have: cards to choose from, filters, arrows to the other pages,
// and a list to which the player drags cards.
TEST_P(CardGallery, PickingCards) {
    auto grid =
        page().add(make<CardGrid>([] { return make<DragCardItemRenderer>("PickDragCard"); }), 480, 40);
    grid->list()->setDataProvider(make<ListCollection>(ownedCards()));
    List& cardList = *grid->list();
    auto chosenCards = make<ListCollection>();
    auto deck = page().add(
        make<DropList>(cells<EnabledCardItemRenderer>(), TiledRows{.gap = {15, 0}, .pages = Pages::Down}), 40,
        95, 380, 495);
    deck->setDataProvider(chosenCards);
    deck->accept("PickDragCard");
    deck->on("dragDrop", deck.get(),
             [&](Event& event) { chosenCards->append(Drag::of(event)["PickDragCard"]); });
    // The list creates its cells during the step, and the drags below need them.
    screen.step();

    for (int i = 0; i < 3; ++i)
        screen.drag(cardList.cellAt(i + 1), deck.get());
    screen.step();
    EXPECT_EQ(chosenCards->size(), 3);
    EXPECT_EQ(cardList.scrollY(), 0) << "dragging a card must not scroll the list";
    save("picking-cards");

    // A tap on a card opens its tip but must not choose it, so the deck still holds three cards.
    screen.tap(cardList.cellAt(0));
    EXPECT_TRUE(CardTip::popUpContentManager()->isOpen());
    EXPECT_EQ(chosenCards->size(), 3);
    CardTip::close();

    const Point arrow = screen.find("next page")->toStage({25, 20});
    // A short press turns one page, from 0 to 1.
    screen.hold(arrow, 0.1);
    screen.step(0.3);
    EXPECT_EQ(cardList.pageIndex(), 1);
    screen.stage().touchBegan(1, arrow);
    // Holding the arrow keeps turning: within 0.9 seconds the list goes from page 1 to page 3.
    screen.step(0.9);
    EXPECT_EQ(cardList.pageIndex(), 3);
    save("picking-cards-turning");
    screen.stage().touchEnded(1, arrow);
    screen.step(0.5);
    EXPECT_EQ(cardList.pageIndex(), 3) << "lifting the finger must not scroll to another page";
}

TEST_P(CardGallery, ThePickersFilterTheCards) {
    auto grid = page().add(make<CardGrid>(cells<CardItemRenderer>()), 250, 40);
    const auto allCards = ownedCards();
    const auto visibleCards = make<ListCollection>(allCards);
    grid->list()->setDataProvider(visibleCards);
    grid->pickers()->on("change", grid.get(), [&] {
        // Filtering starts from all cards each time, not from the visible ones, so cards hidden by
        // an earlier choice can come back.
        auto acceptedCards = allCards;
        std::erase_if(acceptedCards,
                      [&](const auto& card) { return !grid->pickers()->filter().accepts(*card); });
        visibleCards->replaceAll(acceptedCards);
    });
    screen.step();
    // The first tap opens the choice of qualities, and the second one picks the quality whose
    // cards have lv 5.
    screen.tap("全品质");
    save("picking-quality");
    screen.tap("传说");
    // Without this check, an empty result would pass the loop below unnoticed.
    ASSERT_FALSE(visibleCards->isEmpty());
    EXPECT_LT(visibleCards->items().size(), allCards.size());
    for (const Value& card : visibleCards->items())
        EXPECT_EQ(card["lv"].toInt(), 5);
}
