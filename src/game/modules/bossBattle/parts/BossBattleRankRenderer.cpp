#include "game/modules/bossBattle/parts/BossBattleRankRenderer.h"

#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::bossBattle {

namespace {

// The columns of the row, from left to right.
enum Entry { NAME, PLACE, HURT };
constexpr Colour COLOURS[] = {0xFFA800, 0xFF00D2, 0x00C6FF}, OTHERS = 0xFFEBC6;

}  // namespace

RankingTable BossBattleRankRenderer::table() {
    const auto entry = [](int index) { return [index](const Value& row) { return row[index]; }; };
    return {.row = {405, 30},
            .columns = {{.head = text("downCity_jueseming"), .middle = 70, .value = entry(0)},
                        {.head = text("downCity_paiming"),
                         .middle = 176,
                         .kind = RankingColumn::PLACE,
                         .value = entry(2)},
                        {.head = text("bossBattle_shanghaizhi"), .middle = 306, .value = entry(1)}},
            .isOwn = [](const Value& row) { return row[0].toText() == DataManager::userData->playerName; },
            .hasColouredRows = false};
}

void BossBattleRankRenderer::commitData() {
    RankingRow::commitData();
    if (isOwn())
        return;
    const int place = data()[2].toInt();
    const bool isFirst = place >= 1 && place <= std::ssize(COLOURS);
    for (const Entry column : {NAME, PLACE, HURT})
        restyle(column, textFormat(20, isFirst ? COLOURS[place - 1] : OTHERS, true));
}

}  // namespace game::bossBattle
