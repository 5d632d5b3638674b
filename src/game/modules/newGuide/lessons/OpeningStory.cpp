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

constexpr int TALE = 160000;

/// Loads the pictures that only the opening story needs.
void loadPictures(NewGuideController& guide) {
    const Callback<> loaded = guide.onward();
    auto& assets = ResourceManager::instance();
    assets.enqueue(
        {GameConfig::getResourceUrl("guide/guide.png"), GameConfig::getResourceUrl("guide/guide.xml")});
    assets.loadQueue(&guide, [loaded](double share) {
        if (share >= 1)
            loaded();
    });
}

// Return actions that call a function of OpeningStory: with these arguments, with one of the guide's texts,
// or with a callback that ends the step.
template <class... Wanted, class... Given>
Deed draw(void (OpeningStory::*part)(Wanted...), Given... given) {
    return [=](NewGuideController& guide) { (guide.layer().story().*part)(given...); };
}

Deed recite(void (OpeningStory::*part)(std::string_view), int talk) {
    return [=](NewGuideController& guide) { (guide.layer().story().*part)(NewGuideModel::getTalk(talk)); };
}

Deed drawUntilDone(void (OpeningStory::*part)(Callback<>)) {
    return [=](NewGuideController& guide) { (guide.layer().story().*part)(guide.onward()); };
}

/// Shows the dialogue with the prince, which the player reads page by page. If the dialogue does not exist,
/// the story continues without it.
void talkWithThePrince(NewGuideController& guide) {
    const Callback<> over = guide.onward();
    const auto tale = DataManager::storyMap.find(TALE);
    if (tale == DataManager::storyMap.end()) {
        after(0, &guide, [over] { over(); });
        return;
    }
    const auto dialogue = make<StoryTalkPopup>();
    dialogue->setData(StoryTalkPopup::INFO, tale->second);
    dialogue->on("talkFinish", dialogue.get(), [over] { over(); });
    dialogue->show();
}

void offerSkipping(NewGuideController& guide) {
    guide.offerSkipping();
}

void endStory(NewGuideController& guide) {
    guide.layer().endStory(false);
}

}  // namespace

Lesson openingStory() {
    using Story = OpeningStory;
    const Deed night = dim(1), skip = offerSkipping;
    return {
        .first = OPENING,
        .steps =
            {{9000, {night, loadPictures}, {done()}},
             {9001, {night, skip, recite(&Story::showStory, 2014)}, {seconds(1.5)}},
             {9002, {night, skip, recite(&Story::showStory, 2015)}, {seconds(1.5)}},
             {9003, {night, skip, draw(&Story::removeStory), draw(&Story::showFourStory)}, {seconds(2)}},
             {9004, {night, skip, draw(&Story::moveStory, 1)}, {seconds(2)}},
             {9005, {night, skip, drawUntilDone(&Story::showCountDown)}, {done()}},
             {9006, {night, skip, draw(&Story::removeCountDown), drawUntilDone(&Story::showLight)}, {done()}},
             {9007, {night, skip, draw(&Story::setStory, 2)}, {seconds(1)}},
             {9008, {night, skip, recite(&Story::showStoryTalk, 2016)}, {seconds(1.5)}},
             {9009, {night, skip, recite(&Story::showStoryTalk, 2017)}, {seconds(1.5)}},
             {9010, {night, skip, draw(&Story::removeStoryTalk), draw(&Story::moveStory, 3)}, {seconds(3)}},
             {9011, {night, skip, draw(&Story::moveStory, 4)}, {seconds(2)}},
             {9012, {night, skip, draw(&Story::showImageTalk)}, {seconds(3)}},
             {9013,
              {night, skip, draw(&Story::removeImageTalk), recite(&Story::showStoryTalk, 2018)},
              {seconds(2)}},
             {9014, {night, draw(&Story::removeStoryTalk), talkWithThePrince}, {done()}},
             {9015, {night, drawUntilDone(&Story::showBlackBG)}, {done()}},
             {9016, {draw(&Story::removeFourStory)}, {seconds(1)}},
             {9017, {endStory}}},
        .next = FIRST_BATTLE,
        .indoors = {9001, 9017}};
}

}  // namespace game::newGuide
