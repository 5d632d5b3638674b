/*
 * Shows the ranking categories as a column of buttons. setData() fills the list and selects the
 * first row, and a change with a row selected leaves as "ClickToShowContent" with its index. The
 * rows only copy their label and selected state to the button.
 */
#include "game/modules/rank/part/RankListCanvas.h"

#include "game/controls/Create.h"

namespace game::rank {

void RankBtnItemRenderer::initialize() {
    setSize(280, 50);
    btnCategory = add(make<CustomButton>(), 0, 0, 280, 50);
    btnCategory->setSkins(texture("rank-button-skin", "sceneIcons"),
                          texture("rank-button-downskin", "sceneIcons"));
    btnCategory->setSkin(Button::State::Selected, texture("rank-redbutton-downskin", "sceneIcons"));
    btnCategory->setFormat(textFormat(24, 0xFFFFFF, true));
    // The list handles the taps, not this button.
    btnCategory->setTouchable(false);
}

void RankBtnItemRenderer::commitData() {
    btnCategory->setLabel(data()["item_name"].toText());
}

void RankBtnItemRenderer::draw() {
    BaseListItemRenderer::draw();
    btnCategory->setSelected(isSelected());
}

void RankListCanvas::initialize() {
    setSize(288, 424);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 288, 424);
    list = add(make<List>(cells<RankBtnItemRenderer>(), Column{.gap = 2}), 4, 4, 280, 416);
    list->setName("categories");
    list->on("change", this, [this] {
        // An index of -1 means that no row is selected, as after setData() without categories.
        if (list->selectedIndex() >= 0)
            dispatch("ClickToShowContent", list->selectedIndex());
    });
}

void RankListCanvas::setData(const std::vector<Ref<WorldRankingVO>>& categories) {
    list->setDataProvider(make<ListCollection>(categories));
    // Needs the rows set just before. An empty vector has no row 0.
    list->setSelectedIndex(categories.empty() ? -1 : 0);
}

}  // namespace game::rank
