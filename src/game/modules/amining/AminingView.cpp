/*
 * Draws the money tree, its two price rows and the coins that fall from it. A tap on a shake
 * button bubbles an event, at which the tree sways at once, without waiting for the server. The
 * coins come later, through dropCoins(). The tree moves inside the window, but each coin lives on
 * the stage and removes itself when it lands.
 */
#include "game/modules/amining/AminingView.h"

#include "engine/display/Motion.h"
#include "engine/display/Stage.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"

namespace game::amining {

namespace {

constexpr Point TREE_FOOT{299, 432};
constexpr double LEAN_ANGLES[] = {2, -1.6, 1.1, -0.6, 0};
/// The positions in this window where the coins begin to fall. The first coin begins at the first position.
constexpr Point COIN_POSITIONS[] = {{273, 156}, {473, 188}, {143, 173}, {335, 212}, {71, 231},  {410, 156},
                                    {194, 141}, {488, 260}, {242, 212}, {137, 250}, {395, 243}, {86, 305}};
constexpr double GROUND_Y = 430;

}  // namespace

void MinePanel::initialize() {
    setSize(576, 148);
    add(panel(Panel::PANEL_THREE), 0, 0, width(), height());
    oneShakeRow = addPriceRow(12, button("blue48", text("silverMin_one")), "mineEvent");
    tenShakesRow = addPriceRow(78, button("red48", text("silverMin_ten")), "tenMineEvent");
}

MinePanel::PriceRow MinePanel::addPriceRow(double y, const Ref<CustomButton>& btnShake, const char* event) {
    add(label(22, Ink::ACCENT, text("silverMin_use")), 20, y + 13);
    add(currencyIcon("G"), 78, y + 13);
    add(label(22, Ink::ACCENT, text("silverMin_get")), 190, y + 13);
    add(currencyIcon("S"), 270, y + 13);
    // The flag is read at each tap, not when the row is built. Until setData() has run, both
    // buttons ask for the prices instead of shaking.
    add(btnShake, 432, y, 130, 58)->onTap(this, [this, event] { bubble(hasPrices ? event : "needsPrices"); });
    return {add(label(22, 0xFFFFFF), 118, y + 13), add(label(22, 0xFFFFFF), 310, y + 13)};
}

void MinePanel::setData(const MineListInfoData& prices) {
    oneShakeRow.goldLabel->setText(Value(prices.gold).toText());
    oneShakeRow.silverLabel->setText(Value(prices.silver).toText());
    tenShakesRow.goldLabel->setText(std::to_string(prices.ten_gold));
    tenShakesRow.silverLabel->setText(std::to_string(prices.ten_silver));
    hasPrices = true;
}

void AminingView::initialize() {
    Atlases::loadForWindow(this, "moneyTree");
    add(picture("collect/background", "moneyTree"), 11, 9);
    // The tree stands on its pivot, so it leans around its foot. Position and pivot contain the
    // same offset, which leaves the upright picture's corner at (11, 9), exactly on the
    // background.
    tree = add(picture("collect/collect-ship", "moneyTree"), 11 + TREE_FOOT.x, 9 + TREE_FOOT.y);
    tree->setPivot(TREE_FOOT.x, TREE_FOOT.y);
    Window::initialize();
    setSize(620, 640);
    minePanel_ = add(make<MinePanel>(), 22, 472);
    on("mineEvent", this, &AminingView::startSwaying);
    on("tenMineEvent", this, &AminingView::startSwaying);
}

void AminingView::startSwaying() {
    // A second tap may come while the tree still sways. Without the cancel, two chains of tweens
    // would turn the same tree.
    if (leanTween)
        leanTween->cancel();
    leanTree(0);
}

// Each finished turn starts the next one. The angles shrink from 2 to 0, so the tree ends upright,
// and step 5 is past the end and stops the chain.
void AminingView::leanTree(std::size_t step) {
    if (step < std::size(LEAN_ANGLES))
        leanTween = rotateTo(tree.get(), LEAN_ANGLES[step], 0.09)->onComplete(this, [this, step] {
            leanTree(step + 1);
        });
}

void AminingView::dropCoins(int shakeCount) {
    // Ten shakes drop 20 coins, not ten times the 8 coins of a single shake.
    every(0.03, this, &AminingView::dropCoin, shakeCount > 1 ? 20 : 8);
}

// Adds a falling coin to the stage, in front of all windows. Inside this window, the coin would be hidden by
// the message with the reward.
void AminingView::dropCoin() {
    if (!isOnStage())
        return;
    // The counter runs on between showers. After a first shower of 8 coins, the next begins at the
    // ninth position, and the thirteenth coin uses the first position again.
    const Point coinPosition = COIN_POSITIONS[droppedCoins++ % std::size(COIN_POSITIONS)];
    // Both points have the same x, so the coin falls straight down. They are converted because the
    // coin is a child of the stage.
    const Point from = toStage(coinPosition), to = toStage({coinPosition.x, GROUND_Y});
    const auto coin = Stage::current()->add(frameClip("collect/coin-", "moneyTree", 18), from.x, from.y);
    coin->setName("fallingCoin");
    coin->centrePivot();
    coin->setTouchable(false);
    Clock::main().add(coin->motion());
    moveTo(coin.get(), to.x, to.y, 0.45, ease::in)->onComplete(coin.get(), [fallen = coin.get()] {
        fallen->dispose();
    });
}

}  // namespace game::amining
