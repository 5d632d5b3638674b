#include "game/modules/amining/AminingView.h"

#include "engine/display/Motion.h"
#include "engine/display/Stage.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"

namespace game::amining {

namespace {

constexpr Point FOOT{299, 432};
constexpr double LEANS[] = {2, -1.6, 1.1, -0.6, 0};
/// The positions of the coins in the picture of the tree, in the order in which they fall.
constexpr Point KNOTS[] = {{273, 156}, {473, 188}, {143, 173}, {335, 212}, {71, 231},  {410, 156},
                           {194, 141}, {488, 260}, {242, 212}, {137, 250}, {395, 243}, {86, 305}};
constexpr double GROUND = 430;

}  // namespace

void MinePanel::initialize() {
    setSize(576, 148);
    add(panel(Panel::PANEL_THREE), 0, 0, width(), height());
    one = addOffer(12, button("blue48", text("silverMin_one")), "mineEvent");
    ten = addOffer(78, button("red48", text("silverMin_ten")), "tenMineEvent");
}

MinePanel::Offer MinePanel::addOffer(double y, const Ref<CustomButton>& shake, const char* event) {
    add(label(22, Ink::ACCENT, text("silverMin_use")), 20, y + 13);
    add(currencyIcon("G"), 78, y + 13);
    add(label(22, Ink::ACCENT, text("silverMin_get")), 190, y + 13);
    add(currencyIcon("S"), 270, y + 13);
    add(shake, 432, y, 130, 58)->onTap(this, [this, event] { bubble(event); });
    return {add(label(22, 0xFFFFFF), 118, y + 13), add(label(22, 0xFFFFFF), 310, y + 13)};
}

void MinePanel::setData(const MineListInfoData& offers) {
    one.price->setText(Value(offers.gold).toText());
    one.yield->setText(Value(offers.silver).toText());
    ten.price->setText(std::to_string(offers.ten_gold));
    ten.yield->setText(std::to_string(offers.ten_silver));
}

void AminingView::initialize() {
    Atlases::keepFor(this, "moneyTree");
    add(picture("collect/background", "moneyTree"), 11, 9);
    tree = add(picture("collect/collect-ship", "moneyTree"), 11 + FOOT.x, 9 + FOOT.y);
    tree->setPivot(FOOT.x, FOOT.y);
    Window::initialize();
    setSize(620, 640);
    offers = add(make<MinePanel>(), 22, 472);
    on("mineEvent", this, &AminingView::shake);
    on("tenMineEvent", this, &AminingView::shake);
}

void AminingView::shake() {
    if (leaning)
        leaning->cancel();
    lean(0);
}

void AminingView::lean(std::size_t step) {
    if (step < std::size(LEANS))
        leaning = rotateTo(tree.get(), LEANS[step], 0.09)->onComplete(this, [this, step] { lean(step + 1); });
}

void AminingView::dropCoins(int shakes) {
    every(0.03, this, &AminingView::dropCoin, shakes > 1 ? 20 : 8);
}

// Adds a falling coin to the stage and not to the window. Otherwise the message with the reward would hide
// most of its way.
void AminingView::dropCoin() {
    if (!isOnStage())
        return;
    const Point knot = KNOTS[dropped++ % std::size(KNOTS)];
    const Point from = toStage(knot), to = toStage({knot.x, GROUND});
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
