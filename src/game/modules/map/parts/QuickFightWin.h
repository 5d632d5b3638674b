// The window for sweeps. The player chooses how often he wants to win a mission again, waits or pays gold,
// and collects the rewards.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/QuantityChooser.h"
#include "game/controls/windows/QuestionPopup.h"
#include "game/records/map/CampaignRules.h"
#include "game/records/map/QuickRewardListData.h"
#include "kit/ListCollection.h"

namespace game::map {

/// Asks whether the player wants to pay gold, so that the sweep ends at once.
class quikeFinishPopup : public QuestionPopup {
public:
    void setData(int price);
};

/// Raises these events when the player wants something:
/// - "quickFightEvent" with a number: start this number of sweeps
/// - "liJiFinishGetEvent": end the sweeps at once, for gold
/// - "getAwardEvent": collect the rewards
/// - "openQuickView": load the state of the sweep again
///
/// Call setData() only while the window is shown.
class QuickFightWin : public Popup {
public:
    /// Takes the server's state of the sweep, and the rewards of one sweep of this mission.
    void setData(const Value& reply, int mission);
    void setDescription(std::string_view text);
    /// Call this when the server has started the sweep that was requested.
    void onStarted();
    /// Shows the player the rewards that the server has given him.
    void changeAwardInfoText();
    /// Shows that no sweep is running.
    void cancel();

protected:
    void initialize() override;

private:
    enum class State { Idle, Running, Ready };

    void addIdlePanel();
    void addRunningPanel();
    void addButtons();
    void setState(State next);
    void showRunning(int seconds);
    int chosenCount() const;
    void updateCost();
    void showExpectedRewards();
    bool startSweep();
    void collectRewards();
    void confirmFinish();
    void finishForGold();
    void requestFinish();

    State state = State::Idle;
    Ref<QuickRewardListData> rewardsOfOneSweep = make<QuickRewardListData>();
    int missionId = 0;
    int finishPrice = 0;
    /// The number of sweeps that are running, or that were running last.
    int sweepCount = 0;
    /// Whether the server has not confirmed the start of the sweep yet.
    bool isStarting = false;
    /// Whether the player wants to pay for the end of the sweep as soon as it has started.
    bool isFinishWanted = false;
    /// Whether the server says that the time of the sweep is over.
    bool isTimeOver = false;

    Ref<Container> idlePanel, runningPanel;
    Ref<CustomLabel> descriptionLabel, costLabel, durationLabel, timeLeftLabel;
    Ref<QuantityChooser> countChooser;
    Ref<CustomButton> btnStart, btnCollect, btnFinish;
    const Ref<ListCollection> expectedRewards = make<ListCollection>();
    const Ref<Countdown> countdown = adopt(make<Countdown>());
    const Ref<quikeFinishPopup> confirmation = adopt(make<quikeFinishPopup>());
};

}  // namespace game::map
