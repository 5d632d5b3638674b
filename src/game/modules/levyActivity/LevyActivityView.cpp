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
    const auto isOwn = [](const Value& row) {
        return row["nickname"].toText() == DataManager::userData->playerName;
    };
    return {.row = {440, 36},
            .columns = {{.middle = 40, .field = "rank", .kind = RankingColumn::PLACE},
                        {.middle = 130, .field = "nickname"},
                        {.middle = 238,
                         .value = [](const Value& row) -> Value {
                             return text("levyActivity_levyNum", row["col_pro"].toInt());
                         }},
                        {.middle = 356,
                         .value = [](const Value& row) -> Value {
                             return text("levyActivity_add", row["add"].toInt());
                         }}},
            .isOwn = isOwn,
            .fontSize = 18};
}

}  // namespace

double climbed(const Value& tiers, int shakes) {
    const auto next =
        std::ranges::find_if(tiers, [&](const Value& tier) { return tier["count"].toInt() > shakes; });
    return tiers.isEmpty() ? 1 : double(next - tiers.begin()) / double(tiers.size());
}

void LevyActivityView::initialize() {
    Atlases::keepFor(this, "levyActivity");
    addBackdrop();
    addPeriod(46, 14);
    addRanking();
    addLadder();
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
    ownRow = add(make<RankingRow>(rankingTable()), 55, 396);
}

void LevyActivityView::addLadder() {
    add(panel(Panel::PANEL_TWO), 518, 48, 402, 390);
    add(label({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}, text("levyActivity_righTtip")), 518,
        58, 402);
    add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text("levyActivity_LevyNum")), 530,
        94, 100);
    add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text("levyActivity_packsNum")),
        660, 94, 100);
    ladder = add(make<List>(cells<NumListItemRenderer>(), Column{.along = Side::End}), 530, 126, 230, 300);
    ladder->setSelectable(false);
    // The bar is turned, so that it fills from the bottom to the top.
    progress = add(make<ProgressBar>(), 635, 426, 300, 20);
    progress->setSkins(Skin(texture("role/progress-bg", "modulesUI"), {10, 0, 190, 20}),
                       Skin(texture("role/progress", "modulesUI"), {8, 0, 174, 16}));
    progress->setInset(2);
    progress->setRotation(270);
    const auto frame = add(picture("levyActivity/frame", "levyActivity"), 784, 160);
    centreIn(add(picture("levyActivity/packs", "modulesUI")), frame->bounds());
    packs = add(label({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}), 770, 284, 140);
    add(button("red48", text("levyActivity_openPacks")), 772, 330, 136, 60)->onTap(this, [this] {
        dispatch("openPacks");
    });
}

void LevyActivityView::commitData() {
    const Value own = data()["userdata"];
    const int shakes = own["col_pro"].toInt();
    const auto ranks = make<ListCollection>(), tiers = make<ListCollection>();
    for (const Value& entry : data()["all_rank"])
        ranks->append(Value::object({{"rank", ranks->size() + 1},
                                     {"nickname", entry["nickname"]},
                                     {"col_pro", entry["col_pro"]},
                                     {"add", entry["add"]}}));
    for (const Value& tier : data()["coll_pro"])
        tiers->insert(0, Value::object({{"lv", tiers->size()},
                                        {"count", tier["count"]},
                                        {"num", tier["num"]},
                                        {"isMyself", shakes >= tier["count"].toInt()}}));
    ranking->setDataProvider(ranks);
    ladder->setDataProvider(tiers);
    progress->setValue(climbed(data()["coll_pro"], shakes));
    ownRow->setData(Value::object(
        {{"nickname", DataManager::userData->playerName}, {"col_pro", shakes}, {"add", own["u_add"]}}));
    packs->setText(text("levyActivity_hasPacks") + std::to_string(own["package"].toInt()));
}

}  // namespace game::levyActivity
