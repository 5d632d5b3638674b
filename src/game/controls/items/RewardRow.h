// Rewards side by side, in the middle of their room. Only their tips answer a tap.
//
//     gifts = add(rewardRow(cells<BaseAwardItemRenderer>(84, 84)), 40, 200, 400, 84);
#pragma once

#include "game/base/View.h"
#include "kit/List.h"

namespace game {

inline Ref<List> rewardRow(CellFactory cells, double gap = 10) {
    auto row = make<List>(std::move(cells), Row{.gap = gap, .across = Side::Centre, .along = Side::Centre});
    row->setSelectable(false);
    row->setScrolling(Scrolling::Auto, Scrolling::Off);
    row->setScrollBarsVisible(false);
    return row;
}

}  // namespace game
