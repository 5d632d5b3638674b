// Builds a unit from its parts, and shows its attack and life.
#include "game/controls/fighters/BattleRoleAnimation.h"

#include "engine/display/Foreground.h"
#include "engine/display/Motion.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/fighters/BattleBuffControls.h"
#include "game/controls/fighters/OptionalTextures.h"
#include "game/controls/fighters/ParticleLayer.h"
#include "game/manager/FilterManager.h"

namespace game {

namespace {

constexpr int LABEL_SIZE = 28;
// A light red: pure red is too dark on the plates.
constexpr Colour LOWERED_COLOUR = 0xFF9482;
constexpr int MIN_ELITE_QUALITY = 4;
// All awakened units have the glow and the frame of this `hero_type`, whatever their own type is.
constexpr int AWAKENED_HERO_TYPE = 1005;
constexpr double FADE_SECONDS = 0.4;

// The colours of the glow around a figure, by the `hero_type` of an awakened card.
const std::map<int, Colour> FILTER_MAP{{502, 0x299DFF},  {503, 0xFF2400},  {504, 0x7EFF00},
                                       {505, 0xFF00F6},  {1002, 0x299DFF}, {1003, 0xFF2400},
                                       {1004, 0x7EFF00}, {1005, 0xFF00F6}};

}  // namespace

// The base class is built first, because the body takes over its clip `mc()`. The two events later
// bring the unit back to its standing frames: onArrived() after a move, and onClipComplete() after
// an attack.
BattleRoleAnimation::BattleRoleAnimation(std::string_view resID, KeyFrame defaultFrame, double fps, int dir)
    : Animation(resID, std::move(defaultFrame), fps, dir), res(resID), body_(add(make<FighterBody>(mc()))) {
    body_->setFacing(dir);
    on(MOVE_COMPLETE, this, &BattleRoleAnimation::onArrived);
    on("complete", this, &BattleRoleAnimation::onClipComplete);
}

BattleRoleAnimation::~BattleRoleAnimation() = default;

// Both rows of icons start at the same height. addBuffData() and removeBuffData() lower the
// harmful row while helpful icons are present.
void BattleRoleAnimation::initialize() {
    helpfulBuffIcons = add(make<BattleBuffControls>(), 15, -40);
    harmfulBuffIcons = add(make<BattleBuffControls>(), 15, -40);
    createLabel();
}

Ref<CustomLabel> BattleRoleAnimation::labelFactory() {
    const auto label = make<CustomLabel>("", true);
    label->setBitmapTextFormat(LABEL_SIZE);
    return label;
}

// The three labels share one container, so that layoutLabel() can squeeze them together by scaling
// only that container.
void BattleRoleAnimation::createLabel() {
    numbers = add(make<Foreground>());
    lblAttack = numbers->add(labelFactory());
    lblSplit = numbers->add(labelFactory());
    lblHp = numbers->add(labelFactory());
    lblAttack->setName("attack");
    lblHp->setName("hp");
    lblSplit->setText(" | ");
    lblSplit->setBitmapTextFormat(LABEL_SIZE, 0xF0C060);
    lblSplit->setScaleY(0.6);
}

void BattleRoleAnimation::setData(const Value& data) {
    const Ref<BattleActionData> next = data.as<BattleActionData>();
    // Compare before `data_` is replaced. A step that changes neither number causes no new layout
    // of the labels.
    if (next && (!data_ || next->hp != data_->hp || next->ak_demage != data_->ak_demage))
        invalidate(Flag::Data);
    data_ = next;
    Animation::setData(data);
}

void BattleRoleAnimation::draw() {
    // The labels are null before initialize() and again after remove(), so a late redraw ends
    // here.
    if (!data_ || !lblAttack || !isInvalid(Flag::Data))
        return;
    lblAttack->setText(std::to_string(std::max(0, data_->ak_demage)));
    lblHp->setText(std::to_string(std::max(0, data_->hp)));
    // The first life shown becomes the reference. If it is 120, a later 90 turns the number red.
    // This colour is not entered in `hpColourBuffs`.
    if (!initialHp)
        initialHp = data_->hp;
    else if (data_->hp < *initialHp)
        colourLabel(HP_LOWERED);
    layoutLabel();
}

void BattleRoleAnimation::layoutLabel() {
    // The separator contains wide spaces. Let the labels overlap them, because a cell has too little room.
    constexpr double OVERLAP = 3, MAX_WIDTH = 82;
    // Three labels have two joints, hence twice the overlap. Widths of 40, 20 and 40 give 100 - 6
    // = 94, so the labels start at -47, -10 and 7 and end at 47. The container is then scaled by
    // 82 / 94, about 0.87.
    double width = -2 * OVERLAP;
    for (CustomLabel* label : {lblAttack.get(), lblSplit.get(), lblHp.get()}) {
        // Validate first, so that the width belongs to the text that was just set.
        label->validate();
        width += label->width();
    }
    double x = std::round(-width / 2);
    for (CustomLabel* label : {lblAttack.get(), lblSplit.get(), lblHp.get()}) {
        label->place(x, label == lblSplit.get() ? 29 : 23);
        x += label->width() - OVERLAP;
    }
    // Squeeze long numbers, so that they don't cover those of the next unit.
    numbers->setScaleX(std::min(1.0, MAX_WIDTH / width));
}

// Codes 1 and 2 concern the attack, 3 and 4 the life. After remove() the label is null, and
// nothing happens.
void BattleRoleAnimation::colourLabel(int code) {
    if (CustomLabel* label = code <= ATTACK_LOWERED ? lblAttack.get() : lblHp.get())
        label->setBitmapTextFormat(LABEL_SIZE,
                                   code == ATTACK_RAISED || code == HP_RAISED ? 0x00FF00 : LOWERED_COLOUR);
}

void BattleRoleAnimation::addLabelColor(const Ref<BuffData>& entry) {
    // Buffs whose `show` lies outside 1 to 4 colour no number and must stay out of both lists.
    if (entry->show < ATTACK_RAISED || entry->show > HP_LOWERED)
        return;
    (entry->show <= ATTACK_LOWERED ? attackColourBuffs : hpColourBuffs).push_back(entry);
    colourLabel(entry->show);
}

void BattleRoleAnimation::removeLabelColor(const Ref<BuffData>& entry) {
    const bool isAttack = entry->show <= ATTACK_LOWERED;
    BuffList& entries = isAttack ? attackColourBuffs : hpColourBuffs;
    // A buff that coloured nothing is not in the list. Stop here, or its removal would change the
    // colour that another entry gave.
    if (std::erase(entries, entry) == 0)
        return;
    // The newest remaining entry decides the colour. If a lowering buff came after a raising one,
    // its end makes the number green again.
    if (!entries.empty())
        colourLabel(entries.back()->show);
    else if (CustomLabel* label = isAttack ? lblAttack.get() : lblHp.get())
        label->setBitmapTextFormat(LABEL_SIZE);
}

void BattleRoleAnimation::setAttackColor(int type) {
    // No buff refers to this new entry, so it stays in the list, and its colour returns when that
    // of a newer buff ends.
    const auto entry = make<BuffData>();
    entry->show = type == ATTACK_RAISED ? ATTACK_RAISED : ATTACK_LOWERED;
    addLabelColor(entry);
}

void BattleRoleAnimation::setHPColor(int type) {
    const auto entry = make<BuffData>();
    entry->show = type == HP_RAISED ? HP_RAISED : HP_LOWERED;
    addLabelColor(entry);
}

void BattleRoleAnimation::SetQuality(int cardQuality, int cardId) {
    // Store the quality before the early return, because the width of a stroke depends on it for
    // low cards too.
    quality = cardQuality;
    if (cardQuality < MIN_ELITE_QUALITY)
        return;
    // An awakened card such as 10020 with quality 5 gets the glow and "elite-1005". Card 300 with
    // quality 5 gets only "elite-5".
    const bool isAwakenedCard = cardId >= 10001 && cardId <= 10500;
    if (isAwakenedCard)
        showAwakenedGlow(AWAKENED_HERO_TYPE);
    if (const Ref<Texture> frame = optionalTexture(
            "battle", "elite-" + std::to_string(isAwakenedCard ? AWAKENED_HERO_TYPE : cardQuality))) {
        imgQualityFlag = addAt(make<Image>(frame), indexOf(body_.get()));
        imgQualityFlag->place(-frame->width() / 2, 10);
    }
}

void BattleRoleAnimation::showAwakenedGlow(int heroType) {
    if (const auto found = FILTER_MAP.find(heroType); found != FILTER_MAP.end())
        setFilter(make<GlowFilter>(found->second, 1, 3));
}

void BattleRoleAnimation::showFlames(Ref<Texture> texture) {
    constexpr double BOTTOM = 42;
    if (texture)
        addAt(make<Image>(texture), indexOf(body_.get()))
            ->place(-texture->width() / 2, BOTTOM - texture->height());
}

void BattleRoleAnimation::setShadow(Ref<Texture> texture) {
    if (imgShadow)
        imgShadow->dispose();
    // Index 0 puts the shadow below all other parts. The pivot in its middle lets updateShadow()
    // shrink it evenly from both sides.
    imgShadow = addAt(make<Image>(std::move(texture)), 0);
    imgShadow->setPivot(imgShadow->width() / 2, 0);
    updateShadow();
}

void BattleRoleAnimation::showSide(bool isOwn) {
    imgPlate = addAt(make<Image>(optionalTexture("battle", isOwn ? "plate-blue" : "plate-red")),
                     indexOf(body_.get()));
    imgPlate->place(-imgPlate->width() / 2, 30);
}

void BattleRoleAnimation::remove() {
    // Set the labels to null as they are disposed, because draw() and colourLabel() test for null
    // before they use them.
    for (Ref<CustomLabel>* label : {&lblAttack, &lblSplit, &lblHp})
        if (*label)
            std::exchange(*label, nullptr)->dispose();
    if (imgPlate)
        imgPlate->dispose();
    // hideState() takes the entry out of the map, so this loop ends.
    while (!states.empty())
        hideState(states.begin()->first);
    setFilter(FilterManager::grayFilter());
    body_->setColourOverlay({});
    if (airLayer)
        airLayer->addSouls(feet() - Point{20.0 * dir(), 0});
    // The figure stays until the fade is over. Only then does the virtual onDeadComplete() decide
    // what becomes of it.
    fadeTo(this, 0, FADE_SECONDS)->onComplete(this, &BattleRoleAnimation::onDeadComplete);
}

void BattleRoleAnimation::onDeadComplete() {
    dispose();
}

void BattleRoleAnimation::onDispose() {
    data_ = oriData = nullptr;
    Animation::onDispose();
}

}  // namespace game
