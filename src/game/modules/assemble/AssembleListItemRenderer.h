// One group of cards, and the gold that the player gets for owning all of them.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/assemble/AssembleData.h"

namespace game::assemble {

/// Raises "getReward" with {gid}, the id of the group, when the player claims the gold. The event bubbles.
class AssembleListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> nameLabel;
    Ref<List> cards;
    Ref<CustomLabel> goldLabel;
    Ref<CustomButton> btnClaim;
};

/// One card of a group. If the player owns the card, it has a check mark.
class CheckCardItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<TapCardItemRenderer> card;
    Ref<Image> checkMark;
};

}  // namespace game::assemble
