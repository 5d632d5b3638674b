// The story before the first battle: words and four pictures on black, between which the view wanders.
//
// Whoever is to be told when a picture has done its part is given as a callback; one whose owner is gone hears
// nothing.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"

namespace game::newGuide {

class OpeningStory : public Control {
public:
    /// The first line stands in the middle; the second one takes its place.
    void showStory(std::string_view text);
    void removeStory();

    /// All four pictures, as small as they must be.
    void showFourStory();
    /// Wanders to a picture, which then fills the frame.
    void moveStory(int picture);
    /// Jumps there.
    void setStory(int picture);
    void removeFourStory();

    /// From 5 to the start.
    void showCountDown(Callback<> done);
    void removeCountDown();
    /// Grows until it has swallowed all.
    void showLight(Callback<> done);

    /// A line in the black bar along the bottom.
    void showStoryTalk(std::string_view text);
    void removeStoryTalk();
    /// What the prince says.
    void showImageTalk();
    void removeImageTalk();

    /// Calls back in the dark, then lets the light in again.
    void showBlackBG(Callback<> done);

protected:
    void initialize() override;

private:
    Point frameOf(int picture) const;
    void onCount(Callback<> done);
    void showCount();

    Ref<CustomLabel> earlier, later;
    Ref<Container> pictures;
    Ref<engine::Tween> wandering;
    Ref<engine::Image> number, light, speech;
    int count = 0;
    Ref<DelayedCall> counting;
    Ref<Container> bar;
    Ref<CustomLabel> barText;
};

}  // namespace game::newGuide
