/*
 * Plays the role window, with its bag, equipment, pop-ups and career choice, against a local
 * server. A test usually puts items into the server's bag, opens the window, taps as a player
 * would, and then reads the screen, the client's slots and the server's player. The client learns
 * of changes through replies and pushes, so a wait has to come between an action and the check of
 * its result. If the role window is still open when a test ends, the client's whole bag is
 * compared with the server's. The last test replaces the taps by random requests whose replies are
 * disturbed.
 */
#include <random>

#include "game/controls/items/RewardListTip.h"
#include "game/controls/role/HeroFigure.h"
#include "game/modules/role/AbilityChange.h"
#include "game/modules/role/BagTest.h"
#include "game/modules/role/ItemRewards.h"
#include "game/modules/role/RoleModel.h"
#include "game/modules/role/RoleModule.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/net/cmd/RoleCmd.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/records/smithy/StrengthenDesc.h"
#include "kit/TextInput.h"

using namespace game;
using namespace game::role;
using localserver::RequestFault;

namespace {

struct RoleTest : BagTest {
    using BagTest::BagTest;

    RoleModel& model() { return *ModuleManager::model<RoleModel>(); }
    // Looks the entry up at each call, so after a sort or a reload the index stands for whatever
    // is in that slot now.
    RoleItemData& slot(int index) { return *model().slots.allItemCollection->at<RoleItemData>(index); }
    ListCell* cell(int index, const char* list = "listAllItem") { return find<List>(list)->cellAt(index); }
    void typeQuantity(const char* number) { find<TextInput>("quantity")->setText(number); }

    // Joins the bag with both equipment columns, because the server keeps worn and unworn items in
    // one list. Empty slots are included, and their tid counts as false.
    std::vector<Value> allSlots() {
        std::vector<Value> result;
        const RoleSlots& slots = model().slots;
        for (const auto& list :
             {slots.allItemCollection, slots.leftEquipCollection, slots.rightEquipCollection})
            result.insert(result.end(), list->items().begin(), list->items().end());
        return result;
    }
    // Call this after the replies have arrived, since until then the client may still hold the old
    // state. Items are matched by summary and not by position, so a different order alone is no
    // failure.
    void expectSameAsServer() {
        EXPECT_EQ(summary(allSlots()), summary(bag().entries().items()));
        EXPECT_EQ(model().slots.userBagNum(), player().number("bag_num"));
        expectSameUserData();
    }
    // Gives the tests a final comparison without a call of their own. It is skipped when the
    // model's isOpenRole is false, for example after a test that has ended in another feature.
    void TearDown() override {
        if (model().isOpenRole)
            expectSameAsServer();
    }
};

struct WideRoleTest : RoleTest {
    WideRoleTest() : RoleTest(1136) {}
};

}  // namespace

TEST_F(WideRoleTest, TheWindowShowsTheGeneralAndHisEquipment) {
    // A piece counts as worn through is_on in the server's entry, which is set before the window
    // opens. There is no ring among these nine, so the ring's slot stays empty for the check
    // below.
    for (const int item : {Item::LION_HELMET, Item::BEAST_ARMOUR, Item::FLAME_CAPE, Item::TWIN_SWORDS,
                           Item::DARK_IRON_LEGGINGS, Item::CONQUEROR_GAUNTLETS, Item::CLOUD_BOOTS,
                           Item::PHOENIX_NECKLACE, Item::PHOENIX_WINGS})
        give(item).set("is_on", 1);
    // Type 10 is the wings, which are thus shown worn out.
    bag().wornItem(10).set("durable", 0);
    for (const int item : {Item::HALBERD, Item::PURPLE_GOLD_CROWN, Item::DRAGON_SCALE_ARMOUR,
                           Item::DRAGON_BLOOD_RING, Item::STAR_CAPE, Item::BUTTERFLY_WINGS})
        give(item);
    give(Item::STONE_3, 126);
    give(Item::STONE_1, 2);
    player().set("exp", 350);
    tap("人物");
    ASSERT_TRUE(waitForText("350 / 9000"));
    save("role");
    EXPECT_TRUE(isReadable("戒指")) << "an empty equipment slot must say which piece belongs there";
    // Six unworn pieces and two stacks of stones make 8 occupied slots; the 126 stones count once,
    // and worn pieces do not count.
    EXPECT_TRUE(isReadable("8 / 40"));
    // The figure's name is made of the career, here 51, and the player's sex.
    auto* figure = find<HeroFigure>(("51-" + std::to_string(player().number("sex"))).c_str());
    const int frame = figure->frame();
    passSeconds(0.25);
    EXPECT_NE(figure->frame(), frame);

    tapAndWait("gedang");
    EXPECT_TRUE(readAndCloseMessage("影响战斗中士兵的格挡率,当前几率为：18.25%"));
    tapAndWait("btnShow");
    save("role-help");
    tapAndWait("人物属性介绍");
    EXPECT_TRUE(isReadable("韧性：降低战斗中敌方士兵的暴击率"));
    tapAndWait({30, 320});
    EXPECT_FALSE(isReadable("人物属性介绍"));
}

TEST_F(RoleTest, EquipmentIsPutOnSwappedAndTakenOff) {
    // The tids are kept because both helmets change places below, and a slot's index no longer
    // tells which one it holds.
    const int first = give(Item::CLOTH_HELMET, 1, 5)["tid"].toInt(),
              second = give(Item::LEATHER_HELMET)["tid"].toInt();
    give(Item::PURPLE_GOLD_CROWN);
    open("role");
    doubleTap(cell(0));
    EXPECT_TRUE(slot(0).isEmpty());
    EXPECT_EQ(slot(1).tid, second) << "the other items must keep their slots";
    // The numbers fit an attack of 2 plus 2 for each level: the cloth helmet at level 5 gives 12.
    // The leather helmet gives 4, so the swap below shows 4 - 12 = -8.
    EXPECT_TRUE(isReadable("攻击 +12"));
    EXPECT_EQ(model().userData->hbaoji, 32);

    pick(cell(1));
    save("role-equipment");
    tapAndWait("btnUse");
    // The helmet taken off goes into the slot that the new one has left, not into the empty slot
    // 0.
    EXPECT_EQ(slot(1).tid, first);
    EXPECT_TRUE(isReadable("攻击 -8"));
    EXPECT_FALSE(stage().find("equipDetail"));
    save("role-swapped");
    // Compared here as well, because the check at the end of the test sees just the final state.
    expectSameAsServer();

    pick(cell(2));
    tapAndWait("btnUse");
    EXPECT_TRUE(readAndCloseMessage("等级不足"));
    tapAndWait("关闭");

    // Cell 0 of the left column holds the helmet. A worn piece must not offer to be sold.
    pick(cell(0, "leftEquip"));
    EXPECT_FALSE(isReadable("卖出"));
    tapAndWait("卸下");
    // Slot 0 has been free since the first helmet was put on, so the piece taken off lands there.
    EXPECT_EQ(slot(0).tid, second);
    EXPECT_TRUE(isReadable("头盔"));
    tapAndWait("arrange");
    EXPECT_EQ(slot(0).item_id, Item::PURPLE_GOLD_CROWN)
        << "after sorting, the best piece must be in the first slot";
}

// Calls abilityChange directly with an old and a new piece, where null stands for no piece. The
// expected text joins each line's words with its changeType: 1 for a gain or no change, 0 for a
// loss.
TEST_F(RoleTest, ChangesOfAbilitiesAreCalculatedFromTheTable) {
    const auto row = make<StrengthenDesc>();
    // The two properties, 1 and 5, appear below as 生命 and 命中. The entries of strengthPropety are
    // indexed by level, and each holds one value per property: level 0 gives 10 and 2, level 1
    // gives 7.5 and 4. Level 2 has a value for the first property alone.
    row->equipPropety = {"1", "5"};
    row->strengthPropety = {"10,2", "7.5,4", "9"};
    DataManager::itemStrengthDesc[7] = row;
    const auto piece = [](int item, int level, int type = 1) {
        const auto newPiece = make<OwnedItem>();
        newPiece->fill({{"item_id", item}, {"intensifyLv", level}, {"equip_type", type}});
        return newPiece;
    };
    // Item 7 from level 0 to 1 gives 7.5 - 10 = -2.5 and 4 - 2 = +2. From level 0 to 2 it gives 9
    // - 10 = -1, and no line for the property whose value is missing. Item 8 has no row and counts
    // as nothing, so the whole 6 of the old helmet is lost. A level beyond the table, such as 99,
    // and a piece of type 10 yield no lines.
    const std::tuple<Ref<OwnedItem>, Ref<OwnedItem>, std::string> CASES[] = {
        {piece(Item::CLOTH_HELMET, 1), piece(Item::LEATHER_HELMET, 0), "攻击 +0/1 "},
        {piece(Item::CLOTH_ARMOUR, 3), nullptr, "生命 -20/0 "},
        {piece(Item::CLOTH_HELMET, 2), piece(8, 0), "攻击 -6/0 "},
        {nullptr, piece(7, 0), "生命 +10/1 命中 +2/1 "},
        {piece(7, 0), piece(7, 1), "生命 -2.5/0 命中 +2/1 "},
        {piece(7, 0), piece(7, 2), "生命 -1/0 "},
        {nullptr, piece(Item::CLOTH_HELMET, 99), ""},
        {nullptr, piece(Item::EAGLE_WINGS, 0, 10), ""},
    };
    for (const auto& [oldPiece, newPiece, expected] : CASES) {
        std::string lines;
        for (const auto& line : abilityChange(oldPiece.get(), newPiece.get()))
            lines += line->wordStr + "/" + std::to_string(line->changeType) + " ";
        EXPECT_EQ(lines, expected);
    }
    // The table is static, so the row would outlive this test. A failed EXPECT in the loop does
    // not return, so this line is still reached.
    DataManager::itemStrengthDesc.erase(7);
}

TEST_F(RoleTest, OnlyTheChosenItemIsSoldInTheChosenQuantity) {
    // The entry's tid is needed later to prove that this very stack is gone, whatever slot it was
    // in.
    const Value stones = give(Item::STONE_1, 5);
    give(Item::STONE_2, 9);
    open("role");
    pick(cell(0));
    EXPECT_FALSE(find("btnUse")->isVisible());
    tapAndWait("卖出");
    // Both an empty field and one more than the five stones must be refused, and the pop-up must
    // stay open for the next attempt.
    for (const char* quantity : {"", "6"}) {
        typeQuantity(quantity);
        tapAndWait("operate");
        EXPECT_TRUE(readAndCloseMessage("无效的数量"));
    }
    // The maximum is 5, "more" cannot go beyond it, and "fewer" leads to 4. Four stones at 500
    // each bring the 2000 below and leave one.
    for (const char* button : {"最大", "more", "fewer"})
        tapAndWait(button);
    save("role-sell");
    tapAndWait("operate");
    EXPECT_TRUE(readAndCloseMessage("获得2000银币"));
    EXPECT_EQ(slot(0).num, 1);

    // While the panel of the first stack is open, the bag is sorted, and another stack comes into its slot.
    // The player must still sell the first one.
    pick(cell(0));
    // Sent through the model, because a tap on the sort button would not leave the panel as it is.
    // The assertion after it makes sure that the slot really holds the other stack now.
    model().request("arrange");
    waitForServer();
    ASSERT_EQ(slot(0).item_id, Item::STONE_2);
    tapAndWait("卖出");
    tapAndWait("最大");
    tapAndWait("operate");
    EXPECT_TRUE(readAndCloseMessage("获得500银币"));
    EXPECT_TRUE(bag().find(stones["tid"].toInt()).isNone());
    EXPECT_TRUE(slot(1).isEmpty());

    pick(cell(0));
    tapAndWait("卖出");
    // Leaves 9, the size of this stack, in the quantity field without selling. The pop-up for the
    // next item must start at 1 again and not keep that number.
    tapAndWait("最大");
    closeWindow();
    tapAndWait("关闭");
    // Swaps the list on the server behind the client's back; the refresh afterwards lets the
    // client see it.
    player().own("bag").set("list", Value::array());
    give(Item::STONE_3, 20);
    model().refresh();
    waitForServer();
    pick(cell(0));
    tapAndWait("卖出");
    EXPECT_EQ(find<TextInput>("quantity")->text(), "1");
}

TEST_F(RoleTest, ItemsAreUsedSinglyOrSeveralAtOnce) {
    give(Item::RATION, 2);
    give(Item::SMALL_RED_ENVELOPE, 120);
    give(Item::STONE_1, 3);
    open("role");
    doubleTap(cell(0));
    EXPECT_TRUE(readAndCloseMessage("当前体力已满"));
    doubleTap(cell(2));
    // Neither the ration at full strength nor the stones, which cannot be used, may cause a
    // request: the client has to decide this by itself.
    EXPECT_EQ(requestCount(RoleCmd::USED_ITEM), 0);
    player().set("order", 99);
    waitForServer();
    doubleTap(cell(0));
    EXPECT_TRUE(readAndCloseMessage("20"));
    // 99 + 20 = 119: the ration's points are added in full.
    EXPECT_EQ(DataManager::userData->order, 119);

    pick(cell(1));
    save("role-item");
    tapAndWait("批量使用");
    // The field is emptied first, so that the digits typed next are its whole content. Three
    // digits must fit, because the stack holds 120.
    typeQuantity("");
    tap("quantity");
    type("119");
    EXPECT_EQ(find<TextInput>("quantity")->text(), "119");
    tapAndWait("最大");
    tapAndWait("operate");
    save("role-rewards");
    // 120 envelopes of 1000 each.
    EXPECT_TRUE(isReadable("120000")) << "the rewards of all envelopes must be added up";
    EXPECT_TRUE(slot(1).isEmpty());
}

TEST_F(RoleTest, ThePopUpOffersOnlyAsManyItemsAsThePlayerStillHas) {
    give(Item::SMALL_RED_ENVELOPE, 10);
    open("role");
    pick(cell(0));
    tapAndWait("批量使用");
    // Eight of the ten are used, so the pop-up opened afterwards must show 2 without anybody
    // touching the field.
    typeQuantity("8");
    tapAndWait("operate");
    RewardListTip::close();
    pick(cell(0));
    tapAndWait("批量使用");
    EXPECT_EQ(find<TextInput>("quantity")->text(), "2");
}

TEST_F(RoleTest, AMissingKeyIsBoughtAndOpensOneBox) {
    give(Item::MEDIUM_BOX, 5);
    give(Item::MEDIUM_KEY);
    give(Item::COMMON_BOX);
    open("role");
    // The level is changed in the client's data alone. At 19 the player reads the message and
    // stays in the role window, so the second round can tap the same cell; at 20 he is led to the
    // corps, and the role window has to be opened again after the loop.
    for (const int level : {19, 20}) {
        DataManager::userData->level = level;
        doubleTap(cell(2));
        tapAndWait("前往兑换");
        EXPECT_EQ(openFeatureName(), level < 20 ? "role" : "corps");
        EXPECT_EQ(readAndCloseMessage("20级后开放"), level < 20);
    }
    awaitReplies();
    open("role");

    pick(cell(0));
    tapAndWait("批量使用");
    // Asks for more boxes than the single key can open, which must be refused without using
    // anything up.
    tapAndWait("more");
    tapAndWait("operate");
    save("role-one-key");
    EXPECT_TRUE(readAndCloseMessage("您只有1把中级钥匙"));
    tapAndWait("关闭");
    // The key itself is double-tapped here: it opens one of the five boxes and is used up.
    doubleTap(cell(1));
    EXPECT_EQ(std::tuple(bag().count(Item::MEDIUM_BOX), bag().count(Item::MEDIUM_KEY),
                         bag().count(Item::MA_CHAO_FRAGMENT)),
              std::tuple(4, 0, 30));
    expectSameAsServer();
    awaitReplies();

    doubleTap(cell(0));
    save("role-key");
    tapAndWait("购买钥匙");
    step(0.2);
    // The key costs 20 and is spent on a box at once, so there are 3 boxes and again no key.
    EXPECT_EQ(player().number("gold"), 5000 - 20);
    EXPECT_EQ(std::tuple(bag().count(Item::MEDIUM_BOX), bag().count(Item::MEDIUM_KEY)), std::tuple(3, 0));
    expectSameAsServer();
    awaitReplies();

    // A failed purchase must not open a box, and neither must a purchase from another window.
    player().set("gold", 0);
    doubleTap(cell(0));
    tapAndWait("购买钥匙");
    EXPECT_TRUE(readAndCloseMessage("元宝不足"));
    // The pushed reply looks like a successful purchase made elsewhere. If the failed attempt had
    // left its box waiting for a key, this reply would open it and raise the count.
    const int uses = requestCount(RoleCmd::USED_ITEM);
    player().push(SmithyCmd::BUY_ITEM, localserver::result(1));
    waitForServer();
    EXPECT_EQ(requestCount(RoleCmd::USED_ITEM), uses);
}

TEST_F(RoleTest, BoxesTakeTheirKeysFromSeveralStacks) {
    give(Item::MEDIUM_BOX, 3);
    give(Item::MEDIUM_KEY);
    // Appended by hand to get a second stack of the same key. The variable shares its content with
    // the server's entry, which is why the remaining number can be read from it at the end.
    Value otherStack = {
        {"tid", 9}, {"item_id", Item::MEDIUM_KEY}, {"num", 4}, {"is_on", 0}, {"intensifyLv", 0}};
    player().own("bag")["list"].append(otherStack);
    open("role");
    pick(cell(0));
    tapAndWait("批量使用");
    tapAndWait("最大");
    tapAndWait("operate");
    // Three boxes take the one key of the first stack and two of the other four.
    EXPECT_EQ(otherStack["num"].toInt(), 2);
    expectSameAsServer();
}

TEST_F(RoleTest, BoxesOpenOnlyIfTheBagHasRoomForTheirRewards) {
    give(Item::MEDIUM_BOX, 2);
    give(Item::MEDIUM_KEY, 2);
    constexpr int SLOT_COUNT = localserver::Bag::INITIAL_SLOTS;
    // One stack of boxes, one of keys and a helmet in each remaining slot fill the bag completely.
    give(Item::CLOTH_HELMET, SLOT_COUNT - 2);
    open("role");
    // One box would leave a box and a key behind, so neither stack would free its slot. Nothing
    // may be used up by the refused attempt.
    doubleTap(cell(0));
    EXPECT_TRUE(readAndCloseMessage("请先卖出或使用一些物品"));
    EXPECT_EQ(std::pair(bag().count(Item::MEDIUM_BOX), bag().count(Item::MEDIUM_KEY)), std::pair(2, 2));

    pick(cell(0));
    tapAndWait("批量使用");
    tapAndWait("最大");
    tapAndWait("operate");
    EXPECT_EQ(std::pair(bag().count(Item::MEDIUM_BOX), bag().count(Item::MA_CHAO_FRAGMENT)), std::pair(0, 30))
        << "the used boxes and keys must free their slots for the rewards";
    // The two freed slots are taken by the rewards, so the bag is exactly full again.
    EXPECT_EQ(std::ssize(bag().entries()), SLOT_COUNT);
    expectSameAsServer();
}

TEST_F(RoleTest, ThePlayerReadsWhyATreasureMapCannotBeUsed) {
    // The code travels as the tid of a reward of type CANGB. The other reward's 73 appears on the
    // screen as 730, so that text tells whether the rewards are shown at all.
    const auto rewardsWithCode = [](int code) {
        return Value::array({Value::object({{"type", "CANGB"}, {"tid", code}}),
                             Value::object({{"type", "vp"}, {"num", 73}})});
    };
    showItemRewards(rewardsWithCode(88888));
    step();
    EXPECT_FALSE(isReadable("730"));
    EXPECT_TRUE(readAndCloseMessage("你的等级不够"));
    showItemRewards(rewardsWithCode(99999));
    step();
    EXPECT_TRUE(isReadable("730"));
    EXPECT_TRUE(isReadable("今日寻宝次数已用完"));
}

TEST_F(RoleTest, ATokenLeadsToThePackThatItPaysFor) {
    give(Item::GOLD_PACK_TICKET, 2);
    // Leaves the shop on another tab, so the ticket has to switch to the packs and not merely open
    // the shop.
    open("shop");
    tapAndWait("道具");
    open("role");
    pick(cell(0));
    tapAndWait("前往撕包");
    ASSERT_EQ(openFeatureName(), "shop");
    // The first pack is free.
    tapAndWait("pack2");
    passSeconds(2);
    tapAndWait("再抽一次");
    // The second pack costs one of the two tickets and no gold.
    EXPECT_EQ(std::pair(bag().count(Item::GOLD_PACK_TICKET), player().number("gold")), std::pair(1, 5000));
    passSeconds(2);
    open("role");
    doubleTap(cell(0));
    EXPECT_EQ(openFeatureName(), "shop");
}

TEST_F(RoleTest, ATreasureMapOpensARoomForThePlayersLevel) {
    give(Item::TREASURE_MAP);
    player().userData().set("level", 26);
    open("role");
    pick(cell(0));
    tapAndWait("btnUse");
    ASSERT_TRUE(waitForText("藏宝图品质越高"));
    save("role-treasure");
    EXPECT_EQ(server().lastRequest(CopyCmd::COPY_MAKE_ROOM)["copy_id"].toInt(), 171003);
    EXPECT_EQ(openFeatureName(), "copy");
    EXPECT_FALSE(isReadable("出售价格")) << "the panel with the item's details must be closed";
    EXPECT_EQ(slot(0).num, 1) << "the map must stay in the bag until the treasure is won";
}

TEST_F(RoleTest, ThePlayerReadsThatTheReplyToHisRequestIsMissing) {
    give(Item::STONE_1, 5);
    // The fault applies to the next request, here that of the list. The 21 seconds outlast the
    // client's wait for a reply.
    server().switches.nextFault = RequestFault::Lost;
    model().refresh();
    passSeconds(21);
    EXPECT_FALSE(isReadable("服务器没有回应"))
        << "no message may appear for a list that the player has not requested himself";
    open("role");
    pick(cell(0));
    tapAndWait("卖出");
    server().switches.nextFault = RequestFault::Lost;
    tap("operate");
    passSeconds(21);
    EXPECT_TRUE(readAndCloseMessage("服务器没有回应"));
    // The server has carried out the sale although its reply was lost, so the client must load the
    // list again to arrive at 5 - 1 = 4.
    EXPECT_EQ(slot(0).num, 4);
    EXPECT_FALSE(isReadable("卖出")) << "the panel must close, because it shows the old number of stones";
}

TEST_F(RoleTest, WornWingsLoseAPointADayAndAreUselessAtZero) {
    give(Item::PHOENIX_WINGS);
    give(Item::EAGLE_WINGS).set("is_on", 1);
    // Moves the server's clock on by further days, so the calls add up. The window is closed and
    // opened again to make the client load the wings' new state.
    const auto afterDays = [&](int days) {
        server().switches.clockShiftSeconds += days * 24 * 60 * 60;
        ModuleManager::closeAllModule();
        open("role");
        return model().slots.getEquip(OwnedItem::WINGS)->durable.toInt();
    };
    // No day passes yet; this call opens the window so that the life can be read while the wings
    // still work.
    EXPECT_EQ(afterDays(0), 30);
    const int life = model().userData->hp;
    EXPECT_EQ(afterDays(29), 1);
    EXPECT_EQ(model().userData->hp, life);
    // After 34 days in all, the points stop at 0 and do not become negative. With one point left,
    // the wings still gave their full life.
    EXPECT_EQ(afterDays(5), 0);
    EXPECT_LT(model().userData->hp, life);
    EXPECT_EQ(slot(0).durable.toInt(), 30) << "wings in the bag must not lose any points";
}

TEST_F(RoleTest, PiecesFromTheBagAreCombinedIntoACard) {
    give(Item::HUANG_ZHONG_FRAGMENT, 49);
    give(Item::MA_CHAO_FRAGMENT, 60);
    ModuleManager::tell("role", "openRole");
    ASSERT_TRUE(waitForObject("btnPiece"));
    save("role-piece-button");
    tapAndWait("btnPiece");
    save("role-pieces");
    // A card takes 50 pieces, so 10 of the 60 remain.
    tapAndWait("合成(60/50)");
    step(0.2);
    save("role-combined");
    EXPECT_EQ(player().cardCount(Card::MA_CHAO), 1);
    EXPECT_EQ(slot(1).num, 10);
    awaitReplies();
    pick(cell(0));
    // With 49 pieces the button is shown but disabled, one short of the number needed.
    EXPECT_TRUE(isReadable("合成(49/50)"));
    EXPECT_FALSE(find<Button>("btnUse")->isEnabled());
}

TEST_F(RoleTest, EachKindOfWingsHasItsOwnPriceForRepairs) {
    Value worn = give(Item::EAGLE_WINGS);
    worn.set("is_on", 1);
    worn.set("durable", 0);
    give(Item::PHOENIX_WINGS);
    open("role");
    // Cell 4 of the right column holds the wings.
    pick(cell(4, "rightEquip"));
    tapAndWait("修理");
    tapAndWait("修复 30 点耐久");
    save("role-repair");
    tapAndWait("确定");
    EXPECT_TRUE(readAndCloseMessage("修理成功"));
    EXPECT_EQ(model().slots.getEquip(10)->durable.toInt(), 30);
    // 30 points cost 105 for these wings and 210 for the others below.
    EXPECT_EQ(player().number("gold"), 5000 - 105);

    pick(cell(0));
    save("role-wings");
    tapAndWait("修理");
    EXPECT_TRUE(isReadable("210"));
    tapAndWait("确定");
    EXPECT_EQ(slot(0).durable.toInt(), 60) << "the option of 30 points must still be selected";

    EXPECT_TRUE(readAndCloseMessage("修理成功"));
    pick(cell(0));
    tapAndWait("修理");
    server().switches.nextFault = RequestFault::Lost;
    tap("确定");
    passSeconds(21);
    EXPECT_TRUE(readAndCloseMessage("没有回应"));
    // The repair has been done in spite of the lost reply: 60 + 30 = 90.
    EXPECT_EQ(slot(0).durable.toInt(), 90);
    EXPECT_FALSE(isReadable("修理")) << "the panel must close, because it shows the old number of points";
}

TEST_F(RoleTest, TheBagGrowsByFiveSlotsOnlyIfTheServerAgrees) {
    open("role");
    find<List>("listAllItem")->scrollToPage(2);
    step();
    // A tap on a locked slot asks for the next five slots, not for the tapped one: cell 59 opens
    // slots 40 to 44. The price rises from one time to the next, from 70 to 95.
    const auto expand = [&](const char* price) {
        pick(cell(59));
        EXPECT_TRUE(isReadable(std::string("开启下5格背包需要消耗元宝：") + price));
        tapAndWait("确 定");
    };
    expand("70");
    EXPECT_TRUE(readAndCloseMessage("背包扩充成功"));
    save("role-locked");
    EXPECT_TRUE(slot(44).isOpenGrid);
    EXPECT_FALSE(slot(45).isOpenGrid);
    // Replaces the server's answer by a refusal with its own words. The client must show them and
    // may not open the slots in advance.
    server().on.replace(RoleCmd::EXPAND_BAG, [] { return localserver::result(0, "不行"); });
    expand("95");
    EXPECT_TRUE(readAndCloseMessage("不行"));
    EXPECT_FALSE(slot(45).isOpenGrid);

    // The list reports each of these taps only after a moment.
    tap(cell(58));
    tap(cell(59));
    passSeconds(1);
    // Closes one question; a second one behind it would still be readable afterwards.
    tap("取消");
    passSeconds(1);
    EXPECT_FALSE(isReadable("开启下5格背包")) << "quick taps on two slots must ask only once";

    // With 47 slots the client must refuse at once instead of naming a price.
    player().set("bag_num", 47);
    waitForServer();
    pick(cell(59));
    EXPECT_TRUE(readAndCloseMessage("背包无法继续扩充"));
}

TEST_F(RoleTest, ItemsWithoutASlotAreLeftOut) {
    // 85 helmets and the armour are six more than the 80 slots can take, and the stone is marked
    // as worn though no equipment slot fits it. All of these must be left out without disturbing
    // the rest.
    give(Item::CLOTH_HELMET, 85);
    give(Item::STONE_1).set("is_on", 1);
    give(Item::CLOTH_ARMOUR, 1, 3);
    // With this flag set, the armour comes first although it was given last. It is reset right
    // after the window has opened, so that later lists are not affected.
    ModuleManager::tell("role", "setNewer", true);
    open("role");
    ModuleManager::tell("role", "setNewer", false);
    EXPECT_EQ(model().slots.occupiedCount(), 80);
    EXPECT_EQ(slot(0).item_id, Item::CLOTH_ARMOUR);
    // The client has left items out on purpose, so the comparison at the end of the test would
    // fail. Both sides are emptied before it.
    player().own("bag").set("list", Value::array());
    model().refresh();
    waitForServer();
}

TEST_F(RoleTest, TheCareerIsChangedForFreeForGoldOrForABook) {
    const std::string sex = "-" + std::to_string(player().number("sex"));
    open("role");
    tapAndWait("btnChangeCareer");
    save("role-careers");
    // The first turn arrives at career 51, which the player already has; the second arrives at 52.
    tapAndWait("turn-right");
    tapAndWait("changeCareer");
    EXPECT_TRUE(readAndCloseMessage("已经是该职业"));
    tapAndWait("turn-right");
    tapAndWait("changeCareer");
    step(0.2);
    EXPECT_FALSE(stage().find("roleChangeProfession"));
    EXPECT_TRUE(stage().find("52" + sex));

    tapAndWait("btnChangeCareer");
    tapAndWait("turn-left");
    tapAndWait("changeCareer");
    EXPECT_TRUE(isReadable("转职消耗：消耗元宝 100"));
    // Cancelling closes the question but not the choice of careers, so changeCareer can be tapped
    // again straight away.
    tapAndWait("取消");
    EXPECT_EQ(player().number("career_id"), 52);
    tapAndWait("changeCareer");
    tapAndWait("确 定");
    EXPECT_EQ(std::pair(player().number("career_id"), player().number("gold")), std::pair(51, 4900));

    give(Item::CAREER_BOOK);
    model().refresh();
    waitForServer();
    doubleTap(cell(0));
    tapAndWait("turn-left");
    tapAndWait("changeCareer");
    EXPECT_TRUE(isReadable("转职消耗：转职书 1"));
    // Nothing may be taken or changed before the player confirms. The book then pays in place of
    // the gold, which stays at 4900.
    EXPECT_EQ(std::pair(player().number("career_id"), bag().count(Item::CAREER_BOOK)), std::pair(51, 1));
    tapAndWait("确 定");
    EXPECT_EQ(std::pair(player().number("career_id"), bag().count(Item::CAREER_BOOK)), std::pair(53, 0));
    EXPECT_EQ(player().number("gold"), 4900);

    tapAndWait("btnChangeCareer");
    ModuleManager::closeAllModule();
    open("role");
    EXPECT_FALSE(stage().find("roleChangeProfession"))
        << "the career pop-up must close together with the role window";
}

TEST_F(RoleTest, AfterALostReplyTheNewCareerComesFromAPushAndTheBagIsLoadedOnce) {
    open("role");
    tapAndWait("btnChangeCareer");
    tapAndWait("turn-right");
    tapAndWait("turn-right");
    // Chosen by command and not for the next request, so that other requests in between get their
    // replies.
    server().switches.faultOf = [](Command command) {
        return command == RoleCmd::CHANGE_CAREER ? RequestFault::Lost : RequestFault::None;
    };
    tap("changeCareer");
    passSeconds(22);
    EXPECT_EQ(DataManager::userData->career_id, 52);
    EXPECT_FALSE(stage().find("roleChangeProfession"));
    // Counted after the client has recovered; in the next three seconds no further request for the
    // list may follow.
    const int listRequests = requestCount(RoleCmd::OPEN_USER_BAG_ITEM);
    passSeconds(3);
    EXPECT_EQ(requestCount(RoleCmd::OPEN_USER_BAG_ITEM), listRequests);
}

TEST_F(RoleTest, EverySlotMatchesTheServerEvenIfRepliesAreLostOrRepeated) {
    // Enough of both that requests are not refused for lack of gold or level.
    for (const char* field : {"gold", "level"})
        player().set(field, 100000);
    player().set("bag_num", 45);
    open("role");
    stage().setVisible(false);
    // The fixed seed makes the run repeatable. The same generator also decides which replies are
    // spoiled, so one more or one fewer draw changes everything after it.
    std::mt19937 dice(14);
    spoilReplies(dice, RoleCmd::OPEN_USER_BAG_ITEM);
    // usedItem stands here twice to be drawn twice as often. The service is drawn without regard
    // to the item, so senseless requests occur too, and both sides must agree after those as well.
    constexpr const char* SERVICES[] = {"setUpEquip", "removeEquip", "sellOne", "usedItem",
                                        "usedItem",   "repairEquip", "arrange", "UnitCard"};
    for (int attempt = 0; attempt < 1500 && !HasFailure(); ++attempt) {
        // The first round always fills the bag. Without items, the remainder by items.size() below
        // would divide by zero.
        if (attempt % 30 == 0 && bag().entries().size() < 40) {
            for (const int item :
                 {Item::CLOTH_HELMET, Item::LEATHER_HELMET, Item::EAGLE_WINGS, Item::MEDIUM_BOX,
                  Item::MEDIUM_BOX, Item::MEDIUM_KEY, Item::SMALL_RED_ENVELOPE, Item::ANNIVERSARY_BOX,
                  Item::LUXURY_BOX, Item::LUXURY_KEY})
                give(item);
            model().refresh();
            passSeconds(0.75);
        }
        std::vector<Value> items = allSlots();
        std::erase_if(items, [](const Value& slot) { return !slot["tid"].toBool(); });
        const Value item = items[dice() % items.size()];
        if (dice() % 60 == 0)
            model().expandBag();
        else if (item["item_id"].toInt() == Item::MEDIUM_BOX && dice() % 2)
            model().buyMissingItem(Item::MEDIUM_KEY, item["tid"].toInt());
        else
            model().request(SERVICES[dice() % std::size(SERVICES)], {{"tid", item["tid"]},
                                                                     {"item_id", item["item_id"]},
                                                                     {"equip_type", item["equip_type"]},
                                                                     {"num", 1 + dice() % 2},
                                                                     {"charge_type", 1}});
        // Late and lost replies must be over before the comparison, or it would catch the client
        // halfway.
        ASSERT_TRUE(awaitReplies());
        expectSameAsServer();
    }
}
