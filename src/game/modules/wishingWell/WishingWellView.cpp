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

constexpr double TEXTS = 448;
constexpr Point WATER{307, 308};
constexpr double SPARK_SECONDS = 0.8, SPARK_HEIGHT = 120, STEPS_A_SECOND = 15;

// Returns the time in its two largest units, such as 2天14小时, 3小时0分 or 59分59秒.
std::string timeText(int seconds) {
    const std::array units{std::pair(86400, "wishingWell_tian"), std::pair(3600, "wishingWell_shi"),
                           std::pair(60, "wishingWell_fen"), std::pair(1, "wishingWell_miao")};
    std::size_t largest = 0;
    while (largest < 2 && seconds < units[largest].first)
        ++largest;
    std::string words;
    for (std::size_t unit = largest; unit < largest + 2; ++unit) {
        words += std::to_string(seconds / units[unit].first) + text(units[unit].second);
        seconds %= units[unit].first;
    }
    return words;
}

std::string currencyOfStake(const WishingWellData& offer) {
    return offer.wish_consume_type == "S" ? "S" : "G";
}

}  // namespace

void WishingWellView::initialize() {
    createWell();
    timeLeft = add(paragraph({.size = 22, .colour = Ink::ACCENT}, text("wishingWell_shengyushijian")), TEXTS,
                   10, 480);
    add(panel(Panel::PANEL_EIGHTTEEN), TEXTS - 4, 46, 480, 210);
    add(news, TEXTS + 14, 60, 450, 180);

    strip = add(panel(Panel::PANEL_EIGHTTEEN), TEXTS - 4, 266, 480, 54);
    terms = add(iconText({.size = 22, .align = Align::Centre}), TEXTS - 4, 277, 480);
    wish = add(button("red48", text("wishingWell_xuyuan")), TEXTS + 16, 330, 170, 60)->onTap(this, [this] {
        wish->setEnabled(false);
        stake = offer->wish_consume;
        dispatch("BeginWishingRequest");
    });
    wish->setName("wish");
    wish->setEnabled(false);
    wishesLeft =
        add(paragraph({.size = 22, .colour = Ink::PLAIN}, text("wishingWell_cishu")), TEXTS + 216, 346, 250);
    add(paragraph({.size = 20, .colour = Ink::PLAIN}, text("wishingWell_miaoshu")), TEXTS + 16, 400, 440);
    for (const char* tick : {"change", "complete"})
        untilEnd->on(tick, this, &WishingWellView::showTimeLeft);
}

void WishingWellView::createWell() {
    Atlases::keepFor(this, "lights");
    addNook("wishing/wishing-girl", "wishingWell");
    glow = add(light("glow", {280, 220}, 0x9FE8FF), WATER.x, WATER.y);
    glow->setVisible(false);
    spark = add(light("spark", {46, 46}, 0xFFF4C0), WATER.x, WATER.y);
    scenery = make<SceneryClock>(this, STEPS_A_SECOND);
    scenery->onStep(this, &WishingWellView::sparkle);
}

void WishingWellView::sparkle(double seconds) {
    sparkTime = std::fmod(sparkTime + seconds, SPARK_SECONDS);
    const double risen = sparkTime / SPARK_SECONDS;
    spark->place(WATER.x, WATER.y - SPARK_HEIGHT * risen);
    spark->setAlpha(1 - risen);
}

void WishingWellView::commitData() {
    offer = data().to<WishingWellData>();
    untilEnd->start(offer->act_left_time);
    showOffer();
    showTimeLeft();
    allowWish();
    news->take(offer->announce_list);
}

void WishingWellView::showOffer() {
    const std::string currency = currencyOfStake(*offer);
    const auto sum = [&](const char* key, int amount) {
        return text(key, coloured(0xFFAE00, std::to_string(amount))) + "#!" +
               std::string(currencyOf(currency)->key) + "#";
    };
    setAllVisible(offer->wish_get > 0 || offer->wish_consume > 0, strip, terms);
    terms->setText(sum("wishingWell_fuchu1", offer->wish_consume) +
                   sum("wishingWell_fuchu2", offer->wish_get));
    wishesLeft->setText(text("wishingWell_cishu") + " " +
                        coloured(Ink::GOOD, std::to_string(offer->wish_time)));
}

void WishingWellView::showTimeLeft() {
    const int seconds = untilEnd->secondsLeft();
    timeLeft->setText(text("wishingWell_shengyushijian") + " " +
                      (seconds > 0 ? coloured(PERIOD_COLOUR, timeText(seconds))
                                   : coloured(Ink::BAD, text("wishing_jieshu"))));
    if (seconds <= 0)
        wish->setEnabled(false);
}

void WishingWellView::allowWish() {
    wish->setEnabled(offer->wish_time > 0 && untilEnd->secondsLeft() > 0);
}

void WishingWellView::showWish(const WishingWellData& granted) {
    RewardAmounts gained;
    if (granted.wish_get_type == "S" || granted.wish_get_type == "G")
        gained.*currencyOf(granted.wish_get_type)->amount = granted.wish_get;
    WishingWellRewardLsitTip::show(stake, currencyOfStake(*offer), gained);
    glow->setVisible(true);
    glow->setAlpha(1);
    fadeTo(glow.get(), 0, 0.6);
    const Point corner = toStage({0, 0});
    EffectManager::showEffect("wish", corner.x + (width() - 500) / 2 + 40,
                              corner.y + (height() - 200) / 2 + 10, 8);
}

void WishingWellView::onDispose() {
    untilEnd->dispose();
    EventPage::onDispose();
}

}  // namespace game::wishingWell
