/*
 * Holds clones of two pieces from the grid and previews the level that the target would inherit.
 * Both slots change only in setPieces, which keeps the icons and the boxes in step with them. The
 * button merely raises the request; setInheritEquipData shows the reply later. A piece that is
 * taken out goes to the grid first, and the grid's answer then empties the slot here.
 */
#include "game/modules/smithy/parts/SmithyInherit.h"

#include "game/controls/Create.h"
#include "game/controls/Lights.h"
#include "game/modules/smithy/ForgeRules.h"
#include "game/modules/smithy/parts/Anvil.h"

namespace game::smithy {

namespace {

// The lowest level a source may have: 9 is refused, 10 is accepted.
constexpr int MIN_SOURCE_LEVEL = 10;

}  // namespace

void SmithyInherit::initialize() {
    addHearthAndRules("smithy/hearth-middle", "jichengtiaojian", 4);
    add(light("glow", {300, 260}, 0xFFA040, 0.4), 234, 190);
    add(picture("turn-right", "sceneIcons"), 206, 100);
    equipGripItem = add(make<ItemGrips>(), 44, 70);
    inheritGripItem = add(make<ItemGrips>(), 342, 70);
    sourceBox = add(make<InheritInfo>(), 10, 165);
    targetBox = add(make<InheritInfo>(), 308, 165);
    add(button("red48", text("jicheng")), 159, 335, 150, 62)
        ->onTap(this,
                [this] {
                    bubble("inheritRequest", {{"equipData", source}, {"inheritData", target}});
                })
        ->setName("button_inherit");
    equipGripItem->setName("equipGripItem");
    inheritGripItem->setName("inheritGripItem");
    equipGripItem->on("TakeOut", this, [this] { returnToGrid(ToGrid::PieceReturned, source); });
    inheritGripItem->on("TakeOut", this, [this] { returnToGrid(ToGrid::TargetReturned, target); });
    setPieces(nullptr, nullptr);
}

void SmithyInherit::onMessage(const Value& message) {
    const auto piece = message["data"].as<EquipData>();
    switch (codeOf<ToInheritPanel>(message)) {
        case ToInheritPanel::Equip:
            // While there is a source, another piece replaces the target. The source itself has to
            // leave its slot before a new one can be chosen.
            return source ? putInTarget(piece) : putInSource(piece);
        case ToInheritPanel::SourceTakenBack:
            return setPieces(nullptr, target);
        case ToInheritPanel::TargetTakenBack:
            return setPieces(source, nullptr);
        case ToInheritPanel::Clear:
            return setPieces(nullptr, nullptr);
    }
}

void SmithyInherit::putInSource(const Ref<EquipData>& gridSlot) {
    if (gridSlot->intensifyLv < MIN_SOURCE_LEVEL) {
        showRefusal("smithy_weigouji");
        return;
    }
    // A target can be present without a source, namely after the source was taken out, so the pair
    // has to be checked here too.
    if (target && showRefusal(inheritRefusalKey(*gridSlot, *target)))
        return;
    // Clone before sending the message, because TakenByPanel makes the grid clear this very slot.
    setPieces(gridSlot->clone(), target);
    sendToGrid(ToGrid::TakenByPanel, gridSlot);
}

void SmithyInherit::putInTarget(const Ref<EquipData>& gridSlot) {
    if (showRefusal(inheritRefusalKey(*source, *gridSlot)))
        return;
    returnToGrid(ToGrid::TargetReturned, target);
    setPieces(source, gridSlot->clone());
    sendToGrid(ToGrid::TakenAsTarget, gridSlot);
}

void SmithyInherit::returnToGrid(ToGrid code, const Ref<EquipData>& piece) {
    if (piece)
        sendToGrid(code, piece);
}

// The parameters are taken by value, so callers can pass the members source and target themselves
// to keep one of them.
void SmithyInherit::setPieces(Ref<EquipData> newSource, Ref<EquipData> newTarget) {
    source = std::move(newSource);
    target = std::move(newTarget);
    equipGripItem->setEquipData(source);
    inheritGripItem->setEquipData(target);
    sourceBox->setVisible(source != nullptr);
    // The target's box shows a level worked out from both pieces, so a target alone has no box.
    targetBox->setVisible(source && target);
    if (source)
        sourceBox->settle(*source, source->intensifyLv);
    if (source && target)
        targetBox->settle(*target, inheritedLevel(*source, *target));
}

bool SmithyInherit::setInheritEquipData(const Value& result) {
    const auto newPiece = result["equip"].as<EquipData>();
    if (!source || !target || source->tid != result["tid1"].toInt() || target->tid != newPiece->tid)
        return false;
    showSuccessAnimation();
    setPieces(nullptr, newPiece->clone());
    // The new piece goes straight back to the grid, whose answer TargetTakenBack empties the
    // target slot. The source needs no message, as its grid slot was cleared when the panel took
    // it.
    returnToGrid(ToGrid::TargetReturned, target);
    return true;
}

}  // namespace game::smithy
