#include "game/modules/map/parts/QuickFightWin.h"

#include "game/controls/Centre.h"
#include "game/controls/Doors.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/items/RewardListTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/Remembered.h"
#include "game/modules/map/items/MapAwardItemRenderer.h"
#include "game/modules/map/parts/BuyOrderWin.h"
#include "game/records/common/UserData.h"
#include "game/records/common/WipeTimeData.h"
#include "game/utils/StringTranslator.h"

namespace game::map {

namespace {

std::string minutesAndSeconds(int seconds) {
    const std::string time = StringTranslator::formatTime(seconds);
    return time.substr(time.size() - std::string_view("mm:ss").size());
}

int listPrice(int sweeps) {
    const auto row = DataManager::getWipeGoldNumByTime(sweeps * Sweep::SECONDS);
    return row ? row->goldNum : 0;
}

int times(int amount, int count) {
    return Value(std::int64_t{amount} * count).toInt();
}

Value award(const char* type, int amount) {
    return Value::object({{"type", type}, {"num", amount}});
}

// Returns how often the mission is being won. The server does not send this number, so the client has saved
// it. For a sweep that was started on another device, the number follows from the seconds that are left.
int countOfSweep(int stage, int secondsLeft) {
    const Value last = remembered("campaign", "sweep");
    return last["stage"].toInt() == stage ? last["num"].toInt()
                                          : (std::max(1, secondsLeft) - 1) / Sweep::SECONDS + 1;
}

}  // namespace

void quikeFinishPopup::setData(int price) {
    setQuestion({.title = text("map_finishText1"),
                 .lines = {text("map_finishText2") + priceText(price, "G"), text("map_finishText3")},
                 .width = 400});
}

void QuickFightWin::initialize() {
    Popup::initialize();
    setSize(580, 530);
    addCentred(picture("invite-bg", "sceneIcons"), 20);
    centreOn(add(picture("saodang", "wordart")), {290, 46});
    add(parchment(), 32, 84, 516, 84);
    description = add(paragraph({.size = 20, .colour = 0x4A2A10, .bold = true}), 48, 0, 484);
    add(panel(Panel::PANEL_TWO), 32, 176, 516, 254);
    addIdlePanel();
    addRunningPanel();
    addButtons();
    chooser->setQuantity(Sweep::MOST);
    onCount();
    enter(State::Idle);

    countdown->on("change", this, [this] { timeLeft->setText(minutesAndSeconds(countdown->secondsLeft())); });
    countdown->on("complete", this, [this] { enter(State::Ready); });
    confirmation->on(QuestionPopup::CONFIRM, this, &QuickFightWin::finish);
    // When the window opens again, it shows what the server says.
    on("removedFromStage", this, &QuickFightWin::cancel);
}

void QuickFightWin::addIdlePanel() {
    idlePanel = add(make<Container>());
    chooser =
        idlePanel->add(make<QuantityChooser>(1, Sweep::MOST, QuantityChooser::Extra::Fives), 100, 220, 380);
    chooser->on("change", this, &QuickFightWin::onCount);
    cost = idlePanel->add(label("font24"), 200, 305);
    duration = idlePanel->add(label("font24"), 200, 353);
}

void QuickFightWin::addRunningPanel() {
    runningPanel = add(make<Container>());
    runningPanel->add(label({.align = Align::Right}, text("map_sweepLeft")), 140, 190, 100);
    timeLeft = runningPanel->add(
        label({.size = 28, .colour = Ink::GOOD, .bold = true, .align = Align::Centre}), 240, 186, 100);
    runningPanel->add(label("font24", text("map_sweepDone")), 340, 190);
    runningPanel->add(
        label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text("map_predictAward")), 32, 238,
        516);
    runningPanel->add(make<List>(cells<MapAwardItemRenderer>(104, 144), Row{.gap = 24}), 110, 274, 360, 144)
        ->setDataProvider(projected);
}

void QuickFightWin::addButtons() {
    startButton =
        add(button("blue48", text("map_start")), 100, 442, 160, 60)->onTap(this, [this] { start(); });
    collectButton =
        add(button("blue48", text("map_getAward")), 100, 442, 160, 60)->onTap(this, &QuickFightWin::collect);
    finishButton =
        add(button("red48", text("map_finish")), 320, 442, 160, 60)->onTap(this, &QuickFightWin::askToFinish);
    startButton->setName("start");
    collectButton->setName("collect");
    finishButton->setName("finish");
}

void QuickFightWin::onDispose() {
    countdown->dispose();
    confirmation->dispose();
    Popup::onDispose();
}

void QuickFightWin::setDescription(std::string_view words) {
    description->setText(words);
    centreOn(description, {290, 126});
}

void QuickFightWin::setData(const Value& reply, int stage) {
    stageId = stage;
    if (const auto told = reply["quickRewardListVO"].to<QuickRewardListData>())
        yield = told;
    const Value sweep = reply["coldmop"];
    const int seconds = sweep["coldtime"].toInt();
    const bool isReady = sweep["is_get"].toInt() == 1;
    // If no sweep is running, the server may not send a price.
    if (const int price = sweep["need_gold"].toInt();
        price != Sweep::LIST_PRICE && (price > 0 || seconds > 0)) {
        finishPrice = price;
        confirmation->setData(price);
    }
    if (seconds > 0 || isReady) {
        // The sweep may have been started before the game was started.
        confirmedCount = std::clamp(countOfSweep(stage, seconds), 1, Sweep::MOST);
        chooser->setQuantity(confirmedCount);
        run(seconds);
    } else if (!isStarting) {
        enter(State::Idle);
    }
    if (isReady)
        enter(State::Ready);
    isFinished = isReady && seconds == 0 && sweep["fstatus"].toInt() == 0;
    showYield();
}

void QuickFightWin::enter(State next) {
    state = next;
    if (state != State::Running)
        countdown->stop();
    setAllVisible(state == State::Idle, idlePanel, startButton);
    setAllVisible(state != State::Idle, runningPanel, collectButton);
    collectButton->setEnabled(state == State::Ready);
    finishButton->setEnabled(state != State::Ready);
}

void QuickFightWin::run(int seconds) {
    enter(State::Running);
    countdown->start(seconds);
}

void QuickFightWin::cancel() {
    isStarting = finishesAtOnce = false;
    enter(State::Idle);
}

void QuickFightWin::confirmStart() {
    isStarting = false;
    if (std::exchange(finishesAtOnce, false))
        dispatch("liJiFinishGetEvent");
}

// An empty number field counts as 1.
int QuickFightWin::sweeps() const {
    return std::clamp(chooser->quantity(), 1, Sweep::MOST);
}

void QuickFightWin::onCount() {
    cost->setText(text("map_comsume") + std::to_string(sweeps() * Stamina::A_FIGHT));
    duration->setText(text("map_comsumeTime") + minutesAndSeconds(sweeps() * Sweep::SECONDS));
    showYield();
}

void QuickFightWin::showYield() {
    projected->replaceAll(
        Value::array({award("E", times(yield->exp, sweeps())), award("S", times(yield->silver, sweeps())),
                      award("J", times(yield->cardExp, sweeps()))}));
}

bool QuickFightWin::start() {
    chooser->setQuantity(sweeps());
    if (DataManager::userData->order < sweeps() * Stamina::A_FIGHT) {
        BuyOrderWin::instance().open();
        return false;
    }
    confirmedCount = sweeps();
    remember("campaign", "sweep", Value::object({{"stage", stageId}, {"num", confirmedCount}}));
    run(sweeps() * Sweep::SECONDS);
    isStarting = true;
    dispatch("quickFightEvent", sweeps());
    return true;
}

void QuickFightWin::collect() {
    enter(State::Idle);
    dispatch("getAwardEvent");
}

// Shows the usual price until the server has sent the real one.
void QuickFightWin::askToFinish() {
    finishPrice = listPrice(sweeps());
    confirmation->setData(finishPrice);
    CustomPopUpManager::show(confirmation.get(), this);
    dispatch("openQuickView");
}

void QuickFightWin::finish() {
    if (isFinished || state == State::Ready)
        CustomAlert::show(text("map_hasFinishAward"));
    else if (DataManager::userData->gold < finishPrice)
        offerGold(text("assignSmelting_redDimond"));
    else if (state == State::Running || start())
        payForTheEnd();
}

// A sweep can be ended only after it has started. So a sweep that is still starting is ended by
// confirmStart().
void QuickFightWin::payForTheEnd() {
    if (isStarting)
        finishesAtOnce = true;
    else
        dispatch("liJiFinishGetEvent");
}

void QuickFightWin::changeAwardInfoText() {
    enter(State::Idle);
    isFinished = false;
    startButton->setEnabled(false);
    after(0.5, this, [this, one = yield, count = confirmedCount] {
        RewardListTip::show(one->prestige, {.silver = times(one->silver, count),
                                            .exp = times(one->exp, count),
                                            .cardExp = times(one->cardExp, count)});
        startButton->setEnabled(true);
    });
}

}  // namespace game::map
