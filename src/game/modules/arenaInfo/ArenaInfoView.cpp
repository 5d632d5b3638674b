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
    area = add(make<Container>(), (width() - 960) / 2, (height() - 640) / 2);
    addBackdrop(*area, {"arena", "arena/hall"}, {8, 8, 944, 624});
    bringToFront(closeButton.get());
    singles = addStanding("1V1", "arena/ring0-fight", 30);
    pairs = addStanding("2V2", "arena/ring1-fight", 300);
    addWeek();
    model()->on("arenaInfoCheckSportResult", this,
                [this](Event& event) { show(*event.data.as<SportPointVO>()); });
}

ArenaInfoView::Standing ArenaInfoView::addStanding(std::string_view title, std::string_view ring, double x) {
    area->add(panel(Panel::PANEL_THREE), x, 70, 260, 500);
    const auto centred = [&](int size, Colour colour, double y) {
        return area->add(
            label({.size = double(size), .colour = colour, .bold = true, .align = Align::Centre}), x, y, 260);
    };
    centred(40, 0xFFFFFF, 96)->setText(title);
    Standing values;
    double y = 156;
    for (std::size_t line = 0; line < values.size(); ++line, y += 82) {
        constexpr const char* HEADS[] = {"jifen", "paiming", "shenglv"};
        centred(20, Ink::ACCENT, y)->setText(text(HEADS[line]));
        values[line] = centred(28, 0xFFFFFF, y + 30);
    }
    area->add(picture(ring, "arena"), x + 6, y + 6)->setScale(0.84);
    return values;
}

void ArenaInfoView::addWeek() {
    constexpr double LEFT = 570;
    area->add(panel(Panel::PANEL_THREE), LEFT, 70, 360, 500);
    area->add(
        label({.size = 28, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}, text("zhankuang")),
        LEFT, 96, 360);
    double y = 164;
    const auto line = [&](const char* key, int size) {
        const auto head = area->add(label("font20_bold", text(key)), LEFT + 24, y);
        head->validate();
        const auto value = area->add(label({.size = double(size), .bold = true}),
                                     head->x() + head->width() + 6, y - (size > 20 ? 3 : 0));
        y += 56;
        return value;
    };
    lblFought = line("wanchengPVP", 24);
    lblMissing = line("lingjiangPVP", 24);
    lblReward = line("yujijiangli", 24);
    lblDeadline = line("shijian", 20);
    area->add(button("yellow40", text("guize")), LEFT + 26, 398, 146, 50)->onTap(this, [] {
        RulesPopup::show(text("arena_rank"), numberedTexts("arena_rank", 10), {660, 560});
    });
    area->add(button("blue40", text("paihangbang")), LEFT + 188, 398, 146, 50)->onTap(this, [] {
        ModuleManager::tell("arena", "openRanks");
    });
    y = 500;
    lblMedals = line("xunzhang", 20);
}

void ArenaInfoView::show(const SportPointVO& sheet) {
    const auto fill = [&](const Standing& values, int points, int rank) {
        values[0]->setText(std::to_string(points));
        values[1]->setText(std::to_string(rank));
        values[2]->setText(std::to_string(sheet.winRate));
    };
    fill(singles, sheet.point1v1, sheet.rank1v1);
    fill(pairs, sheet.point2v2, sheet.rank2v2);
    lblFought->setText(std::to_string(sheet.weekTimes) + "   场");
    lblMissing->setText(std::to_string(sheet.adwardTimes) + "   场");
    lblReward->setText(std::to_string(sheet.adwardGold) + " 金 " + std::to_string(sheet.adwardHui) + " 勋");
    lblDeadline->setText(sheet.deadTimeStr);
    lblMedals->setText("勋 " + std::to_string(sheet.curHui));
}

}  // namespace game::arenaInfo
