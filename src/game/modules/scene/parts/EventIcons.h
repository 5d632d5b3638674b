// The icons of what can be played only at certain hours. They beat like a heart under the player's panel.
#pragma once

#include <array>

#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"
#include "game/controls/IdleClock.h"

namespace game::scene {

/// Raises "tap" with the name of an icon, which then stays away until its hour has passed and come again.
class EventIcons : public Container {
public:
    EventIcons();

    /// Shows what is open at a minute of the day.
    void update(int minute);
    /// The meal waits since before the first word from the clock.
    void showMeal();
    bool isMealTime() const { return icons[0].isOpen; }

private:
    struct Icon {
        Ref<CustomButton> button;
        /// The last look at the clock found it open, also after the player has tapped it away.
        bool isOpen = false;
        Ref<Tween> beat;
    };

    void setOpen(Icon& icon, bool isOpen);
    void pushAcitivity(Icon& icon);
    void deleteActivity(Icon& icon);
    void placeAfter(DisplayObject* last, DisplayObject& icon);
    void onTap(Icon& icon);

    std::array<Icon, 3> icons;
    const Ref<IdleClock> idle = make<IdleClock>(this);
};

}  // namespace game::scene
