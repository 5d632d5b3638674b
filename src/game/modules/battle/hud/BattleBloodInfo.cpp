#include "game/modules/battle/hud/BattleBloodInfo.h"

#include "game/controls/Create.h"
#include "game/controls/fighters/Clips.h"
#include "game/manager/ResourceManager.h"

namespace game::battle {

/// The sizes and pictures of a panel. All areas are those of a panel on the left.
struct BattleBloodInfo::Look {
    Point size;
    Rect head, bar, frame, name, capacity;
    double nameSize, capacitySize, hpSize;
    const char* framePicture;
    const char* fill;
    const char* redFill;
    Rect fillGrid;
    double leastFill;
};

namespace {

constexpr double LOW_SHARE = 0.2;
constexpr const char* COMPUTER_CAREER = "50";

}  // namespace

const BattleBloodInfo::Look BattleBloodInfo::LARGE{.size = {453, 80},
                                                   .head = {0, 5, 74, 74},
                                                   .bar = {72, 37, 370, 18},
                                                   .frame = {69, 34, 376, 24},
                                                   .name = {86, 10, 190, 24},
                                                   .capacity = {277, 12, 135, 22},
                                                   .nameSize = 19,
                                                   .capacitySize = 17,
                                                   .hpSize = 20,
                                                   .framePicture = "hp-background",
                                                   .fill = "green-hp",
                                                   .redFill = "red-hp",
                                                   .fillGrid = {20, 0, 1, 18},
                                                   .leastFill = 10};

const BattleBloodInfo::Look BattleBloodInfo::SMALL{.size = {293, 53},
                                                   .head = {0, 5, 44, 44},
                                                   .bar = {40, 30, 253, 15},
                                                   .frame = {37, 27, 259, 21},
                                                   .name = {54, 7, 124, 20},
                                                   .capacity = {180, 8, 90, 19},
                                                   .nameSize = 15,
                                                   .capacitySize = 14,
                                                   .hpSize = 16,
                                                   .framePicture = "small-hp-background",
                                                   .fill = "small-blue-hp",
                                                   .redFill = "small-red-hp",
                                                   .fillGrid = {11, 0, 365, 15},
                                                   .leastFill = 6};

BattleBloodInfo::BattleBloodInfo(int style) : BattleBloodInfo(style, LARGE) {
}

BattleBloodInfo::BattleBloodInfo(int style, const Look& look) : style(style), look(look) {
    setSize(look.size.x, look.size.y);
    const Rect backing{look.bar.x - 10, look.name.y - 2, look.bar.width + 10,
                       look.bar.y + look.bar.height - look.name.y + 2};
    addPart(picture("border-in", "battle", {10, 10, 20, 8}), backing);
    addPart(picture("border-in", "battle", {10, 10, 20, 8}), look.bar);
    bar = make<BattleBloodProgressBar>(style);
    bar->setProtectWidth(look.leastFill);
    addPart(bar, look.bar);
    addPart(picture(look.framePicture, "battleHD"), look.frame);

    head = picture("friend", "battle");
    addPart(head, {look.head.x + 4, look.head.y + 4, look.head.width - 8, look.head.height - 8});
    addPart(picture("border", "battleHD"), look.head);
    nameLabel = addLabel(look.nameSize, 0xFFFFFF, style == LEFT ? Align::Left : Align::Right, look.name);
    capacity = addLabel(look.capacitySize, 0xF1CF12, Align::Centre, look.capacity);
    hpLabel = add(make<Text>("", ResourceManager::instance().createBitmapFontTextFormat(look.hpSize)));
    hpLabel->setName("hp");
    deadMark = picture("dead-icon", "battle");
    deadMark->setName("dead");
    deadMark->setVisible(false);
    addPart(deadMark, {look.name.x - 2, look.name.y, 120, look.name.height});
}

Rect BattleBloodInfo::onOwnSide(Rect place) const {
    if (style == RIGHT)
        place.x = look.size.x - place.x - place.width;
    return place;
}

void BattleBloodInfo::addPart(Ref<DisplayObject> part, Rect place) {
    const Rect at = onOwnSide(place);
    add(std::move(part), at.x, at.y, at.width, at.height);
}

Ref<CustomLabel> BattleBloodInfo::addLabel(double size, Colour colour, Align align, Rect place) {
    const Rect at = onOwnSide(place);
    auto words = add(label({.size = size, .colour = colour, .bold = true, .align = align}, "0"));
    words->validate();
    words->place(at.x, std::round(at.y + (at.height - words->height()) / 2));
    words->setWidth(at.width);
    return words;
}

std::string BattleBloodInfo::headOf(const std::string& career) const {
    if (career == COMPUTER_CAREER)
        return style == LEFT ? "self" : "enemy";
    return career.empty() ? "friend" : "head-" + career;
}

void BattleBloodInfo::setData(Ref<BattleBloodData> data) {
    if (!data || data == general)
        return;
    general = std::move(data);
    const Ref<Texture> known = optionalTexture("battle", headOf(general->career));
    head->setTexture(known ? known : texture("friend", "battle"));
    nameLabel->setText(general->name);
    capacity->setText(text("battle-capacity") +
                      (general->capacity == 0 ? "???" : std::to_string(general->capacity)));
    bar->setMaximum(general->maxHP);
    bar->setValue(general->hp);
    isRed = false;
    showFill();
    updateHP();
}

void BattleBloodInfo::setHp(int value) {
    value = std::max(0, value);
    if (general && std::exchange(general->hp, value) != value)
        updateHP();
}

void BattleBloodInfo::showFill() {
    bar->setFillSkin(picture(isRed ? look.redFill : look.fill, "battle", look.fillGrid));
}

// When the life falls below a fifth, the bar turns red. It then stays red, even if the general is healed.
void BattleBloodInfo::updateHP() {
    if (!isRed && general->hp < general->maxHP * LOW_SHARE) {
        isRed = true;
        showFill();
    }
    hpLabel->setText(std::to_string(general->hp));
    hpLabel->place(bar->x() + (bar->width() - hpLabel->width()) / 2,
                   bar->y() + (bar->height() - hpLabel->height()) / 2);
    bar->setGoal(general->hp);
    if (draining)
        draining->cancel();
    draining = tween(bar.get(), 1, ease::out);
    draining->animate(&BattleBloodProgressBar::value, &BattleBloodProgressBar::setValue, general->hp)
        ->onComplete(this, [this] { deadMark->setVisible(general->hp <= 0); });
}

BattleSmallBloodInfo::BattleSmallBloodInfo(int style) : BattleBloodInfo(style, SMALL) {
    addPart(picture("small-hp-splitter", "battle"), {SMALL.bar.x, SMALL.bar.y + SMALL.bar.height, 253, 5});
}

}  // namespace game::battle
