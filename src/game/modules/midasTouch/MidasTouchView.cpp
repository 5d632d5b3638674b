#include "game/modules/midasTouch/MidasTouchView.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/modules/midasTouch/MidasTouchListRenderer.h"
#include "game/net/cmd/MidasTouchCmd.h"

namespace game::midasTouch {

namespace {

constexpr double TEXTS = 492, TEXT_WIDTH = 432;
/// The y position of the lowest gift, and the distance between two gifts. The highest gift has twice this
/// distance from the one below.
constexpr double FIRST_GIFT = 339, GIFT_STEP = 60;
/// The length of the bar that shows the wine, in pixels. The second number is the part that even a little
/// wine fills. The third number is what the largest amount adds to it, so that the bar is almost full.
constexpr double LEVEL_LENGTH = 300, LEAST_LENGTH = 20, LENGTH_TO_FILL = 260;
// Up to this amount of wine, the bar stays empty.
constexpr int TOO_LITTLE_TO_SEE = 50;

int largestTotal() {
    const auto& tiers = DataManager::midasTouchMap;
    return tiers.empty() ? 1 : std::max(1, tiers.rbegin()->second->gold_num);
}

}  // namespace

void MidasTouchView::initialize() {
    addNook("midasTouch/nook", "midasTouch");
    topUps = add(make<Container>());
    dailyClaim = add(make<Container>());
    createJar();
    createTable();
    createDailyClaim();
    setAllVisible(false, topUps, dailyClaim);
}

void MidasTouchView::createJar() {
    topUps->add(picture("midasTouch/bottleA", "midasTouch"), 110, 66)->setTouchable(false);
    // The bar is turned upright, so that it fills from the bottom.
    level = topUps->add(make<ProgressBar>(), 192, 396, LEVEL_LENGTH, 20);
    level->setSkins(Skin(texture("role/progress-bg", "modulesUI"), {10, 0, 190, 20}),
                    Skin(texture("role/progress", "modulesUI"), {8, 0, 174, 16}));
    level->setInset(2);
    level->setRotation(270);
    for (const auto& [place, tier] : DataManager::midasTouchMap) {
        const double steps = place == 3 ? 4 : place;
        gifts.push_back(topUps->add(make<MidasTouchBoxItem>(tier), 340, FIRST_GIFT - steps * GIFT_STEP));
    }
    topUps->add(panel(Panel::PANEL_EIGHTTEEN), 206, 420, 244, 36);
    total = topUps->add(paragraph({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}), 206, 425, 244);
}

void MidasTouchView::createTable() {
    period = topUps->add(paragraph({.size = 18, .colour = Ink::ACCENT}), TEXTS, 14, TEXT_WIDTH);
    topUps->add(
        paragraph({.size = 18, .colour = Ink::PLAIN}, text("midasTouch_desc", "<font color='#FFDF80'>",
                                                           "</font>", "<font color='#FFDF80'>", "</font>")),
        TEXTS, 46, TEXT_WIDTH);
    topUps->add(panel(Panel::PANEL_EIGHTTEEN), TEXTS, 162, TEXT_WIDTH, 209);
    topUps->add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text("midasTouch_Num")),
                TEXTS, 172, TEXT_WIDTH / 2);
    topUps->add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text("midasTouch_Gold")),
                TEXTS + TEXT_WIDTH / 2, 172, TEXT_WIDTH / 2);
    const auto table =
        topUps->add(make<List>(cells<MidasTouchListRenderer>(), Column{.gap = 8}), TEXTS + 8, 208, 415, 160);
    table->setSelectable(false);
    table->setDataProvider(rows);
    topUps
        ->add(pictureButton("vip/pay-button-up-skin", "vip/pay-button-down-skin", {}, "modulesUI2"), 614, 382)
        ->onTap(this, [] { openTopUp(); })
        ->setName("recharge");
}

void MidasTouchView::createDailyClaim() {
    dailyClaim->add(panel(Panel::PANEL_EIGHTTEEN), TEXTS - 30, 40, TEXT_WIDTH + 40, 150);
    dailyClaim->add(
        paragraph({.size = 22, .colour = Ink::PLAIN, .align = Align::Centre}, text("midasTouch_Act")),
        TEXTS - 10, 56, TEXT_WIDTH);
    dailyClaim->add(label(24, Ink::ACCENT, text("midasTouch_DayDesc")), 580, 136);
    daysLeft = dailyClaim->add(make<Image>());
    dailyClaim->add(label(24, Ink::ACCENT, text("wishingWell_tian") + "！"), 780, 136);
    claim =
        dailyClaim->add(pictureButton("midasTouch/box-off", {}, "midasTouch/box-on", "midasTouch"), 590, 212)
            ->onTap(this, [this] { dispatch("awardMidasTouchRequest"); });
    claim->setName("dailyClaim");
}

void MidasTouchView::commitSelectedData() {
    period->setText(text("activity_time") + coloured(PERIOD_COLOUR, selectedData()->time_str));
}

void MidasTouchView::commitData() {
    const Value state = data()["midasTouchVO"];
    const int wine = std::min(state["gold"].toInt(), largestTotal());
    const bool isRunning = state["mtype"].toInt() == MidasTouchCmd::RUNNING;
    topUps->setVisible(isRunning);
    dailyClaim->setVisible(!isRunning);

    level->setValue(wine <= TOO_LITTLE_TO_SEE
                        ? 0
                        : (LENGTH_TO_FILL * wine / largestTotal() + LEAST_LENGTH) / LEVEL_LENGTH);
    total->setText(text("midasTouch_midasNum") + coloured(Ink::BAD, std::to_string(wine)));
    for (std::size_t place = 0; place < gifts.size(); ++place)
        gifts[place]->show(wine, state["awardList"][place]["flag"].toInt());
    Value shown = Value::array();
    for (const Value& row : state["awardList"])
        shown.append(Value::object(
            {{"id", shown.size()}, {"gold_num", row["gold_num"]}, {"gold_reward", row["gold_reward"]}}));
    rows->replaceAll(shown);

    daysLeft->setTexture(texture("midasTouch/" + state["day"].toText()));
    centreOn(daysLeft, {750, 150});
    claim->setEnabled(state["award_type"].toInt() == 1);
}

}  // namespace game::midasTouch
