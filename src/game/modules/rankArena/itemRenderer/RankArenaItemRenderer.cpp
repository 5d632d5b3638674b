#include "game/modules/rankArena/itemRenderer/RankArenaItemRenderer.h"

namespace game::rankArena {

namespace {

constexpr int MEDALS = 3;
constexpr Colour BEST = 0xFF5A4A;

}  // namespace

RankingTable ladderTable() {
    return {.row = {880, 46},
            .columns = {{.head = text("rankArena_rank"),
                         .middle = 57,
                         .field = "order_num",
                         .kind = RankingColumn::PLACE},
                        {.head = text("rankArena_name"), .middle = 210, .field = "nickname"},
                        {.head = text("rankArena_career"),
                         .middle = 340,
                         .field = "career_id",
                         .kind = RankingColumn::CAREER},
                        {.head = text("rankArena_winRate"),
                         .middle = 436,
                         .value = [](const Value& row) -> Value { return row["win_rate"].toText() + "%"; }},
                        {.head = text("rankArena_power"), .middle = 551, .field = "battle_num"},
                        {.head = text("rankArena_honour"), .middle = 681, .field = "score"}},
            .isOwn = [](const Value& row) { return row["is_user"].toBool(); }};
}

void RankArenaItemRenderer::initialize() {
    RankingRow::initialize();
    const auto addButton = [this](const char* style, const char* key, const char* event, const char* field) {
        return Ref<CustomButton>(add(button(style, text(key)), 765, 4, 100, 38)->onTap(this, [=, this] {
            bubble(event, Value::object({{field, data<DefianterInfoVO>()->userid}}));
        }));
    };
    look = addButton("blue40", "rankArena_look", "lookCardHandler", "userid");
    challenge = addButton("red40", "rank_tiaozhan", "challengeClickHandler", "defense_userid");
    line = add(picture("rank/line", "modulesUI3"), 60, 20, 760, 5);
}

// The list also contains a separator between the best players and the players whom the user can attack. Its
// row shows only a line.
void RankArenaItemRenderer::commitData() {
    const auto row = data<DefianterInfoVO>();
    if (!row)
        return;
    for (const auto& part : children())
        part->setVisible((part == line) == row->isSeparator());
    if (row->isSeparator())
        return;
    RankingRow::commitData();
    const bool isBest = row->top_flag == 1;
    look->setVisible(isBest);
    challenge->setVisible(!isBest && !row->is_user);
    if (isBest && !row->is_user && row->order_num > MEDALS)
        restyle(0, textFormat(28, BEST, true));
}

}  // namespace game::rankArena
