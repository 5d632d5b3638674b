/*
 * Connects the window to the model in both directions: events of the view become server requests,
 * and results of the model go straight to handlers of the view.
 */
#include "game/modules/cardSchool/CardSchoolController.h"

#include "engine/core/Event.h"

namespace game::cardSchool {

void CardSchoolController::initialize() {
    // Requests the overview each time the window appears, because the view fills its pages only
    // after this reply.
    view()->on("addedToStage", this, [this] { model()->request("GET_CARD_COLLEGE"); });
    requestOn("getSerListRequest", "GET_SER_LIST");
    requestOn("getCollegeAwardInfoRequest", "GET_COLLEGE_AWARD_INFO");
    requestOn("getCollegeAwardRequest", "GET_COLLEGE_AWARD");
    requestOn("newCardSetUpRequest", "NEW_CARD_SET_UP");

    CardSchoolView* window = view();
    model()->on("getCardCollegeResult", window, &CardSchoolView::onChange);
    model()->on("getSerListResult", window,
                [window](Event& event) { window->setSerCardListData(event.data); });
    model()->on("getCollegeAwardInfoResult", window,
                [window](Event& event) { window->setCardSchoolGiftsData(event.data); });
    model()->on("newCardSetUpResult", window, &CardSchoolView::setSetCardBtn);
}

}  // namespace game::cardSchool
