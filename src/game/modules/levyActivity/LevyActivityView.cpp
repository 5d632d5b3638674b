/*
 * Fills both halves of the page from one set of data. initialize() creates the controls through
 * addRanking() and addTiers(), and commitData() writes into them, so it needs them to exist. The
 * ranking and the player's own row below it use the same columns from rankingTable(). The player's
 * number of shakes decides both which tiers are marked as reached and how far the bar is filled.
 */
#include "game/modules/levyActivity/LevyActivityView.h"

#include <algorithm>

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/levyActivity/item/LevyRows.h"
#include "game/records/common/UserData.h"

namespace game::levyActivity {

namespace {

RankingTable rankingTable() {
    const auto isMine = [](const Value& row) {
        // The player's row is recognised by its name. This also holds for the separate row below
        // the list, because commitData() gives it the same name.
        return row["nickname"].toText() == DataManager::userData->playerName;
    };
    return {.rowSize = {440, 36},
            .columns = {{.centreX = 40, .field = "rank", .kind = RankingColumn::RANK},
                        {.centreX = 130, .field = "nickname"},
                        {.centreX = 238,
                         .value = [](const Value& row) -> Value {
                             return text("levyActivity_levyNum", row["col_pro"].toInt());
                         }},
                        {.centreX = 356,
                         .value = [](const Value& row) -> Value {
                             return text("levyActivity_add", row["add"].toInt());
                         }}},
            .isMine = isMine,
            .fontSize = 18};
}

}  // namespace

double tierProgress(const Value& tiers, int shakes) {
    // Finds the first tier that is not yet reached, so the tiers must be sorted by rising count. A
    // tier counts as reached when the shakes equal its count.
    const auto next =
        std::ranges::find_if(tiers, [&](const Value& tier) { return tier["count"].toInt() > shakes; });
    // With the counts 10, 20, 50 and 100, 25 shakes stop the search at index 2, which gives 2 / 4
    // = 0.5. If all tiers are reached, the search ends behind the last one and gives 1. Without
    // tiers the bar is full, which avoids dividing zero by zero.
    return tiers.isEmpty() ? 1 : double(next - tiers.begin()) / double(tiers.size());
}

void LevyActivityView::initialize() {
    Atlases::loadForWindow(this, "levyActivity");
    addBackdrop();
    addPeriod(46, 14);
    addRanking();
    addTiers();
}

void LevyActivityView::addRanking() {
    add(panel(Panel::PANEL_TWO), 40, 48, 470, 390);
    add(picture("levyActivity/levyList", "levyActivity"), 54, 54);
    add(button("blue48", text("levyActivity_goLevy")), 368, 58, 130, 56)->onTap(this, [] {
        openFeature("amining");
    });
    add(label(18, Ink::PLAIN, text("levyActivity_levyTip")), 56, 100);
    ranking = add(make<Ranking>(rankingTable()), 55, 130, 445, 262);
    ranking->setSelectable(false);
    // This row lies below the list, which ends at 392, so it does not scroll away with the other
    // rows.
    myRow = add(make<RankingRow>(rankingTable()), 55, 396);
}

void LevyActivityView::addTiers() {
    add(panel(Panel::PANEL_TWO), 518, 48, 402, 390);
    add(label({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}, text("levyActivity_righTtip")), 518,
        58, 402);
    add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text("levyActivity_LevyNum")), 530,
        94, 100);
    add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text("levyActivity_packsNum")),
        660, 94, 100);
    // The entries are aligned to the lower end, where the bar begins to fill.
    tierList = add(make<List>(cells<NumListItemRenderer>(), Column{.vertical = EntryAlign::End}), 530, 126,
                   230, 300);
    tierList->setSelectable(false);
    // The bar is turned, so that it fills from the bottom to the top.
    progressBar = add(make<ProgressBar>(), 635, 426, 300, 20);
    progressBar->setSkins(Skin(texture("role/progress-bg", "modulesUI"), {10, 0, 190, 20}),
                          Skin(texture("role/progress", "modulesUI"), {8, 0, 174, 16}));
    progressBar->setInset(2);
    // After the turn, the width of 300 runs upwards from 426 to 126, which is the same span as the
    // list of tiers beside it.
    progressBar->setRotation(270);
    const auto frame = add(picture("levyActivity/frame", "levyActivity"), 784, 160);
    centreIn(add(picture("levyActivity/packs", "modulesUI")), frame->bounds());
    packsLabel = add(label({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}), 770, 284, 140);
    add(button("red48", text("levyActivity_openPacks")), 772, 330, 136, 60)->onTap(this, [this] {
        dispatch("openPacks");
    });
}

void LevyActivityView::commitData() {
    const Value myData = data()["userdata"];
    const int shakes = myData["col_pro"].toInt();
    const auto ranks = make<ListCollection>(), tiers = make<ListCollection>();
    // The rank is the position in the reply, counted from 1, so the reply must already be in the
    // order of the ranking.
    for (const Value& entry : data()["all_rank"])
        ranks->append({{"rank", ranks->size() + 1},
                       {"nickname", entry["nickname"]},
                       {"col_pro", entry["col_pro"]},
                       {"add", entry["add"]}});
    // Each tier is inserted at the front, so the first tier of the reply ends at the bottom. The
    // number "lv" is the size before the insertion: three tiers get 0, 1 and 2, and appear from
    // top to bottom as 2, 1 and 0.
    for (const Value& tier : data()["coll_pro"])
        tiers->insert(0, {{"lv", tiers->size()},
                          {"count", tier["count"]},
                          {"num", tier["num"]},
                          {"isMyself", shakes >= tier["count"].toInt()}});
    ranking->setDataProvider(ranks);
    tierList->setDataProvider(tiers);
    // This takes the list from the reply and not the collection above, whose order is reversed.
    progressBar->setValue(tierProgress(data()["coll_pro"], shakes));
    // The bonus is called "u_add" in the player's own data, but the columns read "add". The row
    // gets no rank.
    myRow->setData(Value::object(
        {{"nickname", DataManager::userData->playerName}, {"col_pro", shakes}, {"add", myData["u_add"]}}));
    packsLabel->setText(text("levyActivity_hasPacks") + std::to_string(myData["package"].toInt()));
}

}  // namespace game::levyActivity
