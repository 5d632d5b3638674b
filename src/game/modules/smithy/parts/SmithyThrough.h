// The panel that strengthens a piece, once or automatically, and does the breakthrough at every tenth level.
//
// Raises the bubbling events "strengthenRequest" with {equipData}, and "throughEquip" with {equipData,
// gold_safe}.
//
// Raises "throughRequest" with {equipData} when the player has to choose how to pay for a breakthrough. The
// panel then receives one of these answers:
// - "throughResult" if he pays with another piece of the same kind
// - "throughByCoinResult" if he pays with gold
// - the message NoSpareCopy if he cancels
#pragma once

#include "game/controls/CustomButton.h"
#include "game/modules/smithy/parts/Anvil.h"
#include "game/modules/smithy/parts/ForgePanel.h"
#include "game/modules/smithy/parts/InfoBoxes.h"
#include "kit/CheckBox.h"

namespace game::smithy {

class SmithyThrough : public ForgePanel {
public:
    SmithyThrough() : ForgePanel("throughToEquip") {}

    /// Shows the result of a try to strengthen a piece. Returns false if this piece is not in the slot.
    bool setStrengthenEquipData(const EquipData& equip);
    /// Shows the result of a breakthrough. Returns false if its piece is not in the slot.
    bool setThroughEquipData(const Value& result);
    /// Ends the automatic strengthening.
    void throughFailed() { setAutoStrength(false); }

protected:
    void initialize() override;
    void onMessage(const Value& message) override;

private:
    void addCostLabelsAndCheckBoxes();
    void addButtons();

    void putIn(const Ref<EquipData>& chosen);
    void takeOut();
    void setCurrentPiece(Ref<EquipData> piece);
    bool isCurrentPiece(const EquipData& equip) const {
        return currentPiece && currentPiece->tid == equip.tid;
    }
    void showCosts();
    void showGain(const EquipData& equip);

    bool stopIfRefused();
    void requestStrengthening();
    void startBreakthrough();
    void useSpareCopy();
    void requestBreakthrough(bool paysWithGold);

    void startAuto();
    void cancelDuringRequest(engine::Event& event);
    void runAutoStep();
    void setAutoStrength(bool isOn);

    Ref<EquipData> currentPiece;
    bool isAutoStrength = false;
    Ref<DelayedCall> nextAutoStep;

    Ref<Anvil> anvil;
    Ref<EquipInfo> preview;
    Ref<Image> lightStreak;
    Ref<GainLabel> gainLabel;
    Ref<CustomLabel> lblSilver, lblGold;
    Ref<CheckBox> autoCheck, goldCheck;
    Ref<CustomButton> button_strength, btnBreakthrough, btnStartAuto, btnCancelAuto;
};

}  // namespace game::smithy
