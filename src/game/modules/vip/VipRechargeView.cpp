/*
 * Lays all VIP levels side by side in a list that is one cell wide, and scrolls that list to
 * change the page. The arrows and outside callers go through setSelectedIndex, which updates the
 * list, both reward rows, the page label and the arrows together. The list is filled on the first
 * such call, not while the view is being built.
 */
#include "game/modules/vip/VipRechargeView.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/items/RewardRow.h"
#include "game/controls/vip/VipButtons.h"
#include "game/manager/DataManager.h"
#include "game/modules/vip/VipCells.h"
#include "game/records/common/VipData.h"
#include "game/records/vip/VipInfoData.h"

namespace game::vip {

namespace {

constexpr int PAGE_COUNT = VipInfoData::MAX_LEVEL;

}  // namespace

void VipRechargeView::initialize() {
    setSize(880, 360);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 470, 294);
    privileges = add(make<List>(cells<VipSpetialItemRenderer>(), Row{}), 5, 6, VipSpetialItemRenderer::WIDTH,
                     VipSpetialItemRenderer::HEIGHT);
    // The player can't scroll by hand, since page and the arrows would then no longer match the
    // cell shown.
    privileges->setScrolling(Scrolling::Off);
    privileges->setScrollBarsVisible(false);
    privileges->setSelectable(false);
    btnPrevious =
        add(make<VipArrowButton>("left"), 110, 297)->onTap(this, [this] { setSelectedIndex(page - 1); });
    btnNext =
        add(make<VipArrowButton>("right"), 316, 297)->onTap(this, [this] { setSelectedIndex(page + 1); });
    btnPrevious->setEnabled(false);
    btnNext->setEnabled(false);
    pageLabel = add(label({.size = 24, .bold = true, .align = Align::Centre}), 160, 308, 150);

    add(panel(Panel::PANEL_EIGHTTEEN), 482, 0, 398, 294);
    add(label({.size = 22, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}, text("vip_benefit")),
        482, 10, 398);
    cards = add(rewardRow(cells<VipRewardItemRenderer>("card")), 492, 48, 378, 142);
    items = add(rewardRow(cells<VipRewardItemRenderer>("item")), 492, 200, 378, 82);
    add(make<VipRechargeBtn>(), 600, 298, 162, 58);
}

void VipRechargeView::fillPrivileges() {
    const auto levels = make<ListCollection>();
    for (int level = 1; level <= PAGE_COUNT; ++level)
        levels->append(DataManager::getVipById(level));
    privileges->setDataProvider(levels);
    // Lays out the cells at once, because setSelectedIndex scrolls the list right after this.
    privileges->validate();
}

// Index 0 stands for level 1, so the lookups add 1. A caller that passes the player's level
// therefore gets the next one: index 3 shows level 4. For a player at the top level the index is
// one too high, and the clamp keeps the last page.
void VipRechargeView::setSelectedIndex(int index) {
    page = std::clamp(index, 0, PAGE_COUNT - 1);
    if (!privileges->dataProvider() || privileges->dataProvider()->isEmpty())
        fillPrivileges();
    privileges->scrollTo(page * VipSpetialItemRenderer::WIDTH, 0, 0.25);
    cards->setDataProvider(vipRewards(DataManager::getVipCardById(page + 1)));
    items->setDataProvider(vipRewards(DataManager::getVipRewardById(page + 1)));
    pageLabel->setText(std::to_string(page + 1) + " / " + std::to_string(PAGE_COUNT));
    btnPrevious->setEnabled(page > 0);
    btnNext->setEnabled(page < PAGE_COUNT - 1);
}

}  // namespace game::vip
