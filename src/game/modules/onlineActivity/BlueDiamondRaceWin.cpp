/*
 * Shows the race and one dig at a time, and leaves the requests to its listeners. The buttons
 * raise events, and a dig appears only when showDigging() is called with its seconds, which starts
 * digCountdown. showDigging(0) ends it, for example when the countdown completes, diamonds arrive,
 * the player leaves or the connection is lost. awaitsDiamonds and shownDiamonds decide whether a
 * rise in gold_ticket is the result of a dig. The race data takes its own path, from setData()
 * through draw() to commitData().
 */
#include "game/modules/onlineActivity/BlueDiamondRaceWin.h"

#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/items/RewardListTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/RulesPopup.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/onlineActivity/Quarry.h"
#include "game/modules/onlineActivity/RichListItemRenderer.h"
#include "game/records/common/UserData.h"
#include "game/records/onlineActivity/BlueViewData.h"

namespace game::onlineActivity {

// Defined here because the header only declares Quarry, and Ref<Quarry> may need the whole type
// when it is created or destroyed.
BlueDiamondRaceWin::BlueDiamondRaceWin() = default;
BlueDiamondRaceWin::~BlueDiamondRaceWin() = default;

void BlueDiamondRaceWin::initialize() {
    Atlases::loadForWindow(this, "blueRace");
    Atlases::loadForWindow(this, "lights");
    quarry = add(make<Quarry>(), 11, 9);
    Window::initialize();
    createMiddle();
    createDigArea();
    createTables();
    // The parts created after Window::initialize() could otherwise cover the close button.
    bringToFront(closeButton());

    DataManager::userData->on("gold_ticket", this, &BlueDiamondRaceWin::onDiamonds);
    digCountdown->on("change", this, &BlueDiamondRaceWin::onSecond);
    digCountdown->on("complete", this, &BlueDiamondRaceWin::onTimeOver);
    gameEvents().on("ConnectionLost", this, [this] { showDigging(0); });
    // This also sets shownDiamonds, so that the first gain is counted from what the player has now
    // and not from 0.
    showMyDiamonds();
    showDigging(0);
}

void BlueDiamondRaceWin::createDigArea() {
    add(panel(Panel::PANEL_NINETEEN), 112, 22, 250, 62);
    centreOn(add(picture("lanzuan/img-title", "scene")), {237, 53});
    add(panel(Panel::PANEL_EIGHTTEEN), 296, 132, 106, 42);
    diamondsPerDigLabel =
        add(label({.size = 26, .colour = Ink::PLAIN, .bold = true, .align = Align::Centre}), 296, 135, 106);

    btnDig = add(button("blue48"), 147, 362, 180, 60)->onTap(this, [this] { dispatch("dig"); });
    btnDig->setIcon(texture("lanzuan/excavate", "wordart"));
    btnDig->setName("dig");
    // Lies at the same place as btnDig. showDigging() keeps just one of the two visible.
    btnCancel = add(button("red80"), 147, 362, 180, 60)->onTap(this, [this] { dispatch("cancelDig"); });
    btnCancel->setIcon(texture("quxiaowakuang", "wordart"));
    btnCancel->setName("cancelDig");

    digTimePanel = add(make<Container>(), 73, 434);
    digTimePanel->add(panel("panel_three"), 0, 0, 70, 54);
    secondsLeftLabel = digTimePanel->add(label({.size = 30, .bold = true, .align = Align::Centre}), 0, 8, 70);
    digTimePanel->add(label(20, Ink::PLAIN, text("onlineAct_timeTxt")), 84, 0);

    const auto addLowerButton = [this](const char* picture, double x, const char* name) {
        const auto newButton = add(button("red80"), x, 504, 185, 60);
        newButton->setIcon(texture(picture, "scene"));
        newButton->setName(name);
        return newButton;
    };
    addLowerButton("lanzuan/play", 42, "raceRules")->onTap(this, &BlueDiamondRaceWin::showRules);
    addLowerButton("lanzuan/shop", 248, "diamondShop")->onTap(this, [this] { confirmLeaving("openShop"); });
    digsLeftLabel = add(paragraph({.size = 20, .colour = Ink::PLAIN}), 45, 580, 200);
    myDiamondsLabel = add(paragraph({.size = 20, .colour = Ink::PLAIN}), 256, 580, 200);
}

void BlueDiamondRaceWin::createTables() {
    add(panel(Panel::PANEL_THIRTEEN), 498, 18, 430, 290);
    centreOn(add(picture("lanzuan/txt-bang", "scene")), {713, 56});
    add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text("rankName")), 533, 92, 120);
    add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text("onlineAct_diamentNum")), 760,
        92, 120);
    const auto ranking = add(make<List>(cells<RichListItemRenderer>(), Column{.gap = 5}), 533, 126, 360, 160);
    ranking->setName("leaders");
    ranking->setSelectable(false);
    ranking->setDataProvider(leaders);

    add(panel(Panel::PANEL_TWELVE), 498, 316, 430, 300);
    centreOn(add(picture("lanzuan/txt-zhankuang", "scene")), {713, 352});
    add(panel(Panel::PANEL_FOURTEEN), 508, 386, 410, 218);
    add(log, 524, 394, 384, 202);
}

void BlueDiamondRaceWin::setData(Value newState) {
    // Only stores the data and marks it as changed. commitData() runs in draw(), so a newer state
    // that arrives before then simply replaces this one.
    raceData = std::move(newState);
    invalidate(Flag::Data);
}

void BlueDiamondRaceWin::draw() {
    // Before the first setData() there is no race to read, and the labels stay empty.
    if (isInvalid(Flag::Data) && !raceData.isNone())
        commitData();
    Window::draw();
}

void BlueDiamondRaceWin::commitData() {
    const auto race = raceData.to<BlueViewData>();
    diamondsPerDigLabel->setText(text("onlineAct_x") + " " + std::to_string(race->bulePoint));
    digsLeftLabel->setText(text("onlineAct_DigNum") + coloured(0x99FF66, std::to_string(race->leftTimes)));
    btnDig->setEnabled(race->leftTimes > 0);
    Value lines = Value::array();
    for (const Value& entry : race->blueLogs)
        lines.append(entry["logStr"]);
    log->setAnnouncements(lines);
    leaders->replaceAll(race->blueUsers.records<BlueUserData>());
}

// Digging ---------------------------------------------------------------------------------------------------

void BlueDiamondRaceWin::showDigging(int seconds) {
    // This can be called before the window was first opened, for example when a battle starts, and
    // then the buttons do not exist yet.
    if (!isInitialized())
        return;
    const bool isDigging = seconds > 0;
    awaitsDiamonds = isDigging;
    // A timeout left from the dig before would otherwise clear awaitsDiamonds in the middle of the
    // new dig.
    if (diamondTimeout)
        diamondTimeout->cancel();
    setAllVisible(isDigging, btnCancel, digTimePanel);
    // Undoes disableCancelling(), so that the next dig can be cancelled again.
    btnCancel->setEnabled(true);
    btnDig->setVisible(!isDigging);
    if (isDigging)
        digCountdown->start(seconds);
    else
        digCountdown->stop();
}

void BlueDiamondRaceWin::disableCancelling() {
    if (isInitialized())
        btnCancel->setEnabled(false);
}

void BlueDiamondRaceWin::onSecond() {
    secondsLeftLabel->setText(std::to_string(digCountdown->secondsLeft()));
    quarry->showBlow();
}

// The countdown is over, so the dig ends on the screen. Its diamonds may arrive a little later. So for a few
// seconds, new diamonds still count as the result of the dig.
void BlueDiamondRaceWin::onTimeOver() {
    constexpr double MAX_DELAY_SECONDS = 5;
    // showDigging(0) clears awaitsDiamonds and cancels the old timeout, so both must be set after
    // it.
    showDigging(0);
    awaitsDiamonds = true;
    diamondTimeout = after(MAX_DELAY_SECONDS, this, [this] { awaitsDiamonds = false; });
    dispatch("dugOut");
}

void BlueDiamondRaceWin::onDiamonds() {
    // Must be computed before showMyDiamonds() overwrites shownDiamonds. With 120 shown and 150
    // now, the gain is 30. With 100 now, it is -20, and only the label changes.
    const int gained = DataManager::userData->gold_ticket - shownDiamonds;
    showMyDiamonds();
    if (!awaitsDiamonds || gained <= 0)
        return;
    // Clears awaitsDiamonds too, so a second rise is not taken for the result of the same dig. If
    // the countdown was already over, "dugOut" is raised a second time here.
    showDigging(0);
    dispatch("dugOut");
    RewardListTip::show({}, {.blueDiamond = gained});
}

void BlueDiamondRaceWin::showMyDiamonds() {
    shownDiamonds = DataManager::userData->gold_ticket;
    myDiamondsLabel->setText(text("onlineAct_myblue") + coloured(0x8FC8FF, std::to_string(shownDiamonds)));
}

void BlueDiamondRaceWin::reset() {
    showDigging(0);
    log->clearLines();
}

// Leaving ---------------------------------------------------------------------------------------------------

void BlueDiamondRaceWin::confirmLeaving(const char* event) {
    // Without a running dig there is nothing to ask. A disabled cancel button also skips the
    // question, because the answer could not cancel the dig.
    if (!digCountdown->isRunning() || !btnCancel->isEnabled())
        return dispatch(event);
    CustomAlert::confirm(text("onlineAct_digAlert"), this, [this, event] {
        // The dig may have ended before the player answered.
        if (digCountdown->isRunning() && btnCancel->isEnabled())
            dispatch("cancelDig");
        // Resets the screen without waiting for the reply to the cancellation. The player then
        // leaves, even if the dig had already ended.
        showDigging(0);
        dispatch(event);
    });
}

void BlueDiamondRaceWin::onTriggeredClose() {
    // Window::onTriggeredClose() is not called here. Only the event is raised, and closing is left
    // to its listener.
    confirmLeaving(ControlsEvent::CLOSE);
}

void BlueDiamondRaceWin::showRules() {
    const auto heading = [](const char* key) {
        return "<font size='26'>" + coloured(Ink::ACCENT, text(key)) + "</font><br/>";
    };
    RulesPopup::show(text("onlineAct_rules"),
                     heading("onlineAct_time") + text("onlineAct_hours") + "<br/>" +
                         heading("onlineAct_award") + text("onlineAct_buleAwardDesc") + "<br/>" +
                         heading("onlineAct_content") + text("onlineAct_Desc"),
                     {590, 520});
}

}  // namespace game::onlineActivity
