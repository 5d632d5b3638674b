/*
 * Passes the page's events to the model as requests and the model's results back to the page.
 * Results that carry a shop share one handler, while the result of a game starts its animation and
 * a refused game closes the pop-ups.
 */
#include "game/modules/alchemy/smelting/SmeltingController.h"

#include "engine/core/Event.h"

namespace game::alchemy {

void SmeltingController::initialize() {
    auto* page = view();
    // The shop is loaded whenever the page appears, and also when its countdown has ended.
    for (const char* event : {"addedToStage", "openSmeltingRequest"})
        page->on(event, this, [this] { model()->request("openMelting"); });
    page->on("meltingFlashRequest", this, [this] { model()->request("meltingFlash", {{"a1", ""}}); });
    page->on("meltingForceReflashRequest", this, [this] {
        model()->request("meltingForceReflash", {{"a1", ""}});
    });
    requestOn("meltingCardRequest", "meltingCard");
    for (const char* event : {"openSmeltingResult", "meltingFlashResult", "meltingForceReflashResult"})
        model()->on(event, page, [page](Event& event) { page->smeltWinSetData(event.data); });
    model()->on("meltingCardResult", page,
                [page](Event& event) { page->playGuessAnimation(event.data.toInt()); });
    model()->on("meltingCardRefused", page, &SmeltingView::closeGame);
}

}  // namespace game::alchemy
