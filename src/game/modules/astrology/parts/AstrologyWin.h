// The tab with the divination: the rewards in front of a large wheel, and the five stars below them.
#pragma once

#include "game/controls/SceneryClock.h"
#include "game/controls/StyleLabel.h"
#include "game/controls/windows/TradePopup.h"
#include "game/records/astrology/AstrologyItemData.h"
#include "kit/List.h"

namespace game::astrology {

class AstrologyItemRenderer;
class AstrologyModel;
class ChipCounter;

/// Bubbles "divineDealRequest" for each divination, "getDivineAwardRequest" to collect the rewards, and
/// "upTopRequest" to buy the highest star.
class AstrologyWin : public Control {
public:
    explicit AstrologyWin(AstrologyModel* model);
    ~AstrologyWin() override;

    /// Shows the current star. Also shows the prices, the chips and the uncollected rewards if the reply
    /// contains them.
    void setData(const Value& reply);
    /// Shows the current star and the reward after a divination. After a pause, the next divination of the
    /// series starts. If there is none, the window accepts touches again.
    void showDivination(const Value& reply);
    /// Removes silver that is still shown, and lets the window accept touches again.
    void removeFc();

    Ref<CustomButton> btnAstrology, btnClean;
    Ref<List> lstAstrology;
    std::vector<Ref<AstrologyItemRenderer>> arrAstrologyItemRenderer;

protected:
    void initialize() override;

private:
    void addBackground();
    void addMoneyBar();
    void addStars();
    void addHighestStarButton();
    void showSilver();
    void showStars(const Value& reply);
    void removeShownSilver();
    void addReward(const Value& reward);
    void animateSpark();
    void startSeries(int count);
    void requestNextDivination();
    void onCollect();
    void confirmTopStar();

    const Weak<AstrologyModel> model;
    const Ref<ListCollection> uncollectedRewards = make<ListCollection>();
    /// An invisible pop-up that blocks all touches during a series of divinations.
    const Ref<Control> inputBlock = adopt(make<Control>());
    Value starRecords;
    int currentStar = 0;
    double wheelAngle = 0;

    Ref<SceneryClock> sceneryClock;
    Ref<Image> wheel;
    Ref<StyleLabel> silverLabel;
    std::vector<Ref<ChipCounter>> chipCounters;
    Ref<CustomButton> btnHighestStar;
    const Ref<TradePopup> topStarPopup = adopt(make<TradePopup>());
};

}  // namespace game::astrology
