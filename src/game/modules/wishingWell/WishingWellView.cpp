/*
 * Shows the well, the countdown and the next wish, and asks for a wish when the button is tapped.
 * commitData replaces nextWish on each load, and the labels, the button and the countdown follow
 * from it. A tap disables the button; after a refusal updateWishButton sets it again, and after a
 * successful wish the reload does. The countdown's events keep the remaining time current and
 * disable the button at the end.
 */
#include "game/modules/wishingWell/WishingWellView.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/items/WishingWellRewardLsitTip.h"
#include "game/manager/Atlases.h"
#include "game/manager/EffectManager.h"

namespace game::wishingWell {

namespace {

constexpr double TEXT_X = 448;
constexpr Point WATER_CENTRE{307, 308};
constexpr double SPARK_SECONDS = 0.8, SPARK_HEIGHT = 120, STEPS_PER_SECOND = 15;

// Returns the time in two neighbouring units, such as 2天14小时, 3小时0分 or 0分59秒.
std::string timeText(int seconds) {
    const std::array units{std::pair(86400, "wishingWell_tian"), std::pair(3600, "wishingWell_shi"),
                           std::pair(60, "wishingWell_fen"), std::pair(1, "wishingWell_miao")};
    std::size_t firstUnit = 0;
    // Finds the largest unit that fits, but stops at the minutes so that a smaller unit remains:
    // 59 seconds gives 0 minutes and 59 seconds.
    while (firstUnit < 2 && seconds < units[firstUnit].first)
        ++firstUnit;
    std::string joinedUnits;
    // Each step takes its unit out and leaves the rest: 223500 seconds gives 2 days, and the
    // remaining 50700 give 14 hours. The last 300 seconds are dropped.
    for (std::size_t unit = firstUnit; unit < firstUnit + 2; ++unit) {
        joinedUnits += std::to_string(seconds / units[unit].first) + text(units[unit].second);
        seconds %= units[unit].first;
    }
    return joinedUnits;
}

// Every type other than S counts as G, so currencyOf gets one of two known keys.
std::string currencyOfPrice(const WishingWellData& wish) {
    return wish.wish_consume_type == "S" ? "S" : "G";
}

}  // namespace

void WishingWellView::initialize() {
    createWell();
    timeLeftLabel = add(paragraph({.size = 22, .colour = Ink::ACCENT}, text("wishingWell_shengyushijian")),
                        TEXT_X, 10, 480);
    add(panel(Panel::PANEL_EIGHTTEEN), TEXT_X - 4, 46, 480, 210);
    add(announcements, TEXT_X + 14, 60, 450, 180);

    nextWishPanel = add(panel(Panel::PANEL_EIGHTTEEN), TEXT_X - 4, 266, 480, 54);
    nextWishLabel = add(iconText({.size = 22, .align = Align::Centre}), TEXT_X - 4, 277, 480);
    btnWish =
        add(button("red48", text("wishingWell_xuyuan")), TEXT_X + 16, 330, 170, 60)->onTap(this, [this] {
            // Blocks a second tap while the wish is under way. The price is noted now, because
            // nextWish is replaced with each load.
            btnWish->setEnabled(false);
            wishPrice = nextWish->wish_consume;
            dispatch("BeginWishingRequest");
        });
    btnWish->setName("wish");
    btnWish->setEnabled(false);
    wishesLeftLabel =
        add(paragraph({.size = 22, .colour = Ink::PLAIN}, text("wishingWell_cishu")), TEXT_X + 216, 346, 250);
    add(paragraph({.size = 20, .colour = Ink::PLAIN}, text("wishingWell_miaoshu")), TEXT_X + 16, 400, 440);
    for (const char* eventName : {"change", "complete"})
        endCountdown->on(eventName, this, &WishingWellView::showTimeLeft);
}

void WishingWellView::createWell() {
    Atlases::loadForWindow(this, "lights");
    addPaintedBackdrop("wishing/wishing-girl", "wishingWell");
    glow = add(light("glow", {280, 220}, 0x9FE8FF), WATER_CENTRE.x, WATER_CENTRE.y);
    glow->setVisible(false);
    spark = add(light("spark", {46, 46}, 0xFFF4C0), WATER_CENTRE.x, WATER_CENTRE.y);
    sceneryClock = make<SceneryClock>(this, STEPS_PER_SECOND);
    sceneryClock->onStep(this, &WishingWellView::animateSpark);
}

void WishingWellView::animateSpark(double seconds) {
    // Wraps the time so that the spark starts again at the water. From 0.7, a step of 0.2 gives
    // 0.1: progress is 0.125, so the spark stands 15 above the centre with alpha 0.875.
    sparkTime = std::fmod(sparkTime + seconds, SPARK_SECONDS);
    const double progress = sparkTime / SPARK_SECONDS;
    spark->place(WATER_CENTRE.x, WATER_CENTRE.y - SPARK_HEIGHT * progress);
    spark->setAlpha(1 - progress);
}

void WishingWellView::commitData() {
    nextWish = data().to<WishingWellData>();
    // Starts first, because showTimeLeft and updateWishButton both read the remaining seconds.
    endCountdown->start(nextWish->act_left_time);
    showNextWish();
    showTimeLeft();
    updateWishButton();
    announcements->setAnnouncements(nextWish->announce_list);
}

void WishingWellView::showNextWish() {
    const std::string currency = currencyOfPrice(*nextWish);
    const auto amountText = [&](const char* key, int amount) {
        return text(key, coloured(0xFFAE00, std::to_string(amount))) + "#!" +
               std::string(currencyOf(currency)->iconKey) + "#";
    };
    setAllVisible(nextWish->wish_get > 0 || nextWish->wish_consume > 0, nextWishPanel, nextWishLabel);
    nextWishLabel->setText(amountText("wishingWell_fuchu1", nextWish->wish_consume) +
                           amountText("wishingWell_fuchu2", nextWish->wish_get));
    wishesLeftLabel->setText(text("wishingWell_cishu") + " " +
                             coloured(Ink::GOOD, std::to_string(nextWish->wish_time)));
}

void WishingWellView::showTimeLeft() {
    const int seconds = endCountdown->secondsLeft();
    timeLeftLabel->setText(text("wishingWell_shengyushijian") + " " +
                           (seconds > 0 ? coloured(PERIOD_COLOUR, timeText(seconds))
                                        : coloured(Ink::BAD, text("wishing_jieshu"))));
    // Only disables the button. Enabling it here would open it on a tick while a wish is still
    // waiting for its reply.
    if (seconds <= 0)
        btnWish->setEnabled(false);
}

void WishingWellView::updateWishButton() {
    btnWish->setEnabled(nextWish->wish_time > 0 && endCountdown->secondsLeft() > 0);
}

void WishingWellView::showWish(const WishingWellData& wish) {
    RewardAmounts gained;
    // rewardAmount points to the member for this currency, so the amount lands in the matching
    // field. Another type leaves the amounts as they were created.
    if (wish.wish_get_type == "S" || wish.wish_get_type == "G")
        gained.*currencyOf(wish.wish_get_type)->rewardAmount = wish.wish_get;
    WishingWellRewardLsitTip::show(wishPrice, currencyOfPrice(*nextWish), gained);
    glow->setVisible(true);
    // An earlier fade may have left the alpha at 0.
    glow->setAlpha(1);
    fadeTo(glow.get(), 0, 0.6);
    const Point corner = toStage({0, 0});
    // Centres a 500 by 200 area on the page in stage coordinates, then moves it 40 right and 10
    // down.
    EffectManager::showEffect("wish", corner.x + (width() - 500) / 2 + 40,
                              corner.y + (height() - 200) / 2 + 10, 8);
}

}  // namespace game::wishingWell
