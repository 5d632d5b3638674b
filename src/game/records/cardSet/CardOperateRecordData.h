// The steps that the player can undo and redo in the deck editor.
#pragma once

#include "game/records/card/CardItemData.h"

namespace game {

/// One such step.
struct CardOperateRecordData {
    /// What undoing or redoing this step does: 1 puts the card into the deck, 0 takes it out.
    int operateType = 0;
    engine::Ref<CardItemData> cardItemData;
};

/// Whether the buttons for undoing and for redoing can be used.
struct CardOperateButtonData {
    bool backwardButtonState = false;
    bool forwardButtonState = false;
};

}  // namespace game
