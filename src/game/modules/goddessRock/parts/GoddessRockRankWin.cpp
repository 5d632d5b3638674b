/*
 * Shows the ranking and, below it, the player's own souls and rank. One description of the columns
 * serves both the headers and the rows. initialize() makes the controls, and commitData() fills
 * them from the reply.
 */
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
    // A row counts as the player's own if its name equals his exactly. The name is read at each
    // call, not when the table is made.
    const auto isMine = [](const Value& row) {
        return row["user_name"].toText() == DataManager::userData->playerName;
    };
    // Each `field` is a key of the records in "nvShenNameListVO", so the two must be changed
    // together.
    return {.rowSize = {462, 46},
            .columns = {{.header = text("goddessRock_ruleRank"),
                         .centreX = 50,
                         .field = "order",
                         .kind = RankingColumn::RANK},
                        {.header = text("goddessRock_rankName"), .centreX = 230, .field = "user_name"},
                        {.header = text("goddessRock_rankNum"), .centreX = 384, .field = "total_gold"}},
            .isMine = isMine,
            .fontSize = 24};
}

}  // namespace

void GoddessRockRankWin::initialize() {
    Atlases::loadForWindow(this, ATLAS);
    RecordPopup::initialize();
    setSize(538, 446);
    add(picture("goddess/glimpse", ATLAS), 24, 20);
    add(picture("goddess/row", ATLAS, {30, 30, 532, 176}), 29, 82, 480, 342);
    centreOn(add(picture("velkorhun", "wordart")), {269, 54});
    add(label({.size = 18, .colour = Ink::PLAIN, .align = Align::Centre}, text("goddessRock_rankUpdate")), 29,
        90, 480);
    // The headers and the rows start at the same x, 38, so that each `centreX` puts a header above
    // its column.
    addHeaders(this, rankingTable(), 38, 112);
    ranking = add(make<Ranking>(rankingTable()), 38, 146, 462, 238);
    ranking->setSelectable(false);
    soulsLabel = add(label(20, Ink::ACCENT), 44, 390);
    rankLabel = add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Right}), 294, 390, 200);
}

void GoddessRockRankWin::commitData() {
    // The reply may have no entry for the player. Then his souls are shown as 0, and his rank
    // stays empty.
    const auto myEntry = data()["nvShenOurOrderVO"].to<NvShenNameListVO>();
    soulsLabel->setText(text("goddessRock_myrankNum") + "：" +
                        std::to_string(myEntry ? myEntry->total_gold : 0));
    rankLabel->setText(text("goddessRock_myRank") + "：" + (myEntry ? myEntry->order : ""));
    ranking->setDataProvider(make<ListCollection>(data()["nvShenNameListVO"].records<NvShenNameListVO>()));
}

}  // namespace game::goddessRock
