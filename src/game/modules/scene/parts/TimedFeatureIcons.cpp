#include "game/modules/scene/parts/TimedFeatureIcons.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/OpenLevels.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::scene {

namespace {

constexpr double TOP = 120;
// All icons get this size. Larger icons would cover the button below them.
constexpr Point ICON_SIZE{100, 106};
constexpr double OVERLAP = 40;
// For this long after the player has eaten, no icon invites him to a meal. In this time the meal ends, but the
// next one does not begin yet.
constexpr int MINUTES_BETWEEN_MEALS = 3 * 60;
// No feature is open for a longer time.
constexpr double MAX_OPEN_MILLISECONDS = 3 * 60 * 60 * 1000;

// A part of the day, in minutes since midnight. By default, it contains no minute.
struct Hours {
    int firstMinute = -1, lastMinute = -1;
    bool contains(int minute) const { return minute >= firstMinute && minute <= lastMinute; }
};

constexpr int minuteOfDay(int hour, int minute) {
    return hour * 60 + minute;
}

struct TimedFeature {
    const char* name;
    const char* picture;
    const char* atlas;
    Hours firstHours;
    Hours secondHours = {};
    bool (*isAllowed)(const UserData& player) = [](const UserData&) { return true; };
};

const TimedFeature FEATURES[] = {
    {"活动",
     "xiang_navition",
     "sceneIcons",
     {minuteOfDay(12, 1), minuteOfDay(14, 0)},
     {minuteOfDay(17, 59), minuteOfDay(20, 0)},
     [](const UserData& player) { return player.ext_flag[UserData::MEALS].toInt() != 0; }},
    {"在线活动",
     "online-activity-button-up-skin",
     "scene",
     {minuteOfDay(12, 0), minuteOfDay(13, 0)},
     {minuteOfDay(19, 0), minuteOfDay(20, 0)},
     [](const UserData& player) { return player.level >= requiredLevel("在线活动"); }},
    {"Boss战", "boss/bossBattle_icon", "modulesUI4", {minuteOfDay(20, 30), minuteOfDay(21, 0)}},
};

}  // namespace

TimedFeatureIcons::TimedFeatureIcons() {
    for (std::size_t i = 0; i < icons.size(); ++i) {
        icons[i].button = pictureButton(FEATURES[i].picture, "", "", FEATURES[i].atlas);
        icons[i].button->setName(std::string("hour-") + FEATURES[i].name);
        icons[i].button->setSize(ICON_SIZE.x, ICON_SIZE.y);
    }
}

void TimedFeatureIcons::update(int minute) {
    constexpr int MINUTES_PER_DAY = minuteOfDay(24, 0);
    // If the device has slept for a long time, everything has closed since the last update. What is open now
    // has opened again, perhaps on another day.
    const double now = RealTime::now();
    if (now - std::exchange(lastUpdateTime, now) > MAX_OPEN_MILLISECONDS) {
        hasJustEaten = false;
        mealMinute.reset();
        for (Icon& icon : icons)
            setOpen(icon, false);
    }
    if (std::exchange(hasJustEaten, false))
        mealMinute = minute;
    if (mealMinute && (minute - *mealMinute + MINUTES_PER_DAY) % MINUTES_PER_DAY > MINUTES_BETWEEN_MEALS)
        mealMinute.reset();
    for (std::size_t i = 0; i < icons.size(); ++i) {
        const TimedFeature& feature = FEATURES[i];
        setOpen(icons[i], (feature.firstHours.contains(minute) || feature.secondHours.contains(minute)) &&
                              feature.isAllowed(*DataManager::userData) && !(i == MEAL && mealMinute));
    }
}

void TimedFeatureIcons::showMeal() {
    setOpen(icons[MEAL], true);
}

void TimedFeatureIcons::setOpen(Icon& icon, bool isOpen) {
    if (isOpen == std::exchange(icon.isOpen, isOpen))
        return;
    if (isOpen)
        pushAcitivity(icon);
    else
        deleteActivity(icon);
}

void TimedFeatureIcons::pushAcitivity(Icon& icon) {
    CustomButton& button = *icon.button;
    DisplayObject* previous = childAt(count() - 1);
    add(&button);
    button.validate();
    button.setScale(1);
    button.setPivot(button.width() / 2, button.height() / 2);
    placeAfter(previous, button);
    button.onTap(this, [this, &icon] { onTap(icon); });
    icon.pulseTween = pulse(&button, 0.85, 0.4, *clock);
}

void TimedFeatureIcons::deleteActivity(Icon& icon) {
    if (!icon.pulseTween)
        return;
    icon.button->off("triggered");
    icon.button->removeFromParent();
    std::exchange(icon.pulseTween, nullptr)->cancel();
    DisplayObject* previous = nullptr;
    for (const auto& child : children()) {
        placeAfter(previous, *child);
        previous = child.get();
    }
}

void TimedFeatureIcons::placeAfter(DisplayObject* previous, DisplayObject& icon) {
    const double left = previous ? previous->x() + previous->width() - OVERLAP : 0;
    icon.place(left + icon.width() / 2, TOP + icon.height() / 2);
}

void TimedFeatureIcons::onTap(Icon& icon) {
    deleteActivity(icon);
    dispatch("tap", FEATURES[static_cast<std::size_t>(&icon - icons.data())].name);
}

}  // namespace game::scene
