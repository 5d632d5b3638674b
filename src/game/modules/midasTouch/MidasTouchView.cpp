/*
 * Switches between two pages of one activity according to the state that the server sends.
 * initialize() builds both pages hidden, then commitData() shows one of them and fills the widgets
 * of both from "midasTouchVO". The tiers in DataManager::midasTouchMap decide which boxes exist
 * and what counts as a full bar, so the map must be filled before the view is initialised.
 */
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

// Left edge and width of the column to the right of the jar, which holds the texts and the table.
constexpr double TEXT_X = 492, TEXT_WIDTH = 432;
/// The y position of the lowest box, and the distance between two boxes. Only between the two highest boxes,
/// the distance is twice as large.
constexpr double LOWEST_BOX_Y = 339, BOX_DISTANCE = 60;
/// The length of the bar that shows the wine, in pixels. Unless the bar is empty, its filled part is
/// at least MIN_FILLED_LENGTH long, and grows with the wine by up to MAX_ADDED_LENGTH.
constexpr double BAR_LENGTH = 300, MIN_FILLED_LENGTH = 20, MAX_ADDED_LENGTH = 260;
/// Up to this amount of wine, the bar stays empty.
constexpr int MAX_INVISIBLE_WINE = 50;

// The wine that counts as a full bar: the gold_num of the last tier in the map. It is at least 1,
// even without tiers, because commitData() divides by it.
int maxWine() {
    const auto& tiers = DataManager::midasTouchMap;
    return tiers.empty() ? 1 : std::max(1, tiers.rbegin()->second->gold_num);
}

}  // namespace

void MidasTouchView::initialize() {
    addPaintedBackdrop("midasTouch/nook", "midasTouch");
    topUpPage = add(make<Container>());
    dailyGoldPage = add(make<Container>());
    createJar();
    createTable();
    createDailyGoldPage();
    setAllVisible(false, topUpPage, dailyGoldPage);
}

void MidasTouchView::createJar() {
    topUpPage->add(picture("midasTouch/bottleA", "midasTouch"), 110, 66)->setTouchable(false);
    // The bar is turned upright, so that it fills from the bottom.
    wineBar = topUpPage->add(make<ProgressBar>(), 192, 396, BAR_LENGTH, 20);
    wineBar->setSkins(Skin(texture("role/progress-bg", "modulesUI"), {10, 0, 190, 20}),
                      Skin(texture("role/progress", "modulesUI"), {8, 0, 174, 16}));
    wineBar->setInset(2);
    wineBar->setRotation(270);
    // The order of the map becomes the order of rewardBoxes, and commitData() matches the boxes
    // with the server's awardList by position. Both must therefore list the tiers in the same
    // order.
    for (const auto& [tierId, tier] : DataManager::midasTouchMap) {
        // Ids 0, 1 and 2 give y 339, 279 and 219. Id 3 counts as 4, which gives 99 and so leaves
        // the double gap below the highest box.
        const double distanceFactor = tierId == 3 ? 4 : tierId;
        rewardBoxes.push_back(
            topUpPage->add(make<MidasTouchBoxItem>(tier), 340, LOWEST_BOX_Y - distanceFactor * BOX_DISTANCE));
    }
    topUpPage->add(panel(Panel::PANEL_EIGHTTEEN), 206, 420, 244, 36);
    wineLabel =
        topUpPage->add(paragraph({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}), 206, 425, 244);
}

void MidasTouchView::createTable() {
    periodLabel = topUpPage->add(label({.size = 18, .colour = Ink::ACCENT}), TEXT_X, 14, TEXT_WIDTH);
    periodLabel->setMarkup(true);
    periodLabel->setName("period");
    topUpPage->add(
        paragraph({.size = 18, .colour = Ink::PLAIN}, text("midasTouch_desc", "<font color='#FFDF80'>",
                                                           "</font>", "<font color='#FFDF80'>", "</font>")),
        TEXT_X, 46, TEXT_WIDTH);
    topUpPage->add(panel(Panel::PANEL_EIGHTTEEN), TEXT_X, 162, TEXT_WIDTH, 209);
    topUpPage->add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text("midasTouch_Num")),
                   TEXT_X, 172, TEXT_WIDTH / 2);
    topUpPage->add(
        label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text("midasTouch_Gold")),
        TEXT_X + TEXT_WIDTH / 2, 172, TEXT_WIDTH / 2);
    // Four rows fit without scrolling: 4 * 30 + 3 * 8 = 144 of the 160 pixels. The width of 415 is
    // the one that MidasTouchListRenderer sets for itself.
    const auto table = topUpPage->add(make<List>(cells<MidasTouchListRenderer>(), Column{.gap = 8}),
                                      TEXT_X + 8, 208, 415, 160);
    table->setSelectable(false);
    // The provider is set once. Later updates replace the contents of `rows`, so the collection
    // must stay the same object.
    table->setDataProvider(rows);
    topUpPage
        ->add(pictureButton("vip/pay-button-up-skin", "vip/pay-button-down-skin", {}, "modulesUI2"), 614, 382)
        ->onTap(this, [] { openTopUp(); })
        ->setName("recharge");
}

void MidasTouchView::createDailyGoldPage() {
    dailyGoldPage->add(panel(Panel::PANEL_EIGHTTEEN), TEXT_X - 30, 40, TEXT_WIDTH + 40, 150);
    dailyGoldPage->add(
        paragraph({.size = 22, .colour = Ink::PLAIN, .align = Align::Centre}, text("midasTouch_Act")),
        TEXT_X - 10, 56, TEXT_WIDTH);
    // The two texts and the number share a container so that commitData() can hide the sentence as
    // a whole.
    daysLeftRow = dailyGoldPage->add(make<Container>());
    daysLeftRow->add(label(24, Ink::ACCENT, text("midasTouch_DayDesc")), 580, 136);
    daysLeftPicture = daysLeftRow->add(make<Image>());
    daysLeftRow->add(label(24, Ink::ACCENT, text("wishingWell_tian") + "！"), 780, 136);
    btnClaim = dailyGoldPage
                   ->add(pictureButton("midasTouch/box-off", {}, "midasTouch/box-on", "midasTouch"), 590, 212)
                   ->onTap(this, [this] { dispatch("awardMidasTouchRequest"); });
    btnClaim->setName("dailyClaim");
}

void MidasTouchView::commitSelectedData() {
    periodLabel->setText(text("activity_time") + coloured(PERIOD_COLOUR, selectedData()->time_str));
}

void MidasTouchView::commitData() {
    const Value state = data()["midasTouchVO"];
    // Wine beyond the last tier is cut off: with a last tier of 1000, 1200 counts as 1000. This
    // keeps the bar within its length, and the label and the boxes get the same limited number.
    const int wine = std::min(state["gold"].toInt(), maxWine());
    const bool isRunning = state["mtype"].toInt() == MidasTouchCmd::RUNNING;
    topUpPage->setVisible(isRunning);
    dailyGoldPage->setVisible(!isRunning);

    // The value is the filled share of the bar. With a full mark of 1000, wine 500 gives (130 +
    // 20) / 300 = 0.5, and wine 1000 gives 280 / 300, so the bar stops a little short of its end.
    // The constants are doubles, which keeps the division from dropping the fraction.
    wineBar->setValue(wine <= MAX_INVISIBLE_WINE
                          ? 0
                          : (MAX_ADDED_LENGTH * wine / maxWine() + MIN_FILLED_LENGTH) / BAR_LENGTH);
    wineLabel->setText(text("midasTouch_midasNum") + coloured(Ink::BAD, std::to_string(wine)));
    for (std::size_t index = 0; index < rewardBoxes.size(); ++index)
        rewardBoxes[index]->show(wine, state["awardList"][index]["flag"].toInt());
    // The id is the size of the array before the row is appended, so ids run from 0 as
    // MidasTouchListRenderer expects for its stripes.
    Value tableRows = Value::array();
    for (const Value& row : state["awardList"])
        tableRows.append(Value::object(
            {{"id", tableRows.size()}, {"gold_num", row["gold_num"]}, {"gold_reward", row["gold_reward"]}}));
    rows->replaceAll(tableRows);

    daysLeftRow->setVisible(state["day"].toInt() > 0);
    daysLeftPicture->setTexture(texture("midasTouch/" + state["day"].toText()));
    // Centred after the texture has changed, because the size of the picture depends on the number
    // it shows.
    centreOn(daysLeftPicture, {750, 150});
    btnClaim->setEnabled(state["award_type"].toInt() == 1);
}

}  // namespace game::midasTouch
