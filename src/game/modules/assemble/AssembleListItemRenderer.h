// A group of cards, with what it brings.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/assemble/AssembleData.h"

namespace game::assemble {

/// Raises "getReward" with {gid}.
class AssembleListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> name;
    Ref<List> cards;
    Ref<CustomLabel> gold;
    Ref<CustomButton> claim;
};

/// A card of the group; those that the player owns are marked.
class CheckCardItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<TapCardItemRenderer> card;
    Ref<Image> check;
};

}  // namespace game::assemble
