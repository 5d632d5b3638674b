/*
 * Offers two ways to pay and reports exactly one outcome each time it is shown and closed. setData
 * stores the piece and marks the data as invalid, and draw later builds the texts from it.
 * hasChosen tells a closing by choice from any other removal, so setData has to run before each
 * showing.
 */
#include "game/modules/smithy/parts/SmithyThroughWin.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/controls/items/ItemDetailPanel.h"
#include "game/manager/DataManager.h"

namespace game::smithy {

namespace {

constexpr const char* GREEN = "#21f426";

}  // namespace

void SmithyThroughWin::initialize() {
    Popup::initialize();
    setSize(550, 350);
    add(label("font24_bold", text("smithy_xiaohao")), 40, 42);
    add(panel("panel_EIGHTTEEN"), 30, 100, 490, 95);
    lblSpare = add(paragraph({.size = 22, .bold = true}), 48, 131, 320);
    add(button("blue48", text("tupo")), 372, 118, 135, 60)
        ->onTap(this, [this] { closeWithChoice("throughRequest"); })
        ->setName("withSpare");
    add(panel("panel_EIGHTTEEN"), 30, 210, 490, 95);
    add(label({.size = 22, .bold = true}, text("smithy_use")), 48, 241);
    add(picture("red-diamond", "sceneIcons"), 112, 240);
    lblPrice = add(paragraph({.size = 22, .bold = true}), 154, 241, 215);
    add(button("red48", text("jinbitupo")), 372, 228, 135, 60)
        ->onTap(this, [this] { closeWithChoice("throughByCoinRequest"); })
        ->setName("withGold");
    on("removedFromStage", this, [this] {
        // Any removal without a choice counts as cancelling, including the one by the page when a
        // new list arrives.
        if (!hasChosen)
            dispatch("throughError");
    });
}

void SmithyThroughWin::setData(Ref<EquipData> equipData, int spareCopies) {
    piece = std::move(equipData);
    spareCount = spareCopies;
    // The same pop-up is used again, so a choice from the last time must not hide a later
    // cancellation.
    hasChosen = false;
    invalidate(Flag::Data);
}

void SmithyThroughWin::draw() {
    Popup::draw();
    if (!isInvalid(Flag::Data) || !piece)
        return;
    // Keeps the index between 0 and 6: a quality of 8 takes colour 6, and -1 takes colour 0.
    const char* colour = BaseItemDetailPanel::QUALITY_COLOR[std::clamp(piece->quality, 0, 6)];
    const std::string owned = coloured(spareCount > 0 ? GREEN : "#dd0000", std::to_string(spareCount));
    lblSpare->setText(text("smithy_yijian") + coloured(colour, piece->item_name) + "(" +
                      text("smithy_yiyou") + owned + text("smithy_jian") + ")");
    const std::string condition = coloured(GREEN, "(" + text("smithy_vip4") + ")");
    lblPrice->setText(std::to_string(DataManager::getItemThroughByID(piece->quality)) + " <font size='20'>" +
                      condition + "</font>");
}

// The flag must be set before the removal. Otherwise the listener for "removedFromStage" would
// report "throughError" in addition to the choice.
void SmithyThroughWin::closeWithChoice(std::string_view event) {
    hasChosen = true;
    removeFromParent();
    dispatch(event);
}

}  // namespace game::smithy
