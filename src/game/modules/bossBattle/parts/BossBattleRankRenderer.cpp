/*
 * Describes the columns of the world boss ranking in a table, and recolours the text of other
 * players' rows by rank once the base class has handled the new data.
 */
#include "game/modules/bossBattle/parts/BossBattleRankRenderer.h"

#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::bossBattle {

namespace {

// The columns of the row, from left to right.
enum ColumnIndex { NAME, RANK, DAMAGE_DONE };
constexpr Colour TOP_RANK_COLOURS[] = {0xFFA800, 0xFF00D2, 0x00C6FF}, OTHER_RANK_COLOUR = 0xFFEBC6;

}  // namespace

RankingTable BossBattleRankRenderer::table() {
    const auto entry = [](int index) { return [index](const Value& row) { return row[index]; }; };
    // The data order is name, damage, rank, but the columns show the rank before the damage, so
    // the second column reads entry 2 and the third reads entry 1.
    return {.rowSize = {405, 30},
            .columns = {{.header = text("downCity_jueseming"), .centreX = 70, .value = entry(0)},
                        {.header = text("downCity_paiming"),
                         .centreX = 176,
                         .kind = RankingColumn::RANK,
                         .value = entry(2)},
                        {.header = text("bossBattle_shanghaizhi"), .centreX = 306, .value = entry(1)}},
            .isMine = [](const Value& row) { return row[0].toText() == DataManager::userData->playerName; },
            .hasColouredRows = false};
}

void BossBattleRankRenderer::commitData() {
    RankingRow::commitData();
    if (isMine())
        return;
    const int rank = data()[2].toInt();
    // Ranks count from 1 and the colours from 0: rank 3 takes TOP_RANK_COLOURS[2], while rank 0 or
    // 4 falls back to the other colour.
    const bool isTopRank = rank >= 1 && rank <= std::ssize(TOP_RANK_COLOURS);
    for (const ColumnIndex column : {NAME, RANK, DAMAGE_DONE})
        setColumnFormat(column,
                        textFormat(20, isTopRank ? TOP_RANK_COLOURS[rank - 1] : OTHER_RANK_COLOUR, true));
}

}  // namespace game::bossBattle
