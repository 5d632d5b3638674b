// Tells the story: a dialogue between portraits, or a chapter's opening on a scroll.
//
//     story->setData(StoryTalkPopup::INFO, DataManager::getStoryInfoByID(stage));
//     story->show();
#pragma once

#include "engine/display/Image.h"
#include "engine/display/ImageLoader.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"

namespace game {

struct StoryContentData;

/// After a dialogue's last line it closes, marks the dialogue as read and raises "talkFinish".
class StoryTalkPopup : public Popup {
public:
    static constexpr const char* INFO = "info";
    static constexpr const char* OP = "op";

    StoryTalkPopup() : Popup(POPUP_TWO) {}

    /// INFO with a StoryInfoData, OP with a StoryOpData.
    void setData(std::string_view type, Value data);
    /// Modal, above every layer.
    void show();

    /// By the id of a dialogue or a chapter. The device remembers it for each character of each server.
    static bool isRead(int id);
    static void markRead(int id);

protected:
    void initialize() override;
    void draw() override;

private:
    void buildTalk();
    void buildOpening();
    void goOn();
    void onGone();
    void nextLine();
    void onPortraitsLoaded();
    void drawLine();
    void showSpeaker(const StoryContentData& line);
    void unroll();
    void setUnrolled(double share);
    void onUnrolled();

    bool isOpening = false;
    Value record;
    int lineIndex = -1;
    bool hasPortraits = false;

    Ref<Container> talk, portraitBox, opening;
    Ref<Panel> speech;
    Ref<ImageLoader> ground, portrait;
    Ref<CustomLabel> speaker, words, title, info;
    Ref<NineSlice> sheet, leftRod, rightRod;
    Ref<FrameClip> marker;
    Ref<Quad> catcher;
    Ref<Tween> unrolling;
};

}  // namespace game
