/*
 * Connects the page and its model in both directions. The choice of a main card asks the server
 * for its needs, and "magicCardRequst" starts the transformation. The model's events then fill the
 * altar, show the demon or clear the page.
 */
#include "game/modules/alchemy/magicCard/MagicCardController.h"

#include "engine/core/Event.h"

namespace game::alchemy {

void MagicCardController::initialize() {
    auto* magicCardView = view();
    magicCardView->on("removedFromStage", magicCardView, &MagicCardView::clearWin);
    magicCardView->on("confirmCard", this, [this](Event& event) {
        // The id comes back with the reply, and the view compares it with the card chosen by then.
        if (!event.data.isNone())
            model()->request("getMagicCard", {{"cid", event.data["id"]}});
    });
    magicCardView->on("magicCardRequst", this, [this](Event& event) { model()->transform(event.data); });
    model()->on("getMagicCardResult", magicCardView, &MagicCardView::showRequirements);
    model()->on("magicCardUnanswered", magicCardView, &MagicCardView::clearWin);
    model()->on("magicCardResult", magicCardView,
                [magicCardView](Event& event) { magicCardView->showMagicCard(event.data.toInt()); });
}

}  // namespace game::alchemy
