/*
 * Adapts the shared deck editor to a round that has or has not begun. open() stores the status,
 * which then decides the right title, the auto-choose button and the way of saving. Picker changes
 * and model events can lead to refilterAll(), which hands the chosen career and quality to the
 * model.
 */
#include "game/modules/deathGame/parts/DeathGameCardView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/deathGame/DeathGameModel.h"
#include "game/net/cmd/DeathGameCmd.h"

namespace game::deathGame {

DeathGameCardView::DeathGameCardView(DeathGameModel* model) : DeckEditor(model), deathGameModel(*model) {
    deathGameModel.handleEvents(*this);
    deathGameModel.on("pickCardSet", this, &DeathGameCardView::refilterAll);
    deathGameModel.on("UpdateKitInfo", this, [this] {
        if (deathGameModel.currentKit)
            refilterAll();
    });
    // If the window of the death game closes first, also save the deck.
    on("ownerLeft", this, &DeathGameCardView::onTriggeredClose);
}

void DeathGameCardView::open(int user_status) {
    // setView() reads the status, so it is stored before anything is shown.
    status = user_status;
    CustomPopUpManager::show(this);
    setView();
    deathGameModel.openDeck(status != DeathGameCmd::NOT_BEGUN);
}

void DeathGameCardView::initialize() {
    DeckEditor::initialize();
    // After the player has selected another quality, the list includes spells again.
    pickers->on("change", this, [this](Event& event) {
        if (event.data.toBool())
            refilterAll();
    });
    setView();
}

void DeathGameCardView::createTitles() {
    addTextCaption(text("cardSet_wodekazu"), 244);
    rightTitle = addTextCaption("", 714);
}

// Both open() and initialize() call this, because the titles may not exist yet when one of them
// runs. Until createTitles() has set rightTitle, it does nothing.
void DeathGameCardView::setView() {
    if (!rightTitle)
        return;
    btnAutoChooseCard->setVisible(status == DeathGameCmd::NOT_BEGUN);
    rightTitle->setText(
        text(status == DeathGameCmd::NOT_BEGUN ? "cardSet_quanbukapai" : "cardSet_huodongkazu"));
}

void DeathGameCardView::refilterAll() {
    const CardFilter filter = pickers->filter();
    deathGameModel.pickCardSet(filter.career, filter.quality);
}

bool DeathGameCardView::isEnough(int count) const {
    return count > deathGameModel.lowerLimitNum;
}

// During a round without a current kit, nothing is saved.
void DeathGameCardView::onSaveCard() {
    if (status == DeathGameCmd::NOT_BEGUN)
        DeckEditor::onSaveCard();
    else if (deathGameModel.currentKit)
        deathGameModel.saveRoundDeck();
}

void DeathGameCardView::onTriggeredClose() {
    // Closing can drop the last outside reference to this editor. The local one keeps it alive
    // until removeFromParent() has returned.
    const Ref<DeathGameCardView> keepAlive(this);
    DeckEditor::onTriggeredClose();
    removeFromParent();
}

}  // namespace game::deathGame
