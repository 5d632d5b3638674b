/*
 * Builds the page from two canvases: the preview with its buttons on the left and the choice of a
 * type on the right. Neither calculates experience. Taps leave as bubbling events, and the results
 * come back through the model's shared rows, updateSumExp() and updateNowExp().
 */
#include "game/modules/alchemy/fast/FastDecomposeView.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardFace.h"
#include "game/records/alchemy/AlchemyRecords.h"

namespace game::alchemy {

namespace {

constexpr double BAR_WIDTH = 160;

}  // namespace

void FastDecomposeExpItemRenderer::initialize() {
    setSize(410, 40);
    qualityPicture = add(make<Image>());
    add(picture("fastDecompose/exp", "modulesUI4"), 78, 4);
    add(picture("fastDecompose/progress-bg", "modulesUI4", {13, 9, 4, 2}), 146, 6, BAR_WIDTH, 28);
    fill = add(picture("fastDecompose/progress", "modulesUI4", {13, 9, 4, 2}), 146, 6, BAR_WIDTH, 28);
    fill->setTint(0xC08040);
    copiesLabel = add(label({.bold = true, .align = Align::Centre}), 146, 5, BAR_WIDTH);
    expLabel = add(make<CustomLabel>("", true));
    expLabel->setBitmapTextFormat(30);
}

void FastDecomposeExpItemRenderer::commitData() {
    const auto row = data<FastDecomposeData>();
    if (!row)
        return;
    setPicture(*qualityPicture, "quality_" + std::to_string(row->quality), "wordart");
    fill->setVisible(row->curCardNum > 0);
    // The 1 avoids a division by zero in an empty row. With 3 of 4 copies the bar is 120 wide;
    // getExpByType() sets both numbers equal, which fills it to 160.
    fill->setWidth(BAR_WIDTH * row->curCardNum / std::max(1, row->maxCardNum));
    copiesLabel->setText(std::to_string(row->curCardNum) + text("smelt_zhang"));
    expLabel->setText(std::to_string(row->sumExp));
    // Comes after the text is set, because the size of the label depends on it.
    centreOn(expLabel, {360, 20});
}

// The choice between common and rare cards ------------------------------------------------------------------

void FastDecomposeDescCanvas::initialize() {
    add(panel(Panel::PANEL_TWELVE), 0, 0, width(), height());
    add(paragraph({.colour = Ink::ACCENT, .align = Align::Centre}, text("smelt_feijiefangshi")), 0, 36,
        width());
    glow = add(light("glow", {440, 170}, 0xFFC860, 0.9));
    // The types 0 and 1 use the texts that end in 2 and 3, and their buttons stand at y = 105 and
    // 200.
    for (const int type : {0, 1})
        typeButtons[type] = add(button("red80", text("smelt_fenjiefangshi" + std::to_string(type + 2))), 105,
                                105 + 95 * type, 240, 60)
                                ->onTap(this, [this, type] { onTypeTap(type); });
    add(light("streak", {420, 26}, 0xFFC860, 0.7), width() / 2, 302);
    add(panel(Panel::PANEL_TWO), 15, 325, 420, 190);
    description = add(paragraph({.size = 20, .leading = 6}), 33, 342, 384);
    // Has to come last, because selectType() uses the buttons, the glow and the description.
    selectType(-1);
}

void FastDecomposeDescCanvas::onTypeTap(int type) {
    // A second tap on the same type changes nothing, so the preview is not calculated again.
    if (type == selectedType_)
        return;
    selectType(type);
    bubble("ChangeDecomposeType", std::to_string(type));
}

void FastDecomposeDescCanvas::selectType(int type) {
    selectedType_ = type;
    for (const int index : {0, 1})
        typeButtons[index]->setSelected(index == type);
    glow->setVisible(type >= 0);
    // Buttons are 60 high, so 135 is the middle of the first and 230 that of the second. For -1
    // the glow is hidden and its place does not matter.
    glow->place(width() / 2, 135 + 95 * type);
    // Without a choice the key ends in 0, and for the two types in 1 and 2.
    description->setText(text("smelt_kuaisufenjiemiaoshu" + std::to_string(type + 1)));
}

// The preview -----------------------------------------------------------------------------------------------

void FastDecomposeExpCanvas::initialize() {
    add(picture("alchemy/cauldron", "cauldron"));
    add(panel(Panel::PANEL_TWO), 12, 14, 426, 310);
    const auto list =
        add(make<List>(cells<FastDecomposeExpItemRenderer>(), Column{.gap = 18}), 22, 33, 410, 280);
    // Five rows of 40 with four gaps of 18 need 272 of the 280 available, so nothing has to
    // scroll.
    list->setScrolling(Scrolling::Off);
    list->setSelectable(false);
    // This is the model's own collection, so the list gets its changes without a call from the
    // controller.
    list->setDataProvider(rows);
    // These two panels lie behind the labels for the sum and the pool, so they are added before
    // them.
    for (const double y : {346.0, 482.0})
        add(panel(Panel::PANEL_EIGHTTEEN), 60, y, width() - 120, 38);
    sumLabel = add(paragraph({.colour = Ink::GOOD, .align = Align::Centre}), 0, 352, width());
    add(button("red48", text("cancel")), 70, 410, 120, 60)->onTap(this, [this] {
        bubble("CancelDecompose");
    });
    add(button("blue48", text("smelt_querenfenjie")), 250, 410, 130, 60)->onTap(this, [this] {
        bubble("ConfirmDecompose");
    });
    poolLabel = add(paragraph({.colour = Ink::ACCENT, .align = Align::Centre}), 0, 489, width());
}

void FastDecomposeExpCanvas::updateSumExp(int exp) {
    sumLabel->setText(text("smelt_kedejingyan", exp));
}

void FastDecomposeExpCanvas::updateNowExp(int exp) {
    poolLabel->setText(poolText(exp, 0xFFFFFF));
}

void FastDecomposeView::initialize() {
    // Both sides hold the same collection. The model must therefore refill it rather than replace
    // it.
    const auto rows = model()->allFastDecomposeCollection;
    fastDecomposeExpCanvas = add(make<FastDecomposeExpCanvas>(rows), 12, 35, 450, 530);
    fastDecomposeDescCanvas = add(make<FastDecomposeDescCanvas>(), 480, 35, 450, 530);
}

}  // namespace game::alchemy
