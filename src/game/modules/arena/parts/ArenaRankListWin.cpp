/*
 * Shows one of two rankings in a table, with the player's own rank above it. Opening the window or
 * changing the picker raises "rankList" with the chosen type. The answer comes back through the
 * model: the table is tied to the model's collection, and "rankListResult" makes showOwnRank()
 * refresh the labels around it. rankingTable() describes the columns for both the headers and the
 * rows, so the two cannot drift apart.
 */
#include "game/modules/arena/parts/ArenaRankListWin.h"

#include <chrono>

#include "game/controls/Ink.h"
#include "game/controls/windows/Popup.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::arena {

namespace {

constexpr Point CONTENT_SIZE{960, 640};

RankingTable rankingTable() {
    // Points come from a method of the record and not from a named field, so this column needs a
    // function. The rows must be RankUnitVO records.
    const auto points = [](const Value& row) { return Value(row.as<RankUnitVO>()->points()); };
    // Six columns of 150 fill the row width of 900, so the centres begin at 75 and are 150 apart.
    // A new column means new centres for the others.
    return {.rowSize = {900, 40},
            .columns = {{.header = text("arena_paiming"),
                         .centreX = 75,
                         .field = "rank",
                         .kind = RankingColumn::RANK},
                        {.header = text("arena_wanjiaxingming"), .centreX = 225, .field = "userName"},
                        {.header = text("arena_zhiye"),
                         .centreX = 375,
                         .field = "careerId",
                         .kind = RankingColumn::CAREER},
                        {.header = text("jifen"), .centreX = 525, .value = points},
                        {.header = text("shenglv"), .centreX = 675, .field = "winRate"},
                        {.header = text("arena_zhanli"), .centreX = 825, .field = "power"}},
            .isMine = [](const Value& row) {
                // The player's own row is found by name, which relies on names being unique in the
                // ranking.
                return row["userName"].toText() == DataManager::userData->playerName;
            }};
}

Ref<ListCollection> rankingChoices() {
    const auto entries = make<ListCollection>();
    // The picker displays "text", while requestRanking() sends "rank" as the type.
    entries->append({{"text", "1V1"}, {"rank", RankListVO::SINGLES}});
    entries->append({{"text", "2V2"}, {"rank", RankListVO::PAIRS}});
    return entries;
}

/// Turns a number such as 20261228 into the date "2026-12-28". Returns any other number unchanged, because
/// servers may send seconds or another unit.
std::string updateDateText(int time) {
    // 20261228 / 10000 gives 2026, 20261228 / 100 % 100 gives 12, and 20261228 % 100 gives 28.
    const std::chrono::year_month_day date{std::chrono::year(time / 10000),
                                           std::chrono::month(unsigned(time / 100 % 100)),
                                           std::chrono::day(unsigned(time % 100))};
    std::string shown = std::to_string(time);
    // A number such as 1228 would pass as a date in the year 0, so the length is checked too. The
    // second dash goes in first, because a dash at 4 would shift the position 6.
    if (shown.size() == 8 && date.ok())
        shown.insert(6, "-").insert(4, "-");
    return shown;
}

}  // namespace

void ArenaRankListWin::initialize() {
    FullWindow::initialize();
    content = add(make<Container>(), (width() - CONTENT_SIZE.x) / 2, (height() - CONTENT_SIZE.y) / 2);
    // The content was added after the close button and would otherwise cover it.
    bringToFront(closeButton.get());
    addRanking();
    // Connected after addRanking() has filled the picker, so that filling it cannot trigger a
    // request here.
    rankingPicker->on("change", this, &ArenaRankListWin::requestRanking);
    model()->on("rankListResult", this, &ArenaRankListWin::showOwnRank);
    // The model may have loaded the other ranking since the window was closed.
    on("addedToStage", this, &ArenaRankListWin::requestRanking);
}

void ArenaRankListWin::addRanking() {
    lblRank = content->add(label(22, Ink::PLAIN), 40, 42);
    lblPoints = content->add(label(22, Ink::PLAIN), 250, 42);
    rankingPicker = content->add(make<PickerList>("text"), 730, 32, 120, 48);
    rankingPicker->setName("board");
    rankingPicker->setDataProvider(rankingChoices());
    addHeaders(content.get(), rankingTable(), 30, 94);
    const auto list = content->add(make<Ranking>(rankingTable()), 30, 128, 900, 418);
    list->setSelectable(false);
    list->setDataProvider(model()->rankListCollection);
    lblUpdated = content->add(label(20, Ink::PLAIN), 40, 578);

    // Added after the table so that it lies on top of it. It stays hidden until the button below
    // toggles it, and its own close button only hides it again.
    rewardsPanel = content->add(panel(Panel::PANEL_THREE), 180, 180, 600, 280);
    rewardsPanel->add(paragraph({.size = 22, .colour = Ink::PLAIN, .leading = 10}), 40, 34, 520)
        ->setText(text("arena_rank1") + "\n" + text("arena_rank2") + "\n" + text("arena_rank3") + "\n" +
                  text("arena_rank4") + "\n" + text("arena_rank5") + "\n" + text("arena_rank6"));
    rewardsPanel->add(makeCloseButton(), 548, 10)->onTap(this, [this] { rewardsPanel->setVisible(false); });
    rewardsPanel->setVisible(false);
    content->add(button("yellow40", text("benfujiang")), 750, 566, 180, 48)->onTap(this, [this] {
        rewardsPanel->setVisible(!rewardsPanel->isVisible());
    });
}

void ArenaRankListWin::requestRanking() {
    dispatch("rankList", {{"type", rankingPicker->selectedItem()["rank"]}});
}

void ArenaRankListWin::showOwnRank() {
    // Null as long as no ranking is loaded. The labels then keep what they have.
    const auto ranking = model()->rankListData;
    if (!ranking)
        return;
    lblRank->setText(text("wodepaiming") + std::to_string(ranking->myRank));
    // The rank can have any number of digits, so the label is measured anew before the points are
    // placed 20 to the right of it.
    lblRank->validate();
    lblPoints->setText(text("jifen") + "：" + std::to_string(ranking->myScore));
    lblPoints->setX(lblRank->x() + lblRank->width() + 20);
    lblUpdated->setText(text("zuihoushijian") + updateDateText(ranking->updateTime));
}

void ArenaRankListWin::onTriggeredClose() {
    // Takes the window off its parent and keeps its contents. When it is added to the stage again,
    // it requests the chosen ranking anew.
    removeFromParent();
}

}  // namespace game::arena
