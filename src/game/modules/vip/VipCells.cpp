/*
 * Fills the cells for the VIP levels: one joins the privileges of a level into a scrolling text,
 * the other only chooses the size of a reward.
 */
#include "game/modules/vip/VipCells.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/records/common/VipData.h"

namespace game::vip {

namespace {

constexpr double ITEM_SIZE = 82;

std::string privilegesOf(const VipData& vip) {
    std::string lines =
        vip.press_num + "\n" +
        withLineBreaks(vip.trade + text("vipItemRender_text1-4", vip.energy) +
                       text("vipItemRender_text1-8", vip.fight_perflop) + vip.synthetize + vip.refresh +
                       vip.material_fusion + vip.strong_equipment + vip.compose_equipment + vip.fusion +
                       vip.material_equipment + vip.luckyAward + vip.arena + vip.tradeFree);
    // A line break at the end would add an empty line to the scrolled text.
    if (lines.ends_with('\n'))
        lines.pop_back();
    return lines;
}

}  // namespace

void VipSpetialItemRenderer::initialize() {
    setSize(WIDTH, HEIGHT);
    heading = add(label({.size = 24, .colour = Ink::ACCENT, .bold = true}), 18, 4);
    scroller = add(make<ScrollContainer>(), 18, 42, WIDTH - 28, HEIGHT - 42);
    scroller->setScrolling(Scrolling::Off, Scrolling::Auto);
    body = scroller->add(paragraph({.size = 20, .colour = Ink::PLAIN}), 0, 0, WIDTH - 36);
}

// Without data the cell is emptied, so no text of an earlier level remains.
void VipSpetialItemRenderer::commitData() {
    const auto vip = data<VipData>();
    heading->setText(vip ? text("vipItemRender_text1-1", "VIP" + std::to_string(vip->vip_level)) + ":" : "");
    body->setText(vip ? privilegesOf(*vip) : "");
    // A new text starts at its top, even if the player had scrolled down in the one before.
    scroller->scrollToStart();
}

// Each style other than "card" gets the square of 82 pixels.
VipRewardItemRenderer::VipRewardItemRenderer(std::string_view style)
    : VipRewardItemRender(style == "card" ? BaseCardItemRenderer::WIDTH : ITEM_SIZE,
                          style == "card" ? BaseCardItemRenderer::HEIGHT : ITEM_SIZE) {
}

}  // namespace game::vip
