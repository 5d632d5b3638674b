// Creates a list that shows rewards side by side, centred in its area. The rewards can't be selected: a tap
// only shows a tip.
//
//     gifts = add(rewardRow(cells<BaseAwardItemRenderer>(84, 84)), 40, 200, 400, 84);
#pragma once

#include "game/base/View.h"
#include "kit/List.h"

namespace game {

inline Ref<List> rewardRow(CellFactory factory, double gap = 10) {
    auto row = make<List>(std::move(factory),
                          Row{.gap = gap, .vertical = EntryAlign::Centre, .horizontal = EntryAlign::Centre});
    row->setSelectable(false);
    row->setScrolling(Scrolling::Auto, Scrolling::Off);
    row->setScrollBarsVisible(false);
    return row;
}

}  // namespace game
