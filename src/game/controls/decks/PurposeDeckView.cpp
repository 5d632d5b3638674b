#include "game/controls/decks/PurposeDeckView.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game {

PurposeDeckView::PurposeDeckView(std::string_view titleKey, std::vector<CardPickers::Kind> kinds)
    : PurposeDeckView(make<PurposeDeckModel>(), titleKey, std::move(kinds)) {
}

PurposeDeckView::PurposeDeckView(Ref<PurposeDeckModel> model, std::string_view titleKey,
                                 std::vector<CardPickers::Kind> kinds)
    : CardSetView(model, std::move(kinds)), bound(std::move(model)), titleKey(titleKey) {
    bound->initialize();
    bound->serve(*this);
    bound->on("Refused", this, &PurposeDeckView::removeFromParent);
    // Its window may go while cards are being moved: they are saved as by the cross.
    on("ownerLeft", this, &PurposeDeckView::onTriggeredClose);
    // However it leaves the screen, also with a lost connection.
    on("removedFromStage", bound.get(), &PurposeDeckModel::close);
}

void PurposeDeckView::onDispose() {
    CardSetView::onDispose();
    bound->dispose();
}

void PurposeDeckView::open(int kid) {
    CustomPopUpManager::show(this);
    bound->open(kid);
    refilter();
}

void PurposeDeckView::initialize() {
    CardSetView::initialize();
    btnKitName->setTouchable(false);
}

void PurposeDeckView::createTitles() {
    addTitle(text(titleKey), 244);
    addWords(*this, "all-card", 714, 25);
}

void PurposeDeckView::createKitList() {
}

Module* PurposeDeckView::leadTo(std::string_view feature) {
    const Ref<PurposeDeckView> held(this);
    onTriggeredClose();
    return CardSetView::leadTo(feature);
}

// It saves first: whoever hears "Close" may ask the server about this deck.
void PurposeDeckView::onTriggeredClose() {
    const Ref<PurposeDeckView> held(this);
    onSaveCard();
    CardSetView::onTriggeredClose();
    removeFromParent();
}

}  // namespace game
