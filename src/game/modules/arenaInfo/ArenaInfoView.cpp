/*
 * Lays out three panels in a centred area of 960 by 640 and fills them when the model reports
 * results. Two panels come from addResults(), which returns their labels, and addWeek() creates
 * the labels of the third. All labels must exist before the listener is registered, because
 * showResults() writes to every one of them without a check. Until the first results arrive, the
 * values are empty.
 */
#include "game/modules/arenaInfo/ArenaInfoView.h"

#include "engine/core/Event.h"
#include "game/controls/Backdrop.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/RulesPopup.h"
#include "game/manager/ModuleManager.h"

namespace game::arenaInfo {

void ArenaInfoView::initialize() {
    FullWindow::initialize();
    // Centres the fixed layout in the window. At a width of 1136, for example, the content starts
    // at x = 88.
    content = add(make<Container>(), (width() - 960) / 2, (height() - 640) / 2);
    addBackdrop(*content, {"arena", "arena/hall"}, {8, 8, 944, 624});
    // The content was added after the close button and would cover it, so the button is moved to
    // the front.
    bringToFront(closeButton.get());
    singlesLabels = addResults("1V1", "arena/ring0-fight", 30);
    pairsLabels = addResults("2V2", "arena/ring1-fight", 300);
    addWeek();
    model()->on("arenaInfoCheckSportResult", this,
                [this](Event& event) { showResults(*event.data.as<SportPointVO>()); });
}

// Builds one panel at x and returns its three value labels in the order of HEADER_KEYS: points,
// rank, rate of victories. showResults() relies on this order.
ArenaInfoView::ResultLabels ArenaInfoView::addResults(std::string_view title, std::string_view ring,
                                                      double x) {
    content->add(panel(Panel::PANEL_THREE), x, 70, 260, 500);
    const auto addCentredLabel = [&](int size, Colour colour, double y) {
        return content->add(
            label({.size = double(size), .colour = colour, .bold = true, .align = Align::Centre}), x, y, 260);
    };
    addCentredLabel(40, 0xFFFFFF, 96)->setText(title);
    ResultLabels labels;
    double y = 156;
    // The headers are at y = 156, 238 and 320, each with its value 30 below. The loop leaves y at
    // 402, and the ring is placed from there, so another line would also move the ring down.
    for (std::size_t line = 0; line < labels.size(); ++line, y += 82) {
        constexpr const char* HEADER_KEYS[] = {"jifen", "paiming", "shenglv"};
        addCentredLabel(20, Ink::ACCENT, y)->setText(text(HEADER_KEYS[line]));
        labels[line] = addCentredLabel(28, 0xFFFFFF, y + 30);
    }
    content->add(picture(ring, "arena"), x + 6, y + 6)->setScale(0.84);
    return labels;
}

void ArenaInfoView::addWeek() {
    constexpr double LEFT = 570;
    content->add(panel(Panel::PANEL_THREE), LEFT, 70, 360, 500);
    content->add(
        label({.size = 28, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}, text("zhankuang")),
        LEFT, 96, 360);
    double y = 164;
    // Adds a header with its value to the right of it, and moves y down by 56 for the next row.
    // The first four rows start at 164, 220, 276 and 332.
    const auto addRow = [&](const char* key, int size) {
        const auto header = content->add(label("font20_bold", text(key)), LEFT + 24, y);
        // The width of the header is known only after validation, and the value is placed directly
        // behind it.
        header->validate();
        const double x = header->x() + header->width() + 6;
        // Larger values are raised by 3 to line up with the smaller header. The width lets each
        // value end at LEFT + 348, which is 12 before the panel's edge, however long its header
        // is.
        const auto value = content->add(label({.size = double(size), .bold = true}), x,
                                        y - (size > 20 ? 3 : 0), LEFT + 348 - x);
        y += 56;
        return value;
    };
    lblFightsThisWeek = addRow("wanchengPVP", 24);
    lblFightsToReward = addRow("lingjiangPVP", 24);
    lblReward = addRow("yujijiangli", 24);
    lblDeadline = addRow("shijian", 20);
    content->add(button("yellow40", text("guize")), LEFT + 26, 398, 146, 50)->onTap(this, [] {
        RulesPopup::show(text("arena_rank"), numberedTexts("arena_rank", 10), {660, 560});
    });
    content->add(button("blue40", text("paihangbang")), LEFT + 188, 398, 146, 50)->onTap(this, [] {
        ModuleManager::tell("arena", "openRanks");
    });
    // addRow holds y by reference, so this moves the last row below the buttons, which end at 448.
    y = 500;
    lblMedals = addRow("xunzhang", 20);
}

void ArenaInfoView::showResults(const SportPointVO& results) {
    // Only points and rank are parameters, since the rate of victories is taken from the results
    // for both panels.
    const auto fill = [&](const ResultLabels& labels, int points, int rank) {
        labels[0]->setText(std::to_string(points));
        labels[1]->setText(std::to_string(rank));
        labels[2]->setText(std::to_string(results.winRate));
    };
    fill(singlesLabels, results.point1v1, results.rank1v1);
    fill(pairsLabels, results.point2v2, results.rank2v2);
    lblFightsThisWeek->setText(std::to_string(results.weekTimes) + "   场");
    lblFightsToReward->setText(std::to_string(results.adwardTimes) + "   场");
    lblReward->setText(std::to_string(results.adwardGold) + " 金 " + std::to_string(results.adwardHui) +
                       " 勋");
    lblDeadline->setText(results.deadTimeStr);
    lblMedals->setText("勋 " + std::to_string(results.curHui));
}

}  // namespace game::arenaInfo
