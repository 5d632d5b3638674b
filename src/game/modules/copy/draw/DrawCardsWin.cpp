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
#include "game/records/common/UserData.h"

namespace game::copy {

namespace {

/// The highest number of seconds for turning over cards, even if the server allows more. The player can't
/// close the window before the draw has ended.
constexpr int LONGEST_DRAW = 20;
constexpr double ROW = 200, FIRST_ROW = 136, NEXT_ROW = 216, FOOTER = 70;
/// The background for a draw in the tower, where there is no dungeon.
constexpr int TOWERS_LAND = 3106, NO_CAREER = 50;

}  // namespace

void DrawCardsWin::initialize() {
    Atlases::keepFor(this, "lights");
    Atlases::keepFor(this, "rooms");
    land = add(make<Container>());
    glow = add(light("glow", {900, 130}, 0xFFA040, 0.2), 480, 0);
    add(picture("spoils", "rooms"), 34, 20);
    lblTip = add(iconText({.size = 24, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 180, 30,
                 600);
    lblCountdown =
        add(paragraph({.size = 48, .colour = 0xFFE070, .bold = true, .align = Align::Centre}), 180, 66, 600);
    partner = addSide(aboveDrawCardsListCanvas);
    partner.arms->setName("partnerCalling");
    own = addSide(belowDrawCardsListCanvas);
    footer = add(make<Container>());
    footer->add(label({.size = 24, .colour = Ink::PLAIN, .bold = true}, text("mianfeifanpai")), 52, 17);
    lblFree = footer->add(label({.size = 44, .colour = Ink::GOOD, .bold = true}), 210, 0);
    lblExtra = footer->add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Right}), 410, 20, 500);
    createImgBorder();
    border()->setTouchable(false);
    createBorder();

    belowDrawCardsListCanvas->on("startDrawCards", this, &DrawCardsWin::onCardsLaid);
    belowDrawCardsListCanvas->on("playerDrawCard", this, &DrawCardsWin::onFlip);
    belowDrawCardsListCanvas->on("drawCardSuccess", this, &DrawCardsWin::onOwnCardWon);
    belowDrawCardsListCanvas->on("drawCardsEnd", this, &DrawCardsWin::onEnd);
    on("removedFromStage", this, &DrawCardsWin::stop);
}

DrawCardsWin::Side DrawCardsWin::addSide(const Ref<DrawCardsListCanvas>& row) {
    Side side;
    side.panel = add(make<Container>(), 30, 0);
    side.panel->add(make<Quad>(896, ROW - 4, 0x140C0A, 0.72), 2, 2);
    side.panel->add(panel(Panel::PANEL_TWELVE), 0, 0, 900, ROW);
    side.head = side.panel->add(picture("male-head", "scene"), 48, 32);
    side.panel->add(picture("userinfo_border", "scene"), 42, 26);
    side.name = side.panel->add(label({.size = 20, .bold = true, .align = Align::Centre}), 10, 116, 150);
    side.arms = side.panel->add(picture("career51", "cardParts"), 61, 146);
    side.panel->add(row, 164, 20);
    return side;
}

void DrawCardsWin::Side::show(const std::string& who, int career, int sex) const {
    panel->setVisible(true);
    name->setText(who);
    head->setTexture(headOf(career, sex));
    arms->setVisible(career > NO_CAREER);
    if (career > NO_CAREER)
        arms->setTexture(texture("career" + std::to_string(career), "cardParts"));
}

void DrawCardsWin::setRoom(RoomSmallJingVO* newRoom) {
    room = newRoom;
}

void DrawCardsWin::setData(Ref<CardRollVO> newRoll, int room) {
    if (newRoll == roll)
        return;
    stop();
    roll = std::move(newRoll);
    roll->openTime = std::min(roll->openTime, LONGEST_DRAW);
    roomId = room;
    priceIndex = partnersFlips = 0;
    closeButton()->setVisible(false);
    lblTip->setText("");
    lblFree->setText(std::to_string(roll->freeTimes));
    lblExtra->setText(text("erwai", roll->silver_extra));
    lblExtra->setVisible(roll->silver_extra != 0);
    dealRows();
    readyCount = 3;
    showReadyCount();
    UpdateManager::instance().addTimerHandler(this, &DrawCardsWin::onReadySecond);
}

void DrawCardsWin::dealRows() {
    const UserData& player = *DataManager::userData;
    own.show(player.playerName, player.career_id, player.sex != 0);
    partner.panel->setVisible(false);
    partner.name->setText("");
    for (const auto& [id, list] : roll->unitRolls.members())
        if (const auto units = list.records<UnitRollVO>(); id == std::to_string(player.id))
            belowDrawCardsListCanvas->listData(units);
        else
            showPartner(id, units);
    fitRows();
}

void DrawCardsWin::showPartner(const std::string& id, const std::vector<Ref<UnitRollVO>>& units) {
    const auto named = std::ranges::find_if(units, [](const auto& unit) { return !unit->userName.empty(); });
    const std::string name = named == units.end() ? "" : (*named)->userName;
    const auto* seat = room ? room->entryOf(Value(id).toInt()) : nullptr;
    partner.show(name, seat ? seat->career : 0,
                 !roll->user_sex.has(name) || roll->user_sex[name].toInt() != 0);
    aboveDrawCardsListCanvas->listData(units);
}

void DrawCardsWin::fitRows() {
    const bool isPair = partner.panel->isVisible();
    partner.panel->setY(FIRST_ROW);
    own.panel->setY(isPair ? FIRST_ROW + NEXT_ROW : FIRST_ROW);
    footer->setY(own.panel->y() + ROW + 6);
    glow->setY(lblCountdown->y() + 34);
    setSize(960, footer->y() + FOOTER);
    validate();
    CustomPopUpManager::centerPopUp(this);

    const std::string scene = "scene-" + std::to_string(room ? sceneOf(room->copyId) : TOWERS_LAND);
    land->clear();
    addBackdrop(*land, {scene, scene}, {11, 9, width() - 22, height() - 18}, 0x5C545E);
}

void DrawCardsWin::stop() {
    UpdateManager::instance().removeTimerHandler(this, &DrawCardsWin::onReadySecond);
    UpdateManager::instance().removeTimerHandler(this, &DrawCardsWin::onFlipSecond);
    roll = nullptr;
    for (const auto& row : {belowDrawCardsListCanvas, aboveDrawCardsListCanvas})
        row->listData({});
}

// The course of a draw ----------------------------------------------------------------------------------

void DrawCardsWin::showReadyCount() {
    lblCountdown->setVisible(true);
    lblCountdown->setText(std::to_string(readyCount) +
                          text("copy_kaishifanpai", "<font size='24'>", "</font>"));
}

void DrawCardsWin::onReadySecond() {
    if (--readyCount >= 0)
        return showReadyCount();
    UpdateManager::instance().removeTimerHandler(this, &DrawCardsWin::onReadySecond);
    lblCountdown->setVisible(false);
    if (roll->silver_extra != 0)
        lblTip->setText(text("copy_zuduiewaijiangli") + priceText(roll->silver_extra, "S"));
    belowDrawCardsListCanvas->animationCards();
    aboveDrawCardsListCanvas->animationCards();
}

void DrawCardsWin::onCardsLaid() {
    lblCountdown->setVisible(true);
    lblCountdown->setText("7");
    setBelowGoldDrawCard();
    UpdateManager::instance().addTimerHandler(this, &DrawCardsWin::onFlipSecond);
}

void DrawCardsWin::onFlipSecond() {
    lblCountdown->setText(std::to_string(std::max(0, --roll->openTime)));
    if (roll->openTime >= 0)
        return;
    UpdateManager::instance().removeTimerHandler(this, &DrawCardsWin::onFlipSecond);
    belowDrawCardsListCanvas->autoDrawCards(roomId);
    aboveDrawCardsListCanvas->autoDrawCards(roomId);
}

void DrawCardsWin::onEnd() {
    closeButton()->setVisible(true);
    lblCountdown->setVisible(false);
    if (roll->is_friend == 1 && !partner.name->text().empty())
        offerFriendship();
}

void DrawCardsWin::offerFriendship() {
    if (std::exchange(isFriendshipPending, true))
        return;
    CustomAlert::confirm(text("copy_addfriend"), this, [this, name = partner.name->text()] {
        isFriendshipPending = false;
        ModuleManager::tell("friendShip", "friendShipAddRequest", Value::object({{"user_name", name}}));
    });
}

void DrawCardsWin::onTriggeredClose() {
    removeFromParent();
    TabWindow::onTriggeredClose();
}

// Flips --------------------------------------------------------------------------------------------------

void DrawCardsWin::onFlip(Event& event) {
    Value flip = Value::object({{"x_pos", event.data}, {"x_key", roll->awardKey}, {"room_id", roomId}});
    if (roll->freeTimes <= 0 && roll->goldTimes > 0)
        return dispatch("openGoldCard", flip);
    for (const auto& unit : belowDrawCardsListCanvas->entries())
        if (roll->freeTimes > 0 && unit->userName == DataManager::userData->playerName) {
            flip.set("x_id", unit->id);
            return dispatch("openFreeCard", flip);
        }
    // No request was sent, so the row must not wait for an answer.
    belowDrawCardsListCanvas->reopen(event.data.toInt());
}

void DrawCardsWin::drawCard(const RoomAction& action) {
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
    if (roll->freeTimes > 0) {
        lblFree->setText(std::to_string(--roll->freeTimes));
        log("当前免费翻牌次数：" + lblFree->text());
    } else if (roll->goldTimes > 0) {
        log("当前元宝翻牌次数：" + std::to_string(--roll->goldTimes));
    }
    setBelowGoldDrawCard();
}

int DrawCardsWin::priceAt(int index) const {
    return index < std::ssize(roll->openGold) ? roll->openGold[index] : 0;
}

void DrawCardsWin::setBelowGoldDrawCard() {
    constexpr int PRICES = 4;
    if (roll->freeTimes > 0 || roll->goldTimes <= 0)
        return;
    belowDrawCardsListCanvas->setGoldDrawCard(priceAt(priceIndex));
    priceIndex = (priceIndex + 1) % PRICES;
}

// Assumes that the partner can turn over two cards for free. After them, his row shows the prices.
void DrawCardsWin::setAboveGoldDrawCard() {
    if (++partnersFlips > 1)
        aboveDrawCardsListCanvas->setGoldDrawCard(priceAt(partnersFlips - 2));
    partnersFlips %= CardRollVO::SLOTS;
}

}  // namespace game::copy
