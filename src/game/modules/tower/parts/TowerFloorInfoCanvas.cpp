#include "game/modules/tower/parts/TowerFloorInfoCanvas.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/modules/tower/parts/Plate.h"

namespace game::tower {

void TowerFloorInfoCanvas::initialize() {
    setSize(364, 296);
    add(plate(), 0, 0, width(), height());
    heading = add(paragraph({.size = 26, .bold = true, .align = Align::Centre}), 0, 14, width());
    for (std::size_t place = 0; place < cards.size(); ++place) {
        cards[place] = add(make<TapCardItemRenderer>(), 14 + 116.0 * static_cast<double>(place), 68);
        cards[place]->setName("enemy" + std::to_string(place));
        cards[place]->setVisible(false);
        cards[place]->on(ControlsEvent::TAP, this, [](Event& event) { CardTip::show(event.data); });
    }
    reset = add(button("blue48", text("fufei")), 18, 228, 156, 50)->onTap(this, [this] {
        bubble("preResetTowerFloorRequest");
    });
    reset->setName("reset");
    reset->setEnabled(false);
    add(button("blue48", text("qiangzhi")), 190, 228, 156, 50)->onTap(this, [this] {
        bubble("forceUpdateDataRequest");
    });
}

void TowerFloorInfoCanvas::fillAllFloorInfoData(const TowerBattleInfoData& info) {
    const std::string floor =
        "<font size='38'>" + coloured(Ink::ACCENT, std::to_string(info.current_floor)) + "</font>";
    heading->setText(info.is_top == 1 ? text("tower_toTop") : text("tower_to") + floor + text("tower_floor"));
    reset->setEnabled(info.current_floor != 1);
}

void TowerFloorInfoCanvas::fillEnemyCardsData(const Ref<TowerMainEnemyData>& group) {
    const TowerMainEnemyData shown = group ? *group : TowerMainEnemyData();
    const int ids[] = {shown.enemy_first_id, shown.enemy_second_id, shown.enemy_third_id};
    for (std::size_t place = 0; place < cards.size(); ++place) {
        cards[place]->setVisible(ids[place] != 0);
        if (ids[place] != 0)
            cards[place]->setData(DataManager::getCardByID(ids[place]));
    }
}

}  // namespace game::tower
