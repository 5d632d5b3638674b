// Icons for features that are open only at certain hours. They lie below the player's panel, and grow and
// shrink all the time.
#pragma once

#include <array>
#include <optional>

#include "engine/time/Timer.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"
#include "game/controls/IdleClock.h"

namespace game::scene {

/// A tap on an icon raises "tap" with the name of the feature's door, such as "活动", and hides the icon
/// until the feature opens for the next time.
class TimedFeatureIcons : public Container {
public:
    TimedFeatureIcons();

    /// Adds an icon for each feature that has opened since the last update, and removes the icons of closed
    /// features. `minute` is counted from midnight.
    void update(int minute);
    /// Shows the icon of the meal at once, without waiting for the server's time.
    void showMeal();
    /// Call this when the player has eaten. From the next update on, the icon of the meal is hidden until the
    /// next meal. This also works if the player has eaten before the icon appears.
    void finishMeal() { hasJustEaten = true; }
    /// Returns whether a meal is served that the player has not eaten yet.
    bool isMealTime() const { return icons[MEAL].isOpen; }

private:
    /// The index of the icon of the meals.
    static constexpr std::size_t MEAL = 0;

    struct Icon {
        Ref<CustomButton> button;
        /// Whether the feature was open at the last update. This stays true when a tap has hidden the icon.
        bool isOpen = false;
        Ref<Tween> pulseTween;
    };

    void setOpen(Icon& icon, bool isOpen);
    void pushAcitivity(Icon& icon);
    void deleteActivity(Icon& icon);
    /// Places the icon to the right of `previous`, or at the left edge if that is null.
    void placeAfter(DisplayObject* previous, DisplayObject& icon);
    void onTap(Icon& icon);

    std::array<Icon, 3> icons;
    /// Whether the player has eaten since the last update.
    bool hasJustEaten = false;
    /// The time when the player last ate, in minutes since midnight. Empty if this was long ago.
    std::optional<int> mealMinute;
    /// In milliseconds of RealTime::now().
    double lastUpdateTime = RealTime::now();
    const Ref<IdleClock> clock = make<IdleClock>(this);
};

}  // namespace game::scene
