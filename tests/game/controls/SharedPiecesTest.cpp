/*
 * Shared controls, popups and card mirrors are driven here through a simulated screen: a test
 * shows or adds something, advances time with steps, taps by text or name and then reads the
 * result. One fixture loads the tables first, because cards and user data come from them, and
 * removes all modules at the end, so that a module made available in one test does not reach the
 * next. Most handlers count calls in local variables, so their events must be raised before the
 * test body ends.
 */
#include "game/controls/Centre.h"
#include "game/controls/Currency.h"
#include "game/controls/Doors.h"
#include "game/controls/Gallery.h"
#include "game/controls/IconText.h"
#include "game/controls/QuantityChooser.h"
#include "game/controls/cards/CardGrid.h"
#include "game/controls/cards/CardMirror.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/windows/QuestionPopup.h"
#include "game/controls/windows/RecordPopup.h"
#include "game/controls/windows/RulesPopup.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/card/CardModule.h"
#include "game/records/common/UserData.h"

using namespace game;

namespace {

struct SharedPieces : Gallery {
    SharedPieces() { screen.loadTables(); }
    ~SharedPieces() override { ModuleManager::removeAllModules(); }

    const Ref<Object> listener = make<Object>();
};

INSTANTIATE_TEST_SUITE_P(Narrow, SharedPieces, testing::Values(960));

// It stands in under the name "pay", so that getModuleByName tells whether the top-up really
// opened a module.
struct FakePayModule : Module {
    static constexpr const char* NAME = "pay";
    FakePayModule() : Module(NAME) {}
};

// The label must exist before commitData writes to it, so initialize creates it. Reading the name
// through data() makes each newly set record replace the text.
struct NamePopup : RecordPopup {
    void initialize() override {
        RecordPopup::initialize();
        setSize(300, 200);
        name = add(label("font24"), 40, 80);
    }
    void commitData() override { name->setText(data()["name"].toText()); }

    Ref<CustomLabel> name;
};

}  // namespace

TEST_P(SharedPieces, TheTopUpOpensOnlyIfPaymentsArePossible) {
    // The channel data is shared by the whole program. The former value is therefore kept and put
    // back at the end of the payment part.
    const int formerIsPay = std::exchange(PlatformManager::channelData().isPay, 0);
    ModuleManager::makeAvailable<FakePayModule>();
    // The first half second lets the question open before it is tapped, the second lets the answer
    // take effect. The same steps run twice, with only isPay changed between them.
    const auto acceptTopUp = [&] {
        confirmTopUp();
        screen.step(0.5);
        EXPECT_TRUE(screen.isReadable("您的元宝不足！"));
        screen.tap("前往充值");
        screen.step(0.5);
    };
    acceptTopUp();
    EXPECT_TRUE(screen.isReadable("充值暂未开放,感谢您的充值！"));
    // The module was made available above, so its absence shows that the refusal came before
    // anything was opened.
    EXPECT_FALSE(ModuleManager::getModuleByName("pay"));
    screen.step(3);
    PlatformManager::channelData().isPay = 1;
    acceptTopUp();
    EXPECT_TRUE(ModuleManager::getModuleByName("pay"));
    PlatformManager::channelData().isPay = formerIsPay;

    EXPECT_FALSE(openFeature("no such feature"));
    screen.step();
    EXPECT_TRUE(screen.isReadable("功能未开放，敬请期待！"));
}

TEST_P(SharedPieces, OnlyAConfirmedQuestionCallsItsHandlerAndItCanStayOpen) {
    int confirmCount = 0;
    // The counter is not reset between the rows, so "calls" is a running total: cancelling leaves
    // 0, the first confirmation makes 1 and the second 2. Only the last popup is still on the
    // stage, because it was confirmed with staysOpen.
    for (const auto& [answer, staysOpen, calls, isStillOpen] :
         {std::tuple{"cancel", true, 0, false}, {"confirm", false, 1, false}, {"confirm", true, 2, true}}) {
        const auto popup =
            QuestionPopup::confirm({.title = "点灯",
                                    .lines = {"今晚的花灯还没有点亮，点亮之后全城的百姓都能看到。",
                                              "每盏另需 200#!s#，确定点亮吗？"},
                                    .price = 50,
                                    .staysOpen = staysOpen},
                                   listener.get(), [&] { ++confirmCount; });
        save("question", 0.5);
        screen.tap(answer);
        EXPECT_EQ(confirmCount, calls);
        EXPECT_EQ(popup->isOnStage(), isStillOpen);
    }
}

TEST_P(SharedPieces, APopupShowsTheChangesOfItsRecord) {
    const auto popup = make<NamePopup>();
    Value lantern = {{"name", "宫灯"}};
    popup->showWith(lantern);
    screen.step();
    EXPECT_TRUE(screen.isReadable("宫灯"));
    // The popup gets the same variable again with one changed field, and one step later it must
    // show the new name.
    lantern.set("name", "兔子灯");
    popup->setData(lantern);
    screen.step();
    EXPECT_TRUE(screen.isReadable("兔子灯"));
}

TEST_P(SharedPieces, LongRulesScrollAndOpenAtTheTop) {
    // The rules are joined twice to make the text longer than the page, otherwise there would be
    // nothing to scroll.
    const std::string rules = numberedTexts("deathGame_rule", 8);
    const auto popup = RulesPopup::show("规则", rules + "\n" + rules);
    save("rules", 0.5);
    // The page is found by its type among the direct children of the popup; a match deeper inside
    // would not be found.
    const ScrollContainer* page = nullptr;
    for (const auto& child : popup->children())
        if (const auto* found = dynamic_cast<ScrollContainer*>(child.get()))
            page = found;
    // The finger moves up by 200, which moves the text up and makes scrollY positive.
    screen.drag({480, 450}, {480, 250});
    screen.step(1);
    EXPECT_GT(page->scrollY(), 0);
    screen.tap("close");
    // The same popup object is shown a second time, not a new one. Its page still has the old
    // position unless opening resets it.
    CustomPopUpManager::show(popup.get());
    screen.step();
    EXPECT_EQ(page->scrollY(), 0);
}

TEST_P(SharedPieces, SharedControlsFitIntoAnySize) {
    double x = 30;
    for (const Point size : {Point{104, 194}, {104, 142}, {88, 89}, {60, 60}})
        for (const auto& [type, id] : {std::pair{"card", DataManager::cardMap.begin()->first}, {"S", 0}}) {
            const auto cell = page().add(make<BaseAwardItemRenderer>(size.x, size.y), x, 30);
            cell->setData({{"type", type}, {"id", id}, {"num", 2}});
            // Validating lays out the cell at once, so the bounds of its parts can be read without
            // a screen step.
            cell->validate();
            // A visible part may stick out of the cell by 1 at most. For example, a part of height
            // 20 that hangs 3 below the cell has 18 left after the intersection and fails. Hidden
            // parts may lie anywhere.
            for (const auto& part : cell->children())
                EXPECT_TRUE(!part->isVisible() ||
                            cell->contentBounds().grownBy(1).intersected(part->bounds()).height >=
                                part->bounds().height - 0.01)
                    << size.y;
            x += size.x + 12;
        }
    using Extra = QuantityChooser::ExtraButtons;
    double y = 240;
    page().add(make<QuantityChooser>(1, 99), 30, y);
    page().add(make<QuantityChooser>(1, 99, Extra::None), 30, y += 60, 300);
    const auto sweeps = page().add(make<QuantityChooser>(1, 8, Extra::FiveSteps), 30, y += 60, 420);
    screen.step();
    // The chooser starts at 1, so the first tap gives 1 + 5 = 6. The second would give 11 and is
    // limited to the maximum of 8.
    screen.tap("fiveMore");
    EXPECT_EQ(sweeps->quantity(), 6);
    screen.tap("fiveMore");
    EXPECT_EQ(sweeps->quantity(), 8);

    std::string prices;
    x = 30;
    for (const Currency& currency : currencies()) {
        // A currency without a name is looked up by its first reward code instead.
        const std::string_view name = currency.name.empty() ? currency.rewardCodes[0] : currency.name;
        centreOn(page().add(currencyIcon(name)), {x += 50, 470});
        prices += currency.iconKey.empty() ? "" : priceText(25, name) + " ";
    }
    // The middle of the area is 0 + 960 / 2 = 480 across and 500 + 100 / 2 = 550 down. These are
    // the numbers checked next, whatever size the line has.
    const auto priceLine = centreIn(page().add(iconText({.size = 22}, prices)), {0, 500, 960, 100});
    EXPECT_NEAR(priceLine->x() + priceLine->width() / 2, 480, 1);
    EXPECT_NEAR(priceLine->y() + priceLine->height() / 2, 550, 1);
    // Texts and icons differ in height, so their centres are compared, not their tops.
    for (const auto& part : priceLine->children())
        EXPECT_NEAR(part->bounds().centre().y, priceLine->height() / 2, 0.5);
    save("any-size");
    // Icons are written as codes such as "#!s#" in a text. If "#!" can be read on the screen, a
    // code was not replaced by its picture.
    EXPECT_FALSE(screen.isReadable("#!"));
    // A currency may leave the field empty, but a field that it names must exist in the user data.
    for (const Currency& currency : currencies())
        EXPECT_TRUE(currency.userDataField.empty() || DataManager::userData->has(currency.userDataField))
            << currency.userDataField;
}

TEST_P(SharedPieces, SettingAllPickersRaisesOneChangeEvent) {
    const auto pickers = make<CardPickers>();
    pickers->select(3, CardPickers::Kind::Spells, 52);
    EXPECT_EQ(pickers->filter().quality, 3);
    EXPECT_EQ(pickers->filter().career, 52);
    int changes = 0;
    // The handler is added after the first selection, so only the second one is counted. That one
    // changes kind, quality and career together and must still raise a single event.
    pickers->on("change", listener.get(), [&] { ++changes; });
    // Quality 9 ends up as 0 in the filter, and so does the career that is left out.
    pickers->select(9, CardPickers::Kind::Soldiers);
    EXPECT_EQ(pickers->filter().quality, 0);
    EXPECT_EQ(pickers->filter().career, 0);
    EXPECT_EQ(changes, 1);
}

TEST_P(SharedPieces, CardMirrorsFollowThePlayersCardsAndKeepTheirOwnFields) {
    ModuleManager::makeAvailable<card::CardModule>();
    CardModel& store = CardModel::instance();
    std::vector<int> ids;
    for (const auto& [id, card] : DataManager::cardMap)
        ids.push_back(id);
    // Sorting makes the indexes used below independent of the order of the card map. Index 0 is
    // the smallest id, so the filter "greater than ids[2]" rejects the cards 0, 1 and 2.
    std::ranges::sort(ids);
    const auto setOwnedCount = [&](int index, int num) {
        store.updateCardCallback({{"cid", ids[index]}, {"num", num}});
    };
    // Writes each card as index, "x" and count, with an L if it is locked. "1x3L " means three
    // copies of the card at index 1, locked.
    const auto contentOf = [&](const Ref<CardMirror>& mirror) {
        std::string content;
        for (const auto& card : mirror->cards())
            content += std::to_string(std::ranges::find(ids, card->id) - ids.begin()) + "x" +
                       std::to_string(card->num) + (card->isLock ? "L " : " ");
        return content;
    };
    setOwnedCount(1, 1);
    setOwnedCount(2, 1);
    screen.step();
    const auto plainMirror = make<CardMirror>(),
               lockMirror = make<CardMirror>(MirrorRules{.copiesLock = true, .appendsNewCards = true});
    const auto filteredMirror =
        make<CardMirror>(MirrorRules{.accepts = [&](const auto& card) { return card.id > ids[2]; }});
    int changes = 0;
    for (const auto& mirror : {plainMirror, lockMirror, filteredMirror})
        mirror->on("change", listener.get(), [&] { ++changes; });
    // This number is set on the mirror's card, not in the store. It must survive the update of the
    // same card from 1 to 3 copies.
    plainMirror->find(ids[1])->decomNum = 1;

    // The lock is set directly in the store. Only the mirror with copiesLock may take it over.
    store.cardMap[ids[1]]->isLock = true;
    setOwnedCount(1, 3);
    setOwnedCount(2, 0);
    setOwnedCount(0, 2);
    screen.step();
    // Card 2 disappears at count 0. The plain mirror puts the new card 0 first, while
    // appendsNewCards leaves it behind card 1.
    EXPECT_EQ(contentOf(plainMirror), "0x2 1x3 ");
    EXPECT_EQ(contentOf(lockMirror), "1x3L 0x2 ");
    EXPECT_EQ(contentOf(filteredMirror), "");
    // Three updates before one step give one event for each of the two mirrors that changed. The
    // filtered mirror accepts none of these cards and stays silent.
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(plainMirror->find(ids[1])->decomNum, 1);
}
