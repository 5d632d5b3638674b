#include "game/controls/decks/KitChooser.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game {

KitChooser::KitChooser(Container* host, CardSetModel& model) : host(host), decks(&model) {
    list->setListDataProvider(decks->allKitCollection);
    list->on("CreateKit", this, &KitChooser::askForName);
    list->on("DeleteKit", this, &KitChooser::onDelete);
    list->on("ChangeKit", this, &KitChooser::onChange);
    naming->on("Confirm", this, &KitChooser::onName);
    naming->on("Cancel", this, [this] { naming->removeFromParent(); });
    decks->on("UpdateKitList", this, [this] { list->setListSelectedItem(decks->selectedKit); });
    decks->on("CreateKitSucc", this, &KitChooser::close);
}

bool KitChooser::toggle() {
    if (list->parent())
        close();
    else
        CustomPopUpManager::addPopUp(list.get(), host.get());
    return list->parent();
}

void KitChooser::close() {
    list->removeFromParent();
    naming->removeFromParent();
}

void KitChooser::askForName() {
    CustomPopUpManager::addPopUp(naming.get(), host.get());
    naming->reset();
}

void KitChooser::onName(Event& event) {
    const std::string& name = event.data.text();
    if (name.empty() || decks->checkKitName(name)) {
        CustomAlert::show(text(name.empty() ? "cardSet_alert3" : "cardSet_alert4"));
        return;
    }
    dispatch("CreateKit", Value::object({{"name", name}}));
    naming->removeFromParent();
}

void KitChooser::onDelete(Event& event) {
    if (decks->allKitCollection->size() > 1)
        dispatch("DeleteKit", Value::object({{"kid", event.data["tid"]}}));
    else
        CustomAlert::show(text("cardSet_alert1"));
}

void KitChooser::onChange(Event& event) {
    close();
    if (decks->isCurrent(event.data["tid"].toInt()))
        log(text("cardSet_alert2"));
    else
        dispatch("ChangeKit", Value::object({{"kid", event.data["tid"]}}));
}

void KitChooser::onDispose() {
    list->dispose();
    naming->dispose();
    Object::onDispose();
}

}  // namespace game
