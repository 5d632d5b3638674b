/*
 * Checks that a button ignores taps for a moment when a reply to a purchase has changed the
 * contents beside it, so that a hasty tap does not buy at a price the player has not read. A
 * purchase runs in a fixed order: a tap on the button, `beginSpending`, some waiting time, and
 * `showAnswer`, which runs the changes in its callback. The tests then tap at once and look for a
 * "triggered" event.
 */
#include "kit/Spending.h"

#include "engine/core/Event.h"
#include "engine/display/Image.h"
#include "kit/Button.h"
#include "kit/Label.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "support/Screen.h"

using namespace kit;

namespace {

struct Row : ListCell {
    void initialize() override {
        setSize(200, 50);
        price = add(make<Label>());
        btnBuy = add(make<Button>(), 100, 0, 100, 50);
    }
    // The label follows the row's data, so replacing an entry of `rows` changes the price beside
    // that row's button.
    void draw() override { price->setText(data().toText()); }

    Ref<Label> price;
    Ref<Button> btnBuy;
};

/// A shop with a price and a button, and with a list whose rows have their own prices and buttons.
struct Spending : testing::Test {
    Spending() {
        price = window->add(make<Label>("10"), 0, 0);
        balance = window->add(make<Label>("500"), 100, 0);
        btnRefresh = window->add(make<Button>(), 0, 50, 100, 50);
        list = window->add(make<List>(cells<Row>(), Column{}), 0, 100, 200, 200);
        list->setSelectable(false);
        list->setDataProvider(rows);
        PopUps::show(window.get());
        // Gives the new pop-up time to start accepting taps.
        screen.step(1);
    }
    ~Spending() override { window->dispose(); }

    Button* buttonOf(int row) const { return static_cast<Row*>(list->cellAt(row))->btnBuy.get(); }
    /// Taps a button that spends something, and calls `answer` after some seconds, as if the server had
    /// answered.
    void pay(Button* button, const std::function<void()>& answer, double seconds = 0.1) {
        screen.tap(button);
        beginSpending();
        screen.step(seconds);
        showAnswer(answer);
        screen.step();
    }
    // Taps without waiting, so that the blocked time cannot run out first. The listener refers to
    // the local counter and must be removed before the method returns.
    bool reactsToTap(Button* button) {
        int taps = 0;
        button->on("triggered", window.get(), [&] { ++taps; });
        screen.tapImmediately(button);
        button->offAll(window.get());
        return taps > 0;
    }

    Screen screen;
    const Ref<Container> window = make<Container>();
    const Ref<ListCollection> rows = make<ListCollection>(Value::array({"20", "30"}));
    Ref<Label> price, balance;
    Ref<Button> btnRefresh;
    Ref<List> list;
};

}  // namespace

TEST_F(Spending, AButtonBesideAChangedPriceIgnoresTapsForAMoment) {
    const auto raisePrice = [this] { price->setText(price->text() + "0"); };
    // The price grows from "10" to "100" and so on, so each reply changes it. The block starts
    // with the reply, however long that took, and is over 0.45 seconds later.
    for (const double seconds : {0.05, 0.3, 2.0, 19.0}) {
        pay(btnRefresh.get(), raisePrice, seconds);
        EXPECT_FALSE(reactsToTap(btnRefresh.get())) << seconds;
        EXPECT_TRUE(reactsToTap(buttonOf(0))) << "a row whose price has not changed must accept taps";
        screen.step(0.45);
        EXPECT_TRUE(reactsToTap(btnRefresh.get())) << seconds;
    }

    // The first reply only confirms the purchase. The next one brings the new goods.
    pay(btnRefresh.get(), [] {});
    EXPECT_TRUE(reactsToTap(btnRefresh.get()))
        << "the button must accept taps if the reply has changed nothing";
    // No new purchase has begun, but this later reply still counts. Only the first row changes,
    // from "20" to "40".
    showAnswer([this] { rows->replaceAll(Value::array({"40", "30"})); });
    screen.step();
    EXPECT_FALSE(reactsToTap(buttonOf(0)));
    EXPECT_TRUE(reactsToTap(buttonOf(1)));
}

TEST_F(Spending, ARowOnlyIgnoresTapsAfterItsOwnChanges) {
    // The balance lies outside of the row, so its change does not block the row's button.
    pay(buttonOf(0), [this] { balance->setText("480"); });
    EXPECT_TRUE(reactsToTap(buttonOf(0)));
    pay(buttonOf(0), [this] { rows->replaceAll(Value::array({"25", "30"})); });
    EXPECT_FALSE(reactsToTap(buttonOf(0)));
    EXPECT_TRUE(reactsToTap(buttonOf(1)));
}

TEST_F(Spending, TheButtonThatOpenedAQuestionAlsoIgnoresTaps) {
    const auto btnYes = make<Button>();
    btnYes->setSize(100, 50);
    screen.tap(btnRefresh.get());
    PopUps::show(btnYes.get(), {.parent = window.get()});
    screen.step(1);
    screen.tap(btnYes.get());
    beginSpending();
    // The tapped button is gone before the reply comes, so the block must reach the button that
    // opened the question.
    btnYes->removeFromParent();
    screen.step(1);
    showAnswer([this] { price->setText("20"); });
    screen.step();
    EXPECT_FALSE(reactsToTap(btnRefresh.get()));
    screen.step(0.45);
    EXPECT_TRUE(reactsToTap(btnRefresh.get()));
}

TEST_F(Spending, APressThatBeganBeforeTheReplyBuysNothing) {
    screen.tap(btnRefresh.get());
    beginSpending();
    int taps = 0;
    btnRefresh->on("triggered", window.get(), [&] { ++taps; });
    const engine::Point finger = btnRefresh->toStage({50, 25});
    // The finger goes down before the price changes and lifts after it, so the press was meant for
    // the old price.
    screen.stage().touchBegan(7, finger);
    showAnswer([this] { price->setText("20"); });
    screen.stage().touchEnded(7, finger);
    EXPECT_EQ(taps, 0);
}

TEST_F(Spending, ChangesWithoutAPurchaseBlockNoButton) {
    // There is no `beginSpending` here, so the new text is not the result of a purchase.
    screen.tap(btnRefresh.get());
    showAnswer([this] { price->setText("next page"); });
    EXPECT_TRUE(reactsToTap(btnRefresh.get()));
}
