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

constexpr double FADE = 0.3, SKIP_FADE = 0.5;
constexpr Point ICON_IN_LABEL{110, -5};
constexpr Point HAND_ON_CARD{45, 90};
constexpr double CLOSE_TIP_BELOW_MIDDLE = 235;
constexpr double MARGIN = 6, HALF_ARROW = 42;

}  // namespace

NewGuideView::NewGuideView() = default;
NewGuideView::~NewGuideView() = default;

void NewGuideView::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    blocker = add(make<Quad>(width(), height(), 0x000000, 0));
    overlay = add(make<NewGuideOverlay>());
    arrow = add(make<NewGuideArrow>());
    arrow->setName("guideArrow");
    overlay->setName("guideOverlay");
    setAllVisible(false, blocker, overlay, arrow);
    baseTalker = make<NewGuideBaseTalker>();
    label = make<NewGuideLabel>();
}

void NewGuideView::initGuide() {
    if (!talker)
        talker = make<NewGuideTalker>();
}

void NewGuideView::disposeGuide() {
    if (const auto hostess = std::exchange(talker, nullptr))
        hostess->dispose();
}

// Steps ----------------------------------------------------------------------------------------------------

void NewGuideView::beginStep() {
    leaving = std::exchange(shown, {});
    hasSpoken = canSkip = false;
}

void NewGuideView::endStep() {
    for (const auto& piece : std::exchange(leaving, {}))
        piece->removeFromParent();
    // The blinking frame takes the place of the hole's golden border.
    overlay->setSeamVisible(!gridTip || !gridTip->parent());
    if (!hasSpoken)
        stopSound();
    if (!canSkip)
        removeSkipButton();
}

void NewGuideView::present(DisplayObject* piece, bool fadesIn) {
    shown.emplace_back(piece);
    if (std::erase(leaving, Ref<DisplayObject>(piece)) > 0)
        return;
    add(piece);
    piece->setAlpha(fadesIn ? 0 : 1);
    if (fadesIn)
        fadeTo(piece, 1, FADE);
}

void NewGuideView::presentLow(DisplayObject* piece) {
    present(piece, false);
    setIndex(piece, indexOf(overlay.get()) + 1);
}

void NewGuideView::setOperable(bool isOperable) {
    blocker->setVisible(!isOperable);
}

bool NewGuideView::isBelow(const DisplayObject& object) const {
    return isDrawnOver(object, *this);
}

// Pointing --------------------------------------------------------------------------------------------------

void NewGuideView::moveTo(DisplayObject& piece, Container* container) {
    if (container && piece.parent() != container)
        container->add(&piece);
    else if (!container && piece.parent() != this)
        addAt(Ref<DisplayObject>(&piece), &piece == arrow.get() ? count() : 1);
}

void NewGuideView::showOverlay(const Rect& hole, double alpha, Container* container) {
    moveTo(*overlay, container);
    overlay->setHollowRectangle(hole, alpha);
    overlay->setVisible(true);
}

void NewGuideView::hideOverlay() {
    overlay->setVisible(false);
    moveTo(*overlay, nullptr);
}

bool NewGuideView::letsThrough(const Touch& touch) const {
    return overlay->isVisible() && !blocker->isVisible() && overlay->hollow().contains(touch.start()) &&
           !(skipButton && skipButton->boundsIn(*stage()).contains(touch.start()));
}

void NewGuideView::showArrow(Point point, int style, Container* container) {
    stopFalling();
    moveTo(*arrow, container);
    arrow->place(std::clamp(point.x, HALF_ARROW, width() - HALF_ARROW), point.y);
    arrow->setStyle(style);
    arrow->setVisible(true);
    arrow->play();
}

void NewGuideView::showFallArrow(Point point) {
    // A waiting step calls this again and again, but the arrow moves up only once.
    if (!falling) {
        showArrow({point.x, height()}, NewGuideArrow::UP_STYLE);
        falling = engine::moveTo(arrow.get(), point.x, point.y, 0.8, ease::in);
    } else if (falling->isDone()) {
        arrow->place(point.x, point.y);
    }
}

void NewGuideView::stopFalling() {
    if (falling)
        std::exchange(falling, nullptr)->cancel();
}

void NewGuideView::hideArrow() {
    stopFalling();
    arrow->setVisible(false);
    arrow->stop();
    moveTo(*arrow, nullptr);
}

void NewGuideView::showGridTip(const Rect& place) {
    if (!gridTip)
        gridTip = make<NewGuideGridTip>();
    gridTip->place(place.x, place.y, place.width, place.height);
    presentLow(gridTip.get());
    gridTip->play();
}

void NewGuideView::showMoveCard(const Value& card, Point start, Point target) {
    const auto carried = make<Container>();
    carried->setTouchable(false);
    if (const auto record = card.as<CardData>())
        carried->add(make<BaseCardItemRenderer>())->setData(record);
    carried->add(picture("hand", "scene"), HAND_ON_CARD.x, HAND_ON_CARD.y);
    presentLow(carried.get());
    // The card rests, moves and fades out, and then begins again. `time` is the number of seconds since it
    // began.
    constexpr double REST = 0.3, WAY = 0.7, GONE = 0.3, ALL = REST + WAY + GONE;
    const auto follow = [=, piece = carried.get()](double time) {
        const double way = std::clamp((time - REST) / WAY, 0.0, 1.0);
        piece->place(std::lerp(start.x, target.x, way), std::lerp(start.y, target.y, way));
        piece->setAlpha(1 - std::clamp((time - REST - WAY) / GONE, 0.0, 1.0));
    };
    follow(0);
    tween(carried.get(), ALL)->animate([] { return 0.0; }, follow, ALL)->setRepeat(0);
}

// Speaking -------------------------------------------------------------------------------------------------

void NewGuideView::speak(NewGuideBaseTalker& talker, int talk, Point offset) {
    present(&talker);
    talker.setData(NewGuideModel::getTalk(talk));
    talker.validate();
    centreIn(&talker, contentBounds());
    talker.place(std::min(talker.x() + offset.x, width() - talker.width() - MARGIN), talker.y() + offset.y);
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
    present(label.get());
    label->setData(NewGuideModel::getTalk(talk), icon, ICON_IN_LABEL);
    centreIn(label.get(), contentBounds());
    playSound("talk" + std::to_string(talk));
}

void NewGuideView::showCourse(int course) {
    const auto lesson = pictureFile("guide/course" + std::to_string(course) + ".png");
    present(lesson.get());
    const auto centre = [this, lesson = lesson.get()] { centreIn(lesson, contentBounds()); };
    lesson->on("complete", lesson.get(), centre);
    centre();
    playSound("course" + std::to_string(course));
}

void NewGuideView::showCloseCardTip(std::string_view text) {
    const auto line = game::label({.size = 26}, text);
    stage()->add(line);
    centreOn(line.get(), {width() / 2, height() / 2 + CLOSE_TIP_BELOW_MIDDLE});
    line->setTouchable(false);
    shown.push_back(line);
}

// Reads each recording only when it is played. There are many, and a player hears each of them only once.
void NewGuideView::playSound(const std::string& name) {
    hasSpoken = true;
    stopSound();
    const std::string file = GameConfig::getResourceUrl("guide/sound/" + name + ".mp3");
    if (auto bytes = Folder::application().read(file))
        voice = make<Sound>(std::move(*bytes), name)->play();
}

void NewGuideView::stopSound() {
    if (voice)
        std::exchange(voice, nullptr)->stop();
}

// Cards ----------------------------------------------------------------------------------------------------

void NewGuideView::showCardToCardSet(int id, Point point, Callback<> done) {
    const auto card = make<BiggerCard>();
    card->setData(DataManager::getCardByID(id));
    present(card.get());
    centreIn(card.get(), contentBounds());
    after(FADE + 1, card.get(), [card = card.get(), point, done] {
        const auto flight = engine::moveTo(card, point.x, point.y, 0.8, ease::out);
        flight->animate(&DisplayObject::scale, &DisplayObject::setScale, 0.2)
            ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0.1)
            ->onComplete(card, [card, done] {
                card->removeFromParent();
                done();
            });
    });
}

void NewGuideView::showBiggerCard(int id, Point start, Point target, Callback<> done) {
    const auto card = make<BiggerCard>();
    card->setData(DataManager::getCardByID(id));
    present(card.get(), false);
    card->place(start.x, start.y);
    card->setScale(BaseCardItemRenderer::WIDTH / BiggerCard::WIDTH);
    const auto flight = engine::moveTo(card.get(), target.x, target.y, 1, ease::out);
    flight->animate(&DisplayObject::scale, &DisplayObject::setScale, 1)->onComplete(card.get(), [done] {
        done();
    });
}

// The opening story -----------------------------------------------------------------------------------------

OpeningStory& NewGuideView::story() {
    if (!opening)
        opening = add(make<OpeningStory>());
    return *opening;
}

void NewGuideView::endStory(bool fades) {
    if (!opening)
        return;
    std::exchange(opening, nullptr)->dispose();
    removeSkipButton();
    ResourceManager::instance().removeTextureAtlas("guide");
    if (!fades)
        return;
    const auto night = add(make<Quad>(width(), height(), 0x000000));
    fadeTo(night.get(), 0, SKIP_FADE)->onComplete(night.get(), [night = night.get()] { night->dispose(); });
}

// The picture for this button is loaded only during the opening story.
void NewGuideView::showSkipButton(Callback<> skip) {
    canSkip = true;
    if (skipButton)
        return;
    const bool hasPicture = ResourceManager::instance().getTextureAtlas("guide") != nullptr;
    skipButton = stage()->add(hasPicture ? pictureButton("skip-button", "", "", "guide")
                                         : button(CustomButton::BLUE48, text("guide-skip")));
    skipButton->setName("skip");
    skipButton->validate();
    skipButton->place(width() - 10 - skipButton->width(), height() - 10 - skipButton->height());
    skipButton->onTap(this, [skip] { skip(); });
}

void NewGuideView::removeSkipButton() {
    if (skipButton)
        std::exchange(skipButton, nullptr)->dispose();
}

// Some objects have been moved to other containers, so they are not disposed with this view.
void NewGuideView::onDispose() {
    stopSound();
    removeSkipButton();
    for (const auto& pieces : {shown, leaving})
        for (const auto& piece : pieces)
            piece->dispose();
    for (Object* piece : std::initializer_list<Object*>{overlay.get(), arrow.get(), baseTalker.get(),
                                                        talker.get(), label.get()})
        if (piece)
            piece->dispose();
    View::onDispose();
}

}  // namespace game::newGuide
