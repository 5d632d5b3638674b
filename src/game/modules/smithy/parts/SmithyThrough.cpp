#include "game/modules/smithy/parts/SmithyThrough.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/Lights.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/manager/DataManager.h"
#include "game/modules/smithy/ForgeRules.h"
#include "kit/DoubleClick.h"
#include "kit/PopUps.h"

namespace game::smithy {

namespace {

constexpr double AUTO_PAUSE_SECONDS = 1;
// The longest time between the beginnings of the two clicks of a double click.
constexpr double DOUBLE_CLICK_SECONDS = 0.5;

std::string costLine(const std::string& words, int cost) {
    return words + " : " + coloured("#ffcc00", std::to_string(cost));
}

}  // namespace

void SmithyThrough::initialize() {
    setName("smithyThrough");
    addHearthAndRules("smithy/hearth", "tupotiaojian", 3);
    anvil = add(make<Anvil>(), 175, 193);
    anvil->slot->setName("equipGripItem");
    anvil->slot->on("TakeOut", this, &SmithyThrough::takeOut);
    preview = add(make<EquipInfo>(), 303, 36);
    lightStreak = add(light("streak", {190, 60}, 0xFFA830, 0), 378, 236);
    gainLabel = add(make<GainLabel>(), 175, 250);
    addCostLabelsAndCheckBoxes();
    addButtons();
    on("throughResult", this, &SmithyThrough::useSpareCopy);
    on("throughByCoinResult", this, [this] { requestBreakthrough(true); });
    on("removedFromStage", this, &SmithyThrough::throughFailed);
    setCurrentPiece(nullptr);
}

void SmithyThrough::addCostLabelsAndCheckBoxes() {
    lblSilver = add(paragraph({.size = 20, .bold = true, .align = Align::Centre}), 0, 306, 468);
    lblGold = add(paragraph({.size = 16, .bold = true}), 334, 352, 130);
    autoCheck = add(make<CheckBox>(text("zidongtupo")), 74, 346);
    goldCheck = add(make<CheckBox>(text("jinbitupo")), 208, 346);
    goldCheck->setVisible(false);
    autoCheck->on("change", this, [this] {
        goldCheck->setVisible(autoCheck->isSelected());
        goldCheck->setSelected(goldCheck->isSelected() && autoCheck->isSelected());
    });
    goldCheck->on("change", this, &SmithyThrough::showCosts);
}

void SmithyThrough::addButtons() {
    button_strength = add(button("red48", text("qianghua")), 74, 386, 150, 62)
                          ->onTap(this, &SmithyThrough::requestStrengthening);
    btnBreakthrough =
        add(button("red48", text("tupo")), 74, 386, 150, 62)->onTap(this, &SmithyThrough::startBreakthrough);
    btnStartAuto = add(button("blue48", text("zidongqianghua")), 244, 386, 150, 62)
                       ->onTap(this, &SmithyThrough::startAuto);
    btnCancelAuto =
        add(button("blue48", text("quxiao")), 244, 386, 150, 62)->onTap(this, &SmithyThrough::throughFailed);
    button_strength->setName("button_strength");
    btnBreakthrough->setName("button_through");
}

void SmithyThrough::onMessage(const Value& message) {
    switch (codeOf<ToStrengthenPanel>(message)) {
        case ToStrengthenPanel::Equip:
            return putIn(message["data"].as<EquipData>());
        case ToStrengthenPanel::Clear:
        case ToStrengthenPanel::TakenBack:
            return setCurrentPiece(nullptr);
        case ToStrengthenPanel::SpareCopyFound:
            return requestBreakthrough(false);
        case ToStrengthenPanel::NoSpareCopy:
            return throughFailed();
    }
}

// The slot -----------------------------------------------------------------------------------------------

void SmithyThrough::putIn(const Ref<EquipData>& chosen) {
    if (showRefusal(strengthenRefusalKey(chosen.get())))
        return;
    // First empty the slot of the new piece in the grid. Otherwise a full grid would have no room for the old
    // piece.
    const auto piece = chosen->clone();
    sendToGrid(ToGrid::TakenByPanel, chosen);
    takeOut();
    setCurrentPiece(piece);
}

void SmithyThrough::takeOut() {
    if (currentPiece)
        sendToGrid(ToGrid::PieceReturned, currentPiece);
}

void SmithyThrough::setCurrentPiece(Ref<EquipData> piece) {
    currentPiece = std::move(piece);
    anvil->slot->setEquipData(currentPiece);
    preview->setVisible(currentPiece != nullptr);
    if (currentPiece)
        preview->settle(*currentPiece);
    showCosts();
    const bool isBreakthroughDue = currentPiece && needsBreakthrough(*currentPiece);
    btnBreakthrough->setVisible(isBreakthroughDue);
    button_strength->setVisible(!isBreakthroughDue);
    if (!currentPiece || (isBreakthroughDue && !autoCheck->isSelected()))
        throughFailed();
}

void SmithyThrough::showCosts() {
    const bool canStrengthen = !strengthenRefusalKey(currentPiece.get());
    lblSilver->setVisible(canStrengthen);
    lblGold->setVisible(canStrengthen && goldCheck->isSelected());
    if (!canStrengthen)
        return;
    const int silver = DataManager::getItemStrengthByID(currentPiece->equip_type, currentPiece->quality,
                                                        currentPiece->intensifyLv + 1);
    lblSilver->setText(costLine(text("qianghuaxuyaotongbi"), silver));
    lblGold->setText(costLine("消耗元宝", DataManager::getItemThroughByID(currentPiece->quality)));
}

// Strengthening and breakthrough -------------------------------------------------------------------------

bool SmithyThrough::stopIfRefused() {
    if (!showRefusal(strengthenRefusalKey(currentPiece.get())))
        return false;
    throughFailed();
    return true;
}

void SmithyThrough::requestStrengthening() {
    if (!stopIfRefused())
        bubble("strengthenRequest", {{"equipData", currentPiece}});
}

void SmithyThrough::startBreakthrough() {
    if (stopIfRefused())
        return;
    if (!autoCheck->isSelected())
        dispatch("throughRequest", {{"equipData", currentPiece}});
    else if (goldCheck->isSelected())
        requestBreakthrough(true);
    else
        useSpareCopy();
}

void SmithyThrough::useSpareCopy() {
    if (!stopIfRefused())
        sendToGrid(ToGrid::FindSpareCopy, currentPiece);
}

void SmithyThrough::requestBreakthrough(bool paysWithGold) {
    bubble("throughEquip", {{"equipData", currentPiece}, {"gold_safe", paysWithGold ? 1 : 0}});
}

bool SmithyThrough::setStrengthenEquipData(const EquipData& equip) {
    if (!isCurrentPiece(equip))
        return false;
    if (equip.intensifyLv > currentPiece->intensifyLv) {
        anvil->showStrengthened();
        showGain(equip);
    } else {
        anvil->showFailure();
        showRefusal("smithy_qianghuashibai");
        throughFailed();
    }
    setCurrentPiece(equip.clone());
    return true;
}

bool SmithyThrough::setThroughEquipData(const Value& result) {
    const auto equip = result["equip"].as<EquipData>();
    if (!isCurrentPiece(*equip))
        return false;
    anvil->showBreakthrough(qualityColour(equip->quality));
    showGain(*equip);
    setCurrentPiece(equip->clone());
    sendToGrid(ToGrid::Delete, result["dtid"]);
    return true;
}

void SmithyThrough::showGain(const EquipData& equip) {
    gainLabel->show(equip);
    lightStreak->setAlpha(0);
    fadeTo(lightStreak.get(), 0.7, 0.3)->setDelay(0.27)->setRepeat(2)->setReverse();
    if (isAutoStrength)
        nextAutoStep = after(AUTO_PAUSE_SECONDS, this, &SmithyThrough::runAutoStep);
}

// Automatic strengthening: after each success, the next request follows -----------------------------------

void SmithyThrough::startAuto() {
    if (stopIfRefused())
        return;
    setAutoStrength(true);
    stage()->on("touch", this, &SmithyThrough::cancelDuringRequest);
    // Let the stage find the button for cancelling before the cover of the first request lies over it.
    // Otherwise the stage finds it only after the reply, and then refuses taps on it for a moment.
    stage()->validateAll();
    runAutoStep();
}

// Ends the automatic strengthening when the player taps the position of the button for cancelling. The button
// itself may miss the tap, because the screen is covered while a request is running.
void SmithyThrough::cancelDuringRequest(engine::Event& event) {
    const engine::Touch& touch = engine::Touch::of(event);
    if (!isAutoStrength || !btnCancelAuto->boundsIn(*stage()).contains(touch.position()))
        return;
    const bool hasTappedCover = touch.began() && kit::PopUps::isShown(&LoadServiceBar::instance()) &&
                                !stage()->isDebounced(btnCancelAuto.get());
    const bool hasTappedButton = touch.ended() && btnCancelAuto->contains(touch.target());
    if (!hasTappedCover && !hasTappedButton)
        return;
    throughFailed();
    // Ignore the second click of a double click. It would start the automatic strengthening again.
    stage()->debounce(btnStartAuto.get(), DOUBLE_CLICK_SECONDS);
}

void SmithyThrough::runAutoStep() {
    if (btnBreakthrough->isVisible())
        startBreakthrough();
    else
        requestStrengthening();
}

void SmithyThrough::setAutoStrength(bool isOn) {
    // This button does not exist yet if the player has opened only the page for inheritance.
    if (!btnStartAuto)
        return;
    // The buttons that start and cancel the automatic strengthening have the same position. Ignore the second
    // click of a double click, because it would undo the first click.
    if (std::exchange(isAutoStrength, isOn) != isOn)
        kit::ignoreDoubleClick(isOn ? btnCancelAuto.get() : btnStartAuto.get());
    if (nextAutoStep)
        nextAutoStep->cancel();
    btnStartAuto->setVisible(!isOn);
    btnCancelAuto->setVisible(isOn);
    button_strength->setEnabled(!isOn);
    btnBreakthrough->setEnabled(!isOn);
}

}  // namespace game::smithy
