/*
 * Lays out the player's rows and buttons, and fills them from two sources: showDeck() reads the
 * current deck from the shared CardSetModel, fillAllRoleInfoData() reads the numbers from
 * TowerModel. The deck refreshes itself through events, while the numbers change only when
 * fillAllRoleInfoData() is called. initialize() calls both, so the tower model and its
 * babelTowerInfoVO must exist by then.
 */
#include "game/modules/tower/parts/TowerRoleInfoCanvas.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/controls/decks/KitListPopups.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/tower/TowerModel.h"
#include "game/modules/tower/parts/TextBackground.h"

namespace game::tower {

TowerRoleInfoCanvas::TowerRoleInfoCanvas(TowerModel* tower) : towerModel(tower) {
}

// Defined here because the header only declares TowerModel, while its full type is known in this
// file.
TowerRoleInfoCanvas::~TowerRoleInfoCanvas() = default;

void TowerRoleInfoCanvas::initialize() {
    setSize(752, 90);
    add(textBackground(), 0, 0, width(), height());
    lblCoins = addRow("tabi", 16, 8);
    lblDeck = addRow("paizuming", 16, 32);
    lblPower = addRow("paizhanli", 16, 56);
    add(button("blue40", text("genghuan")), 194, 34, 76, 42)->onTap(this, [] {
        EditorCardSetKitListPopup::instance().open();
    });
    lblTickets = addRow("menpiao", 300, 18);
    // Ends the label at x = 442, just before the button at 446, however wide the caption is.
    lblTickets->setWidth(442 - lblTickets->x());
    add(button("blue40", text("maipiao")), 446, 10, 112, 42)->onTap(this, [this] {
        bubble("buyTicketRequest");
    });
    lblFreeFights = add(label(18, Ink::GOOD), 300, 57);
    btnFight =
        add(button("red48", text("kaizhan")), 580, 14, 158, 62)->onTap(this, &TowerRoleInfoCanvas::onFight);
    btnFight->setName("startFight");

    on("addedToStage", this, &TowerRoleInfoCanvas::showDeck);
    CardSetModel::instance().on("UpdateKitInfo", this, &TowerRoleInfoCanvas::showDeck);
    showDeck();
    fillAllRoleInfoData();
}

Ref<CustomLabel> TowerRoleInfoCanvas::addRow(const char* captionKey, double x, double y) {
    const auto lblCaption = add(label(18, Ink::ACCENT, text(captionKey)), x, y);
    // The value starts where the caption ends, so the caption needs its final width now.
    lblCaption->validate();
    return add(label(18, 0xFFFFFF), x + lblCaption->width(), y);
}

void TowerRoleInfoCanvas::showDeck() {
    const auto kit = CardSetModel::instance().currentKit;
    lblDeck->setText(kit ? kit->kit_name : "");
    lblPower->setText(kit ? std::to_string(kit->battle_num) : "");
}

void TowerRoleInfoCanvas::fillAllRoleInfoData() {
    const TowerBattleInfoData& info = *towerModel->babelTowerInfoVO;
    lblCoins->setText(info.hasArrived() ? std::to_string(info.btc_money) : "");
    lblTickets->setText(info.hasArrived() ? std::to_string(info.challenge_ticket) : "");
    // Until the first data arrives, the panel shows one free fight. onFight() does not use this
    // assumption but asks the record itself.
    const int fightsLeft = info.hasArrived() ? info.free_num : 1;
    const bool isFree = info.canFightForFree() || !info.hasArrived();
    lblFreeFights->setText(isFree ? text("tower_freeNum") + std::to_string(fightsLeft) + text("tower_ci")
                                  : text("tower_nofree"));
    btnFight->setEnabled(info.is_top != 1);
}

void TowerRoleInfoCanvas::onFight() {
    const TowerBattleInfoData& info = *towerModel->babelTowerInfoVO;
    // A free fight goes first, so a player who has one is not asked to confirm the use of a
    // ticket.
    if (info.canFightForFree())
        startFight();
    else if (info.challenge_ticket > 0)
        CustomAlert::confirm(text("tower_alert2"), this, &TowerRoleInfoCanvas::startFight);
    else
        CustomAlert::show(text("tower_alert3"));
}

void TowerRoleInfoCanvas::startFight() {
    // Reads the floor only now, so after a confirmation it is the floor of that moment, not of the
    // tap.
    bubble("startFightRequest", {{"floor_id", towerModel->babelTowerInfoVO->current_floor}});
}

}  // namespace game::tower
