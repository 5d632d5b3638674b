/*
 * Shows the model's rows in a list and passes claims on. Since a claim reloads the list, the
 * scroll position is stored in the model first and restored after the reload.
 */
#include "game/modules/provisions/ProvisionsView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/modules/provisions/ProvisionsItemRenderer.h"

namespace game::provisions {

void ProvisionsView::initialize() {
    Window::initialize();
    setSize(680, 615);
    addCentred(picture("invite-bg", "sceneIcons"), 18)->setTouchable(false);
    addCentred(picture("fafang", "wordart"), 22)->setTouchable(false);
    list = add(make<List>(cells<ProvisionsItemRenderer>(), Column{}), 15, 76, 650, 520);
    list->setName("goals");
    list->setSelectable(false);
    list->setDataProvider(model()->rows);
    list->on("claimPay", this, [this](Event& event) { onClaim(event); });
}

void ProvisionsView::restoreScrollPosition() {
    // The tasks can be loaded before the window has been built.
    if (!list)
        return;
    // Lays out the new rows first, because the scroll range depends on them.
    list->validate();
    list->scrollTo(0, model()->curPos);
}

void ProvisionsView::onClaim(const Event& event) {
    model()->curPos = list->scrollY();
    dispatch("onGetAwardRequest", {{"ptask_id", event.data}});
}

}  // namespace game::provisions
