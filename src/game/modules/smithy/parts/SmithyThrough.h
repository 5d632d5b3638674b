// Strengthens one piece, stroke by stroke or by itself, and breaks it through.
//
// "strengthenRequest" {equipData} and "throughEquip" {equipData, gold_safe} bubble. It raises
// "throughRequest" {equipData} when the player has to choose how to pay, and hears his choice as
// "throughResult" or "throughByCoinResult".
#pragma once

#include "game/controls/CustomButton.h"
#include "game/modules/smithy/parts/Anvil.h"
#include "game/modules/smithy/parts/ForgePanel.h"
#include "game/modules/smithy/parts/InfoBoxes.h"
#include "kit/Check.h"

namespace game::smithy {

class SmithyThrough : public ForgePanel {
public:
    SmithyThrough() : ForgePanel("throughToEquip") {}

    // False for the result of a piece that does not lie in the slot.
    bool setStrengthenEquipData(const EquipData& equip);
    bool setThroughEquipData(const Value& result);
    /// Ends the automatic run.
    void throughFailed() { setAutoStrength(false); }

protected:
    void initialize() override;
    void onMessage(const Value& message) override;

private:
    void addChoices();
    void addButtons();

    void putIn(const Ref<EquipData>& chosen);
    void takeOut();
    void hold(Ref<EquipData> piece);
    bool holds(const EquipData& equip) const { return working && working->tid == equip.tid; }
    void showCosts();
    void showRise(const EquipData& equip);

    bool isRefused();
    void pressStrengthen();
    void pressBreakthrough();
    void lookForSpare();
    void breakThrough(bool withGold);

    void startAuto();
    void pressAuto();
    void setAutoStrength(bool isOn);

    Ref<EquipData> working;
    bool isAutoStrength = false;
    Ref<DelayedCall> nextPress;

    Ref<Anvil> anvil;
    Ref<EquipInfo> preview;
    Ref<Image> streak;
    Ref<GainLabel> gain;
    Ref<CustomLabel> lblSilver, lblGold;
    Ref<Check> autoBreak, goldBreak;
    Ref<CustomButton> button_strength, btnThrough, btnAuto, btnCancel;
};

}  // namespace game::smithy
