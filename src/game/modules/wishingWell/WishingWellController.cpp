/*
 * Carries the view's wish request to the model, and the result or the refusal back to the view.
 * The base initialize runs first and keeps the usual wiring of an activity page.
 */
#include "game/modules/wishingWell/WishingWellController.h"

#include "engine/core/Event.h"

namespace game::wishingWell {

void WishingWellController::initialize() {
    ActivityPageController::initialize();
    WishingWellView* page = view();
    requestOn("BeginWishingRequest", "beginWishing");
    model()->on("BeingWishingReturn", page,
                [page](Event& event) { page->showWish(*event.data.as<WishingWellData>()); });
    model()->on("ResetWishingButtonState", page, &WishingWellView::updateWishButton);
}

}  // namespace game::wishingWell
