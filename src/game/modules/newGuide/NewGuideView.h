// What the guide lays over every screen: darkness with a hole in it, an arrow, who speaks, and pictures.
//
// A step shows what it needs, between beginStep() and endStep(); what it doesn't show again goes.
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

    /// Only its pieces take touches.
    DisplayObject* hitTest(Point own) override { return Container::hitTest(own); }

    /// The hostess of the tutorial comes, and goes again at its end.
    void initGuide();
    void disposeGuide();

    void beginStep();
    void endStep();

    /// While it is not, no touch reaches the game.
    void setOperable(bool isOperable);

    // Pointing, in stage coordinates. What lies above this layer is pointed at from above it.
    void showOverlay(const Rect& hole = {}, double alpha = 0.5, Container* container = nullptr);
    void hideOverlay();
    void showArrow(Point point, int style = NewGuideArrow::DOWN_STYLE, Container* container = nullptr);
    /// Comes up from the lower edge.
    void showFallArrow(Point point);
    void hideArrow();
    void showGridTip(const Rect& place);
    /// A card wanders from one place to the other, again and again; without a card the hand does alone.
    void showMoveCard(const Value& card, Point start, Point target);

    /// It has reached the game through the hole.
    bool letsThrough(const engine::Touch& touch) const;

    // Speaking; each has its voice.
    void showTalker(int talk, Point offset = {});
    void showBaseTalker(int talk, Point offset = {});
    void showLabel(int talk, std::string_view icon);
    void showCourse(int course);
    void showCloseCardTip(std::string_view text);

    // Cards that fly; the callback comes when one has arrived.
    void showCardToCardSet(int card, Point point, Callback<> done);
    void showBiggerCard(int card, Point start, Point target, Callback<> done);

    /// The opening, which begins with the first call.
    OpeningStory& story();
    /// At once, or out of the dark.
    void endStory(bool fades);

    /// On the stage, above everything.
    void showSkipButton(Callback<> skip);
    void removeSkipButton();

    /// One clip at a time, whatever the player has set. One that can't be had is passed over.
    void playSound(const std::string& name);
    void stopSound();

    /// The step has words for the player.
    bool isSpeaking() const { return hasSpoken; }

    /// Whether this object lies above the guide.
    bool isBelow(const DisplayObject& object) const;

protected:
    void initialize() override;
    void onDispose() override;
    bool covers(Point) const override { return false; }

private:
    /// On top, or below the arrow.
    void present(DisplayObject* piece, bool fadesIn = true);
    void presentLow(DisplayObject* piece);
    void speak(NewGuideBaseTalker& talker, int talk, Point offset);
    void moveTo(DisplayObject& piece, Container* container);
    void stopFalling();

    Ref<Quad> blocker;
    Ref<NewGuideOverlay> overlay;
    Ref<NewGuideArrow> arrow;
    Ref<NewGuideBaseTalker> baseTalker;
    Ref<NewGuideTalker> talker;
    Ref<NewGuideLabel> label;
    Ref<NewGuideGridTip> gridTip;
    Ref<OpeningStory> opening;
    Ref<CustomButton> skipButton;

    /// What the present step shows, and what the last one did.
    std::vector<Ref<DisplayObject>> shown, leaving;
    bool hasSpoken = false, canSkip = false;
    Ref<engine::PlayingSound> voice;
    Ref<engine::Tween> falling;
};

}  // namespace game::newGuide
