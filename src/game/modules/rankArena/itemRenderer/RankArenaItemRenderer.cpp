/*
 * Defines the columns of the ladder and fills its rows. ladderTable() describes the layout once,
 * for the rows here and for whoever draws the headers, so both stay aligned. Each row builds its
 * two buttons and its separator line once, and commitData() then decides from the record which of
 * them show. A tap bubbles up with the id of the row's player.
 */
#include "game/modules/rankArena/itemRenderer/RankArenaItemRenderer.h"

namespace game::rankArena {

namespace {

constexpr int MAX_MEDAL_RANK = 3;
constexpr Colour BEST_PLAYER_COLOUR = 0xFF5A4A;

}  // namespace

RankingTable ladderTable() {
    // The order of the columns matters: commitData() formats the rank by its index, 0.
    return {.rowSize = {880, 46},
            .columns = {{.header = text("rankArena_rank"),
                         .centreX = 57,
                         .field = "order_num",
                         .kind = RankingColumn::RANK},
                        {.header = text("rankArena_name"), .centreX = 210, .field = "nickname"},
                        {.header = text("rankArena_career"),
                         .centreX = 340,
                         .field = "career_id",
                         .kind = RankingColumn::CAREER},
                        {.header = text("rankArena_winRate"),
                         .centreX = 436,
                         .value = [](const Value& row) -> Value { return row["win_rate"].toText() + "%"; }},
                        {.header = text("rankArena_power"), .centreX = 551, .field = "battle_num"},
                        {.header = text("rankArena_honour"), .centreX = 681, .field = "score"}},
            .isMine = [](const Value& row) { return row["is_user"].toBool(); }};
}

void RankArenaItemRenderer::initialize() {
    RankingRow::initialize();
    const auto addButton = [this](const char* style, const char* key, const char* event, const char* field) {
        // Both buttons get the same position, which works because commitData() shows at most one
        // of them. The id is read at the moment of the tap, so a row that was given another player
        // sends the current one. The events need different field names for the same id, hence
        // `field`.
        return Ref<CustomButton>(add(button(style, text(key)), 765, 4, 100, 38)->onTap(this, [=, this] {
            bubble(event, {{field, data<DefianterInfoVO>()->userid}});
        }));
    };
    btnLook = addButton("blue40", "rankArena_look", "lookCardHandler", "userid");
    btnChallenge = addButton("red40", "rank_tiaozhan", "challengeClickHandler", "defense_userid");
    separator = add(picture("rank/line", "modulesUI3"), 60, 20, 760, 5);
}

// The list also contains a separator between the best players and the players whom the user can attack. Its
// row shows only a line.
void RankArenaItemRenderer::commitData() {
    const auto row = data<DefianterInfoVO>();
    if (!row)
        return;
    // Shows a part when "is the line" and "is a separator row" agree. On a separator row the line
    // gives true == true and a button gives false == true, so only the line stays. On a player's
    // row it is the other way round.
    for (const auto& part : children())
        part->setVisible((part == separator) == row->isSeparator());
    if (row->isSeparator())
        return;
    // Runs only for players, and after the loop above, so that the base class has the last word on
    // the parts it manages.
    RankingRow::commitData();
    const bool isBest = row->top_flag == 1;
    btnLook->setVisible(isBest);
    // The user's own row has no button to attack, and among the best players it still has the one
    // for looking at the deck.
    btnChallenge->setVisible(!isBest && !row->is_user);
    // With a limit of 3, a best player at rank 3 keeps the column's usual format and one at rank 4
    // gets the large coloured number. The user's own row is left as it is.
    if (isBest && !row->is_user && row->order_num > MAX_MEDAL_RANK)
        setColumnFormat(0, textFormat(28, BEST_PLAYER_COLOUR, true));
}

}  // namespace game::rankArena
