/*
 * Draws everything that a lesson shows: speech with its recordings, pictures, flying cards, the
 * opening story, and the darkness with its hole and arrow. A step's actions run between
 * beginShowingStep() and finishShowingStep(). The first sets the old step's objects aside, the
 * actions claim or add what they need, and the second removes what nobody has claimed. The voice
 * and the skip button end in the same way unless the new step asks for them. The overlay and the
 * arrow are permanent, but can move into another container to appear in front of a control there,
 * and return when they are hidden.
 */
#include "game/modules/newGuide/NewGuideView.h"

#include "engine/display/FindShown.h"
#include "engine/display/Motion.h"
#include "engine/display/Stage.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/cards/BiggerCard.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"
#include "game/modules/newGuide/NewGuideModel.h"
#include "game/modules/newGuide/parts/NewGuideTalker.h"
#include "game/modules/newGuide/parts/OpeningStory.h"

namespace game::newGuide {

namespace {

constexpr double FADE_SECONDS = 0.3, STORY_FADE_SECONDS = 0.5;
constexpr Point LABEL_ICON_OFFSET{110, -5};
constexpr Point POINTING_HAND_OFFSET{45, 90};
constexpr double CLOSE_TIP_OFFSET_Y = 235;
constexpr double SCREEN_MARGIN = 6, ARROW_HALF_WIDTH = 42;

}  // namespace

NewGuideView::NewGuideView() = default;
NewGuideView::~NewGuideView() = default;

void NewGuideView::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    // An invisible sheet over the whole view. It is the lowest child, and catches touches while it
    // is visible.
    touchBlocker = add(make<Quad>(width(), height(), 0x000000, 0));
    overlay = add(make<NewGuideOverlay>());
    arrow = add(make<NewGuideArrow>());
    arrow->setName("guideArrow");
    overlay->setName("guideOverlay");
    setAllVisible(false, touchBlocker, overlay, arrow);
    // The player has touched something that the guide blocks, so show him the hole.
    overlay->on("touch", this, [this](Event& event) {
        if (Touch::of(event).began() && !touchBlocker->isVisible() && !overlay->hole().isEmpty()) {
            overlay->flashBorder();
            arrow->jump();
        }
    });
    // These two are not added to the view here. The steps that need them add them, and they are
    // reused afterwards.
    baseTalker = make<NewGuideBaseTalker>();
    label = make<NewGuideLabel>();
}

void NewGuideView::initGuide() {
    if (!talker)
        talker = make<NewGuideTalker>();
}

// The next showTalker() makes a new talker after this.
void NewGuideView::disposeGuide() {
    if (const auto hostess = std::exchange(talker, nullptr))
        hostess->dispose();
}

// Steps ----------------------------------------------------------------------------------------------------

void NewGuideView::beginShowingStep() {
    // finishShowingStep() must run before this is called again. Otherwise the list set aside is
    // overwritten, and its objects stay on the screen.
    formerStepObjects = std::exchange(stepObjects, {});
    hasSpoken_ = isSkipButtonNeeded = false;
}

void NewGuideView::finishShowingStep() {
    // Only takes the objects off the screen and doesn't dispose them, because the talkers, the
    // label and the grid tip are shown again by later steps.
    for (const auto& piece : std::exchange(formerStepObjects, {}))
        piece->removeFromParent();
    // Hide the golden border of the hole while the blinking frame is shown.
    overlay->setBorderVisible(!gridTip || !gridTip->parent());
    // A step without sound cuts off the recording of the step before. A step with sound has
    // already done so in playSound().
    if (!hasSpoken_)
        stopSound();
    if (!isSkipButtonNeeded)
        removeSkipButton();
}

void NewGuideView::addStepObject(DisplayObject* piece, bool fadesIn) {
    stepObjects.emplace_back(piece);
    // An object that the last step showed too is claimed here. It stays where it is, without a
    // second fade that would make it flicker.
    if (std::erase(formerStepObjects, Ref<DisplayObject>(piece)) > 0)
        return;
    add(piece);
    // Sets the alpha in both cases, because a reused object can have been taken away in the middle
    // of a fade.
    piece->setAlpha(fadesIn ? 0 : 1);
    if (fadesIn)
        fadeTo(piece, 1, FADE_SECONDS);
}

void NewGuideView::addStepObjectBehindArrow(DisplayObject* piece) {
    addStepObject(piece, false);
    // Places the object over the darkness but under the arrow, which comes after the overlay in
    // the order of children.
    setIndex(piece, indexOf(overlay.get()) + 1);
}

void NewGuideView::setGameTouchable(bool isTouchable) {
    // Touches reach the game only while the blocker is hidden.
    touchBlocker->setVisible(!isTouchable);
}

bool NewGuideView::isBehind(const DisplayObject& object) const {
    return isDrawnOver(object, *this);
}

// Pointing --------------------------------------------------------------------------------------------------

void NewGuideView::moveToContainer(DisplayObject& piece, Container* container) {
    // Null brings the piece home: the arrow to the top, the overlay to index 1, just above the
    // touch blocker. Nothing happens if the piece is already in the right place, so repeated calls
    // don't change the order.
    if (container && piece.parent() != container)
        container->add(&piece);
    else if (!container && piece.parent() != this)
        addAt(Ref<DisplayObject>(&piece), &piece == arrow.get() ? count() : 1);
}

void NewGuideView::showOverlay(const Rect& hole, double alpha, Container* container) {
    moveToContainer(*overlay, container);
    overlay->setHollowRectangle(hole, alpha);
    overlay->setVisible(true);
}

void NewGuideView::hideOverlay() {
    overlay->setVisible(false);
    moveToContainer(*overlay, nullptr);
}

// Judges a touch by where it began, so a drag that starts in the hole counts even if it leaves it.
// The skip button lies over the guide, so a touch on it doesn't count as one on the hole.
bool NewGuideView::letsThrough(const Touch& touch) const {
    return overlay->isVisible() && !touchBlocker->isVisible() && overlay->hole().contains(touch.start()) &&
           !(btnSkip && btnSkip->boundsIn(*stage()).contains(touch.start()));
}

void NewGuideView::showArrow(Point point, int style, Container* container) {
    // A rising motion that still runs would move the arrow away from the new place.
    stopArrow();
    moveToContainer(*arrow, container);
    // Keeps the whole arrow on the screen: for a control centred at x = 20, the arrow stands at x
    // = 42.
    arrow->place(std::clamp(point.x, ARROW_HALF_WIDTH, width() - ARROW_HALF_WIDTH), point.y);
    arrow->setStyle(style);
    arrow->setVisible(true);
    arrow->play();
}

void NewGuideView::showFallArrow(Point point) {
    // A waiting step calls this again and again, but the arrow moves up only once.
    if (!arrowMotion) {
        // showArrow() clears `arrowMotion`, so the motion must be stored after this call. From
        // then on it marks that the arrow has risen, until stopArrow() clears it.
        showArrow({point.x, height()}, NewGuideArrow::UP_STYLE);
        arrowMotion = engine::moveTo(arrow.get(), point.x, point.y, 0.8, ease::in);
    } else if (arrowMotion->isDone()) {
        // After the rise, the arrow follows the control if that moves.
        arrow->place(point.x, point.y);
    }
}

void NewGuideView::stopArrow() {
    if (arrowMotion)
        std::exchange(arrowMotion, nullptr)->cancel();
}

void NewGuideView::hideArrow() {
    stopArrow();
    arrow->setVisible(false);
    arrow->stop();
    moveToContainer(*arrow, nullptr);
}

void NewGuideView::showGridTip(const Rect& area) {
    // Made once and kept for later steps. finishShowingStep() looks at its parent to tell whether
    // it is shown.
    if (!gridTip)
        gridTip = make<NewGuideGridTip>();
    gridTip->place(area.x, area.y, area.width, area.height);
    addStepObjectBehindArrow(gridTip.get());
    gridTip->play();
}

void NewGuideView::showMoveCard(const Value& card, Point start, Point target) {
    const auto cardWithHand = make<Container>();
    // The demonstration lies over the controls that the player should use, so it must not catch
    // touches.
    cardWithHand->setTouchable(false);
    // If the value holds no card record, only the hand moves.
    if (const auto record = card.as<CardData>())
        cardWithHand->add(make<BaseCardItemRenderer>())->setData(record);
    cardWithHand->add(picture("hand", "scene"), POINTING_HAND_OFFSET.x, POINTING_HAND_OFFSET.y);
    addStepObjectBehindArrow(cardWithHand.get());
    // The card rests, moves and fades out, and then begins again. `time` is the number of seconds since it
    // began.
    constexpr double REST_SECONDS = 0.3, MOVE_SECONDS = 0.7, VANISH_SECONDS = 0.3,
                     TOTAL_SECONDS = REST_SECONDS + MOVE_SECONDS + VANISH_SECONDS;
    const auto showAtTime = [=, piece = cardWithHand.get()](double time) {
        // The clamps hold the card at the start for the first 0.3 s and opaque for the first 1.0
        // s. At 0.65 s the progress is 0.35 / 0.7 = 0.5, halfway. At 1.15 s the alpha is 1 - 0.15
        // / 0.3 = 0.5.
        const double progress = std::clamp((time - REST_SECONDS) / MOVE_SECONDS, 0.0, 1.0);
        piece->place(std::lerp(start.x, target.x, progress), std::lerp(start.y, target.y, progress));
        piece->setAlpha(1 - std::clamp((time - REST_SECONDS - MOVE_SECONDS) / VANISH_SECONDS, 0.0, 1.0));
    };
    // Puts the card at its start at once, so that it doesn't appear elsewhere before the tween
    // first runs.
    showAtTime(0);
    // The value runs from 0 to TOTAL_SECONDS in just that time, so it can serve as the elapsed
    // time.
    tween(cardWithHand.get(), TOTAL_SECONDS)
        ->animate([] { return 0.0; }, showAtTime, TOTAL_SECONDS)
        ->setRepeat(0);
}

// Speaking -------------------------------------------------------------------------------------------------

void NewGuideView::speak(NewGuideBaseTalker& talker, int talk, Point offset) {
    addStepObject(&talker);
    talker.setData(NewGuideModel::getTalk(talk));
    // Lays out the new text now, because the centring below needs the final size.
    talker.validate();
    centreIn(&talker, contentBounds());
    // Limits only the right side: in a view 1000 wide, a talker 300 wide stands at x = 694 at
    // most.
    talker.place(std::min(talker.x() + offset.x, width() - talker.width() - SCREEN_MARGIN),
                 talker.y() + offset.y);
    playSound("talk" + std::to_string(talk));
}

void NewGuideView::showTalker(int talk, Point offset) {
    initGuide();
    speak(*talker, talk, offset);
}

void NewGuideView::showBaseTalker(int talk, Point offset) {
    speak(*baseTalker, talk, offset);
}

void NewGuideView::showLabel(int talk, std::string_view icon) {
    addStepObject(label.get());
    label->setData(NewGuideModel::getTalk(talk), icon, LABEL_ICON_OFFSET);
    centreIn(label.get(), contentBounds());
    playSound("talk" + std::to_string(talk));
}

void NewGuideView::showCourse(int course) {
    const auto image = pictureFile("guide/course" + std::to_string(course) + ".png");
    addStepObject(image.get());
    const auto hand = tappingHand();
    addStepObject(hand.get());
    // Runs at once and again when the picture has loaded, since its size can be unknown until
    // then. The hand stays hidden while the area is empty. With the picture's right edge at 800,
    // its bottom at 500 and a hand 50 wide, the hand stands at (690, 465).
    const auto centre = [this, picture = image.get(), hand] {
        const Rect area = centreIn(picture, contentBounds())->bounds();
        hand->setVisible(!area.isEmpty());
        hand->place(area.right() - 60 - hand->width(), area.bottom() - 35);
    };
    image->on("complete", image.get(), centre);
    centre();
    playSound("course" + std::to_string(course));
}

void NewGuideView::showCloseCardTip(std::string_view text) {
    const auto tip = game::label({.size = 26}, text);
    stage()->add(tip);
    centreOn(tip.get(), {width() / 2, height() / 2 + CLOSE_TIP_OFFSET_Y});
    tip->setTouchable(false);
    // Listed directly, because addStepObject() would move the tip from the stage into this view.
    // It still disappears with the step.
    stepObjects.push_back(tip);
}

// Reads each recording only when it is played. There are many, and a player hears each of them only once.
void NewGuideView::playSound(const std::string& name) {
    // Set even if the file can't be read. The step then stays silent, and the old voice has been
    // stopped anyway.
    hasSpoken_ = true;
    stopSound();
    const std::string file = GameConfig::getResourceUrl("guide/sound/" + name + ".mp3");
    if (auto bytes = Folder::application().read(file))
        playingVoice = make<Sound>(std::move(*bytes), name)->play();
}

void NewGuideView::stopSound() {
    if (playingVoice)
        std::exchange(playingVoice, nullptr)->stop();
}

// Cards ----------------------------------------------------------------------------------------------------

void NewGuideView::showCardToCardSet(int id, Point point, Callback<> done) {
    const auto card = make<BiggerCard>();
    card->setData(DataManager::getCardByID(id));
    addStepObject(card.get());
    centreIn(card.get(), contentBounds());
    // Waits for the fade-in and one more second, so that the player can look at the card. Then it
    // flies for 0.8 s while it shrinks to a fifth and almost vanishes.
    after(FADE_SECONDS + 1, card.get(), [card = card.get(), point, done] {
        const auto flight = engine::moveTo(card, point.x, point.y, 0.8, ease::out);
        flight->animate(&DisplayObject::scale, &DisplayObject::setScale, 0.2)
            ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0.1)
            ->onComplete(card, [card, done] {
                // The card leaves the screen before done() runs, so it is gone when the callback
                // shows something new.
                card->removeFromParent();
                done();
            });
    });
}

void NewGuideView::showBiggerCard(int id, Point start, Point target, Callback<> done) {
    const auto card = make<BiggerCard>();
    card->setData(DataManager::getCardByID(id));
    addStepObject(card.get(), false);
    card->place(start.x, start.y);
    // Starts as wide as a small card, so that the card seems to grow out of the one at `start`. It
    // appears without a fade for the same reason, and stays after done() until the step's objects
    // are cleared.
    card->setScale(BaseCardItemRenderer::WIDTH / BiggerCard::WIDTH);
    const auto flight = engine::moveTo(card.get(), target.x, target.y, 1, ease::out);
    flight->animate(&DisplayObject::scale, &DisplayObject::setScale, 1)->onComplete(card.get(), [done] {
        done();
    });
}

// The opening story -----------------------------------------------------------------------------------------

OpeningStory& NewGuideView::story() {
    // Created on first use. endStory() clears it, and does nothing if no story was ever shown.
    if (!story_)
        story_ = add(make<OpeningStory>());
    return *story_;
}

void NewGuideView::endStory(bool fadesIn) {
    if (!story_)
        return;
    // The story and the skip button go before the atlas, because the button's picture comes from
    // it.
    std::exchange(story_, nullptr)->dispose();
    removeSkipButton();
    ResourceManager::instance().removeTextureAtlas("guide");
    if (!fadesIn)
        return;
    // Covers the view in black and fades out, so that the game appears gradually. The sheet then
    // disposes itself.
    const auto blackScreen = add(make<Quad>(width(), height(), 0x000000));
    fadeTo(blackScreen.get(), 0, STORY_FADE_SECONDS)
        ->onComplete(blackScreen.get(), [screen = blackScreen.get()] { screen->dispose(); });
}

// The picture for this button is loaded only during the opening story. At other times, a plain button with a
// text is shown.
void NewGuideView::showSkipButton(Callback<> skip) {
    // Set before the early return, so that a button from an earlier step survives
    // finishShowingStep(). Such a button keeps the callback with which it was made.
    isSkipButtonNeeded = true;
    if (btnSkip)
        return;
    const bool hasPicture = ResourceManager::instance().getTextureAtlas("guide") != nullptr;
    btnSkip = stage()->add(hasPicture ? pictureButton("skip-button", "", "", "guide")
                                      : button(CustomButton::BLUE48, text("guide-skip")));
    btnSkip->setName("skip");
    // The size must be known before the button can be placed 10 from the right and bottom edges.
    btnSkip->validate();
    btnSkip->place(width() - 10 - btnSkip->width(), height() - 10 - btnSkip->height());
    btnSkip->onTap(this, [skip] { skip(); });
}

void NewGuideView::removeSkipButton() {
    if (btnSkip)
        std::exchange(btnSkip, nullptr)->dispose();
}

// Some objects have been moved to other containers, so they are not disposed with this view.
void NewGuideView::onDispose() {
    stopSound();
    removeSkipButton();
    // The braces copy both lists, so the loop isn't disturbed if they change while a piece is
    // disposed.
    for (const auto& list : {stepObjects, formerStepObjects})
        for (const auto& piece : list)
            piece->dispose();
    // The talker is null if no step has needed it or disposeGuide() has run, hence the check.
    for (Object* piece : std::initializer_list<Object*>{overlay.get(), arrow.get(), baseTalker.get(),
                                                        talker.get(), label.get()})
        if (piece)
            piece->dispose();
    View::onDispose();
}

}  // namespace game::newGuide
