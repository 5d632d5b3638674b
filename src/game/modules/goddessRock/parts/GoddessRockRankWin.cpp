#include "game/modules/goddessRock/parts/GoddessRockRankWin.h"

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/goddessRock/parts/GoddessRockWin.h"
#include "game/records/common/UserData.h"
#include "game/records/goddessRock/GoddessRockRecords.h"

namespace game::goddessRock {

namespace {

RankingTable rankingTable() {
    const auto isOwn = [](const Value& row) {
        return row["user_name"].toText() == DataManager::userData->playerName;
    };
    return {.row = {462, 46},
            .columns = {{.head = text("goddessRock_ruleRank"),
                         .middle = 50,
                         .field = "order",
                         .kind = RankingColumn::PLACE},
                        {.head = text("goddessRock_rankName"), .middle = 230, .field = "user_name"},
                        {.head = text("goddessRock_rankNum"), .middle = 384, .field = "total_gold"}},
            .isOwn = isOwn,
            .fontSize = 24};
}

}  // namespace

void GoddessRockRankWin::initialize() {
    Atlases::keepFor(this, ATLAS);
    RecordPopup::initialize();
    setSize(538, 446);
    add(picture("goddess/glimpse", ATLAS), 24, 20);
    add(picture("goddess/row", ATLAS, {30, 30, 532, 176}), 29, 82, 480, 342);
    centreOn(add(picture("velkorhun", "wordart")), {269, 54});
    add(label({.size = 18, .colour = Ink::PLAIN, .align = Align::Centre}, text("goddessRock_rankUpdate")), 29,
        90, 480);
    addHeads(this, rankingTable(), 38, 112);
    ranking = add(make<Ranking>(rankingTable()), 38, 146, 462, 238);
    ranking->setSelectable(false);
    souls = add(label(20, Ink::ACCENT), 44, 390);
    place = add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Right}), 294, 390, 200);
}

void GoddessRockRankWin::commitData() {
    const auto own = data()["nvShenOurOrderVO"].to<NvShenNameListVO>();
    souls->setText(text("goddessRock_myrankNum") + "：" + std::to_string(own ? own->total_gold : 0));
    place->setText(text("goddessRock_myRank") + "：" + (own ? own->order : ""));
    ranking->setDataProvider(make<ListCollection>(data()["nvShenNameListVO"].records<NvShenNameListVO>()));
}

}  // namespace game::goddessRock
