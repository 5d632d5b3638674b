/*
 * Builds the life panel of a general from a table of sizes and pictures, and keeps it in step with
 * a data record. The constructor lays out the parts once, in the coordinates of a left panel, and
 * each area is mirrored for a right one. setData fills in portrait and texts and resets the bar;
 * setHp handles later changes of life, and both end in updateHP. There the number and the goal of
 * the bar change at once, while a tween moves the bar's value after them.
 */
#include "game/modules/battle/hud/BattleBloodInfo.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/fighters/OptionalTextures.h"
#include "game/manager/ResourceManager.h"

namespace game::battle {

/// The sizes and pictures of a panel. All areas are those of a panel on the left.
struct BattleBloodInfo::Design {
    Point size;
    Rect portrait, bar, frame, name, capacity;
    double nameSize, capacitySize, hpSize;
    const char* framePicture;
    const char* fill;
    const char* redFill;
    Rect fillGrid;
    // Becomes the protect width of the bar: the fill is drawn at least this wide while the bar's
    // value is 1 or more.
    double minFillWidth;
};

namespace {

constexpr double LOW_LIFE_SHARE = 0.2;
constexpr const char* SIMULATED_CAREER = "50";

}  // namespace

// In both designs the frame is 3 pixels larger than the bar on each side, here 72 - 3 = 69 and 370
// + 6 = 376, so change the two areas together.
const BattleBloodInfo::Design BattleBloodInfo::LARGE{.size = {453, 80},
                                                     .portrait = {0, 5, 74, 74},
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
                                                     .minFillWidth = 10};

const BattleBloodInfo::Design BattleBloodInfo::SMALL{.size = {293, 53},
                                                     .portrait = {0, 5, 44, 44},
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
                                                     .minFillWidth = 6};

BattleBloodInfo::BattleBloodInfo(int style) : BattleBloodInfo(style, LARGE) {
}

// Keeps a reference to the design, not a copy, so the design must outlive the panel; LARGE and
// SMALL are static. The order of the calls is the drawing order: the border covers the edge of the
// portrait. The labels get their positions only when data arrives.
BattleBloodInfo::BattleBloodInfo(int style, const Design& design) : style(style), design(design) {
    setSize(design.size.x, design.size.y);
    // Reaches from 2 pixels above the name down to the lower edge of the bar. For LARGE, y is 8
    // and the height is 37 + 18 - 10 + 2 = 47, so it ends at 55.
    const Rect backing{design.bar.x - 10, design.name.y - 2, design.bar.width + 10,
                       design.bar.y + design.bar.height - design.name.y + 2};
    addPart(picture("border-in", "battle", {10, 10, 20, 8}), backing);
    addPart(picture("border-in", "battle", {10, 10, 20, 8}), design.bar);
    bar = make<BattleBloodProgressBar>(style);
    bar->setProtectWidth(design.minFillWidth);
    addPart(bar, design.bar);
    addPart(picture(design.framePicture, "battleHD"), design.frame);

    portrait = picture("friend", "battle");
    addPart(portrait, {design.portrait.x + 4, design.portrait.y + 4, design.portrait.width - 8,
                       design.portrait.height - 8});
    addPart(picture("border", "battleHD"), design.portrait);
    nameLabel = add(label({.size = design.nameSize, .bold = true}));
    capacity = add(label({.size = design.capacitySize, .colour = 0xF1CF12, .bold = true}));
    hpLabel = add(make<Text>("", ResourceManager::instance().createBitmapFontTextFormat(design.hpSize)));
    hpLabel->setName("hp");
    deadMark = picture("dead-icon", "battle");
    deadMark->setName("dead");
    deadMark->setVisible(false);
    addPart(deadMark, {design.name.x - 2, design.name.y, 120, design.name.height});
}

// Changes only x, so a part is moved and not flipped. In LARGE, the portrait at x 0 with width 74
// goes to 453 - 0 - 74 = 379.
Rect BattleBloodInfo::mirrorIfRight(Rect area) const {
    if (style == RIGHT)
        area.x = design.size.x - area.x - area.width;
    return area;
}

void BattleBloodInfo::addPart(Ref<DisplayObject> part, Rect area) {
    const Rect mirroredArea = mirrorIfRight(area);
    add(std::move(part), mirroredArea.x, mirroredArea.y, mirroredArea.width, mirroredArea.height);
}

// For the simulated career the picture depends on the side of the panel, not on the career. An
// empty career gives the same picture that setData falls back to when a texture is missing.
std::string BattleBloodInfo::portraitOf(const std::string& career) const {
    if (career == SIMULATED_CAREER)
        return style == LEFT ? "self" : "enemy";
    return career.empty() ? "friend" : "head-" + career;
}

// Ignores null and the record that is already shown, so passing the same record again does not
// refresh the panel.
void BattleBloodInfo::setData(Ref<BattleBloodData> data) {
    if (!data || data == data_)
        return;
    data_ = std::move(data);
    const Ref<Texture> portraitTexture = optionalTexture("battle", portraitOf(data_->career));
    portrait->setTexture(portraitTexture ? portraitTexture : texture("friend", "battle"));
    const Rect nameArea = mirrorIfRight(design.name), capacityArea = mirrorIfRight(design.capacity);
    writeCentred(nameLabel, data_->name, nameArea.width, nameArea.centre());
    // Replaces the centred x with one at the outer end of the area. This must follow writeCentred,
    // because the width depends on the new text. On a right LARGE panel the area ends at 367, so a
    // name 100 wide starts at 267.
    nameLabel->setX(style == LEFT ? nameArea.x : nameArea.right() - nameLabel->bounds().width);
    writeCentred(capacity,
                 text("battle-capacity") + (data_->capacity == 0 ? "???" : std::to_string(data_->capacity)),
                 capacityArea.width, capacityArea.centre());
    // The maximum must be set before the value, because setValue clamps to it: with the initial
    // maximum of 1, a life of 800 would be stored as 1.
    bar->setMaximum(data_->maxHP);
    bar->setValue(data_->hp);
    // A new record starts with the normal fill again; updateHP turns it red at once if the life is
    // already low.
    isFillRed = false;
    showFill();
    updateHP();
}

void BattleBloodInfo::setHp(int value) {
    // Negative life counts as 0. std::exchange stores the new life and returns the old one, so an
    // unchanged value does not restart the tween. Before the first setData, nothing happens.
    value = std::max(0, value);
    if (data_ && std::exchange(data_->hp, value) != value)
        updateHP();
}

void BattleBloodInfo::showFill() {
    bar->setFillSkin(picture(isFillRed ? design.redFill : design.fill, "battle", design.fillGrid));
}

// When the life falls below a fifth, the bar turns red. It then stays red, even if the general is healed.
void BattleBloodInfo::updateHP() {
    // With a maximum of 1000 the limit is 200: a life of 199 turns the bar red, 200 does not.
    if (!isFillRed && data_->hp < data_->maxHP * LOW_LIFE_SHARE) {
        isFillRed = true;
        showFill();
    }
    hpLabel->setText(std::to_string(data_->hp));
    hpLabel->place(bar->x() + (bar->width() - hpLabel->width()) / 2,
                   bar->y() + (bar->height() - hpLabel->height()) / 2);
    // The goal jumps ahead of the value, and the bar marks the gap between them as the loss.
    bar->setGoal(data_->hp);
    // Two running tweens would both write the value of the bar, so the old one is stopped first.
    if (barTween)
        barTween->cancel();
    barTween = tween(bar.get(), 1, ease::out);
    // The dead mark changes only when the bar has arrived. The life is read at that moment, so the
    // mark is hidden again for a general who is alive.
    barTween->animate(&BattleBloodProgressBar::value, &BattleBloodProgressBar::setValue, data_->hp)
        ->onComplete(this, [this] { deadMark->setVisible(data_->hp <= 0); });
}

BattleSmallBloodInfo::BattleSmallBloodInfo(int style) : BattleBloodInfo(style, SMALL) {
    // A strip directly below the bar. Its width of 253 repeats SMALL.bar.width, so change both
    // together.
    addPart(picture("small-hp-splitter", "battle"), {SMALL.bar.x, SMALL.bar.y + SMALL.bar.height, 253, 5});
}

}  // namespace game::battle
