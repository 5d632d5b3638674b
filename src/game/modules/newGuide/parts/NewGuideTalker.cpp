/*
 * Lays out the texts of the guide and animates the hand and the frame that go with them. The
 * setters store the text and mark the data as changed, and draw measures the label first and then
 * fits the sheet or background, the hand and the natural size to it. The sheet with the woman
 * reuses the plain sheet's layout, shifted down by sheetY.
 */
#include "game/modules/newGuide/parts/NewGuideTalker.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/manager/PlatformManager.h"
#include "game/records/login/ChannelData.h"

namespace game::newGuide {

namespace {

constexpr double MAX_TEXT_WIDTH = 570, TEXT_SIZE = 24;
constexpr double MIN_HEIGHT = 90;
/// The width of the panel's border around the paper.
constexpr double FRAME_WIDTH = 9;
constexpr double LABEL_MARGIN = 12;

}  // namespace

Ref<DisplayObject> tappingHand() {
    // The hand ignores touches, so that it does not catch the tap it asks for. Its motion is
    // driven by the clock for low frame rates.
    const auto hand = frameClip("hand-tip", "scene", 4);
    hand->setTouchable(false);
    Clock::lowFrameRate().add(hand->motion());
    return hand;
}

// The sheet of paper ----------------------------------------------------------------------------------------

void NewGuideBaseTalker::setData(std::string_view text) {
    update(this, data, std::string(text), Flag::Data);
}

void NewGuideBaseTalker::initialize() {
    frame = add(panel(Panel::PANEL_SEVENTEEN), 0, sheetY());
    paper = add(picture("guide-paper", "scene", {16, 16, 32, 32}));
    textLabel = add(paragraph({.size = TEXT_SIZE, .colour = 0x000000, .bold = true}), 25, sheetY() + 20);
    hand = add(tappingHand());
}

void NewGuideBaseTalker::draw() {
    // Width and wrapping left over from the previous text are undone first, so that the width
    // measured below is that of the text on a single line. The label has to be validated before it
    // is measured.
    textLabel->useNaturalWidth();
    textLabel->setWrap(false);
    textLabel->setText(data);
    textLabel->validate();
    if (const double length = textLabel->width(); length > MAX_TEXT_WIDTH) {
        // Make all lines about equally long, so that the last line is not a single word.
        const double lines = std::ceil(length / MAX_TEXT_WIDTH);
        textLabel->setWrap(true);
        // The two extra letter sizes leave room for lines that break unevenly. A length of 1200
        // needs 3 lines, so the width is 400 + 48 = 448; a length of 1100 needs 2, and 550 + 48 is
        // cut to 570.
        textLabel->setWidth(std::min(MAX_TEXT_WIDTH, length / lines + 2 * TEXT_SIZE));
        textLabel->validate();
    }
    const double sheetWidth = textLabel->width() + 50,
                 sheetHeight = std::max(textLabel->height() + 50, MIN_HEIGHT);
    frame->setSize(sheetWidth, sheetHeight);
    paper->place(FRAME_WIDTH, sheetY() + FRAME_WIDTH, sheetWidth - 2 * FRAME_WIDTH,
                 sheetHeight - 2 * FRAME_WIDTH);
    hand->place(sheetWidth - 30 - hand->width(), sheetY() + sheetHeight - 35);
    // The height includes the space above the sheet, so the woman's 180 counts as part of the
    // object.
    setNaturalSize(sheetWidth, sheetY() + sheetHeight);
}

// The woman of the tutorial ---------------------------------------------------------------------------------

NewGuideTalker::NewGuideTalker() : hostessPicture(pictureFile("guide/girl.png")) {
}

// The top of the woman's picture can lie outside the screen, because it is transparent.
void NewGuideTalker::initialize() {
    // She is added before the sheet, so that the sheet lies over her.
    add(hostessPicture, -200, -370);
    // Hiding her does not change sheetY, so the sheet stays at the same place on all servers.
    hostessPicture->setVisible(PlatformManager::channelData().isTishen == 0);
    NewGuideBaseTalker::initialize();
}

// The large text --------------------------------------------------------------------------------------------

void NewGuideLabel::setData(std::string_view text, std::string_view iconName, Point position) {
    data = text;
    icon = iconName;
    iconPosition = position;
    invalidate(Flag::Data);
}

void NewGuideLabel::initialize() {
    background = add(panel(Panel::PANEL_EIGHTTEEN), -LABEL_MARGIN, -LABEL_MARGIN);
    textLabel = add(paragraph({.size = 36, .bold = true}), 0, 0, 700);
    buttonPicture = add(button(CustomButton::BLUE48), 0, 0, 90, 50);
    buttonPicture->setTouchable(false);
    hand = add(tappingHand());
}

void NewGuideLabel::draw() {
    textLabel->setText(data);
    textLabel->validate();
    buttonPicture->setIcon(texture(icon, "battle"));
    buttonPicture->place(iconPosition.x, iconPosition.y);
    // In the middle, the hand points at no button of the battle.
    hand->place((textLabel->width() - hand->width()) / 2, textLabel->height() - 10);
    // The background starts one margin above and left of the text, so it needs two margins more: a
    // text of 700 by 90 gets 724 by 114. The natural size below leaves the margins out.
    background->setSize(textLabel->width() + 2 * LABEL_MARGIN, textLabel->height() + 2 * LABEL_MARGIN);
    setNaturalSize(textLabel->width(), textLabel->height());
}

// The blinking frame ----------------------------------------------------------------------------------------

NewGuideGridTip::NewGuideGridTip() : NineSlice(texture("grid", "scene"), {4, 4, 22, 22}) {
    setName("guideFrame");
}

void NewGuideGridTip::play() {
    // Stopping first keeps a single tween at work and starts the blinking from full opacity, even
    // if play is called twice.
    stop();
    blinkTween = fadeTo(this, 0, 0.5);
    blinkTween->setRepeat(0)->setReverse();
}

void NewGuideGridTip::stop() {
    if (blinkTween)
        std::exchange(blinkTween, nullptr)->cancel();
    setAlpha(1);
}

}  // namespace game::newGuide
