// The city: the game's main menu, under every window for the whole run.
//
// Hears "TapNavition" with the name of a house or button, as if it had been tapped; "showOffer" with {name,
// seconds} of "征战招募" or "宝箱消费" (0 seconds hide it); "changeLuckyDrawMC" and "showAssistant" with true or false;
// "GuideActionComplete" with the name of what was introduced;
// "AlchemyClosed", after which its house no longer opens on the page of the lesson.
// "setMailFlag", "setTaskFlag" and "setFriendFlag" with anything but 0 put a dot on "邮件", "任务" and "好友".
// "showChat" closes all windows and slides the chat board in, if that is not there yet.
// For the guide: "setIsGuide" with true, so that nothing else points anywhere, "hideTicker" with true for the
// line of chat, and false to end either.
// "SettingChange" after the settings have turned music or effects on or off.
// "firstPaySeen" puts out the light around the first purchase.
#pragma once

#include "game/base/Module.h"

namespace game::scene {

class SceneModule : public Module {
public:
    static constexpr const char* NAME = "scene";

    SceneModule();
    void initialize() override;

private:
    /// Hears "LendBroadcast" with a screen that hides the city, and with nothing when that one goes.
    void lendBroadcast(Event& event);
};

}  // namespace game::scene
