// One floor in an area of the sky city: its main enemies, its rewards, and the button that starts the fight.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "kit/List.h"

namespace game::skyCity {

/// Raises the bubbling event "GoChallenge" with {id, no}, the id and the number of the floor, when the player
/// taps the button.
class ChallengeItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 895, HEIGHT = 215;

    ChallengeItemRenderer() { setSize(WIDTH, HEIGHT); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> imgTerrace;
    Ref<List> enemies, rewards;
    Ref<CustomButton> btnFight;
    Ref<CustomLabel> lblFloorName;
};

/// The card of an enemy. The card shows its back as long as the player has not reached this floor.
class SkyCardItemRenderer : public BaseAwardItemRenderer {
public:
    SkyCardItemRenderer() : BaseAwardItemRenderer(104, 142) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> cardBack, unknownMask;
};

/// A reward for the floor. For items and medals it shows the word for "random" instead of a number.
class SkyAwardItemRenderer : public BaseAwardItemRenderer {
public:
    SkyAwardItemRenderer() : BaseAwardItemRenderer(104, 142) {}

protected:
    void commitData() override;
};

}  // namespace game::skyCity
