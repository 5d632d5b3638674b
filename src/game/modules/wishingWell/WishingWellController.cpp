#include "game/modules/wishingWell/WishingWellController.h"

#include "engine/core/Event.h"
#include "game/modules/wishingWell/WishingWellView.h"

namespace game::wishingWell {

void WishingWellController::initialize() {
    ActivityPageController::initialize();
    WishingWellView* page = view<WishingWellView>();
    requestOn("BeginWishingRequest", "beginWishing");
    model()->on("BeingWishingReturn", page,
                [page](Event& event) { page->showWish(*event.data.as<WishingWellData>()); });
    model()->on("ResetWishingButtonState", page, &WishingWellView::updateWishButton);
}

}  // namespace game::wishingWell
