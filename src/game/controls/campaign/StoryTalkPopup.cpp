/*
 * Plays a campaign story in one of two forms: spoken lines in turn, or a chapter text on a scroll
 * that unrolls. setData only stores the record and marks the data as changed; draw then hides the
 * old content and starts the chosen form. The touchability of touchArea is the gate both forms
 * share: draw closes it, and showLine or onUnrolled opens it once there is something to read. A
 * dialogue goes from showNextLine to showLine, with the atlas loaded before the first line, and a
 * tap leads back to showNextLine.
 */
#include "game/controls/campaign/StoryTalkPopup.h"

#include "engine/core/Event.h"
#include "engine/display/Touch.h"
#include "engine/io/Store.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/role/HeroFigure.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/PlatformManager.h"
#include "game/manager/ResourceManager.h"
#include "game/records/battle/StoryInfoData.h"
#include "game/records/battle/StoryOpData.h"
#include "game/records/common/CardData.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

// Only the player's own portrait comes from this atlas; other speakers have a picture file each.
constexpr const char* PORTRAIT_ATLAS = "createCharacter";
/// The picture number that marks the lines of the player himself.
constexpr int PLAYER_PICTURE = 9999;
constexpr Point PORTRAIT_SIZE{238, 329};
constexpr double ROD_WIDTH = 34;

Store& store() {
    return Store::named("storyInfo");
}

// Returns the quality of the card with this picture. It decides the background of the portrait. Speakers
// without a card have a default quality.
int qualityOfPicture(int picture) {
    constexpr int DEFAULT_QUALITY = 2;
    const std::string name = std::to_string(picture);
    const auto card = std::ranges::find_if(DataManager::cardMap,
                                           [&](const auto& entry) { return entry.second->res == name; });
    return card == DataManager::cardMap.end() ? DEFAULT_QUALITY : card->second->lv;
}

// On server 3, story 12 of the player "Hero" has the key "3|Hero|12". If this form changes,
// stories already read count as unread.
std::string storyKey(int id) {
    return std::to_string(PlatformManager::serverId) + "|" + DataManager::userData->playerName + "|" +
           std::to_string(id);
}

}  // namespace

bool StoryTalkPopup::isRead(int id) {
    return store()["readStory"].has(storyKey(id));
}

void StoryTalkPopup::markRead(int id) {
    Value readStories = store()["readStory"].isObject() ? store()["readStory"] : Value::object();
    readStories.set(storyKey(id), id);
    store().set("readStory", readStories);
}

void StoryTalkPopup::setData(std::string_view type, Value data) {
    isIntroduction = type == OP;
    record = std::move(data);
    lineIndex = -1;
    invalidate(Flag::Data);
}

void StoryTalkPopup::show() {
    if (!CustomPopUpManager::isPopUp(this))
        CustomPopUpManager::addPopUp(this, nullptr, true);
}

void StoryTalkPopup::initialize() {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    if (background())
        background()->setVisible(false);
    buildTalk();
    buildIntroduction();
    tapMarker = add(frameClip("hand-tip", "scene", 4));
    Clock::lowFrameRate().add(tapMarker->motion());
    // On a wide screen, the player can also tap beside the window.
    touchArea =
        centreIn(add(make<Quad>(GameConfig::gameWidth, GameConfig::gameHeight, 0, 0)), contentBounds());
    touchArea->setName("story");
    touchArea->on("touch", this, [this](Event& event) {
        if (Touch::of(event).endedOver(*touchArea))
            continueStory();
    });
    // Escape takes the same path as a tap, so it cannot skip a text that is still appearing.
    on("escape", this, &StoryTalkPopup::continueStory);
    on("removedFromStage", this, &StoryTalkPopup::onRemoved);
}

void StoryTalkPopup::buildTalk() {
    talk = add(make<Container>());
    speechPanel = talk->add(panel(Panel::PANEL_SEVENTEEN));
    lblSpeaker = talk->add(label({.size = 26, .colour = Ink::ACCENT, .bold = true}));
    lblLine = talk->add(label({.size = 24, .colour = Ink::PLAIN, .leading = 4}), 0, 0, width() / 2 - 30);
    lblLine->setWrap(true);
    portraitBox = talk->add(make<Container>());
    const Rect grid{30, 30, 90, 90};
    portraitBox->add(picture("map/border-in", "modulesUI", grid), 0, 0, PORTRAIT_SIZE.x, PORTRAIT_SIZE.y);
    const auto portraitArea = portraitBox->add(make<Container>());
    portraitArea->setClip(Rect{5, 5, PORTRAIT_SIZE.x - 10, PORTRAIT_SIZE.y - 10});
    portraitBackground = portraitArea->add(make<ImageLoader>());
    portrait = portraitArea->add(make<ImageLoader>());
    portraitBox->add(picture("map/border", "modulesUI", grid), 0, 0, PORTRAIT_SIZE.x, PORTRAIT_SIZE.y);
}

void StoryTalkPopup::buildIntroduction() {
    const double sheetWidth = width() / 2 + 60;
    introduction = add(make<Container>());
    sheet = introduction->add(picture("map/map-bg", "modulesUI", {24, 24, 16, 16}), -sheetWidth / 2, 0,
                              sheetWidth);
    lblTitle = introduction->add(label({.size = 32, .colour = 0x8C1C10, .bold = true}));
    lblInfo = introduction->add(label({.size = 24, .colour = 0x40260E, .leading = 6}), 40 - sheetWidth / 2, 0,
                                sheetWidth - 80);
    lblInfo->setWrap(true);
    // The sheet and its texts lie around x = 0 of this container, so a change of its horizontal
    // scale unrolls the sheet to both sides at once. In a window 960 wide, the sheet is 540 wide
    // and reaches from -270 to 270.
    introduction->setX(width() / 2);
    // The rods are children of the pop-up, not of the container, so its scaling does not squeeze
    // them.
    for (Ref<NineSlice>* rod : {&leftRod, &rightRod})
        *rod = add(picture("map/map-border", "modulesUI", {0, 30, ROD_WIDTH, 20}));
}

void StoryTalkPopup::draw() {
    Popup::draw();
    if (!isInvalid(Flag::Data))
        return;
    // An unrolling still under way would go on moving the sheet, and would allow taps before the
    // new content is ready.
    if (unrollTween)
        unrollTween->cancel();
    setAllVisible(false, talk, tapMarker, lblTitle, lblInfo);
    setAllVisible(isIntroduction, introduction, leftRod, rightRod);
    touchArea->setTouchable(false);
    if (isIntroduction)
        unrollScroll();
    else if (lineIndex < 0)
        showNextLine();
}

// Does nothing until the whole text is visible.
void StoryTalkPopup::continueStory() {
    if (!touchArea->isTouchable())
        return;
    if (isIntroduction)
        removeFromParent();
    else
        showNextLine();
}

void StoryTalkPopup::onRemoved() {
    // The portrait may show a texture of the atlas, so it lets go of it before the release. The
    // flag then makes the next dialogue load the atlas again.
    portrait->setSource(Ref<Texture>());
    Atlases::release(PORTRAIT_ATLAS, this);
    isPortraitLoadingDone = false;
}

void StoryTalkPopup::showNextLine() {
    const auto story = record.as<StoryInfoData>();
    if (!story)
        return;
    // A story without lines ends here on the first call, because 0 >= 0.
    if (++lineIndex >= std::ssize(story->talks)) {
        // The removal may drop the last other reference, and the steps after it still need this
        // object.
        const Ref<StoryTalkPopup> keepAlive(this);
        removeFromParent();
        // The mark comes before the event, so a listener to "talkFinish" already finds the
        // dialogue read.
        markRead(story->id);
        dispatch("talkFinish");
    } else if (isPortraitLoadingDone) {
        showLine();
    } else {
        LoadServiceBar::instance().show();
        Atlases::loadFor(PORTRAIT_ATLAS, this, &StoryTalkPopup::onPortraitsLoaded);
    }
}

// This is also called if the portraits could not be loaded. Then the dialogue goes on without them.
void StoryTalkPopup::onPortraitsLoaded() {
    LoadServiceBar::instance().hide();
    isPortraitLoadingDone = true;
    showLine();
}

void StoryTalkPopup::showLine() {
    const auto story = record.as<StoryInfoData>();
    // While the atlas loads, setData can set the index back to -1. The callback then shows
    // nothing, and draw starts the new story.
    if (!story || lineIndex < 0 || lineIndex >= std::ssize(story->talks))
        return;
    showSpeaker(*story->talks[lineIndex]);
    lblLine->setText(story->talks[lineIndex]->content);
    // The box is built around the size of the new text, so the label must be measured first.
    lblLine->validate();

    const bool isPortraitLeft = lineIndex % 2 == 0;
    const Point size{lblLine->width() + 50, lblLine->height() + 90};
    const Rect box{(width() - size.x) / 2 + (isPortraitLeft ? 130 : -130), height() - 50 - size.y, size.x,
                   size.y};
    speechPanel->place(box.x, box.y, box.width, box.height);
    lblSpeaker->place(box.x + 25, box.y + 14);
    lblLine->place(box.x + 25, box.y + 56);
    portraitBox->place(isPortraitLeft ? box.x - 10 - PORTRAIT_SIZE.x : box.right() + 10,
                       box.bottom() - PORTRAIT_SIZE.y);
    tapMarker->place(box.right() - 62, box.bottom() - 36);
    setAllVisible(true, talk, tapMarker);
    touchArea->setTouchable(true);
}

void StoryTalkPopup::showSpeaker(const StoryContentData& line) {
    const UserData& player = *DataManager::userData;
    const bool isPlayer = line.res == PLAYER_PICTURE;
    lblSpeaker->setText((isPlayer ? player.playerName : line.name) + ":");
    portrait->setScale(isPlayer ? 0.7 : 1);
    portraitBackground->setVisible(!isPlayer);
    portraitBackground->setSource(
        GameConfig::getResourceUrl("card/background" + std::to_string(qualityOfPicture(line.res)) + ".png"));
    portraitBackground->place(0, 0, PORTRAIT_SIZE.x, PORTRAIT_SIZE.y);
    // If the atlas failed to load, the player's line gets an empty portrait, so that the previous
    // speaker's picture does not stay beside it.
    if (!isPlayer)
        portrait->setSource(GameConfig::getResourceUrl("card/" + std::to_string(line.res) + ".png"));
    else if (ResourceManager::instance().getTextureAtlas(PORTRAIT_ATLAS))
        portrait->setSource(texture(ownPicture(player.sex == 0 ? "female" : "male"), PORTRAIT_ATLAS));
    else
        portrait->setSource(Ref<Texture>());
}

void StoryTalkPopup::unrollScroll() {
    if (const auto chapter = record.as<StoryOpData>()) {
        lblTitle->setText(chapter->name);
        lblInfo->setText(chapter->info);
    }
    lblInfo->validate();
    // The 90 pixels are 64 above the text and 26 below it. In a window 640 high, a text of 210
    // gives a sheet of 300 at y = 170, and rods from 150 to 490.
    sheet->setHeight(lblInfo->height() + 90);
    sheet->setY(std::floor((height() - sheet->height()) / 2));
    centreOn(lblTitle, {0, sheet->y() + 36});
    lblInfo->setY(sheet->y() + 64);
    for (const auto& rod : {leftRod, rightRod})
        rod->place(0, sheet->y() - 20, ROD_WIDTH, sheet->height() + 40);
    centreOn(tapMarker, {width() / 2, sheet->bounds().bottom() + 10});

    // Closes the scroll before the tween first runs, so it does not appear open for a moment.
    setUnrolled(0);
    unrollTween = tween(this, 0.8, ease::inOut);
    unrollTween->animate([] { return 0.0; }, [this](double share) { setUnrolled(share); }, 1)
        ->onComplete(this, &StoryTalkPopup::onUnrolled);
}

void StoryTalkPopup::setUnrolled(double share) {
    // Keeps the middle of each rod on an edge of the sheet. With a sheet of 540 around x = 480, a
    // share of 0.5 gives a half width of 135, so the rods stand at 328 and 598.
    const double halfWidth = share * sheet->width() / 2;
    introduction->setScaleX(share);
    leftRod->setX(introduction->x() - halfWidth - ROD_WIDTH / 2);
    rightRod->setX(introduction->x() + halfWidth - ROD_WIDTH / 2);
}

void StoryTalkPopup::onUnrolled() {
    setAllVisible(true, tapMarker, lblTitle, lblInfo);
    touchArea->setTouchable(true);
}

}  // namespace game
