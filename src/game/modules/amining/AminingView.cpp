#include "game/modules/amining/AminingView.h"

#include "engine/core/Chance.h"
#include "engine/display/Motion.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"

namespace game::amining {

namespace {

constexpr Point FOOT{299, 432};
constexpr double LEANS[] = {2, -1.6, 1.1, -0.6, 0};
/// Where coins hang, and where they come to lie.
constexpr Rect CROWN{100, 130, 380, 150};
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
    falling = add(make<Container>());
    Window::initialize();
    setSize(620, 640);
    offers = add(make<MinePanel>(), 22, 472);
    on("mineEvent", this, [this] { shake(8); });
    on("tenMineEvent", this, [this] { shake(20); });
}

void AminingView::shake(int coins) {
    if (leaning)
        leaning->cancel();
    lean(0);
    every(0.03, this, &AminingView::dropCoin, coins);
}

void AminingView::lean(std::size_t step) {
    if (step < std::size(LEANS))
        leaning = rotateTo(tree.get(), LEANS[step], 0.09)->onComplete(this, [this, step] { lean(step + 1); });
}

void AminingView::dropCoin() {
    std::uniform_real_distribution<> share;
    const double x = CROWN.x + CROWN.width * share(chance()), y = CROWN.y + CROWN.height * share(chance());
    const auto coin = falling->add(frameClip("collect/coin-", "moneyTree", 18), x, y);
    Clock::main().add(coin->motion());
    moveTo(coin.get(), x, GROUND, 0.45, ease::in)->onComplete(coin.get(), [fallen = coin.get()] {
        fallen->dispose();
    });
}

}  // namespace game::amining
