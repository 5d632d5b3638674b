/*
 * Connects the list of categories with the table beside it. A choice on the left arrives as an
 * index, which selects both the category and its table from the model.
 */
#include "game/modules/rank/RankView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/modules/rank/part/RankCanvas.h"
#include "game/modules/rank/part/RankListCanvas.h"

namespace game::rank {

// Defined here because the header only declares the two canvas classes, and their Ref members need
// the full types.
RankView::RankView() = default;
RankView::~RankView() = default;

void RankView::initialize() {
    Atlases::loadForWindow(this, "rank");
    add(picture("rank/wall", "rank"), 11, 9);
    Window::initialize();
    rankListCanvas = add(make<RankListCanvas>(), 24, 91);
    rankCanvas = add(make<RankCanvas>(), 348, 80);
    rankListCanvas->on("ClickToShowContent", this, &RankView::showTable);
}

void RankView::showCategories() {
    if (isInitialized())
        rankListCanvas->setData(model()->rankInfo().item_list);
}

// The server may send a category for which it has no table yet.
void RankView::showTable(Event& event) {
    const WorldRankInfoVO& ranks = model()->rankInfo();
    // A negative index turns into a huge unsigned number, so the range check below rejects it as
    // well.
    const auto index = static_cast<std::size_t>(event.data.toInt());
    if (index < ranks.item_list.size())
        rankCanvas->setData(ranks.item_list[index],
                            index < ranks.rank_list.size() ? ranks.rank_list[index] : make<RankingDataVO>());
}

}  // namespace game::rank
