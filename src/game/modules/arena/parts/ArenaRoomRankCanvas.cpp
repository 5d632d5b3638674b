/*
 * Builds the right half of the room window: a ranking list, a line about the victories still
 * missing, and buttons that open the reward popups. The rows come from the collection passed to
 * the constructor, so new ranks reach the list through that collection and not through a method
 * here. One table description feeds both the headers and the list, which keeps their columns
 * aligned.
 */
#include "game/modules/arena/parts/ArenaRoomRankCanvas.h"

#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/modules/arena/parts/RewardRules.h"
#include "game/records/arena/RankListVO.h"
#include "game/records/common/UserData.h"

namespace game::arena {

namespace {

// A column shows a named field, or computes its text with .value. The score column multiplies
// points() by 10, so 12 points appear as 120. ArenaRoomWin applies the same factor to the player's
// own score, and the two must stay equal.
RankingTable roomTable() {
    return {
        .rowSize = {390, 33},
        .columns = {{.header = text("paiming"), .centreX = 42, .field = "rank", .kind = RankingColumn::RANK},
                    {.header = text("arena_zhiye"),
                     .centreX = 113,
                     .field = "careerId",
                     .kind = RankingColumn::CAREER},
                    {.header = text("wanjia"), .centreX = 220, .field = "userName"},
                    {.header = text("jifen"),
                     .centreX = 340,
                     .value = [](const Value& row) { return Value(row.as<RankUnitVO>()->points() * 10.0); }}},
        .isMine = [](const Value& row) {
            // The player's own row is recognised by name, not by an id.
            return row["userName"].toText() == DataManager::userData->playerName;
        }};
}

}  // namespace

void ArenaRoomRankCanvas::initialize() {
    setSize(410, 600);
    add(picture("arena/rank-title", "arena"), 6, 12);
    addHeaders(this, roomTable(), 10, 80);
    const auto list = add(make<Ranking>(roomTable()), 10, 120, 390, 350);
    list->setSelectable(false);
    list->setDataProvider(rankList);
    lblVictoriesNeeded = add(paragraph({.size = 20, .bold = true, .align = Align::Centre}), 0, 488, 410);
    const auto btnWeekRewards = add(button("red48", text("arena_reward")), 100, 530, 158, 56);
    btnWeekRewards->onTap(this, [] { showWeekRewards(); });
    const auto btnDayRewards = add(button("blue40"), 276, 535, 48, 46)->onTap(this, [] { showDayRewards(); });
    btnDayRewards->setName("question");
    btnDayRewards->setIcon(texture("arenaRank/question-icon", "modulesUI"));
    if (areHiddenFeaturesShown())
        add(button("red40", text("arena_chenghao")), 334, 536, 70, 44)->onTap(this, [] { showTitles(); });
}

void ArenaRoomRankCanvas::setLableData(int victories) {
    // The label is created in initialize(), so the panel must be validated before the label is
    // used.
    validate();
    lblVictoriesNeeded->setVisible(victories > 0);
    lblVictoriesNeeded->setText(coloured(Ink::BAD, "今天再赢") +
                                coloured(0x58B0FF, std::to_string(victories)) +
                                coloured(Ink::BAD, "场，就能领取奖励咯！"));
}

}  // namespace game::arena
