/*
 * Connects the page and its model in both directions: whenever the page is added to the stage, it
 * resets itself and requests its data, and the model's events then call back into the page.
 */
#include "game/modules/alchemy/assignSmelting/AssignSmeltingController.h"

#include "engine/core/Event.h"

namespace game::alchemy {

void AssignSmeltingController::initialize() {
    auto* page = view();
    page->on("addedToStage", page, &AssignSmeltingView::resetData);
    page->on("openMeltAppointRequest", this, [this] { model()->request("openMeltAppoint", {{"a1", ""}}); });
    requestOn("smeltCard", "smeltCard");
    model()->on("InitSmeltAppointData", page,
                [page](Event& event) { page->showList(event.data["state"].toBool()); });
    model()->on("SmeltCardSucc", page, &AssignSmeltingView::onSmelted);
    model()->on("SmeltCardFail", page, &AssignSmeltingView::showGoldMissing);
}

}  // namespace game::alchemy
