// The story before the first battle, in texts and four large pictures. The pictures lie in two rows of two,
// and the view moves from one picture to the next.
//
// `done` is called when an animation is over, or as soon as the screen is black in showBlackBG(). It is not
// called if the owner of the callback has been disposed.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"

namespace game::newGuide {

class OpeningStory : public Control {
public:
    /// Shows a line of text in the middle of the screen. The line before moves up and gets darker.
    void showStory(std::string_view text);
    void removeStory();

    /// Shows all four pictures together, reduced to the size of the screen.
    void showFourStory();
    /// Moves the view to a picture, from 1 to 4. The picture then fills the screen.
    void moveStory(int picture);
    /// Shows a picture, from 1 to 4, without a movement.
    void setStory(int picture);
    void removeFourStory();

    /// Shows the numbers from 5 to 1 and a start signal, one each second.
    void showCountDown(Callback<> done);
    void removeCountDown();
    /// Shows a light that grows until it covers the screen.
    void showLight(Callback<> done);

    /// Shows a line of text in a black bar at the bottom of the screen.
    void showStoryTalk(std::string_view text);
    void removeStoryTalk();
    /// Shows a speech bubble with the words of the prince.
    void showImageTalk();
    void removeImageTalk();

    /// Fades to black, calls `done`, and then fades in again.
    void showBlackBG(Callback<> done);

protected:
    void initialize() override;

private:
    Point positionFor(int picture) const;
    void countDown(Callback<> done);
    void showCount();

    Ref<CustomLabel> formerLine, newestLine;
    Ref<Container> pictures;
    Ref<engine::Tween> picturesMotion;
    Ref<engine::Image> countPicture, light, speechBubble;
    int count = 0;
    Ref<DelayedCall> countTimer;
    Ref<Container> textBar;
    Ref<CustomLabel> barText;
};

}  // namespace game::newGuide
