// The window for the player's defence: its two blessings, and buttons that open its deck and its soldiers. A
// blessing strengthens the attack or the life of the defence. The player buys it for one day at a time.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/TradePopup.h"
#include "game/controls/windows/Window.h"

namespace game {
class PurposeDeckView;
}

namespace game::rankArena {

class RankArenaDefendSetPopup;
class RankArenaModel;

/// Returns the time as days and hours. If it is less than a day, returns hours and minutes.
std::string remainingTimeText(int seconds);

/// Raises these events on `arenaView`, the window of the arena:
/// - "openDefendListRequest" to load the blessings
/// - "openDefendKitRequest" to open the defence deck
/// - "addBuffTimeRequest" with {type} to buy a blessing for one more day
/// - "openRankArenaRequest" when this pop-up closes
class RankArenaDefendViewPopup : public Window {
public:
    RankArenaDefendViewPopup(View& arenaView, RankArenaModel& arena);
    ~RankArenaDefendViewPopup() override;

    void open();
    /// Shows the blessings. `seconds` is {attack_last_time, life_last_time}: for how long each still lasts.
    void setBuffData(const Value& seconds);

protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    struct Blessing {
        /// The field of the server's reply that holds the remaining seconds.
        const char* field;
        Ref<Countdown> countdown = make<Countdown>();
        Ref<Image> imgName = nullptr, imgAmount = nullptr;
        Ref<CustomLabel> lblTime = nullptr;
    };

    void addScene();
    void addBlessing(int type, const char* namePicture, const char* amountPicture, const char* buyPicture);
    void addButtons();
    void onBuy(int type);
    void showBlessing(Blessing& blessing, int seconds);
    void requestBlessings();

    View& arenaView;
    RankArenaModel& arena;
    /// True if the server has sent the remaining times since the window was opened.
    bool hasBlessingTimes = false;
    Blessing blessings[2] = {{"attack_last_time"}, {"life_last_time"}};
    Ref<SceneryClock> sceneryClock;
    Ref<Container> blessingPanel;
    Ref<CustomLabel> lblNoBlessing, lblSoldiersLevel;
    Ref<CustomButton> btnSoldiers;
    const Ref<TradePopup> buyBlessingPopup = adopt(make<TradePopup>());
    const Ref<PurposeDeckView> deckEditor;
    const Ref<RankArenaDefendSetPopup> soldiersPopup;
};

}  // namespace game::rankArena
