// The layer over all screens on which the guide shows its darkness, its arrow, its texts and its pictures.
//
// To show a step, call beginShowingStep(), then the functions for everything that the step shows, and then
// finishShowingStep(). The last call removes what only the former step has shown.
#pragma once

#include "engine/display/Touch.h"
#include "engine/io/Sound.h"
#include "game/base/View.h"
#include "game/controls/CustomButton.h"
#include "game/controls/NewGuideArrow.h"
#include "game/modules/newGuide/parts/NewGuideOverlay.h"

namespace game::newGuide {

class NewGuideBaseTalker;
class NewGuideGridTip;
class NewGuideLabel;
class NewGuideTalker;
class OpeningStory;

class NewGuideView : public View {
public:
    NewGuideView();
    ~NewGuideView() override;

    /// Receives touches only on its children.
    DisplayObject* hitTest(Point point) override { return Container::hitTest(point); }

    /// Creates the hostess, the woman who leads through the tutorial. disposeGuide() removes her.
    void initGuide();
    void disposeGuide();

    void beginShowingStep();
    void finishShowingStep();

    /// Allows or blocks touches on the game behind the guide.
    void setGameTouchable(bool isTouchable);

    // Functions that point at something, in stage coordinates. If the target lies in front of this layer,
    // showOverlay() and showArrow() move the darkness and the arrow into `container`, so that they lie in
    // front of the target.
    void showOverlay(const Rect& hole = {}, double alpha = 0.5, Container* container = nullptr);
    void hideOverlay();
    void showArrow(Point point, int style = NewGuideArrow::DOWN_STYLE, Container* container = nullptr);
    /// Moves the arrow up from the lower edge of the screen to this point.
    void showFallArrow(Point point);
    void hideArrow();
    /// Shows a blinking frame around an area.
    void showGridTip(const Rect& area);
    /// Shows again and again how a hand drags a card from `start` to `target`. If `card` is empty, only the
    /// hand moves.
    void showMoveCard(const Value& card, Point start, Point target);

    /// Returns whether this touch began in the hole, and so reached the game.
    bool letsThrough(const engine::Touch& touch) const;

    // Functions that explain something to the player. `talk` is the number of a text, see
    // NewGuideModel::getTalk(). All but showCloseCardTip() also play a recorded voice.
    /// The text stands on a sheet of paper beside the woman of the tutorial.
    void showTalker(int talk, Point offset = {});
    /// The text stands on a sheet of paper.
    void showBaseTalker(int talk, Point offset = {});
    /// The text stands in large letters, with the picture of a battle button in it.
    void showLabel(int talk, std::string_view icon);
    /// Shows the picture with this number, which explains a rule of the game.
    void showCourse(int course);
    /// Shows a line of text below the details of a card.
    void showCloseCardTip(std::string_view text);

    // Functions that let a card fly. `done` is called when the card has arrived.
    /// The card flies from the middle of the screen to `point`, and disappears there.
    void showCardToCardSet(int card, Point point, Callback<> done);
    /// The card grows while it flies from `start` to `target`.
    void showBiggerCard(int card, Point start, Point target, Callback<> done);

    /// Returns the opening story. The first call creates it.
    OpeningStory& story();
    /// Removes the opening story, its pictures and the skip button. If `fadesIn` is true, the game slowly
    /// appears out of black. Does nothing if there is no opening story.
    void endStory(bool fadesIn);

    /// Shows a button over everything else. A tap on it calls `skip`.
    void showSkipButton(Callback<> skip);
    void removeSkipButton();

    /// Plays a recording, and stops the one before. The player's sound settings have no influence. A file
    /// that does not exist is skipped.
    void playSound(const std::string& name);
    void stopSound();

    /// Returns whether the present step has a recorded voice. The recording may be over.
    bool hasSpoken() const { return hasSpoken_; }

    /// Returns whether the guide lies behind `object`.
    bool isBehind(const DisplayObject& object) const;

protected:
    void initialize() override;
    void onDispose() override;
    bool covers(Point) const override { return false; }

private:
    /// Shows an object for the present step, in front of everything else on this layer.
    void addStepObject(DisplayObject* piece, bool fadesIn = true);
    /// Shows an object for the present step, behind the arrow.
    void addStepObjectBehindArrow(DisplayObject* piece);
    void speak(NewGuideBaseTalker& talker, int talk, Point offset);
    void moveToContainer(DisplayObject& piece, Container* container);
    void stopArrow();

    Ref<Quad> touchBlocker;
    Ref<NewGuideOverlay> overlay;
    Ref<NewGuideArrow> arrow;
    Ref<NewGuideBaseTalker> baseTalker;
    Ref<NewGuideTalker> talker;
    Ref<NewGuideLabel> label;
    Ref<NewGuideGridTip> gridTip;
    Ref<OpeningStory> story_;
    Ref<CustomButton> btnSkip;

    /// The objects that the present step shows.
    std::vector<Ref<DisplayObject>> stepObjects;
    /// The objects of the former step that the present step has not shown again. finishShowingStep() removes
    /// them.
    std::vector<Ref<DisplayObject>> formerStepObjects;
    bool hasSpoken_ = false, isSkipButtonNeeded = false;
    Ref<engine::PlayingSound> playingVoice;
    Ref<engine::Tween> arrowMotion;
};

}  // namespace game::newGuide
