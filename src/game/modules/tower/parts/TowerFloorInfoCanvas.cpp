/*
 * Builds the panel in initialize() without data; two fill methods then refresh it independently,
 * one for the floor line and the reset button, the other for the enemy cards. Both write to
 * controls that initialize() creates, so it has to run first. A tap on either button only bubbles
 * an event and changes nothing here.
 */
#include "game/modules/tower/parts/TowerFloorInfoCanvas.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/modules/tower/parts/TextBackground.h"

namespace game::tower {

void TowerFloorInfoCanvas::initialize() {
    setSize(364, 296);
    add(textBackground(), 0, 0, width(), height());
    lblFloor = add(paragraph({.size = 26, .bold = true, .align = Align::Centre}), 0, 14, width());
    // The cards stand at x = 14, 130 and 246, and stay hidden until fillEnemyCardsData() finds an
    // enemy for them.
    for (std::size_t index = 0; index < cards.size(); ++index) {
        cards[index] = add(make<TapCardItemRenderer>(), 14 + 116.0 * static_cast<double>(index), 68);
        cards[index]->setName("enemy" + std::to_string(index));
        cards[index]->setVisible(false);
        cards[index]->on(ControlsEvent::TAP, this, [](Event& event) { CardTip::show(event.data); });
    }
    btnReset = add(button("blue48", text("fufei")), 18, 228, 156, 50)->onTap(this, [this] {
        bubble("preResetTowerFloorRequest");
    });
    btnReset->setName("reset");
    // Stays disabled until floor data arrives with a floor other than 1.
    btnReset->setEnabled(false);
    add(button("blue48", text("qiangzhi")), 190, 228, 156, 50)->onTap(this, [this] {
        bubble("forceUpdateDataRequest");
    });
}

void TowerFloorInfoCanvas::fillAllFloorInfoData(const TowerBattleInfoData& info) {
    const std::string floor =
        "<font size='38'>" + coloured(Ink::ACCENT, std::to_string(info.current_floor)) + "</font>";
    // At the top, tower_toTop replaces the whole line, so the floor number is dropped.
    lblFloor->setText(info.is_top == 1 ? text("tower_toTop")
                                       : text("tower_to") + floor + text("tower_floor"));
    btnReset->setEnabled(info.current_floor != 1);
}

void TowerFloorInfoCanvas::fillEnemyCardsData(const Ref<TowerMainEnemyData>& group) {
    const TowerMainEnemyData enemies = group ? *group : TowerMainEnemyData();
    const int ids[] = {enemies.enemy_first_id, enemies.enemy_second_id, enemies.enemy_third_id};
    for (std::size_t index = 0; index < cards.size(); ++index) {
        // An id of 0 marks an empty slot. Its card is hidden and keeps its former data.
        cards[index]->setVisible(ids[index] != 0);
        if (ids[index] != 0)
            cards[index]->setData(DataManager::getCardByID(ids[index]));
    }
}

}  // namespace game::tower
