/*
 * Shows the state of the caravans and turns the player's taps into request events that bubble.
 * Each state ends up in showState(), either directly or after the highlight of the grade strip has
 * stopped, and from there goes to the strip, the road, the labels and the buttons. Purchases and
 * the start first ask in the shared pop-up, whose events initialize() translates into requests. An
 * arrival requests the reward; getAwardMsg() shows it and asks for a new state, which closes the
 * circle.
 */
#include "game/modules/trade/patrs/TradeWin.h"

#include <algorithm>

#include "game/controls/Centre.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/items/Rewards.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/modules/trade/patrs/GradeStrip.h"
#include "game/modules/trade/patrs/TradePopups.h"
#include "game/modules/trade/patrs/TradeRoad.h"
#include "game/net/cmd/MotorcadeCmd.h"
#include "game/records/common/ItemData.h"
#include "kit/Spending.h"

namespace game::trade {

namespace {

constexpr Colour REWARD_COLOUR = 0x2280FF;

// A quality outside the table gets the nearest entry, so a negative one takes the first colour.
Colour colourOfQuality(int quality) {
    const int last = static_cast<int>(std::size(DataManager::CARD_COLOR)) - 1;
    return static_cast<Colour>(DataManager::CARD_COLOR[std::clamp(quality, 0, last)]);
}

// An award of 500 silver gives the currency's name followed by "×500". An unknown type gives an
// empty text.
std::string nameOf(const TradeAwardData& award) {
    const std::string count = "×" + std::to_string(award.num);
    switch (award.award_type) {
        case TradeAwardData::SILVER:
            return text("tarde_yingbi") + count;
        case TradeAwardData::ITEM:
            return DataManager::getItemByID(award.award_id)->item_name + count;
        case TradeAwardData::MEDALS:
            return text("tarde_huizang") + count;
        default:
            return "";
    }
}

}  // namespace

// The constructor and destructor are defined here, where GradeStrip and TradeRoad are complete
// types. The header only declares these two.
TradeWin::TradeWin() = default;
TradeWin::~TradeWin() = default;

void TradeWin::initialize() {
    setName("tradeWin");
    setSize(960, 640);
    add(picture("trade/background", "caravan"), 11, 9);
    road = add(make<TradeRoad>(), 11, 200);
    road->on("arrived", this, &TradeWin::onArrival);
    // The price is read at the moment of the tap, so it belongs to the current state. The button
    // appears only through show(), which showState() calls after it has set data.
    road->on("speedUp", this, [this] {
        confirmPurchase("speedUp", "trade_daoda", data->cold_consume[2], "tarde_quedinglike",
                        "tarde_queding");
    });
    gradeStrip = add(make<GradeStrip>(), 24, 22);
    // The exchange empties refreshData before showState() runs. From then on isGradeVisible() is
    // true again, and setData() shows new states directly.
    gradeStrip->on("complete", this,
                   [this] { kit::showAnswer([this] { showState(std::exchange(refreshData, nullptr)); }); });
    add(button("blue40", "?"), 892, 150, 48, 48)->onTap(this, [] { TradeHelperPopup::open(); });
    addInformation();
    addControls();

    tradePopup_ = adopt(make<TradePopup>());
    tradePopup_->setName("tradePopup");
    // The pop-up raises the event name that it was given in confirmStart() or confirmPurchase(). A
    // new name needs a listener here, or the player's answer has no effect.
    tradePopup_->on("start", this, [this] { bubble("beginTradeRequest"); });
    tradePopup_->on("speedUp", this, [this] { bubble("speedUpRequest"); });
    tradePopup_->on("callRed", this, [this] { bubble("callCarRequest"); });
    tradePopup_->on("addTrade", this, [this] {
        // The button stays disabled until enableButtons() runs, so a second tap can't buy another
        // journey during the request.
        btnAddDispatch->setEnabled(false);
        bubble("addTradeRequest");
    });
}

void TradeWin::addInformation() {
    add(panel(Panel::PANEL_THREE), 22, 452, 470, 170);
    const auto addRow = [this](const char* caption, double y) {
        add(label(20, Ink::ACCENT, text(caption)), 38, y);
        return add(label(20, 0xFFFFFF), 134, y);
    };
    gradeLabel = addRow("trade_cheduidangci", 464);
    gradeLabel->setMarkup(true);
    rewardLabel = addRow("tarde_yuji", 497);
    rewardLabel->setMarkup(true);
    tripTimeLabel = addRow("tarde_xuyaoshijian", 530);
    add(picture("copy/light-line", "modulesUI"), 34, 564, 446);
    pointsLabel = add(label(18, Ink::PLAIN), 38, 579);
    dispatchesLabel = add(label(18, Ink::PLAIN), 234, 579);
    btnAddDispatch =
        add(button(CustomButton::ADD), 434, 571, 42, 42)->onTap(this, &TradeWin::confirmAnotherTrip);
    btnAddDispatch->setName("addTrade");
    // Hidden until showInformation() has run, so confirmAnotherTrip() can rely on data.
    btnAddDispatch->setVisible(false);
}

void TradeWin::addControls() {
    add(panel(Panel::PANEL_THREE), 496, 452, 442, 170);
    btnSilverRefresh = addRefreshButton("yinbi", MotorcadeCmd::REFRESH_FOR_SILVER, 472);
    silverPriceLabel = addPriceLabel("S", 486);
    btnGoldRefresh = addRefreshButton("yuanbao", MotorcadeCmd::REFRESH_FOR_GOLD, 546);
    goldPriceLabel = addPriceLabel("G", 560);
    btnStart_ = add(button("red80"), 798, 492, 128, 90)->onTap(this, &TradeWin::confirmStart);
    btnStart_->setName("btnStart");
    btnStart_->setIcon(texture("chufa", "wordart"));
    btnSummon = add(button("blue48", text("astrology_zaohuan")), 798, 558, 128, 54)
                    ->onTap(this, &TradeWin::confirmSummon);
    btnSummon->setName("summons");
    btnSummon->setVisible(areHiddenFeaturesShown());
    // Both buttons share a column. At 492, the start button with its height of 90 would reach 582
    // and cover the summon button at 558; at 462 it ends at 552.
    if (btnSummon->isVisible())
        btnStart_->setY(462);
}

Ref<CustomButton> TradeWin::addRefreshButton(const char* name, int type, double y) {
    const auto btnRefresh = add(pictureButton(std::string("trade/") + name, "", "", "caravan"), 506, y);
    btnRefresh->setName(name);
    // The handler belongs to the button, so it keeps a plain pointer to it. With a Ref, the button
    // would keep itself alive.
    btnRefresh->onTap(this, [this, type, pressedButton = btnRefresh.get()] {
        if (!isGradeVisible())
            return;
        // A second tap can't pay again while the request is running. showState() enables the
        // button again through enableButtons().
        pressedButton->setEnabled(false);
        bubble("refreshQualityRequest", {{"refresh_type", type}});
    });
    return btnRefresh;
}

Ref<CustomLabel> TradeWin::addPriceLabel(const char* currency, double y) {
    centreOn(add(currencyIcon(currency)), {743, y + 15});
    add(label(20, 0xFFFFFF, "/" + text("tarde_ci")), 762, y);
    return add(label({.size = 20, .align = Align::Right}), 674, y, 50);
}

// While the highlight moves over the grades, a new state is only stored. It is shown when the highlight has
// stopped.
void TradeWin::setData(Ref<TradeStateData> state) {
    // A state that comes during the run replaces the stored one and sends the highlight to its own
    // grade. The replaced state is not shown.
    if (refreshData)
        setRefreshData(std::move(state));
    else
        showState(std::move(state));
}

void TradeWin::setRefreshData(Ref<TradeStateData> state) {
    // The state is stored before the highlight starts, because the "complete" listener takes it
    // from here, and because this is what blocks the buttons.
    refreshData = state;
    gradeStrip->runToGrade(state->quality);
}

// The player must see his grade before he pays for another one or sends the caravan. So the buttons for this
// do nothing while the highlight moves over the grades.
bool TradeWin::isGradeVisible() const {
    // Before the first state data is null, so this also protects the callers that read data
    // afterwards.
    return data && !refreshData;
}

void TradeWin::showState(Ref<TradeStateData> state) {
    data = std::move(state);
    const auto& cars = data->car_list;
    // If the reward is already collected, arrived caravans are ignored and the whole list is
    // searched for travelling ones.
    const auto arrived = data->isCollected
                             ? cars.end()
                             : std::ranges::find(cars, TradeCarData::ARRIVED, &TradeCarData::status);
    // If a caravan has arrived, only the caravans before it in the list are counted. After the player has
    // received its reward, a new state follows and shows the others.
    const bool isTravelling =
        std::ranges::find(cars.begin(), arrived, TradeCarData::TRAVELLING, &TradeCarData::status) != arrived;
    gradeStrip->setGrade(data->quality);
    road->show(*data, isTravelling);
    btnStart_->setIcon(texture(isTravelling ? "jixu" : "chufa", "wordart"));
    showInformation();
    enableButtons();
    // This must stay the last step: cars and arrived point into data, and a listener may replace
    // data through setData().
    if (arrived != cars.end())
        bubble("getAwardRequest");
}

void TradeWin::showInformation() {
    // Full minutes are shown with at least two digits: 545 seconds give "09", 3600 give "60", and
    // a negative time gives "00".
    const std::string minutes = std::to_string(std::max(0, data->time_consume) / 60);
    gradeLabel->setText(coloured(readableOnLeather(colourOfQuality(data->quality)), gradeName()));
    showExpectedReward();
    tripTimeLabel->setText((minutes.size() < 2 ? "0" : "") + minutes + text("tarde_min"));
    pointsLabel->setText(text("trade_paiqiandianshu") + ": " + std::to_string(data->trade_score));
    dispatchesLabel->setText(text("trade_shengyudianshu") + ": " + std::to_string(data->free_time));
    btnAddDispatch->setVisible(true);
    silverPriceLabel->setText(std::to_string(data->silver_refresh_consume));
    goldPriceLabel->setText(std::to_string(data->refresh_consume));
}

// The row has only room for one reward, so it shows the last one in the list.
void TradeWin::showExpectedReward() {
    // With an empty list the name stays empty, and the row shows only the experience in brackets.
    std::string name;
    Colour colour = readableOnLeather(REWARD_COLOUR);
    for (const auto& entry : data->award_list) {
        name = nameOf(*entry);
        if (entry->award_type == TradeAwardData::ITEM)
            colour = readableOnLeather(colourOfQuality(DataManager::getItemByID(entry->award_id)->quality));
    }
    rewardLabel->setText(coloured(
        colour, name + "(" + text("cardSet_gong") + std::to_string(data->cur_exp) + text("tarde_Exp") + ")"));
}

std::string TradeWin::gradeName() const {
    // A quality that is not a grade gives an empty name, so no text is looked up for it.
    return isGrade(data->quality) ? text("tarde_quality" + std::to_string(data->quality)) : "";
}

void TradeWin::enableButtons() {
    // Without a state, nothing is known about the grade, so the buttons for a better one are
    // disabled as at the highest grade. The button for another journey is enabled in both cases.
    const bool canRise = data && data->quality != TradeStateData::MAX_QUALITY;
    for (const auto& btnRefresh : {btnSilverRefresh, btnGoldRefresh}) {
        btnRefresh->setEnabled(canRise);
        btnRefresh->setAlpha(canRise ? 1 : 0.45);
    }
    btnSummon->setEnabled(canRise);
    btnAddDispatch->setEnabled(true);
}

// Runs once for each caravan, so two arrivals in the same second send two requests.
void TradeWin::onArrival() {
    tradePopup_->withdraw("speedUp");
    bubble("getAwardRequest");
    // The flag is set only if the first two conditions hold. An arrival during a battle leaves it
    // false, so the message can still appear at a later arrival.
    if (data->free_time == 0 && !hooks().isInBattle() && !std::exchange(hasShownLimitMessage, true))
        CustomAlert::show(text("trade_yongwan"));
}

void TradeWin::getAwardMsg(const Value& awards) {
    showRewardsIn(sharedInstance<TradeRewardListTip>(), rewardsOf(awards, TRADE_REWARD_FORMAT));
    // The road keeps its old caravans until the new state arrives, so the bar is emptied here.
    road->clearBar();
    bubble("openTradeRequest");
}

void TradeWin::confirmStart() {
    if (!isGradeVisible())
        return;
    CustomPopUpManager::show(tradePopup_.get());
    tradePopup_->show(text("trade_quedingpaiqian"), gradeName(), text("tarde_jinxing"), text("tarde_queding"),
                      "start", false);
    dispatch("ShowTradePopup");
}

void TradeWin::confirmAnotherTrip() {
    // The player couldn't send another caravan now, and what he buys is lost at midnight.
    const std::size_t idle = std::ranges::count(data->car_list, TradeCarData::AT_HOME, &TradeCarData::status);
    // Each caravan that is not at home counts, also one that has arrived and still waits in the
    // list. With 4 in the list and 1 at home, 3 are compared with the limit.
    if (data->car_list.size() - idle >= TradeStateData::MAX_CARAVANS)
        CustomAlert::show(text("trade_zuiduo"));
    else
        confirmPurchase("addTrade", "tarde_zengjia", data->add_consume, "tarde_quedinggoumai",
                        "tarde_goumai");
}

void TradeWin::confirmSummon() {
    if (isGradeVisible())
        confirmPurchase("callRed", "tarde_zaohuanchedui", data->call_consume, "tarde_quedingzaohuan",
                        "astrology_zaohuan");
}

// Nothing is paid here. The pop-up gets the event name, and the request leaves only when it raises
// that event.
void TradeWin::confirmPurchase(const char* event, const char* descriptionKey, const Value& price,
                               const char* questionKey, const char* buttonKey) {
    // A price that the state doesn't contain means that there is no offer, so the tap has no
    // effect.
    if (price.isNone())
        return;
    CustomPopUpManager::show(tradePopup_.get());
    tradePopup_->show(text(descriptionKey), text("tarde_huafei") + std::to_string(price.toInt()),
                      text(questionKey), text(buttonKey), event, true);
}

}  // namespace game::trade
