// A move in the deck editor that can be undone or redone, and whether there is one.
#pragma once

#include "game/records/card/CardItemData.h"

namespace game {

struct CardOperateRecordData {
    /// Replaying it puts the card in (1) or takes it out (0)
    int operateType = 0;
    engine::Ref<CardItemData> cardItemData;
};

struct CardOperateButtonData {
    bool backwardButtonState = false;
    bool forwardButtonState = false;
};

}  // namespace game
