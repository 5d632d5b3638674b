#include "game/modules/arena/parts/ArenaRankListWin.h"

#include <chrono>

#include "game/controls/Ink.h"
#include "game/controls/windows/Popup.h"
#include "game/manager/DataManager.h"
#include "game/modules/arena/ArenaModel.h"
#include "game/records/common/UserData.h"

namespace game::arena {

namespace {

constexpr Point BOARD{960, 640};

RankingTable boardTable() {
    const auto points = [](const Value& row) { return Value(row.as<RankUnitVO>()->points()); };
    return {
        .row = {900, 40},
        .columns =
            {{.head = text("arena_paiming"), .middle = 75, .field = "rank", .kind = RankingColumn::PLACE},
             {.head = text("arena_wanjiaxingming"), .middle = 225, .field = "userName"},
             {.head = text("arena_zhiye"), .middle = 375, .field = "careerId", .kind = RankingColumn::CAREER},
             {.head = text("jifen"), .middle = 525, .value = points},
             {.head = text("shenglv"), .middle = 675, .field = "winRate"},
             {.head = text("arena_zhanli"), .middle = 825, .field = "power"}},
        .isOwn = [](const Value& row) {
            return row["userName"].toText() == DataManager::userData->playerName;
        }};
}

Ref<ListCollection> boards() {
    const auto entries = make<ListCollection>();
    entries->append(Value::object({{"text", "1V1"}, {"rank", RankListVO::SINGLES}}));
    entries->append(Value::object({{"text", "2V2"}, {"rank", RankListVO::PAIRS}}));
    return entries;
}

/// Turns a number such as 20261228 into the date "2026-12-28". Returns any other number unchanged, because
/// servers may send seconds or another unit.
std::string updateText(int time) {
    const std::chrono::year_month_day date{std::chrono::year(time / 10000),
                                           std::chrono::month(unsigned(time / 100 % 100)),
                                           std::chrono::day(unsigned(time % 100))};
    std::string shown = std::to_string(time);
    if (shown.size() == 8 && date.ok())
        shown.insert(6, "-").insert(4, "-");
    return shown;
}

}  // namespace

void ArenaRankListWin::initialize() {
    FullWindow::initialize();
    area = add(make<Container>(), (width() - BOARD.x) / 2, (height() - BOARD.y) / 2);
    bringToFront(closeButton.get());
    addBoard();
    board->on("change", this, &ArenaRankListWin::askForBoard);
    model()->on("rankListResult", this, &ArenaRankListWin::showStanding);
    on("addedToStage", this, &ArenaRankListWin::showStanding);
    askForBoard();
}

void ArenaRankListWin::addBoard() {
    lblRank = area->add(label(22, Ink::PLAIN), 40, 42);
    lblPoints = area->add(label(22, Ink::PLAIN), 250, 42);
    board = area->add(make<PickerList>("text"), 730, 32, 120, 48);
    board->setName("board");
    board->setDataProvider(boards());
    addHeads(area.get(), boardTable(), 30, 94);
    const auto list = area->add(make<Ranking>(boardTable()), 30, 128, 900, 418);
    list->setSelectable(false);
    list->setDataProvider(model<ArenaModel>()->rankListCollection);
    lblUpdated = area->add(label(20, Ink::PLAIN), 40, 578);

    rewards = area->add(panel(Panel::PANEL_THREE), 180, 180, 600, 280);
    rewards->add(paragraph({.size = 22, .colour = Ink::PLAIN, .leading = 10}), 40, 34, 520)
        ->setText(text("arena_rank1") + "\n" + text("arena_rank2") + "\n" + text("arena_rank3") + "\n" +
                  text("arena_rank4") + "\n" + text("arena_rank5") + "\n" + text("arena_rank6"));
    rewards->add(makeCloseButton(), 548, 10)->onTap(this, [this] { rewards->setVisible(false); });
    rewards->setVisible(false);
    area->add(button("yellow40", text("benfujiang")), 750, 566, 180, 48)->onTap(this, [this] {
        rewards->setVisible(!rewards->isVisible());
    });
}

void ArenaRankListWin::askForBoard() {
    dispatch("rankList", Value::object({{"type", board->selectedItem()["rank"]}}));
}

void ArenaRankListWin::showStanding() {
    const auto standing = model<ArenaModel>()->rankListData;
    if (!standing)
        return;
    lblRank->setText(text("wodepaiming") + std::to_string(standing->myRank));
    lblRank->validate();
    lblPoints->setText(text("jifen") + "：" + std::to_string(standing->myScore));
    lblPoints->setX(lblRank->x() + lblRank->width() + 20);
    lblUpdated->setText(text("zuihoushijian") + updateText(standing->updateTime));
}

void ArenaRankListWin::onTriggeredClose() {
    removeFromParent();
}

}  // namespace game::arena
