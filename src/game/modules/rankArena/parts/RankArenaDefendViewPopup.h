// The player's defence: its two blessings, and the ways to its deck and its soldiers.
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

/// What remains of a day or more in days and hours, else in hours and minutes.
std::string remainingTime(int seconds);

/// Raises on the window "openDefendListRequest", "addBuffTimeRequest" {type}, and "openRankArenaRequest" when it
/// is closed.
class RankArenaDefendViewPopup : public Window {
public:
    RankArenaDefendViewPopup(View& window, RankArenaModel& arena);
    ~RankArenaDefendViewPopup() override;

    void open();
    /// The seconds {attack_last_time, life_last_time}.
    void setBuffData(const Value& seconds);

protected:
    void initialize() override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    struct Blessing {
        const char* field;
        Ref<Countdown> countdown = make<Countdown>();
        Ref<Image> name = nullptr, amount = nullptr;
        Ref<CustomLabel> time = nullptr;
    };

    void addScene();
    void addBlessing(int type, const char* name, const char* amount, const char* buy);
    void addDoors();
    void onBuy(int type);
    void show(Blessing& blessing, int seconds);
    void ask();

    View& window;
    RankArenaModel& arena;
    /// The server has told of them since the pop-up was opened.
    bool isKnown = false;
    Blessing blessings[2] = {{"attack_last_time"}, {"life_last_time"}};
    Ref<SceneryClock> scenery;
    Ref<Container> running;
    Ref<CustomLabel> nothingBought, soldiersLevel;
    Ref<CustomButton> btnSoldiers;
    const Ref<TradePopup> purchase = make<TradePopup>();
    const Ref<PurposeDeckView> deck;
    const Ref<RankArenaDefendSetPopup> soldiers;
};

}  // namespace game::rankArena
