/*
 * Leads a sweep through three states: Idle while the player chooses a count, Running during the
 * countdown, and Ready when the rewards can be collected. setState() switches panels and buttons,
 * whether the change comes from a button, the countdown or the server's reply in setData(). Start,
 * finish and collection leave as events. Between the start event and onStarted(), isStarting
 * protects the new sweep from being reset, and isFinishWanted remembers an early wish to end it.
 */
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

// Keeps the last five characters: "00:20:00" becomes "20:00". The formatted time must have at
// least five, because substr() throws when it starts beyond the end.
std::string minutesAndSeconds(int seconds) {
    const std::string time = StringTranslator::formatTime(seconds);
    return time.substr(time.size() - std::string_view("mm:ss").size());
}

// Returns 0 if the table has no row for this duration.
int priceFromTable(int sweeps) {
    const auto row = DataManager::getWipeGoldNumByTime(sweeps * SweepRules::SECONDS_PER_SWEEP);
    return row ? row->goldNum : 0;
}

int multiply(int amount, int count) {
    // The product is formed in 64 bits, so two large numbers do not overflow before the
    // conversion.
    return Value(std::int64_t{amount} * count).toInt();
}

Value makeAward(const char* type, int amount) {
    return {{"type", type}, {"num", amount}};
}

// Returns how many sweeps of the mission the player has started. The server does not send this number, so the
// client has saved it. If another device started the sweeps, the number is estimated from the remaining time.
int countOfSweep(int mission, int secondsLeft) {
    // The estimate rounds up: exactly SECONDS_PER_SWEEP left means 1 sweep, and one second more
    // means 2. With no time left, max() still gives 1.
    const Value savedSweep = rememberedValue("campaign", "sweep");
    return savedSweep["stage"].toInt() == mission
               ? savedSweep["num"].toInt()
               : (std::max(1, secondsLeft) - 1) / SweepRules::SECONDS_PER_SWEEP + 1;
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
    descriptionLabel = add(paragraph({.size = 20, .colour = 0x4A2A10, .bold = true}), 48, 0, 484);
    add(panel(Panel::PANEL_TWO), 32, 176, 516, 254);
    addIdlePanel();
    addRunningPanel();
    addButtons();
    // Comes after the panels, because a change of the chooser runs updateCost(), which writes to
    // their labels. The window thus starts with the largest count.
    countChooser->setQuantity(SweepRules::MAX_SWEEPS);
    updateCost();
    setState(State::Idle);

    countdown->on("change", this,
                  [this] { timeLeftLabel->setText(minutesAndSeconds(countdown->secondsLeft())); });
    // The rewards become collectable when the local countdown ends, without waiting for another
    // reply.
    countdown->on("complete", this, [this] { setState(State::Ready); });
    confirmation->on(QuestionPopup::CONFIRM, this, &QuickFightWin::finishForGold);
    // When the window opens again, it shows what the server says.
    on("removedFromStage", this, &QuickFightWin::cancel);
}

void QuickFightWin::addIdlePanel() {
    idlePanel = add(make<Container>());
    countChooser = idlePanel->add(
        make<QuantityChooser>(1, SweepRules::MAX_SWEEPS, QuantityChooser::ExtraButtons::FiveSteps), 100, 220,
        380);
    countChooser->on("change", this, &QuickFightWin::updateCost);
    costLabel = idlePanel->add(label("font24"), 200, 305);
    durationLabel = idlePanel->add(label("font24"), 200, 353);
}

void QuickFightWin::addRunningPanel() {
    runningPanel = add(make<Container>());
    runningPanel->add(label({.align = Align::Right}, text("map_sweepLeft")), 140, 190, 100);
    timeLeftLabel = runningPanel->add(
        label({.size = 28, .colour = Ink::GOOD, .bold = true, .align = Align::Centre}), 240, 186, 100);
    runningPanel->add(label("font24", text("map_sweepDone")), 340, 190);
    runningPanel->add(
        label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text("map_predictAward")), 32, 238,
        516);
    runningPanel->add(make<List>(cells<MapAwardItemRenderer>(104, 144), Row{.gap = 24}), 110, 274, 360, 144)
        ->setDataProvider(expectedRewards);
}

void QuickFightWin::addButtons() {
    btnStart =
        add(button("blue48", text("map_start")), 100, 442, 160, 60)->onTap(this, [this] { startSweep(); });
    btnCollect = add(button("blue48", text("map_getAward")), 100, 442, 160, 60)
                     ->onTap(this, &QuickFightWin::collectRewards);
    btnFinish = add(button("red48", text("map_finish")), 320, 442, 160, 60)
                    ->onTap(this, &QuickFightWin::confirmFinish);
    btnStart->setName("start");
    btnCollect->setName("collect");
    btnFinish->setName("finish");
}

void QuickFightWin::setDescription(std::string_view text) {
    descriptionLabel->setText(text);
    centreOn(descriptionLabel, {290, 126});
}

void QuickFightWin::setData(const Value& reply, int mission) {
    missionId = mission;
    // A reply without rewards keeps the last known ones, so the pointer is not replaced by null.
    if (const auto newRewards = reply["quickRewardListVO"].to<QuickRewardListData>())
        rewardsOfOneSweep = newRewards;
    const Value sweep = reply["coldmop"];
    const int seconds = sweep["coldtime"].toInt();
    const bool isReady = sweep["is_get"].toInt() == 1;
    // If no sweep is running, the server does not send the real price.
    if (const int price = sweep["need_gold"].toInt();
        price != SweepRules::PRICE_FROM_TABLE && (price > 0 || seconds > 0)) {
        // The question and the check in finishForGold() must use the same price, so both change
        // together. A price of 0 is accepted only while time is left.
        finishPrice = price;
        confirmation->setData(price);
    }
    if (seconds > 0 || isReady) {
        // The sweep may have been started before the game was started.
        sweepCount = std::clamp(countOfSweep(mission, seconds), 1, SweepRules::MAX_SWEEPS);
        countChooser->setQuantity(sweepCount);
        // A finished sweep passes through here too, with its remaining seconds, and is set to
        // Ready just below.
        showRunning(seconds);
    } else if (!isStarting) {
        // Skipped while a start is under way, because a reply that does not contain the new sweep
        // yet would undo it on the screen.
        setState(State::Idle);
    }
    if (isReady)
        setState(State::Ready);
    isTimeOver = isReady && seconds == 0 && sweep["fstatus"].toInt() == 0;
    showExpectedRewards();
}

void QuickFightWin::setState(State next) {
    state = next;
    // A countdown that went on would later raise "complete" and set the state to Ready.
    if (state != State::Running)
        countdown->stop();
    // Nothing is left to pay for, so an open question is withdrawn.
    if (state == State::Ready)
        confirmation->removeFromParent();
    setAllVisible(state == State::Idle, idlePanel, btnStart);
    setAllVisible(state != State::Idle, runningPanel, btnCollect);
    btnCollect->setEnabled(state == State::Ready);
    // Also enabled in Idle, because finishForGold() can start a sweep and end it in one go.
    btnFinish->setEnabled(state != State::Ready);
}

void QuickFightWin::showRunning(int seconds) {
    setState(State::Running);
    countdown->start(seconds);
}

void QuickFightWin::cancel() {
    // Forgets the wish to finish as well, so a late onStarted() does not end the sweep for gold
    // after the window has closed.
    isStarting = isFinishWanted = false;
    setState(State::Idle);
}

void QuickFightWin::onStarted() {
    isStarting = false;
    // Clears the wish before raising the event, so it is carried out once.
    if (std::exchange(isFinishWanted, false))
        dispatch("liJiFinishGetEvent");
}

// An empty number field counts as 1.
int QuickFightWin::chosenCount() const {
    return std::clamp(countChooser->quantity(), 1, SweepRules::MAX_SWEEPS);
}

void QuickFightWin::updateCost() {
    costLabel->setText(text("map_comsume") + std::to_string(chosenCount() * StaminaRules::PER_FIGHT));
    durationLabel->setText(text("map_comsumeTime") +
                           minutesAndSeconds(chosenCount() * SweepRules::SECONDS_PER_SWEEP));
    showExpectedRewards();
}

void QuickFightWin::showExpectedRewards() {
    expectedRewards->replaceAll(
        Value::array({makeAward("E", multiply(rewardsOfOneSweep->exp, chosenCount())),
                      makeAward("S", multiply(rewardsOfOneSweep->silver, chosenCount())),
                      makeAward("J", multiply(rewardsOfOneSweep->cardExp, chosenCount()))}));
}

// Returns false if stamina is missing, so that finishForGold() does not ask to end a sweep that
// has not begun.
bool QuickFightWin::startSweep() {
    // Writes the limited count back, so an empty field shows the 1 that is really used.
    countChooser->setQuantity(chosenCount());
    if (DataManager::userData->order < chosenCount() * StaminaRules::PER_FIGHT) {
        BuyOrderWin::instance().open();
        return false;
    }
    sweepCount = chosenCount();
    // countOfSweep() reads this when the window is opened again, even after a restart of the game.
    remember("campaign", "sweep", {{"stage", missionId}, {"num", sweepCount}});
    showRunning(chosenCount() * SweepRules::SECONDS_PER_SWEEP);
    // Set before the event, so that a handler that answers at once already finds it.
    isStarting = true;
    dispatch("quickFightEvent", chosenCount());
    return true;
}

void QuickFightWin::collectRewards() {
    // Hides the collect button first, so a second tap cannot ask for the same rewards.
    setState(State::Idle);
    dispatch("getAwardEvent");
}

// Shows the usual price until the server has sent the real one.
void QuickFightWin::confirmFinish() {
    finishPrice = priceFromTable(chosenCount());
    confirmation->setData(finishPrice);
    CustomPopUpManager::show(confirmation.get(), this);
    // Asks for the state of the sweep again. The reply reaches setData(), which puts the real
    // price into the open question.
    dispatch("openQuickView");
}

void QuickFightWin::finishForGold() {
    // The order matters: a finished sweep costs nothing more, and the gold is checked before
    // startSweep(), so that a player who cannot pay for the end does not start a sweep by
    // accident.
    if (isTimeOver || state == State::Ready)
        CustomAlert::show(text("map_hasFinishAward"));
    else if (DataManager::userData->gold < finishPrice)
        confirmTopUpAfterRefusal(text("assignSmelting_redDimond"));
    else if (state == State::Running || startSweep())
        requestFinish();
}

// A sweep can be ended only after it has started. So a sweep that is still starting is ended by
// onStarted().
void QuickFightWin::requestFinish() {
    if (isStarting)
        isFinishWanted = true;
    else
        dispatch("liJiFinishGetEvent");
}

void QuickFightWin::changeAwardInfoText() {
    setState(State::Idle);
    isTimeOver = false;
    btnStart->setEnabled(false);
    // Copies the rewards and the count now, because a new reply may replace both within the half
    // second. The start button stays disabled until the rewards are shown.
    after(0.5, this, [this, rewards = rewardsOfOneSweep, count = sweepCount] {
        RewardListTip::show(rewards->prestige, {.silver = multiply(rewards->silver, count),
                                                .exp = multiply(rewards->exp, count),
                                                .cardExp = multiply(rewards->cardExp, count)});
        btnStart->setEnabled(true);
    });
}

}  // namespace game::map
