#include "game/controls/decks/PurposeDeckView.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game {

PurposeDeckView::PurposeDeckView(std::string_view titleKey, std::vector<CardPickers::Kind> kinds)
    : PurposeDeckView(make<PurposeDeckModel>(), titleKey, std::move(kinds)) {
}

PurposeDeckView::PurposeDeckView(Ref<PurposeDeckModel> model, std::string_view titleKey,
                                 std::vector<CardPickers::Kind> kinds)
    : CardSetView(model, std::move(kinds)), purposeDeck(std::move(model)), titleKey(titleKey) {
    purposeDeck->initialize();
    purposeDeck->handleEvents(*this);
    purposeDeck->on("Refused", this, &PurposeDeckView::removeFromParent);
    // If the window that has opened the editor closes first, also save the deck and close the editor.
    on("ownerLeft", this, &PurposeDeckView::onTriggeredClose);
    // The editor can also leave the screen without onTriggeredClose(), for example after a lost connection.
    on("removedFromStage", purposeDeck.get(), &PurposeDeckModel::close);
}

void PurposeDeckView::onDispose() {
    CardSetView::onDispose();
    purposeDeck->dispose();
}

void PurposeDeckView::open(int kid) {
    CustomPopUpManager::show(this);
    purposeDeck->open(kid);
    refilter();
}

void PurposeDeckView::initialize() {
    CardSetView::initialize();
    btnKitName->setTouchable(false);
}

void PurposeDeckView::createTitles() {
    addTextCaption(text(titleKey), 244);
    addPictureCaption(*this, "all-card", 714, 25);
}

void PurposeDeckView::createKitList() {
}

Module* PurposeDeckView::goToFeature(std::string_view feature) {
    const Ref<PurposeDeckView> keepAlive(this);
    onTriggeredClose();
    return CardSetView::goToFeature(feature);
}

// Save the deck before "Close" is raised, because a listener may request this deck from the server.
void PurposeDeckView::onTriggeredClose() {
    const Ref<PurposeDeckView> keepAlive(this);
    onSaveCard();
    purposeDeck->restoreDeckInUse();
    CardSetView::onTriggeredClose();
    removeFromParent();
}

}  // namespace game
