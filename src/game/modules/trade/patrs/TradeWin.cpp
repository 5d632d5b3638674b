#include "game/modules/trade/patrs/TradeWin.h"

#include <algorithm>

#include "game/controls/Centre.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/controls/Single.h"
#include "game/controls/items/Rewards.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/modules/trade/patrs/GradeStrip.h"
#include "game/modules/trade/patrs/TradePopups.h"
#include "game/modules/trade/patrs/TradeRoad.h"
#include "game/records/common/ItemData.h"
#include "kit/Spending.h"

namespace game::trade {

namespace {

// The values of `refresh_type`: the currency with which the player pays for another grade.
constexpr int FOR_SILVER = 1, FOR_GOLD = 2;
constexpr Colour AWARD_BLUE = 0x2280FF;

Colour colourOfQuality(int quality) {
    const int last = static_cast<int>(std::size(DataManager::CARD_COLOR)) - 1;
    return static_cast<Colour>(DataManager::CARD_COLOR[std::clamp(quality, 0, last)]);
}

std::string nameOf(const TradeAwardData& award) {
    const std::string count = "×" + std::to_string(award.num);
    switch (award.award_type) {
        case TradeAwardData::SILVER:
            return text("tarde_yingbi") + count;
        case TradeAwardData::ITEM:
            return DataManager::getItemByID(award.award_id)->item_name + count;
        case TradeAwardData::BADGE:
            return text("tarde_huizang") + count;
        default:
            return "";
    }
}

}  // namespace

TradeWin::TradeWin() = default;
TradeWin::~TradeWin() = default;

void TradeWin::initialize() {
    setName("tradeWin");
    setSize(960, 640);
    add(picture("trade/background", "caravan"), 11, 9);
    road = add(make<TradeRoad>(), 11, 200);
    road->on("arrived", this, &TradeWin::onArrival);
    road->on("speedUp", this, [this] {
        askPrice("speedUp", "trade_daoda", data->cold_consume[2], "tarde_quedinglike", "tarde_queding");
    });
    grades = add(make<GradeStrip>(), 24, 22);
    grades->on("complete", this,
               [this] { kit::showAnswer([this] { apply(std::exchange(refreshData, nullptr)); }); });
    add(button("blue40", "?"), 892, 150, 48, 48)->onTap(this, [] { TradeHelperPopup::open(); });
    addInformation();
    addControls();

    question = make<TradePopup>();
    question->setName("tradePopup");
    question->on("start", this, [this] { bubble("beginTradeRequest"); });
    question->on("speedUp", this, [this] { bubble("speedUpRequest"); });
    question->on("callRed", this, [this] { bubble("callCarRequest"); });
    question->on("addTrade", this, [this] {
        more->setEnabled(false);
        bubble("addTradeRequest");
    });
}

void TradeWin::addInformation() {
    add(panel(Panel::PANEL_THREE), 22, 452, 470, 170);
    const auto addRow = [this](const char* caption, double y) {
        add(label(20, Ink::ACCENT, text(caption)), 38, y);
        return add(label(20, 0xFFFFFF), 134, y);
    };
    grade = addRow("trade_cheduidangci", 464);
    grade->setMarkup(true);
    award = addRow("tarde_yuji", 497);
    award->setMarkup(true);
    trip = addRow("tarde_xuyaoshijian", 530);
    add(picture("copy/light-line", "modulesUI"), 34, 564, 446);
    score = add(label(18, Ink::PLAIN), 38, 579);
    dispatches = add(label(18, Ink::PLAIN), 234, 579);
    more = add(button(CustomButton::ADD), 434, 571, 42, 42)->onTap(this, [this] {
        askPrice("addTrade", "tarde_zengjia", data->add_consume, "tarde_quedinggoumai", "tarde_goumai");
    });
    more->setName("addTrade");
    more->setVisible(false);
}

void TradeWin::addControls() {
    add(panel(Panel::PANEL_THREE), 496, 452, 442, 170);
    silverRefresh = addRefresh("yinbi", FOR_SILVER, 472);
    silverPrice = addPrice("S", 486);
    goldRefresh = addRefresh("yuanbao", FOR_GOLD, 546);
    goldPrice = addPrice("G", 560);
    start = add(button("red80"), 798, 492, 128, 90)->onTap(this, &TradeWin::askToStart);
    start->setName("btnStart");
    start->setIcon(texture("chufa", "wordart"));
    summons = add(button("blue48", text("astrology_zaohuan")), 798, 558, 128, 54)
                  ->onTap(this, &TradeWin::askToSummon);
    summons->setName("summons");
    summons->setVisible(areAllDoorsOpen());
    if (summons->isVisible())
        start->setY(462);
}

Ref<CustomButton> TradeWin::addRefresh(const char* name, int type, double y) {
    const auto refresh = add(pictureButton(std::string("trade/") + name, "", "", "caravan"), 506, y);
    refresh->setName(name);
    refresh->onTap(this, [this, type, pressed = refresh.get()] {
        if (!isGradeKnown())
            return;
        pressed->setEnabled(false);
        bubble("refreshQualityRequest", Value::object({{"refresh_type", type}}));
    });
    return refresh;
}

Ref<CustomLabel> TradeWin::addPrice(const char* currency, double y) {
    centreOn(add(currencyIcon(currency)), {743, y + 15});
    add(label(20, 0xFFFFFF, "/" + text("tarde_ci")), 762, y);
    return add(label({.size = 20, .align = Align::Right}), 672, y, 52);
}

// While the light runs over the grades, a new state is only stored. It is shown when the light has stopped.
void TradeWin::setData(Ref<TradeStateData> state) {
    if (refreshData)
        setRefreshData(std::move(state));
    else
        apply(std::move(state));
}

void TradeWin::setRefreshData(Ref<TradeStateData> state) {
    refreshData = state;
    grades->runTo(state->quality);
}

// The player must see his grade before he draws another one or sends the caravan. So the buttons do nothing
// while the light runs.
bool TradeWin::isGradeKnown() const {
    return data && !refreshData;
}

void TradeWin::apply(Ref<TradeStateData> state) {
    data = std::move(state);
    const auto& cars = data->car_list;
    const auto arrived = data->isCollected
                             ? cars.end()
                             : std::ranges::find(cars, TradeCarData::ARRIVED, &TradeCarData::status);
    // If a caravan has arrived, only the caravans before it in the list are counted. After its reward is
    // paid, a new state follows and shows the others.
    const bool isTravelling =
        std::ranges::find(cars.begin(), arrived, TradeCarData::TRAVELLING, &TradeCarData::status) != arrived;
    grades->rest(data->quality);
    road->show(*data, isTravelling);
    start->setIcon(texture(isTravelling ? "jixu" : "chufa", "wordart"));
    showInformation();
    enableButtons();
    if (arrived != cars.end())
        bubble("getAwardRequest");
}

void TradeWin::showInformation() {
    const std::string minutes = std::to_string(std::max(0, data->time_consume) / 60);
    grade->setText(coloured(onLeather(colourOfQuality(data->quality)), qualityName()));
    showExpectedAward();
    trip->setText((minutes.size() < 2 ? "0" : "") + minutes + text("tarde_min"));
    score->setText(text("trade_paiqiandianshu") + ": " + std::to_string(data->trade_score));
    dispatches->setText(text("trade_shengyudianshu") + ": " + std::to_string(data->free_time));
    more->setVisible(true);
    silverPrice->setText(std::to_string(data->silver_refresh_consume));
    goldPrice->setText(std::to_string(data->refresh_consume));
}

// The row has only room for one reward, so it shows the last one in the list.
void TradeWin::showExpectedAward() {
    std::string name;
    Colour colour = onLeather(AWARD_BLUE);
    for (const auto& entry : data->award_list) {
        name = nameOf(*entry);
        if (entry->award_type == TradeAwardData::ITEM)
            colour = onLeather(colourOfQuality(DataManager::getItemByID(entry->award_id)->quality));
    }
    award->setText(coloured(
        colour, name + "(" + text("cardSet_gong") + std::to_string(data->cur_exp) + text("tarde_Exp") + ")"));
}

std::string TradeWin::qualityName() const {
    return isGrade(data->quality) ? text("tarde_quality" + std::to_string(data->quality)) : "";
}

void TradeWin::enableButtons() {
    const bool canRise = data && data->quality != TradeStateData::TOP_QUALITY;
    for (const auto& refresh : {silverRefresh, goldRefresh}) {
        refresh->setEnabled(canRise);
        refresh->setAlpha(canRise ? 1 : 0.45);
    }
    summons->setEnabled(canRise);
    more->setEnabled(true);
}

void TradeWin::onArrival() {
    bubble("getAwardRequest");
    if (data->free_time == 0 && !hooks().isInBattle() && !std::exchange(hasToldOfLastDispatch, true))
        CustomAlert::show(text("trade_yongwan"));
}

void TradeWin::getAwardMsg(const Value& awards) {
    showRewardsIn(single<TradeRewardListTip>(), rewardsOf(awards, TRADE_REWARDS));
    road->emptyBar();
    bubble("openTradeRequest");
}

void TradeWin::askToStart() {
    if (!isGradeKnown())
        return;
    CustomPopUpManager::show(question.get());
    question->show(text("trade_quedingpaiqian"), qualityName(), text("tarde_jinxing"), text("tarde_queding"),
                   "start", false);
    dispatch("ShowTradePopup");
}

void TradeWin::askToSummon() {
    if (isGradeKnown())
        askPrice("callRed", "tarde_zaohuanchedui", data->call_consume, "tarde_quedingzaohuan",
                 "astrology_zaohuan");
}

void TradeWin::askPrice(const char* style, const char* what, const Value& price, const char* ask,
                        const char* confirm) {
    if (price.isNone())
        return;
    CustomPopUpManager::show(question.get());
    question->show(text(what), text("tarde_huafei") + std::to_string(price.toInt()), text(ask), text(confirm),
                   style, true);
}

void TradeWin::onDispose() {
    if (question)
        question->dispose();
    Control::onDispose();
}

}  // namespace game::trade
