/*
 * Lays out the panels of up to four generals around a central dial, and passes new data and life
 * to the right panel. The countdown and the light share the dial: showLight() moves the light to
 * the side whose turn it is, and updateTimer() makes it pulse faster near the end. Both use
 * pulseLight(), which replaces the pulse that is running, so at most one tween changes the light.
 */
#include "game/modules/battle/hud/BattleBloodControls.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/modules/battle/hud/BattleBloodInfo.h"

namespace game::battle {

namespace {

// The order is that of the indices in updateUser(): two attackers on the left, then two defenders
// on the right.
constexpr Point PANEL_POSITIONS[] = {{0, 0}, {54, 60}, {507, 0}, {613, 60}};
constexpr int WARNING_SECONDS = 10;

}  // namespace

BattleBloodControls::BattleBloodControls() {
    setSize(960, 100);
    setTouchable(false);
    // The panels 0 and 2 exist from the start. The small panels 1 and 3 stay null until
    // updateUser() gets data for them.
    panels[0] = add(make<BattleBloodInfo>(BattleBloodInfo::LEFT), PANEL_POSITIONS[0].x, PANEL_POSITIONS[0].y);
    panels[2] =
        add(make<BattleBloodInfo>(BattleBloodInfo::RIGHT), PANEL_POSITIONS[2].x, PANEL_POSITIONS[2].y);

    dial = addCentred(picture("timer-background", "battleHD"), 7);
    const double middle = dial->y() + dial->height() / 2;
    light = add(picture("timer-light", "battle"), 0, middle);
    light->setName("light");
    light->setPivot(light->width() / 2, light->height() / 2);
    infinitySign = addCentred(picture("infinity-timer", "battle"), 0);
    infinitySign->setY(middle - infinitySign->height() / 2);
    countdown =
        add(label({.size = 24, .bold = true, .align = Align::Centre}, "00"), dial->x(), 0, dial->width());
    // The label must be laid out now, because its height is needed to centre it on the dial.
    countdown->validate();
    countdown->setY(std::round(middle - countdown->height() / 2));
    light->setX(dial->x());
    setAllVisible(false, light, countdown);
}

BattleBloodControls::~BattleBloodControls() = default;

void BattleBloodControls::updateUser(int index, Ref<BattleBloodData> data) {
    if (!data || index < 0 || index >= std::ssize(panels))
        return;
    if (!panels[index])
        panels[index] =
            add(make<BattleSmallBloodInfo>(index == 1 ? BattleBloodInfo::LEFT : BattleBloodInfo::RIGHT),
                PANEL_POSITIONS[index].x, PANEL_POSITIONS[index].y);
    panels[index]->setData(std::move(data));
}

void BattleBloodControls::updateUserHP(int tid, int value) {
    // Panels may be null or still without data, so both are checked before the tid is compared.
    for (const auto& panel : panels)
        if (panel && panel->data() && panel->data()->tid == tid)
            return panel->setHp(value);
}

void BattleBloodControls::updateTimer(int seconds) {
    infinitySign->setVisible(false);
    countdown->setVisible(true);
    // Single digits get a leading zero, so 7 becomes "07". A negative number is shown as it is.
    countdown->setText((seconds >= 0 && seconds < 10 ? "0" : "") + std::to_string(seconds));
    // The test is for equality, so that the pulse starts once and isn't restarted with every later
    // second.
    if (seconds == WARNING_SECONDS)
        pulseLight(0.25);
}

void BattleBloodControls::hideTimer() {
    countdown->setVisible(false);
}

void BattleBloodControls::showLight(int side) {
    light->setX(side == 1 ? dial->x() : dial->x() + dial->width());
    pulseLight(0.5);
}

void BattleBloodControls::hideLight() {
    light->setVisible(false);
    if (lightTween)
        lightTween->cancel();
}

void BattleBloodControls::pulseLight(double seconds) {
    // The old tween must be cancelled first, or two tweens would change the alpha at the same
    // time.
    hideLight();
    light->setVisible(true);
    light->setAlpha(1);
    lightTween = fadeTo(light.get(), 0, seconds);
    // The light fades out and in again until hideLight() cancels the tween.
    lightTween->setRepeat(0)->setReverse();
}

}  // namespace game::battle
