/*
 * Builds a pop-up around one hero's card and a question with his price, and turns the player's
 * taps into a request, an alert or a top-up. The record fills the card and the question through
 * commitData(), and onRecruit() reads the same record again when the player agrees.
 */
#include "game/modules/map/parts/RecruitHeroWin.h"

#include "engine/core/Event.h"
#include "engine/display/Touch.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::map {

namespace {

constexpr int MIN_GOLD = 60;

}  // namespace

void RecruitHeroWin::initialize() {
    Popup::initialize();
    setSize(570, 370);
    add(picture("recruit/recruit_bg", "worldMap"), 14, 14);
    card = add(make<BiggerCard>(), 26, 29);
    card->setScale(0.8);
    card->on("touch", this, &RecruitHeroWin::onCardTouch);
    add(picture("recruit/recruit_panel_bg", "worldMap"), 260, 86);
    add(picture("recruit/tittle", "worldMap"), 290, 30);
    question = add(paragraph({.size = 20, .colour = Ink::PLAIN, .leading = 6}), 276, 106, 262);
    add(button("red80", text("map_recsuit")), 264, 276, 132, 66)->onTap(this, &RecruitHeroWin::onRecruit);
    add(button("red80", text("map_chongzhi")), 410, 276, 132, 66)->onTap(this, &RecruitHeroWin::onTopUp);
    // The pictures added above would otherwise lie over the close button.
    bringToFront(closeButton());
}

void RecruitHeroWin::commitData() {
    card->setData(DataManager::getCardByID(data()["cid"].toInt()));
    question->setText(text("map_recsuitShow", data()["gold"].toInt()));
}

void RecruitHeroWin::onCardTouch(Event& event) {
    // A finger that slides off the card before it lifts shows no tip.
    if (Touch::of(event).endedOver(*card))
        CardTip::show(card->data());
}

void RecruitHeroWin::onRecruit() {
    if (DataManager::userData->gold < MIN_GOLD) {
        CustomAlert::show(text("map_little"));
        return;
    }
    // The event carries no data, so the id must be stored before it is raised, for a listener to
    // read from the window.
    cid = data()["cid"].toInt();
    dispatch("getRecruitReward");
}

// Removes the window without onTapClose(), so the message shown there does not appear on the way
// to the top-up.
void RecruitHeroWin::onTopUp() {
    removeFromParent();
    openTopUp();
}

void RecruitHeroWin::onTapClose() {
    Popup::onTapClose();
    if (DataManager::userData->buy_map_hero["ctime"].toInt() > 0)
        CustomAlertCenter::show(text("map_tishi"));
}

}  // namespace game::map
