/*
 * Leads the player through the reward cards of one roll, from a short countdown over the shuffle
 * and the timed flips to the close button. setData() starts this, two timer handlers drive it one
 * after the other, and events from the user's row move it on. Taps become requests for a free or a
 * paid card, and the answers come back through drawCard() to the row of the player who won. The
 * counts of flips and the remaining time are kept in `roll` itself and change there.
 * clearRewards() ends a roll at whatever point it has reached.
 */
#include "game/modules/copy/draw/DrawCardsWin.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/controls/Backdrop.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/role/HeroFigure.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/UpdateManager.h"
#include "game/modules/copy/Dungeons.h"
#include "game/records/common/CareerData.h"
#include "game/records/common/UserData.h"

namespace game::copy {

namespace {

/// The highest number of seconds for turning over cards, even if the server allows more. The player can't
/// close the window before all cards have been turned over.
constexpr int MAX_DRAW_SECONDS = 20;
constexpr double ROW_HEIGHT = 200, FIRST_ROW_Y = 136, ROW_DISTANCE = 216, FOOTER_HEIGHT = 70;
/// The background after a floor of the tower, where there is no dungeon.
constexpr int TOWER_SCENE = 3106;

}  // namespace

void DrawCardsWin::initialize() {
    Atlases::loadForWindow(this, "lights");
    Atlases::loadForWindow(this, "rooms");
    // This stays empty until layOutRows() knows the room and the height of the window.
    scenery = add(make<Container>());
    glow = add(light("glow", {900, 130}, 0xFFA040, 0.2), 480, 0);
    add(picture("spoils", "rooms"), 34, 20);
    lblTip = add(iconText({.size = 24, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 180, 30,
                 600);
    lblCountdown =
        add(paragraph({.size = 48, .colour = 0xFFE070, .bold = true, .align = Align::Centre}), 180, 66, 600);
    partnerRow = addPlayerRow(aboveDrawCardsListCanvas);
    partnerRow.careerIcon->setName("partnerCalling");
    userRow = addPlayerRow(belowDrawCardsListCanvas);
    footer = add(make<Container>());
    footer->add(label({.size = 24, .colour = Ink::PLAIN, .bold = true}, text("mianfeifanpai")), 52, 17);
    lblFreeFlips = footer->add(label({.size = 44, .colour = Ink::GOOD, .bold = true}), 210, 0);
    lblExtraSilver =
        footer->add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Right}), 410, 20, 500);
    createImgBorder();
    border()->setTouchable(false);
    createBorder();

    // Only the user's row has listeners. The partner's row raises the same events, but they must
    // not start a second countdown or change the player's flips.
    belowDrawCardsListCanvas->on("startDrawCards", this, &DrawCardsWin::startFlipCountdown);
    belowDrawCardsListCanvas->on("playerDrawCard", this, &DrawCardsWin::onFlip);
    belowDrawCardsListCanvas->on("drawCardSuccess", this, &DrawCardsWin::onOwnCardWon);
    belowDrawCardsListCanvas->on("drawCardsEnd", this, &DrawCardsWin::onDrawEnd);
    // The timer handlers read `roll`, so they have to stop when the window leaves the stage.
    on("removedFromStage", this, &DrawCardsWin::clearRewards);
}

DrawCardsWin::PlayerRow DrawCardsWin::addPlayerRow(const Ref<DrawCardsListCanvas>& row) {
    PlayerRow playerRow;
    // Everything in a row is placed relative to its panel, so layOutRows() only has to move the
    // panel.
    playerRow.panel = add(make<Container>(), 30, 0);
    playerRow.panel->add(make<Quad>(896, ROW_HEIGHT - 4, 0x140C0A, 0.72), 2, 2);
    playerRow.panel->add(panel(Panel::PANEL_TWELVE), 0, 0, 900, ROW_HEIGHT);
    // This picture and the career icon below are placeholders, which PlayerRow::show() replaces.
    playerRow.portrait = playerRow.panel->add(picture("male-head", "scene"), 48, 32);
    playerRow.panel->add(picture("userinfo_border", "scene"), 42, 26);
    playerRow.name =
        playerRow.panel->add(label({.size = 20, .bold = true, .align = Align::Centre}), 10, 116, 150);
    playerRow.careerIcon = playerRow.panel->add(picture("career51", "cardParts"), 61, 146);
    playerRow.panel->add(row, 164, 20);
    return playerRow;
}

void DrawCardsWin::PlayerRow::show(const std::string& playerName, int career, int sex) const {
    panel->setVisible(true);
    name->setText(playerName);
    portrait->setTexture(portraitOf(career, sex));
    careerIcon->setVisible(career > CareerData::NO_CAREER);
    if (career > CareerData::NO_CAREER)
        careerIcon->setTexture(texture("career" + std::to_string(career), "cardParts"));
}

void DrawCardsWin::setRoom(RoomSmallJingVO* newRoom) {
    // Nothing is redrawn here. showPartner() and layOutRows() read the room during setData(), so
    // the room has to be set before the roll.
    room = newRoom;
}

void DrawCardsWin::setData(Ref<CardRollVO> newRoll, int newRoomId) {
    // The same roll can arrive again without restarting the countdown or turning the cards back.
    if (newRoll == roll)
        return;
    // This must come before the assignment, because it sets `roll` to null. It also stops the
    // timers and animations of the previous roll.
    clearRewards();
    roll = std::move(newRoll);
    // The limit is written into the roll, because onFlipSecond() counts this field down: 30
    // seconds become 20, and 12 stay 12.
    roll->openTime = std::min(roll->openTime, MAX_DRAW_SECONDS);
    roomId = newRoomId;
    priceIndex = partnerFlipCount = 0;
    closeButton()->setVisible(false);
    lblTip->setText("");
    lblFreeFlips->setText(std::to_string(roll->freeTimes));
    lblExtraSilver->setText(text("erwai", roll->silver_extra));
    lblExtraSilver->setVisible(roll->silver_extra != 0);
    fillRows();
    readySeconds = 3;
    showReadySeconds();
    UpdateManager::instance().addTimerHandler(this, &DrawCardsWin::onReadySecond);
}

void DrawCardsWin::fillRows() {
    const UserData& player = *DataManager::userData;
    userRow.show(player.playerName, player.career_id, player.sex != 0);
    // A player without a partner keeps this state. The empty name also stops onDrawEnd() from
    // offering a friendship with the partner of an earlier roll.
    partnerRow.panel->setVisible(false);
    partnerRow.name->setText("");
    // The members are keyed by player id as text. Each list that does not have the user's id is
    // shown as the partner's.
    for (const auto& [id, list] : roll->unitRolls.members())
        if (const auto rewards = list.records<UnitRollVO>(); id == std::to_string(player.id))
            belowDrawCardsListCanvas->listData(rewards);
        else
            showPartner(id, rewards);
    // This has to be last, because the layout depends on whether showPartner() has made the
    // partner's row visible.
    layOutRows();
}

// A partner who wins no card for free is not named in his cards.
void DrawCardsWin::showPartner(const std::string& id, const std::vector<Ref<UnitRollVO>>& rewards) {
    // After a floor of the tower there is no room and so no seat. The name then comes from a won
    // card, or stays empty.
    const auto* seat = room ? room->findUser(Value(id).toInt()) : nullptr;
    const auto wonReward =
        std::ranges::find_if(rewards, [](const auto& reward) { return !reward->userName.empty(); });
    const std::string name = wonReward != rewards.end() ? (*wonReward)->userName : seat ? seat->userName : "";
    // A name that is missing in `user_sex` counts as 1, the same value as any entry other than 0.
    partnerRow.show(name, seat ? seat->career : 0,
                    !roll->user_sex.has(name) || roll->user_sex[name].toInt() != 0);
    aboveDrawCardsListCanvas->listData(rewards);
}

void DrawCardsWin::layOutRows() {
    const bool isPair = partnerRow.panel->isVisible();
    partnerRow.panel->setY(FIRST_ROW_Y);
    // Alone, the user's row is at 136, the footer at 342, and the window is 412 high. With a
    // partner they are at 352 and 558, and the height is 628.
    userRow.panel->setY(isPair ? FIRST_ROW_Y + ROW_DISTANCE : FIRST_ROW_Y);
    footer->setY(userRow.panel->y() + ROW_HEIGHT + 6);
    glow->setY(lblCountdown->y() + 34);
    setSize(960, footer->y() + FOOTER_HEIGHT);
    // The new size has to be applied before the window is centred and the background is fitted to
    // it.
    validate();
    CustomPopUpManager::centerPopUp(this);

    const std::string scene = "scene-" + std::to_string(room ? sceneOf(room->copyId) : TOWER_SCENE);
    // The backdrop of the previous roll has to go, or each new roll would add another one.
    scenery->disposeChildren();
    addBackdrop(*scenery, {scene, scene}, {11, 9, width() - 22, height() - 18}, 0x5C545E);
}

void DrawCardsWin::clearRewards() {
    // Either countdown may be running at this point, so both handlers are removed before `roll`
    // becomes null.
    UpdateManager::instance().removeTimerHandler(this, &DrawCardsWin::onReadySecond);
    UpdateManager::instance().removeTimerHandler(this, &DrawCardsWin::onFlipSecond);
    roll = nullptr;
    // An empty list also cancels the shuffle and the delayed reveal, whose events would lead to
    // handlers that read `roll`.
    for (const auto& row : {belowDrawCardsListCanvas, aboveDrawCardsListCanvas})
        row->listData({});
}

// From the countdown to the last card -------------------------------------------------------------------

void DrawCardsWin::showReadySeconds() {
    lblCountdown->setVisible(true);
    lblCountdown->setText(std::to_string(readySeconds) +
                          text("copy_kaishifanpai", "<font size='24'>", "</font>"));
}

void DrawCardsWin::onReadySecond() {
    // setData() has already shown 3. Three ticks show 2, 1 and 0, and the fourth starts the
    // shuffle.
    if (--readySeconds >= 0)
        return showReadySeconds();
    UpdateManager::instance().removeTimerHandler(this, &DrawCardsWin::onReadySecond);
    lblCountdown->setVisible(false);
    if (roll->silver_extra != 0)
        lblTip->setText(text("copy_zuduiewaijiangli") + priceText(roll->silver_extra, "S"));
    belowDrawCardsListCanvas->animationCards();
    aboveDrawCardsListCanvas->animationCards();
}

void DrawCardsWin::startFlipCountdown() {
    lblCountdown->setVisible(true);
    lblCountdown->setText("7");
    // A player without free flips sees the first price at once. With free flips left, this call
    // changes nothing.
    setBelowGoldDrawCard();
    UpdateManager::instance().addTimerHandler(this, &DrawCardsWin::onFlipSecond);
}

void DrawCardsWin::onFlipSecond() {
    // With an `openTime` of 20, the ticks show 19 down to 0. The row closes one tick after the 0,
    // when the value is -1.
    lblCountdown->setText(std::to_string(std::max(0, --roll->openTime)));
    if (roll->openTime >= 0)
        return;
    // The handler goes first, so that autoDrawCards() runs once per roll.
    UpdateManager::instance().removeTimerHandler(this, &DrawCardsWin::onFlipSecond);
    belowDrawCardsListCanvas->autoDrawCards(roomId);
    aboveDrawCardsListCanvas->autoDrawCards(roomId);
}

void DrawCardsWin::onDrawEnd() {
    closeButton()->setVisible(true);
    lblCountdown->setVisible(false);
    if (roll->is_friend == 1 && !partnerRow.name->text().empty())
        offerFriendship();
}

void DrawCardsWin::offerFriendship() {
    // The flag is set before the question opens and is reset only if the player agrees. A refusal
    // therefore leaves it set.
    if (std::exchange(skipFriendshipQuestion, true))
        return;
    // The name is captured by value, because a new roll can change the label while the question is
    // still open.
    CustomAlert::confirm(text("copy_addfriend"), this, [this, name = partnerRow.name->text()] {
        skipFriendshipQuestion = false;
        ModuleManager::tell("friendShip", "friendShipAddRequest", {{"user_name", name}});
    });
}

void DrawCardsWin::onTriggeredClose() {
    // Leaving the stage triggers clearRewards(), so the roll is dropped before the base class
    // handles the close.
    removeFromParent();
    TabWindow::onTriggeredClose();
}

// Flips --------------------------------------------------------------------------------------------------

void DrawCardsWin::onFlip(Event& event) {
    Value flip = {{"x_pos", event.data}, {"x_key", roll->awardKey}, {"room_id", roomId}};
    // Paid flips begin only when the free ones are used up. Their request contains no reward id.
    if (roll->freeTimes <= 0 && roll->goldTimes > 0)
        return dispatch("openGoldCard", flip);
    // A free flip asks for the first reward that already carries the player's name. Revealed
    // rewards are no longer in entries(), so the next free flip finds the next one.
    for (const auto& reward : belowDrawCardsListCanvas->entries())
        if (roll->freeTimes > 0 && reward->userName == DataManager::userData->playerName) {
            flip.set("x_id", reward->id);
            return dispatch("openFreeCard", flip);
        }
    // No request was sent, so the row must not wait for an answer.
    belowDrawCardsListCanvas->allowRetry(event.data.toInt());
}

void DrawCardsWin::drawCard(const RoomAction& action) {
    // An answer can arrive after the window was closed, when there are no cards left to turn over.
    if (!roll)
        return;
    if (action.userName == DataManager::userData->playerName)
        return belowDrawCardsListCanvas->drawCard(action);
    aboveDrawCardsListCanvas->drawCard(action);
    setAboveGoldDrawCard();
}

void DrawCardsWin::onOwnCardWon(Event& event) {
    if (event.data.toText() != DataManager::userData->playerName)
        return;
    // A flip is counted when its card turns over, not when it is tapped, so a refused request
    // costs nothing. With 1 free and 2 paid flips, the first win leaves 0 and 2, and the second
    // leaves 0 and 1.
    if (roll->freeTimes > 0) {
        lblFreeFlips->setText(std::to_string(--roll->freeTimes));
        log("当前免费翻牌次数：" + lblFreeFlips->text());
    } else if (roll->goldTimes > 0) {
        log("当前元宝翻牌次数：" + std::to_string(--roll->goldTimes));
    }
    setBelowGoldDrawCard();
}

int DrawCardsWin::priceAt(int index) const {
    // Past the end of the list the price is 0, which removes the price tag from the cards.
    return index < std::ssize(roll->openGold) ? roll->openGold[index] : 0;
}

void DrawCardsWin::setBelowGoldDrawCard() {
    constexpr int PRICE_COUNT = 4;
    if (roll->freeTimes > 0 || roll->goldTimes <= 0)
        return;
    belowDrawCardsListCanvas->setGoldDrawCard(priceAt(priceIndex));
    // Each call moves on by one price, so call this once per flip. With prices 10, 20, 30 and 40,
    // the cards show 10 first, 20 after the first paid flip, and 10 again after 40.
    priceIndex = (priceIndex + 1) % PRICE_COUNT;
}

// Called when the partner has turned over a card. From his second card on, his row shows the price of the
// next card.
void DrawCardsWin::setAboveGoldDrawCard() {
    // The partner's second flip shows price 0 of the list, the third shows price 1, and the sixth
    // shows price 4. Then the count starts again at 0.
    if (++partnerFlipCount > 1)
        aboveDrawCardsListCanvas->setGoldDrawCard(priceAt(partnerFlipCount - 2));
    partnerFlipCount %= CardRollVO::CARDS_PER_ROW;
}

}  // namespace game::copy
