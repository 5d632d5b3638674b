// The city is the main menu of the game. It is created once, and lies behind all windows.
//
// Receives these events from other features:
// - "TapNavition" with the name of a building or button: opens the feature, as a tap does
// - "showOffer" with {name, seconds}: shows "征战招募" or "宝箱消费" for this time; 0 seconds hide the button
// - "changeLuckyDrawMC" with true or false: shows or hides the badge of "抽奖", if this button is visible
// - "showAssistant" with true or false: shows or hides "小助手"
// - "setMailFlag", "setTaskFlag" and "setFriendFlag" with a number: shows a badge on "邮件", "任务" or "好友". 0
//   removes the badge.
// - "showChat": closes all windows and opens the chat board, unless the board is already open
// - "SettingChange": music or sound effects were turned on or off in the settings
// - "firstPaySeen": removes the light around "首充奖励"
// - "mealEaten": removes the icon that invites the player to the meal
// - "AlchemyClosed": from now on, the alchemy opens on its usual page again
//
// Receives these events from the new player's guide:
// - "setIsGuide": true prevents the city from showing its own arrow, false allows the arrow again
// - "hideTicker": true hides the latest chat message and closes the chat board; false shows the message again
// - "GuideActionComplete" with the name of a building or feature: unlocks it in the city, unless the
//   connection was lost. Then the next lesson can begin.
#pragma once

#include "game/base/Module.h"

namespace game::scene {

class SceneModule : public Module {
public:
    static constexpr const char* NAME = "scene";

    SceneModule();
    void initialize() override;

private:
    /// Handles "LendBroadcast". The screen of a battle hides the city, so this event moves the strip with the
    /// server's broadcasts to that screen. The data is the screen. Without data, the strip returns to the
    /// city.
    void lendBroadcast(Event& event);
};

}  // namespace game::scene
