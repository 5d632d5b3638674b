// The opening of the tutorial: pictures, texts and a dialogue tell how the player came into this world.
#include "game/modules/newGuide/parts/OpeningStory.h"

#include "engine/core/Event.h"
#include "game/controls/campaign/StoryTalkPopup.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"
#include "game/modules/newGuide/NewGuideController.h"
#include "game/modules/newGuide/NewGuideModel.h"
#include "game/modules/newGuide/NewGuideView.h"
#include "game/modules/newGuide/lessons/Lessons.h"
#include "game/records/battle/StoryInfoData.h"

namespace game::newGuide {

namespace {

constexpr int DIALOGUE_ID = 160000;

/// Loads the pictures that only the opening story needs.
void loadPictures(NewGuideController& guide) {
    const Callback<> loaded = guide.nextStepCallback();
    auto& assets = ResourceManager::instance();
    assets.enqueue(
        {GameConfig::getResourceUrl("guide/guide.png"), GameConfig::getResourceUrl("guide/guide.xml")});
    assets.loadQueue(&guide, [loaded](double share) {
        if (share >= 1)
            loaded();
    });
}

/// Returns an action that calls a function of OpeningStory with these arguments.
template <class... Params, class... Args>
LessonAction callStory(void (OpeningStory::*function)(Params...), Args... args) {
    return [=](NewGuideController& guide) { (guide.layer().story().*function)(args...); };
}

/// Returns an action that passes the guide's text with the number `talk` to a function of OpeningStory.
LessonAction showStoryText(void (OpeningStory::*function)(std::string_view), int talk) {
    return
        [=](NewGuideController& guide) { (guide.layer().story().*function)(NewGuideModel::getTalk(talk)); };
}

/// Returns an action that passes a callback to a function of OpeningStory. The callback ends the step.
LessonAction callStoryUntilDone(void (OpeningStory::*function)(Callback<>)) {
    return [=](NewGuideController& guide) { (guide.layer().story().*function)(guide.nextStepCallback()); };
}

/// Shows the dialogue with the prince, which the player reads page by page. If the dialogue does not exist,
/// the story continues without it.
void talkWithThePrince(NewGuideController& guide) {
    const Callback<> onEnd = guide.nextStepCallback();
    const auto story = DataManager::storyMap.find(DIALOGUE_ID);
    if (story == DataManager::storyMap.end()) {
        after(0, &guide, [onEnd] { onEnd(); });
        return;
    }
    const auto dialogue = make<StoryTalkPopup>();
    dialogue->setData(StoryTalkPopup::INFO, story->second);
    dialogue->on("talkFinish", dialogue.get(), [onEnd] { onEnd(); });
    dialogue->show();
}

void showSkipButton(NewGuideController& guide) {
    guide.showSkipButton();
}

void endStory(NewGuideController& guide) {
    guide.layer().endStory(false);
}

}  // namespace

Lesson openingStory() {
    using Story = OpeningStory;
    const LessonAction black = dim(1), skippable = showSkipButton;
    return {
        .firstStep = OPENING,
        .steps = {{9000, {black, loadPictures}, {callbackCalled()}},
                  {9001, {black, skippable, showStoryText(&Story::showStory, 2014)}, {seconds(1.5)}},
                  {9002, {black, skippable, showStoryText(&Story::showStory, 2015)}, {seconds(1.5)}},
                  {9003,
                   {black, skippable, callStory(&Story::removeStory), callStory(&Story::showFourStory)},
                   {seconds(2)}},
                  {9004, {black, skippable, callStory(&Story::moveStory, 1)}, {seconds(2)}},
                  {9005, {black, skippable, callStoryUntilDone(&Story::showCountDown)}, {callbackCalled()}},
                  {9006,
                   {black, skippable, callStory(&Story::removeCountDown),
                    callStoryUntilDone(&Story::showLight)},
                   {callbackCalled()}},
                  {9007, {black, skippable, callStory(&Story::setStory, 2)}, {seconds(1)}},
                  {9008, {black, skippable, showStoryText(&Story::showStoryTalk, 2016)}, {seconds(1.5)}},
                  {9009, {black, skippable, showStoryText(&Story::showStoryTalk, 2017)}, {seconds(1.5)}},
                  {9010,
                   {black, skippable, callStory(&Story::removeStoryTalk), callStory(&Story::moveStory, 3)},
                   {seconds(3)}},
                  {9011, {black, skippable, callStory(&Story::moveStory, 4)}, {seconds(2)}},
                  {9012, {black, skippable, callStory(&Story::showImageTalk)}, {seconds(3)}},
                  {9013,
                   {black, skippable, callStory(&Story::removeImageTalk),
                    showStoryText(&Story::showStoryTalk, 2018)},
                   {seconds(2)}},
                  {9014, {black, callStory(&Story::removeStoryTalk), talkWithThePrince}, {callbackCalled()}},
                  {9015, {black, callStoryUntilDone(&Story::showBlackBG)}, {callbackCalled()}},
                  {9016, {callStory(&Story::removeFourStory)}, {seconds(1)}},
                  {9017, {endStory}}},
        .nextPart = FIRST_BATTLE,
        .dependentSteps = {9001, 9017}};
}

}  // namespace game::newGuide
