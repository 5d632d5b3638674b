/*
 * Builds a titled popup around a tiled list. Each cell answers its own tap, so the popup has no
 * selection to handle.
 */
#include "game/modules/battle/dialogs/BattleDeadCardListPopup.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"

namespace game::battle {

namespace {

class DeadCardCell : public TapCardItemRenderer {
public:
    DeadCardCell() {
        // The card is read at the time of the tap, so the tip fits the cell's current data.
        on("Tap", this, [this] { CardTip::show(DataManager::getCardByID(data<CardData>()->id)); });
    }
};

}  // namespace

BattleDeadCardListPopup::BattleDeadCardListPopup()
    : list(make<List>(cells<DeadCardCell>(), TiledRows{.gap = 20})) {
    setSize(660, 450);
}

void BattleDeadCardListPopup::initialize() {
    Popup::initialize();
    addCentred(label({.size = 32, .colour = Ink::ACCENT, .bold = true}, text("battle-mudi")), 24);
    add(list, 72, 80, 515, 310);
}

}  // namespace game::battle
