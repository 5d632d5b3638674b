// Cards, items and rewards as players see them: look at them in build/pictures.
#include "engine/core/Event.h"
#include "game/controls/BaseAwardItemRenderer.h"
#include "game/controls/CardList.h"
#include "game/controls/CardPickers.h"
#include "game/controls/CardTiles.h"
#include "game/controls/CardTip.h"
#include "game/controls/Create.h"
#include "game/controls/DropCardToBoxItemRenderer.h"
#include "game/controls/DropTargets.h"
#include "game/controls/ItemTip.h"
#include "game/controls/PageTurner.h"
#include "game/controls/RewardListTip.h"
#include "game/controls/ShopItemRenderer.h"
#include "game/controls/TowerShopWin.h"
#include "game/controls/TradePopup.h"
#include "game/manager/DataManager.h"
#include "game/manager/LayerManager.h"
#include "game/records/card/CardItemData.h"
#include "game/records/role/RoleItemData.h"
#include "game/support/GameScreen.h"

using namespace game;

namespace {

struct CardGallery : testing::Test {
    CardGallery() {
        screen.loadTables();
        page().add(panel(Panel::PANEL_FIVE), 0, 0, 960, 640);
    }

    Container& page() { return *LayerManager::scene(); }

    Ref<ListCollection> someCards(int step) {
        auto all = make<ListCollection>();
        int i = 0;
        for (const auto& [id, card] : DataManager::cardMap)
            if (i++ % step == 0)
                all->append(card);
        return all;
    }

    GameScreen screen;
};

int firstSpell() {
    for (const auto& [id, card] : DataManager::cardMap)
        if (card->isSkill)
            return id;
    return 0;
}

}  // namespace

TEST_F(CardGallery, SmallFaces) {
    auto list =
        page().add(make<CardList>(cells<BaseCardItemRenderer>(), TiledRows{.gap = 5}), 30, 20, 900, 600);
    list->setDataProvider(someCards(19));
    screen.step();
    screen.save("cards-small");
}

TEST(CardFace, LooksAsItIsKnown) {
    GameScreen screen(224, 160);
    screen.loadTables();
    const int cards[] = {60, firstSpell()};
    for (int i = 0; i < 2; ++i)
        LayerManager::scene()
            ->add(make<BaseCardItemRenderer>(), 5 + i * 110, 9)
            ->setData(DataManager::getCardByID(cards[i]));
    screen.step();
    EXPECT_TRUE(screen.looksLike("card-face"));
}

TEST_F(CardGallery, LargeFaces) {
    double x = 10;
    for (const int id : {1, 5, 10001}) {
        auto face = page().add(make<BiggerCard>(), x, 20);
        face->setData(DataManager::getCardByID(id));
        x += 310;
    }
    screen.step(0.5);
    screen.save("cards-large");
}

TEST_F(CardGallery, Rewards) {
    auto rewards = make<ListCollection>();
    const auto award = [&](const char* type, int id, int num) {
        auto made = make<BaseAwardData>();
        made->type = type;
        made->id = id;
        made->num = num;
        rewards->append(made);
    };
    award("card", 60, 1);
    award("C", 31, 3);
    award("I", 1111001, 2);
    award("item", 1111121, 99);
    int amount = 1;
    for (const char* code : {"S", "J", "G", "B", "E", "BE", "M", "STAR", "MAG1", "MAG2", "MAG3"})
        award(code, 0, amount = amount * 3 + 100);
    award("S", 0, 20000);
    award("S", 0, 12345);
    auto list =
        page().add(make<List>(cells<BaseAwardItemRenderer>(), TiledRows{.gap = {5, -20}}), 30, 10, 900, 400);
    list->setDataProvider(rewards);

    auto box = make<CardItemData>();
    box->copy(DataManager::getCardByID(200).get());
    double x = 60;
    for (int state = 0; state < 4; ++state, x += 150) {
        auto slot = page().add(make<DropCardToBoxItemRenderer>(), x, 440);
        slot->setText(state == 1 ? "请放入卡牌" : "");
        slot->setNotLock(state == 1);
        if (state == 2)
            slot->setData(box);
        if (state == 3)
            page().add(make<BaseItemItemRenderer>(), x, 480)->setData(DataManager::getItemByID(1111020));
    }
    screen.step();
    screen.save("rewards");
}

TEST_F(CardGallery, RewardStrip) {
    auto item = make<ItemData>();
    item->copy(DataManager::getItemByID(1111020).get());
    item->item_num = 5;
    RewardListTip::show(Value::array({DataManager::getCardByID(77), item}),
                        {.silver = 500, .exp = 20, .mag1 = 3});
    screen.step(0.2);
    screen.save("reward-strip");
    screen.tap({20, 20});
    EXPECT_FALSE(PopUps::isShown(LayerManager::modal()->find("strip")));
}

TEST_F(CardGallery, CardTips) {
    CardTip::show(DataManager::getCardByID(1));
    screen.step(0.4);
    screen.save("card-tip");
    CardTip::close();
    screen.step();
    CardTip::show(DataManager::getCardByID(firstSpell()), "left");
    screen.step(0.4);
    screen.save("card-tip-left");
}

TEST_F(CardGallery, ItemTips) {
    ItemTip::show(DataManager::getItemByID(1111121));
    screen.step();
    screen.save("item-tip");
    ItemTip::instance().close();
    auto piece = make<RoleItemData>();
    piece->copy(DataManager::getItemByID(1111001).get());
    piece->intensifyLv = 5;
    ItemTip::show(piece, {}, "放入");
    screen.step();
    screen.save("item-tip-equipment");
}

TEST_F(CardGallery, Shop) {
    auto articles = make<ListCollection>();
    int i = 0;
    for (const auto& [id, item] : DataManager::itemMap) {
        auto article = make<TowerShopItemData>();
        article->item_id = id;
        article->shop_type = i % 3 == 0 ? 1 : 2;
        article->need_money = 60 + i * i * 100;
        article->equipItemData = item;
        article->cardItemData = DataManager::getCardByID(1 + i * 40);
        articles->append(article);
        if (++i == 25)
            break;
    }
    auto shop = make<TowerShopWin>();
    page().add(shop);
    shop->shopItemList()->setDataProvider(articles);
    shop->clTowerGold()->setText("12万3456");
    screen.step(1);
    screen.save("shop");

    std::string heard;
    shop->on("buyShopItem", shop.get(), [&](Event& event) {
        heard += event.data["item_id"].toText() + "x" + event.data["num"].toText() + " ";
    });
    shop->shopItemList()->cellAt(1)->bubble("confirmBuyItem",
                                            Value::object({{"item_id", 7}, {"need_money", 60}}));
    screen.step();
    screen.save("shop-buy");
    const auto buttonNamed = [&](Container& in, std::string_view words) {
        for (const auto& child : in.children())
            if (auto* button = dynamic_cast<CustomButton*>(child.get()); button && button->label() == words)
                return button;
        return static_cast<CustomButton*>(nullptr);
    };
    screen.tap(buttonNamed(*shop->buyWinState(), text("tower_operate")));
    EXPECT_EQ(heard, "7x1 ");
    screen.tap(shop->buyWinState()->find("fewer"));
}

// The heart of every card screen: a list to pick from, one to drop on, pickers and page arrows.
TEST_F(CardGallery, PickingCards) {
    std::vector<Ref<CardItemData>> owned;
    for (const auto& [id, card] : DataManager::cardMap)
        if (id % 17 == 0) {
            owned.push_back(make<CardItemData>());
            owned.back()->copy(card.get());
            owned.back()->num = id % 9 + 1;
            owned.back()->enabled = id % 4 != 0;
        }
    auto offered = make<ListCollection>(), chosen = make<ListCollection>();
    auto picks = page().add(make<List>([] { return make<DragCardItemRenderer>("PickDragCard"); },
                                       TiledRows{.gap = {15, 0}, .pages = Pages::Down}),
                            490, 110, 380, 495);
    picks->setDataProvider(offered);
    picks->setName("picks");
    auto kit = page().add(
        make<DropList>(cells<EnabledCardItemRenderer>(), TiledRows{.gap = {15, 0}, .pages = Pages::Down}), 90,
        110, 380, 495);
    kit->setDataProvider(chosen);
    kit->accept("PickDragCard");
    kit->on("dragDrop", kit.get(), [&](Event& event) { chosen->append(Drag::of(event)["PickDragCard"]); });
    page().add(make<PageTurner>(picks.get()), 885, 400);
    page().add(make<PageTurner>(kit.get()), 30, 400);
    auto pickers = page().add(make<CardPickers>(), 500, 45);
    const auto show = [&] {
        std::vector<Ref<CardItemData>> kept;
        for (const auto& card : owned)
            if (pickers->filter().accepts(*card))
                kept.push_back(card);
        sortCards(kept);
        offered->replaceAll(kept);
    };
    pickers->on("change", pickers.get(), show);
    show();
    screen.step();

    for (int i = 0; i < 3; ++i)
        screen.drag(picks->cellAt(i + 1), kit.get());
    screen.step();
    EXPECT_EQ(chosen->size(), 3);
    EXPECT_EQ(picks->scrollY(), 0) << "what is carried does not scroll";
    screen.save("picking-cards");

    screen.tap(picks->cellAt(0));
    EXPECT_TRUE(CardTip::popUpContentManager()->isOpen());
    EXPECT_EQ(chosen->size(), 3);
    CardTip::close();

    screen.hold({910, 550}, 0.1);
    screen.step(0.3);
    EXPECT_EQ(picks->pageIndex(), 1);
    screen.stage().touchBegan(1, {910, 550});
    screen.step(0.9);
    EXPECT_EQ(picks->pageIndex(), 3);
    screen.save("picking-cards-turning");
    screen.stage().touchEnded(1, {910, 550});
    screen.step(0.5);
    EXPECT_EQ(picks->pageIndex(), 3) << "the release turns no more";
}
