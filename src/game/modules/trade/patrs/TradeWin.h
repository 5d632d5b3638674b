// All that the caravans' window holds: the grades, the road, and what the next caravan costs and brings.
#pragma once

#include "game/controls/IconText.h"
#include "game/controls/windows/TradePopup.h"
#include "game/records/trade/TradeStateData.h"

namespace game::trade {

class GradeStrip;
class TradeRoad;

/// Bubbles "refreshQualityRequest", "beginTradeRequest", "speedUpRequest", "addTradeRequest", "callCarRequest",
/// "getAwardRequest" and "openTradeRequest". Raises "ShowTradePopup" when it has asked whether to start.
class TradeWin : public Control {
public:
    TradeWin();
    ~TradeWin() override;

    void setData(Ref<TradeStateData> state);
    /// The light runs over the grades first, and stops on the new one.
    void setRefreshData(Ref<TradeStateData> state);
    /// Shows what was collected, and asks for the new state.
    void getAwardMsg(const Value& awards);
    /// Buttons wait for the answer to their request.
    void enableButtons();

    CustomButton* btnStart() const { return start.get(); }
    TradePopup* tradePopup() const { return question.get(); }

protected:
    void initialize() override;
    void onDispose() override;

private:
    void addInformation();
    void addControls();
    Ref<CustomButton> addRefresh(const char* name, int type, double y);
    Ref<CustomLabel> addPrice(const char* currency, double y);
    bool isGradeKnown() const;
    void apply(Ref<TradeStateData> state);
    void showInformation();
    void showExpectedAward();
    std::string qualityName() const;
    void onArrival();
    void askToStart();
    /// Offers a caravan of the top grade for gold.
    void askToSummon();
    void askPrice(const char* style, const char* what, const Value& price, const char* ask,
                  const char* confirm);

    Ref<TradeStateData> data;
    /// The state on which the running light ends.
    Ref<TradeStateData> refreshData;
    bool hasToldOfLastDispatch = false;

    Ref<GradeStrip> grades;
    Ref<TradeRoad> road;
    Ref<CustomLabel> grade, award, trip, score, dispatches, silverPrice, goldPrice;
    Ref<CustomButton> silverRefresh, goldRefresh, more, start, summons;
    Ref<TradePopup> question;
};

}  // namespace game::trade
