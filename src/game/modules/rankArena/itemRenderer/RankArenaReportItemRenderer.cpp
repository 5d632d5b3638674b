/*
 * Turns the server's object for one fight into a row with the result, the change of rank, the
 * opponent and two buttons. The small functions at the top read the raw fields, and both the text
 * and the colour of the rank change come from ranksGained(), so they cannot disagree.
 * reportTable() gives the columns for both tabs, which differ only in their headers.
 */
#include "game/modules/rankArena/itemRenderer/RankArenaReportItemRenderer.h"

#include "game/net/cmd/RankArenaCmd.h"

namespace game::rankArena {

namespace {

constexpr Colour WON_COLOUR = 0xFFE14A, LOST_COLOUR = 0xA8A49C, RISEN_COLOUR = 0x7EFF5A,
                 FALLEN_COLOUR = 0xFF6A5A;
// Positions in the columns of reportTable(). If a column moves there, change these too, or the
// colours land on the wrong text.
constexpr std::size_t RESULT_COLUMN = 0, RANK_CHANGE_COLUMN = 1;

bool isWon(const Value& report) {
    return report["battle_type"].toInt() == RankArenaCmd::WON;
}

bool isAttack(const Value& report) {
    return report["battle_flag"].toInt() == RankArenaCmd::ATTACKER;
}

// isWon() is seen from the player's side in both cases, so a won defence means that the attacker
// failed.
Value resultText(const Value& report) {
    if (isAttack(report))
        return text(isWon(report) ? "rankArena_attackWon" : "rankArena_attackLost");
    return text(isWon(report) ? "rankArena_defenceWon" : "rankArena_defenceLost");
}

/// Returns how many ranks the player has gained in this fight, or a negative number if he has lost ranks. A
/// lost defence always counts as a loss, even if the attacker already had the better rank.
int ranksGained(const Value& report) {
    // A larger number is a worse rank, so a positive difference means that the opponent stood
    // higher. With the player at 20 and the opponent at 12 it is 8: a won attack gives 8, a lost
    // defence -8, and the other two results 0. With 5 against 9 it is -4: a won attack is held at
    // 0, and a lost defence gives -4.
    const int rankDifference = report["my_order_num"].toInt() - report["defiant_order_num"].toInt();
    if (isWon(report))
        return isAttack(report) ? std::max(0, rankDifference) : 0;
    return isAttack(report) ? 0 : -std::abs(rankDifference);
}

Value rankChangeText(const Value& report) {
    const int ranks = ranksGained(report);
    // The arrow carries the sign, so the number is written without it: 8 becomes "↑8", -8 becomes
    // "↓8", and 0 a plain dash.
    return ranks == 0 ? "-" : (ranks > 0 ? "↑" : "↓") + std::to_string(std::abs(ranks));
}

}  // namespace

RankingTable reportTable(bool isDefence) {
    // The fields and positions are the same for both values of `isDefence`. That is why the row
    // can use reportTable(false) on either tab. On the defences tab the career column keeps its
    // place but has no header.
    return {.rowSize = {900, 46},
            .columns = {{.header = text("rankArena_result"), .centreX = 80, .value = &resultText},
                        {.header = text("rankArena_change"), .centreX = 230, .value = &rankChangeText},
                        {.header = isDefence ? "" : text("rankArena_career"),
                         .centreX = 345,
                         .field = "defiant_career_id",
                         .kind = RankingColumn::CAREER},
                        {.header = text(isDefence ? "rankArena_challenger" : "rankArena_target"),
                         .centreX = 450,
                         .field = "defiant_name"},
                        {.header = isDefence ? text("rankArena_challenger") + text("rankArena_rank")
                                             : text("rankArena_theirRank"),
                         .centreX = 600,
                         .field = "defiant_order_num"}}};
}

void RankArenaReportItemRenderer::initialize() {
    RankingRow::initialize();
    btnReplay = add(button("blue40", text("rankArena_replay")), 680, 4, 100, 38)->onTap(this, [this] {
        bubble("report", {{"battle_key", data()["battle_key"]}});
    });
    btnRevenge = add(button("red40", text("rankArena_revenge")), 790, 4, 100, 38)->onTap(this, [this] {
        // Takes the opponent's id from the report at the moment of the tap. `revenge` marks the
        // attack as one that started from a report.
        bubble("challengeClick", {{"defense_userid", data()["defiant_userid"]}, {"revenge", 1}});
    });
}

void RankArenaReportItemRenderer::commitData() {
    if (data().isNone())
        return;
    RankingRow::commitData();
    const int ranks = ranksGained(data());
    // Both formats are set on every commit, whatever the result, so that a row which showed
    // another report before keeps none of its colours.
    setColumnFormat(RESULT_COLUMN, textFormat(20, isWon(data()) ? WON_COLOUR : LOST_COLOUR));
    setColumnFormat(RANK_CHANGE_COLUMN, textFormat(20, ranks > 0   ? RISEN_COLOUR
                                                       : ranks < 0 ? FALLEN_COLOUR
                                                                   : 0xFFFFFF));
    btnReplay->setEnabled(data()["play_back"].toInt() == 1);
    // Open after every fight that the player did not win, which includes his own lost attacks and
    // not only lost defences.
    btnRevenge->setEnabled(!isWon(data()));
}

}  // namespace game::rankArena
