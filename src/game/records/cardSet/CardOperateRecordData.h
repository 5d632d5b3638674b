// The steps that the player could undo and redo in the deck editor. Not used: no code records such steps.
#pragma once

#include "game/records/card/CardItemData.h"

namespace game {

/// One such step.
struct CardOperateRecordData {
    /// What undoing or redoing this step does: 1 puts the card into the deck, 0 takes it out.
    int operateType = 0;
    engine::Ref<CardItemData> cardItemData;
};

/// Whether there are steps to undo and to redo. Both fields are always false.
struct CardOperateButtonData {
    bool backwardButtonState = false;
    bool forwardButtonState = false;
};

}  // namespace game
