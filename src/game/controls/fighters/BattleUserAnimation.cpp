/*
 * Dresses the animated general with wings, a name plate, his life, a turn countdown and a speech
 * bubble. The constructor adds the wings, but the labels exist only after initialize(), so their
 * setters drop a call that comes earlier. When the data is marked as changed, draw() passes the
 * life on to setHp(). The bubble is not a child of the general: it lies in the battle layer, and
 * so it is created at the first talk() and removed separately.
 */
#include "game/controls/fighters/BattleUserAnimation.h"

#include "engine/display/Foreground.h"
#include "game/controls/Create.h"
#include "game/controls/fighters/BattleTalkPanel.h"
#include "game/controls/fighters/OptionalTextures.h"
#include "game/manager/DataManager.h"
#include "game/manager/LayerManager.h"
#include "game/records/common/AssetConfig.h"
#include "game/records/common/SettingData.h"

namespace game {

namespace {

constexpr int NAME_SIZE = 18;
/// A longer name is squeezed, because it would cover the numbers of the unit beside the general.
constexpr double MAX_NAME_WIDTH = 86;
/// His life is written on his clothes, below his face.
constexpr double HP_Y = -6;
/// The distance from the general to the edge of the narrowest screen, in pixels.
constexpr double EDGE_DISTANCE = 45;

bool showsLifeBesideGenerals() {
    return !DataManager::settingData->isShowBlood;
}

}  // namespace

BattleUserAnimation::BattleUserAnimation(std::string_view resID, int wingID, KeyFrame defaultFrame,
                                         double fps, int dir)
    : BattleRoleAnimation(resID, std::move(defaultFrame), fps, dir), side(dir) {
    if (wingID != 0)
        addWing(std::string(resID) + "-wing-" + std::to_string(wingID), wingID);
}

BattleUserAnimation::~BattleUserAnimation() = default;

// The key serves only to find the offsets; the frames depend on the wing alone. General "7" with
// wing 3 needs the entry "7-wing-3" and uses the frames "wing/3/wing". Without an entry, he gets
// no wings.
void BattleUserAnimation::addWing(const std::string& key, int wingID) {
    const auto found = DataManager::battleAssetConfig.find(key);
    if (found == DataManager::battleAssetConfig.end())
        return;
    const auto wing = make<FrameClip>(framesOf("hero", "wing/" + std::to_string(wingID) + "/wing"), 4);
    wing->setName("wing");
    wing->setScaleX(side);
    wing->place(mc()->x() + found->second->offsetX * side, mc()->y() + found->second->offsetY);
    // Index 0 puts the wings behind the figure. As a part of the body, they also lean and hop with
    // it.
    body()->addAt(wing, 0);
    Clock::main().add(wing->motion());
}

void BattleUserAnimation::initialize() {
    BattleRoleAnimation::initialize();
    labels = add(make<Foreground>());
    namePlate = labels->add(make<Quad>(0, 0, 0x14080C, 0.7));
    lblName = labels->add(label({.size = NAME_SIZE, .bold = true}));
    lblName->setMaxWidth(MAX_NAME_WIDTH);
    imgHp = labels->add(picture("hp-icon", "cardParts"), outerX(35), HP_Y, 35, 30);
    lblHp = labels->add(labelFactory());
    lblHp->setName("hp");
    // The time stands above the general. In the row above, there can be a partner's general: the time must
    // not cover his name.
    lblTime = labels->add(labelFactory(), -15, -73);
    lblTime->setName("time");
    lblTime->setBitmapTextFormat(38, 0xFFA200);
    lblTime->setVisible(false);
    // The setting is read once here for the life, but at each call of setTime() for the seconds.
    setAllVisible(showsLifeBesideGenerals(), imgHp, lblHp);
    // The badge is built only here, from the data present at this moment.
    if (userData_ && userData_->blue_point > 0)
        addDiamondCount();
}

void BattleUserAnimation::addDiamondCount() {
    constexpr double PADDING = 8, HEIGHT = 30;
    const Ref<Container> diamondPlate = labels->add(make<Container>());
    const Ref<Quad> background = diamondPlate->add(make<Quad>(50, HEIGHT, 0x000000, 0.5));
    const Ref<Image> icon = diamondPlate->add(picture("blue-diamond", "scene"), PADDING, 2, 28, 26);
    const auto count = diamondPlate->add(label(24, 0xFFFFFF, std::to_string(userData_->blue_point)));
    // The count must be laid out before its size is used below.
    count->validate();
    count->place(icon->bounds().right() + 2, (HEIGHT - count->height()) / 2);
    // The first width of 50 is only provisional. With a count 30 pixels wide, the icon ends at 36,
    // the count reaches from 38 to 68, the background becomes 76 wide, and the plate begins at -38
    // to stay centred.
    background->setWidth(count->bounds().right() + PADDING);
    diamondPlate->place(-background->width() / 2, -110);
    diamondPlate->setName("badge");
}

void BattleUserAnimation::draw() {
    if (data() && isInvalid(Flag::Data))
        setHp(data()->hp);
}

void BattleUserAnimation::setName(std::string_view name) {
    if (!lblName || lblName->text() == name)
        return;
    lblName->setText(name);
    lblName->validate();
    // On the right, a name 60 pixels wide begins at -20 and ends at 40; on the left, it begins at
    // -40. The plate is then cut to the measured name.
    lblName->place(outerX(lblName->width()), 25);
    const Rect plate = lblName->bounds();
    namePlate->place(plate.x - 3, plate.y + 2, plate.width + 6, plate.height - 2);
}

void BattleUserAnimation::setNameColor(Colour colour) {
    if (lblName)
        lblName->setTextFormat(NAME_SIZE, colour, true);
}

void BattleUserAnimation::setHp(int hp) {
    if (!lblHp)
        return;
    lblHp->setText(std::to_string(std::max(0, hp)));
    lblHp->validate();
    // The life of a boss can have too many digits for the space beside him: keep them on the screen.
    const double middle = imgHp->bounds().centre().x - lblHp->width() / 2;
    // On the left, the heart's centre is at -22.5. A number 60 pixels wide would begin at -52.5
    // and is moved to -45. On the right, it would begin at -7.5 and is moved to -15, so that it
    // ends at 45.
    const double x =
        side > 0 ? std::max(middle, -EDGE_DISTANCE) : std::min(middle, EDGE_DISTANCE - lblHp->width());
    lblHp->place(std::round(x), HP_Y);
}

void BattleUserAnimation::setTime(int seconds) {
    if (!lblTime)
        return;
    lblTime->setVisible(seconds > 0 && showsLifeBesideGenerals());
    lblTime->setText(std::to_string(seconds));
}

void BattleUserAnimation::talk(const std::string& msg) {
    if (!talkPanel)
        talkPanel = LayerManager::battle()->add(make<BattleTalkPanel>(side));
    talkPanel->setData(msg);
    // The empty point is the general's own origin, converted for the bubble's parent. The bubble
    // is placed once for each text and does not follow him afterwards.
    talkPanel->placeAbove(convertTo(*talkPanel->parent(), {}));
}

void BattleUserAnimation::stopTalking() {
    // The member is emptied too, so that the next talk() builds a new bubble.
    if (talkPanel)
        std::exchange(talkPanel, nullptr)->dispose();
}

void BattleUserAnimation::remove() {
    // One test is enough for the three parts, because initialize() creates them together.
    if (lblName)
        setAllVisible(false, lblName, namePlate, imgHp);
    BattleRoleAnimation::remove();
}

void BattleUserAnimation::onDispose() {
    stopTalking();
    BattleRoleAnimation::onDispose();
}

}  // namespace game
