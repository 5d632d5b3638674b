#include "game/modules/newGuide/parts/NewGuideTalker.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/manager/PlatformManager.h"
#include "game/records/login/ChannelData.h"

namespace game::newGuide {

namespace {

constexpr double TEXT_WIDTH = 570, TEXT_SIZE = 24;
constexpr double LEAST_HEIGHT = 90;
/// The width of the panel's border around the paper.
constexpr double RIM = 9;
constexpr double LABEL_MARGIN = 12;

}  // namespace

// The sheet of paper ----------------------------------------------------------------------------------------

void NewGuideBaseTalker::setData(std::string_view text) {
    update(this, data, std::string(text), Flag::Data);
}

void NewGuideBaseTalker::initialize() {
    plate = add(panel(Panel::PANEL_SEVENTEEN), 0, panelY());
    paper = add(picture("guide-paper", "scene", {16, 16, 32, 32}));
    words = add(paragraph({.size = TEXT_SIZE, .colour = 0x000000, .bold = true}), 25, panelY() + 20);
    hand = add(frameClip("hand-tip", "scene", 4));
    hand->setTouchable(false);
    Clock::calm().add(hand->motion());
}

void NewGuideBaseTalker::draw() {
    words->freeWidth();
    words->setWrap(false);
    words->setText(data);
    words->validate();
    if (const double length = words->width(); length > TEXT_WIDTH) {
        // Make all lines about equally long, so that no single word is left for the last line.
        const double lines = std::ceil(length / TEXT_WIDTH);
        words->setWrap(true);
        words->setWidth(std::min(TEXT_WIDTH, length / lines + 2 * TEXT_SIZE));
        words->validate();
    }
    const double wide = words->width() + 50, high = std::max(words->height() + 50, LEAST_HEIGHT);
    plate->setSize(wide, high);
    paper->place(RIM, panelY() + RIM, wide - 2 * RIM, high - 2 * RIM);
    hand->place(wide - 30 - hand->width(), panelY() + high - 35);
    setNaturalSize(wide, panelY() + high);
}

// The woman of the tutorial ---------------------------------------------------------------------------------

NewGuideTalker::NewGuideTalker() : hostess(pictureFile("guide/girl.png")) {
}

// The top of the woman's picture is transparent, so it may lie above the screen.
void NewGuideTalker::initialize() {
    add(hostess, -200, -370);
    hostess->setVisible(PlatformManager::channelData().isTishen == 0);
    NewGuideBaseTalker::initialize();
}

// The large text --------------------------------------------------------------------------------------------

void NewGuideLabel::setData(std::string_view text, std::string_view iconName, Point place) {
    data = text;
    icon = iconName;
    iconPlace = place;
    invalidate(Flag::Data);
}

void NewGuideLabel::initialize() {
    ground = add(panel(Panel::PANEL_EIGHTTEEN), -LABEL_MARGIN, -LABEL_MARGIN);
    words = add(paragraph({.size = 36, .bold = true}), 0, 0, 700);
    sample = add(button(CustomButton::BLUE48), 0, 0, 90, 50);
    sample->setTouchable(false);
}

void NewGuideLabel::draw() {
    words->setText(data);
    words->validate();
    sample->setIcon(texture(icon, "battle"));
    sample->place(iconPlace.x, iconPlace.y);
    ground->setSize(words->width() + 2 * LABEL_MARGIN, words->height() + 2 * LABEL_MARGIN);
    setNaturalSize(words->width(), words->height());
}

// The blinking frame ----------------------------------------------------------------------------------------

NewGuideGridTip::NewGuideGridTip() : NineSlice(texture("grid", "scene"), {4, 4, 22, 22}) {
}

void NewGuideGridTip::play() {
    stop();
    blinking = fadeTo(this, 0, 0.5);
    blinking->setRepeat(0)->setReverse();
}

void NewGuideGridTip::stop() {
    if (blinking)
        std::exchange(blinking, nullptr)->cancel();
    setAlpha(1);
}

}  // namespace game::newGuide
