/*
 * Fills small boxes with text about a piece. Each initialize() creates the lines once and keeps
 * the labels that change, and settle() only replaces their texts. settle() therefore needs a box
 * that has been initialized.
 */
#include "game/modules/smithy/parts/InfoBoxes.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/modules/smithy/ForgeRules.h"

namespace game::smithy {

namespace {

constexpr double BOX_WIDTH = 150;

// Without words the line stays empty, and the caller keeps the label to fill it later.
Ref<CustomLabel> addLine(Control& box, double y, std::string_view words = {}) {
    return box.add(paragraph({.size = 18, .bold = true, .align = Align::Centre}, words), 0, y, BOX_WIDTH);
}

std::string colouredName(const EquipData& piece) {
    return coloured(readableOnLeather(qualityColour(piece.quality)), piece.item_name);
}

}  // namespace

void EquipInfo::initialize() {
    setSize(BOX_WIDTH, 220);
    add(panel("panel_EIGHT"), 0, 0, BOX_WIDTH, 220);
    addLine(*this, 7, coloured("#FFCC00", text("qianghuayulan")));
    lblName = addLine(*this, 33);
    addLine(*this, 58, text("qianghuadengji") + ":");
    lblLevel = addLine(*this, 84);
    addLine(*this, 109, text("qianghua") + ":");
    lblStep = addLine(*this, 135);
    lblStat = addLine(*this, 160);
    lblValue = addLine(*this, 186);
}

void EquipInfo::settle(const EquipData& piece) {
    const int level = piece.intensifyLv;
    std::string step = std::to_string(level), value = std::to_string(statAtLevel(piece, level).toInt());
    // At level 4 of 10 the step reads "4 → 5", and the value gets the same form. At level 10 there
    // is no next level to look up, so both show a single number.
    if (level < piece.max_lv) {
        step += " → " + std::to_string(level + 1);
        value += " → " + std::to_string(statAtLevel(piece, level + 1).toInt());
    }
    lblName->setText(colouredName(piece));
    lblLevel->setText(std::to_string(level) + " / " + std::to_string(piece.max_lv));
    lblStep->setText(step);
    lblStat->setText(statCaption(piece));
    lblValue->setText(value);
}

void InheritInfo::initialize() {
    setSize(BOX_WIDTH, 110);
    add(panel("panel_EIGHT"), 0, 0, BOX_WIDTH, 110);
    lblName = addLine(*this, 12);
    lblLevel = addLine(*this, 42);
    lblStat = addLine(*this, 70);
}

// The level comes from the caller and not from the piece, so the box can show a level that the
// piece doesn't have yet.
void InheritInfo::settle(const EquipData& piece, int level) {
    lblName->setText(colouredName(piece));
    lblLevel->setText(text("qianghuadengji") + ": " + std::to_string(level));
    lblStat->setText(statCaption(piece) + " " + statAtLevel(piece, level).toText());
}

}  // namespace game::smithy
