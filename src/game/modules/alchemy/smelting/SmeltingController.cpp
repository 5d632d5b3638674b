#include "game/modules/alchemy/smelting/SmeltingController.h"

#include "engine/core/Event.h"
#include "game/modules/alchemy/smelting/SmeltingModel.h"
#include "game/modules/alchemy/smelting/SmeltingView.h"

namespace game::alchemy {

void SmeltingController::initialize() {
    auto* shop = view<SmeltingView>();
    for (const char* event : {"addedToStage", "openSmeltingRequest"})
        shop->on(event, this, [this] { model()->request("openMelting"); });
    shop->on("meltingFlashRequest", this, [this] { model()->request("meltingFlash", {{"a1", ""}}); });
    shop->on("meltingForceReflashRequest", this, [this] {
        model()->request("meltingForceReflash", {{"a1", ""}});
    });
    requestOn("meltingCardRequest", "meltingCard");
    for (const char* event : {"openSmeltingResult", "meltingFlashResult", "meltingForceReflashResult"})
        model()->on(event, shop, [shop](Event& event) { shop->smeltWinSetData(event.data); });
    model()->on("meltingCardResult", shop,
                [shop](Event& event) { shop->playGuessAnimation(event.data.toInt()); });
    model()->on("meltingCardRefused", shop, &SmeltingView::closeGame);
}

}  // namespace game::alchemy
