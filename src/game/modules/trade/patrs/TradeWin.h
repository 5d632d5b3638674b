// The content of the caravans' window: the grades, the road with the travelling caravans, and the prices and
// the reward of the next caravan.
#pragma once

#include "game/controls/IconText.h"
#include "game/controls/windows/TradePopup.h"
#include "game/records/trade/TradeStateData.h"

namespace game::trade {

class GradeStrip;
class TradeRoad;

/// Raises "ShowTradePopup" when it asks the player whether the caravan should start. Raises these events,
/// which bubble:
/// - "refreshQualityRequest" {refresh_type}: the player pays for another grade
/// - "beginTradeRequest": he sends the caravan
/// - "speedUpRequest": he pays, so that all travelling caravans arrive immediately
/// - "addTradeRequest": he pays for one more journey today
/// - "callCarRequest": he pays for a caravan of the highest grade
/// - "getAwardRequest": a caravan has arrived
/// - "openTradeRequest": the state must be loaded again
class TradeWin : public Control {
public:
    TradeWin();
    ~TradeWin() override;

    void setData(Ref<TradeStateData> state);
    /// Shows the state after the player has paid for another grade. First the highlight moves over the
    /// grades, and stops on the new one.
    void setRefreshData(Ref<TradeStateData> state);
    /// Shows the rewards that the player has received, and requests the new state.
    void getAwardMsg(const Value& awards);
    /// Enables the buttons that were disabled during a request. At the highest grade, the buttons for a
    /// better grade stay disabled.
    void enableButtons();

    CustomButton* btnStart() const { return btnStart_.get(); }
    TradePopup* tradePopup() const { return tradePopup_.get(); }

protected:
    void initialize() override;

private:
    void addInformation();
    void addControls();
    Ref<CustomButton> addRefreshButton(const char* name, int type, double y);
    Ref<CustomLabel> addPriceLabel(const char* currency, double y);
    bool isGradeVisible() const;
    void showState(Ref<TradeStateData> state);
    void showInformation();
    void showExpectedReward();
    std::string gradeName() const;
    void onArrival();
    void confirmStart();
    /// Asks the player whether he wants to pay for sending one more caravan today.
    void confirmAnotherTrip();
    /// Asks the player whether he wants to buy a caravan of the highest grade for gold.
    void confirmSummon();
    void confirmPurchase(const char* event, const char* descriptionKey, const Value& price,
                         const char* questionKey, const char* buttonKey);

    Ref<TradeStateData> data;
    /// The state that is shown when the highlight has stopped. Null while the highlight does not move.
    Ref<TradeStateData> refreshData;
    bool hasShownLimitMessage = false;

    Ref<GradeStrip> gradeStrip;
    Ref<TradeRoad> road;
    Ref<CustomLabel> gradeLabel, rewardLabel, tripTimeLabel, pointsLabel, dispatchesLabel, silverPriceLabel,
        goldPriceLabel;
    Ref<CustomButton> btnSilverRefresh, btnGoldRefresh, btnAddDispatch, btnStart_, btnSummon;
    Ref<TradePopup> tradePopup_;
};

}  // namespace game::trade
