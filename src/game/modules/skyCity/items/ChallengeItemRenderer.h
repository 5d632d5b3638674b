// A level of the sky city: its main enemies, its rewards, and the button to fight it.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "kit/List.h"

namespace game::skyCity {

/// Bubbles "GoChallenge" with {id, no}.
class ChallengeItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 895, HEIGHT = 215;

    ChallengeItemRenderer() { setSize(WIDTH, HEIGHT); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> terrace;
    Ref<List> enemies, rewards;
    Ref<CustomButton> challenge;
    Ref<CustomLabel> levelName;
};

/// An enemy's card, face down while the player has not come to him yet.
class SkyCardItemRenderer : public BaseAwardItemRenderer {
public:
    SkyCardItemRenderer() : BaseAwardItemRenderer(104, 142) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> back, mask;
};

/// A reward. Of items and badges nobody knows how many there will be.
class SkyAwardItemRenderer : public BaseAwardItemRenderer {
public:
    SkyAwardItemRenderer() : BaseAwardItemRenderer(104, 142) {}

protected:
    void commitData() override;
};

}  // namespace game::skyCity
