#include "game/modules/alchemy/magicCard/MagicCardController.h"

#include "engine/core/Event.h"
#include "game/modules/alchemy/magicCard/MagicCardModel.h"
#include "game/modules/alchemy/magicCard/MagicCardView.h"

namespace game::alchemy {

void MagicCardController::initialize() {
    auto* altar = view<MagicCardView>();
    altar->on("removedFromStage", altar, &MagicCardView::clearWin);
    altar->on("confirmCard", this, [this](Event& event) {
        if (!event.data.isNone())
            model()->request("getMagicCard", {{"cid", event.data["id"]}});
    });
    altar->on("magicCardRequst", this,
              [this](Event& event) { model<MagicCardModel>()->transform(event.data); });
    model()->on("getMagicCardResult", altar, &MagicCardView::showNeeds);
    model()->on("magicCardUnanswered", altar, &MagicCardView::clearWin);
    model()->on("magicCardResult", altar,
                [altar](Event& event) { altar->showMagicCard(event.data.toInt()); });
}

}  // namespace game::alchemy
