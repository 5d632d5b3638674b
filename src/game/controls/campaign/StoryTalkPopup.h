// Tells the story of the campaign: a dialogue with portraits, or the introduction to a chapter on a scroll.
//
//     story->setData(StoryTalkPopup::INFO, DataManager::getStoryInfoByID(mission));
//     story->show();
#pragma once

#include "engine/display/Image.h"
#include "engine/display/ImageLoader.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"

namespace game {

struct StoryContentData;

/// After the last line of a dialogue, the pop-up closes, marks the dialogue as read and raises "talkFinish".
/// An introduction only closes.
class StoryTalkPopup : public Popup {
public:
    static constexpr const char* INFO = "info";
    static constexpr const char* OP = "op";

    StoryTalkPopup() : Popup(POPUP_TWO) {}

    /// Sets what the pop-up tells. With INFO, `data` is a StoryInfoData: a dialogue. With OP, `data` is a
    /// StoryOpData: an introduction.
    void setData(std::string_view type, Value data);
    /// Shows the pop-up in front of all layers.
    void show();

    /// Returns whether the player has read the dialogue or introduction with this id. The device remembers
    /// this, separately for each player and server.
    static bool isRead(int id);
    static void markRead(int id);

protected:
    void initialize() override;
    void draw() override;

private:
    void buildTalk();
    void buildIntroduction();
    void continueStory();
    void onRemoved();
    void showNextLine();
    void onPortraitsLoaded();
    void showLine();
    void showSpeaker(const StoryContentData& line);
    void unrollScroll();
    void setUnrolled(double share);
    void onUnrolled();

    bool isIntroduction = false;
    Value record;
    int lineIndex = -1;
    bool isPortraitLoadingDone = false;

    Ref<Container> talk, portraitBox, introduction;
    Ref<Panel> speechPanel;
    Ref<ImageLoader> portraitBackground, portrait;
    Ref<CustomLabel> lblSpeaker, lblLine, lblTitle, lblInfo;
    Ref<NineSlice> sheet, leftRod, rightRod;
    Ref<FrameClip> tapMarker;
    Ref<Quad> touchArea;
    Ref<Tween> unrollTween;
};

}  // namespace game
