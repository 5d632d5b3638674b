/*
 * Joins a deck list pop-up and a name pop-up to the deck model. The events of the pop-ups are
 * checked here against the model and leave as new events that carry only a name or an id. When the
 * model reports that a deck was created, both pop-ups close.
 */
#include "game/controls/decks/KitChooser.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game {

KitChooser::KitChooser(Container* host, CardSetModel& model) : window(host), deckModel(&model) {
    listPopup->setListDataProvider(deckModel->allKitCollection);
    listPopup->on("CreateKit", this, &KitChooser::openNamePopup);
    listPopup->on("DeleteKit", this, &KitChooser::onDelete);
    listPopup->on("ChangeKit", this, &KitChooser::onChange);
    namePopup->on("Confirm", this, &KitChooser::onName);
    namePopup->on("Cancel", this, [this] { namePopup->removeFromParent(); });
    deckModel->on("UpdateKitList", this, [this] { listPopup->setListSelectedItem(deckModel->selectedKit); });
    deckModel->on("CreateKitSucc", this, &KitChooser::close);
}

bool KitChooser::toggle() {
    if (listPopup->parent())
        close();
    else
        CustomPopUpManager::addPopUp(listPopup.get(), window.get());
    return listPopup->parent();
}

void KitChooser::close() {
    listPopup->removeFromParent();
    namePopup->removeFromParent();
}

void KitChooser::openNamePopup() {
    CustomPopUpManager::addPopUp(namePopup.get(), window.get());
    // reset() does nothing until the pop-up has its input field, so it comes after the pop-up is
    // shown.
    namePopup->reset();
}

void KitChooser::onName(Event& event) {
    const std::string& name = event.data.text();
    // After a refusal the pop-up stays open, so the player can correct the name.
    if (name.empty() || deckModel->checkKitName(name)) {
        CustomAlert::show(text(name.empty() ? "cardSet_alert3" : "cardSet_alert4"));
        return;
    }
    dispatch("CreateKit", {{"name", name}});
    namePopup->removeFromParent();
}

void KitChooser::onDelete(Event& event) {
    // One deck must remain: with two decks the request goes out, with one the player reads a
    // message.
    if (deckModel->allKitCollection->size() > 1)
        dispatch("DeleteKit", {{"kid", event.data["tid"]}});
    else
        CustomAlert::show(text("cardSet_alert1"));
}

void KitChooser::onChange(Event& event) {
    close();
    if (deckModel->isCurrent(event.data["tid"].toInt()))
        log(text("cardSet_alert2"));
    else
        dispatch("ChangeKit", {{"kid", event.data["tid"]}});
}

}  // namespace game
