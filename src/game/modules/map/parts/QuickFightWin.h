// Sweeps a stage that is won: choose how often, wait or pay, collect.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/QuantityChooser.h"
#include "game/controls/windows/QuestionPopup.h"
#include "game/records/map/CampaignRules.h"
#include "game/records/map/QuickRewardListData.h"
#include "kit/ListCollection.h"

namespace game::map {

/// Asks whether the sweep shall be finished at once.
class quikeFinishPopup : public QuestionPopup {
public:
    void setData(int price);
};

/// Raises "quickFightEvent" with the count, "liJiFinishGetEvent", "getAwardEvent" and "openQuickView".
/// It is filled while it is shown.
class QuickFightWin : public Popup {
public:
    /// The server's state of the sweep, and the yield of one, for this stage.
    void setData(const Value& reply, int stage);
    void setDescription(std::string_view words);
    /// The server has begun the sweep that was asked for.
    void confirmStart();
    /// The rewards have been given: tells the player of them.
    void changeAwardInfoText();
    /// No sweep runs after all.
    void cancel();

protected:
    void initialize() override;
    void onDispose() override;

private:
    enum class State { Idle, Running, Ready };

    void addIdlePanel();
    void addRunningPanel();
    void addButtons();
    void enter(State next);
    void run(int seconds);
    int sweeps() const;
    void onCount();
    void showYield();
    bool start();
    void collect();
    void askToFinish();
    void finish();
    void payForTheEnd();

    State state = State::Idle;
    Ref<QuickRewardListData> yield = make<QuickRewardListData>();
    int stageId = 0;
    int finishPrice = 0;
    /// Of the sweep that runs, or ran last.
    int confirmedCount = 0;
    /// The server has not agreed yet, and the player may want to pay for the end as soon as it has.
    bool isStarting = false, finishesAtOnce = false;
    /// The server says that the time is up.
    bool isFinished = false;

    Ref<Container> idlePanel, runningPanel;
    Ref<CustomLabel> description, cost, duration, timeLeft;
    Ref<QuantityChooser> chooser;
    Ref<CustomButton> startButton, collectButton, finishButton;
    const Ref<ListCollection> projected = make<ListCollection>();
    const Ref<Countdown> countdown = make<Countdown>();
    const Ref<quikeFinishPopup> confirmation = make<quikeFinishPopup>();
};

}  // namespace game::map
