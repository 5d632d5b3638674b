#include "game/modules/smithy/parts/SmithyThrough.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/Lights.h"
#include "game/manager/DataManager.h"
#include "game/modules/smithy/ForgeRules.h"
#include "kit/DoubleClick.h"

namespace game::smithy {

namespace {

constexpr double SECONDS_A_STROKE = 1;

std::string costLine(const std::string& words, int cost) {
    return words + " : " + coloured("#ffcc00", std::to_string(cost));
}

}  // namespace

void SmithyThrough::initialize() {
    setName("smithyThrough");
    addRoom("smithy/hearth", "tupotiaojian", 3);
    anvil = add(make<Anvil>(), 175, 193);
    anvil->slot->setName("equipGripItem");
    anvil->slot->on("TakeOut", this, &SmithyThrough::takeOut);
    preview = add(make<EquipInfo>(), 303, 36);
    streak = add(light("streak", {190, 60}, 0xFFA830, 0), 378, 236);
    gain = add(make<GainLabel>(), 175, 250);
    addChoices();
    addButtons();
    on("throughResult", this, &SmithyThrough::lookForSpare);
    on("throughByCoinResult", this, [this] { breakThrough(true); });
    on("removedFromStage", this, &SmithyThrough::throughFailed);
    hold(nullptr);
}

void SmithyThrough::addChoices() {
    lblSilver = add(paragraph({.size = 20, .bold = true, .align = Align::Centre}), 0, 306, 468);
    lblGold = add(paragraph({.size = 16, .bold = true}), 334, 352, 130);
    autoBreak = add(make<Check>(text("zidongtupo")), 74, 346);
    goldBreak = add(make<Check>(text("jinbitupo")), 208, 346);
    goldBreak->setVisible(false);
    autoBreak->on("change", this, [this] {
        goldBreak->setVisible(autoBreak->isSelected());
        goldBreak->setSelected(goldBreak->isSelected() && autoBreak->isSelected());
    });
    goldBreak->on("change", this, &SmithyThrough::showCosts);
}

void SmithyThrough::addButtons() {
    button_strength = add(button("red48", text("qianghua")), 74, 386, 150, 62)
                          ->onTap(this, &SmithyThrough::pressStrengthen);
    btnThrough =
        add(button("red48", text("tupo")), 74, 386, 150, 62)->onTap(this, &SmithyThrough::pressBreakthrough);
    btnAuto = add(button("blue48", text("zidongqianghua")), 244, 386, 150, 62)
                  ->onTap(this, &SmithyThrough::startAuto);
    btnCancel =
        add(button("blue48", text("quxiao")), 244, 386, 150, 62)->onTap(this, &SmithyThrough::throughFailed);
    button_strength->setName("button_strength");
    btnThrough->setName("button_through");
}

void SmithyThrough::onMessage(const Value& message) {
    switch (codeOf<ToThrough>(message)) {
        case ToThrough::Equip:
            return putIn(message["data"].as<EquipData>());
        case ToThrough::Clear:
        case ToThrough::AddItem:
            return hold(nullptr);
        case ToThrough::Through:
            return breakThrough(false);
        case ToThrough::ThroughError:
            return throughFailed();
    }
}

// The slot -----------------------------------------------------------------------------------------------

void SmithyThrough::putIn(const Ref<EquipData>& chosen) {
    if (refuse(strokeRefusal(chosen.get())))
        return;
    // First empty the slot of the new piece in the grid. Otherwise a full grid would have no room for the old
    // piece.
    const auto piece = chosen->clone();
    tell(ToGrid::SetItem, chosen);
    takeOut();
    hold(piece);
}

void SmithyThrough::takeOut() {
    if (working)
        tell(ToGrid::SetGridItem, working);
}

void SmithyThrough::hold(Ref<EquipData> piece) {
    working = std::move(piece);
    anvil->slot->setEquipData(working);
    preview->setVisible(working != nullptr);
    if (working)
        preview->settle(*working);
    showCosts();
    const bool isDue = working && needsBreakthrough(*working);
    btnThrough->setVisible(isDue);
    button_strength->setVisible(!isDue);
    if (!working || (isDue && !autoBreak->isSelected()))
        throughFailed();
}

void SmithyThrough::showCosts() {
    const bool canRise = !strokeRefusal(working.get());
    lblSilver->setVisible(canRise);
    lblGold->setVisible(canRise && goldBreak->isSelected());
    if (!canRise)
        return;
    const int silver =
        DataManager::getItemStrengthByID(working->equip_type, working->quality, working->intensifyLv + 1);
    lblSilver->setText(costLine(text("qianghuaxuyaotongbi"), silver));
    lblGold->setText(costLine("消耗元宝", DataManager::getItemThroughByID(working->quality)));
}

// Strengthening and breakthrough -------------------------------------------------------------------------

bool SmithyThrough::isRefused() {
    if (!refuse(strokeRefusal(working.get())))
        return false;
    throughFailed();
    return true;
}

void SmithyThrough::pressStrengthen() {
    if (!isRefused())
        bubble("strengthenRequest", Value::object({{"equipData", working}}));
}

void SmithyThrough::pressBreakthrough() {
    if (isRefused())
        return;
    if (!autoBreak->isSelected())
        dispatch("throughRequest", Value::object({{"equipData", working}}));
    else if (goldBreak->isSelected())
        breakThrough(true);
    else
        lookForSpare();
}

void SmithyThrough::lookForSpare() {
    if (!isRefused())
        tell(ToGrid::Exist, working);
}

void SmithyThrough::breakThrough(bool withGold) {
    bubble("throughEquip", Value::object({{"equipData", working}, {"gold_safe", withGold ? 1 : 0}}));
}

bool SmithyThrough::setStrengthenEquipData(const EquipData& equip) {
    if (!holds(equip))
        return false;
    if (equip.intensifyLv > working->intensifyLv) {
        anvil->showStroke();
        showRise(equip);
    } else {
        anvil->showMiss();
        refuse("smithy_qianghuashibai");
        throughFailed();
    }
    hold(equip.clone());
    return true;
}

bool SmithyThrough::setThroughEquipData(const Value& result) {
    const auto equip = result["equip"].as<EquipData>();
    if (!holds(*equip))
        return false;
    anvil->showBreakthrough(qualityColour(equip->quality));
    showRise(*equip);
    hold(equip->clone());
    tell(ToGrid::Delete, result["dtid"]);
    return true;
}

void SmithyThrough::showRise(const EquipData& equip) {
    gain->show(equip);
    streak->setAlpha(0);
    fadeTo(streak.get(), 0.7, 0.3)->setDelay(0.27)->setRepeat(2)->setReverse();
    if (isAutoStrength)
        nextPress = after(SECONDS_A_STROKE, this, &SmithyThrough::pressAuto);
}

// Automatic strengthening: after each success, the next request follows -----------------------------------

void SmithyThrough::startAuto() {
    if (isRefused())
        return;
    setAutoStrength(true);
    pressAuto();
}

void SmithyThrough::pressAuto() {
    if (btnThrough->isVisible())
        pressBreakthrough();
    else
        pressStrengthen();
}

void SmithyThrough::setAutoStrength(bool isOn) {
    // This button does not exist yet if the player has opened only the page for inheritance.
    if (!btnAuto)
        return;
    // Both buttons have the same position. Without this, a double click would start the automatic
    // strengthening and cancel it at once.
    if (std::exchange(isAutoStrength, isOn) != isOn)
        kit::ignoreDoubleClick(isOn ? btnCancel.get() : btnAuto.get());
    if (nextPress)
        nextPress->cancel();
    btnAuto->setVisible(!isOn);
    btnCancel->setVisible(isOn);
    button_strength->setEnabled(!isOn);
    btnThrough->setEnabled(!isOn);
}

}  // namespace game::smithy
