/*
 * Fills the rows of the reward list from VipShareFreeListVO records. The base row shows the
 * rewards, a caption and the claim button; the derived row moves these parts down and puts a
 * progress header above them. Parts are created in initialize, and commitData writes the record
 * into them.
 */
#include "game/modules/bliss/BlissAwardListItemRenderer.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/items/RewardRow.h"

namespace game::bliss {

namespace {

constexpr double WIDTH = 540, HEIGHT = 170, HEADER_HEIGHT = 40;
constexpr Colour GREEN = 0x00FF00, RED = 0xFF0000;
// commitData uses the claim state as the index, so the order must match the states from NOT_YET to
// TAKEN.
constexpr const char* BUTTON_TEXTS[] = {"loginRaward_weidaoda", "loginRaward_lingqu", "loginRaward_yilingqu"};

}  // namespace

std::string reachedText(int reached, int needed) {
    return reached > needed ? coloured(GREEN, std::to_string(needed))
                            : coloured(RED, std::to_string(reached));
}

void BlissAwardListItemRenderer::addParts(double top) {
    // With a header of 40, the row is 40 + 170 = 210 high and the button lies at y 132.
    setSize(WIDTH, top + HEIGHT);
    add(panel(Panel::PANEL_THIRTEEN), 0, top, WIDTH, HEIGHT);
    rewards = add(rewardRow(cells<BaseAwardItemRenderer>(104., 144.), 2), 14, top + 13, 320, 145);
    caption = add(paragraph({.size = 20, .align = Align::Centre}), 344, top + 26, 186);
    btnClaim = add(button(CustomButton::RED80), 377, top + 92, 120, 60)->onTap(this, [this] {
        bubble("claimEntry", data());
    });
    btnClaim->setName("claim");
}

void BlissAwardListItemRenderer::commitData() {
    // A row can be without a record; it then keeps its present contents.
    const auto entry = data<VipShareFreeListVO>();
    if (!entry)
        return;
    rewards->setDataProvider(make<ListCollection>(entry->reward));
    // A name takes precedence over isFeel. It is escaped because the text around it contains
    // colour markup, which characters in a name could otherwise break.
    caption->setText(!entry->name.empty() ? text("bliss_liwu", coloured(GREEN, escaped(entry->name)))
                                          : text(entry->isFeel ? "bliss_ewai" : "bliss_quanfu"));
    // A state outside the known range would read beyond the three button texts, so it is clamped
    // first.
    const int claimState =
        std::clamp<int>(entry->get, VipShareFreeListVO::NOT_YET, VipShareFreeListVO::TAKEN);
    btnClaim->setLabel(text(BUTTON_TEXTS[claimState]));
    btnClaim->setEnabled(claimState == VipShareFreeListVO::READY);
}

void BlissOtherAwardListItemRenderer::initialize() {
    addParts(HEADER_HEIGHT);
    // Two pixels shorter than the header, which leaves a gap above the row's own panel.
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, WIDTH, HEADER_HEIGHT - 2);
    progressLabel = add(paragraph({.size = 20, .align = Align::Centre}), 10, 6, WIDTH - 20);
}

void BlissOtherAwardListItemRenderer::commitData() {
    BlissAwardListItemRenderer::commitData();
    const auto entry = data<VipShareFreeListVO>();
    // The base method returns silently when there is no record, so the check is needed again here.
    if (!entry)
        return;
    const std::string reached = reachedText(entry->cur, entry->num);
    const std::string needed = coloured(GREEN, std::to_string(entry->num));
    // The type "xb" has a sentence of its own; other types insert their name from the key "bliss_"
    // plus the type. goalGroup in BlissModel copies that type into each entry.
    progressLabel->setText(entry->type == "xb"
                               ? text("bliss_otherDesc-xb", reached, needed)
                               : text("bliss_otherDesc", text("bliss_" + entry->type), reached, needed));
}

}  // namespace game::bliss
