#include "game/modules/rankArena/itemRenderer/RankArenaReportItemRenderer.h"

namespace game::rankArena {

namespace {

constexpr Colour WON = 0xFFE14A, LOST = 0xA8A49C, RISEN = 0x7EFF5A, FALLEN = 0xFF6A5A;
constexpr std::size_t RESULT = 0, CHANGE = 1;

bool isWon(const Value& report) {
    return report["battle_type"].toInt() == 1;
}

bool isAttack(const Value& report) {
    return report["battle_flag"].toInt() == 1;
}

Value resultOf(const Value& report) {
    if (isAttack(report))
        return text(isWon(report) ? "rankArena_attackWon" : "rankArena_attackLost");
    return text(isWon(report) ? "rankArena_defenceWon" : "rankArena_defenceLost");
}

/// Returns how many ranks the player has gained in this fight; negative if he has lost ranks. An attacker
/// only gains ranks, by winning against a better player. A defender only loses ranks, by losing the fight.
int climbed(const Value& report) {
    const int lead = report["my_order_num"].toInt() - report["defiant_order_num"].toInt();
    if (isWon(report))
        return isAttack(report) ? std::max(0, lead) : 0;
    return isAttack(report) ? 0 : -std::abs(lead);
}

Value changeOf(const Value& report) {
    const int places = climbed(report);
    return places == 0 ? "-" : (places > 0 ? "↑" : "↓") + std::to_string(std::abs(places));
}

}  // namespace

RankingTable reportTable(bool isDefence) {
    return {.row = {900, 46},
            .columns = {{.head = text("rankArena_result"), .middle = 80, .value = &resultOf},
                        {.head = text("rankArena_change"), .middle = 230, .value = &changeOf},
                        {.head = isDefence ? "" : text("rankArena_career"),
                         .middle = 345,
                         .field = "defiant_career_id",
                         .kind = RankingColumn::CAREER},
                        {.head = text(isDefence ? "rankArena_challenger" : "rankArena_target"),
                         .middle = 450,
                         .field = "defiant_name"},
                        {.head = isDefence ? text("rankArena_challenger") + text("rankArena_rank")
                                           : text("rankArena_theirRank"),
                         .middle = 600,
                         .field = "defiant_order_num"}}};
}

void RankArenaReportItemRenderer::initialize() {
    RankingRow::initialize();
    replay = add(button("blue40", text("rankArena_replay")), 680, 4, 100, 38)->onTap(this, [this] {
        bubble("report", Value::object({{"battle_key", data()["battle_key"]}}));
    });
    revenge = add(button("red40", text("rankArena_revenge")), 790, 4, 100, 38)->onTap(this, [this] {
        bubble("challengeClick",
               Value::object({{"defense_userid", data()["defiant_userid"]}, {"revenge", 1}}));
    });
}

void RankArenaReportItemRenderer::commitData() {
    if (data().isNone())
        return;
    RankingRow::commitData();
    const int places = climbed(data());
    restyle(RESULT, textFormat(20, isWon(data()) ? WON : LOST));
    restyle(CHANGE, textFormat(20, places > 0 ? RISEN : places < 0 ? FALLEN : 0xFFFFFF));
    replay->setEnabled(data()["play_back"].toInt() == 1);
    revenge->setEnabled(!isWon(data()));
}

}  // namespace game::rankArena
