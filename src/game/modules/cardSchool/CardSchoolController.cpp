#include "game/modules/cardSchool/CardSchoolController.h"

#include "engine/core/Event.h"
#include "game/modules/cardSchool/CardSchoolView.h"

namespace game::cardSchool {

void CardSchoolController::initialize() {
    view()->on("addedToStage", this, [this] { model()->request("GET_CARD_COLLEGE"); });
    requestOn("getSerListRequest", "GET_SER_LIST");
    requestOn("getCollegeAwardInfoRequest", "GET_COLLEGE_AWARD_INFO");
    requestOn("getCollegeAwardRequest", "GET_COLLEGE_AWARD");
    requestOn("newCardSetUpRequest", "NEW_CARD_SET_UP");

    CardSchoolView* school = view<CardSchoolView>();
    model()->on("getCardCollegeResult", school, &CardSchoolView::onChange);
    model()->on("getSerListResult", school,
                [school](Event& event) { school->setSerCardListData(event.data); });
    model()->on("getCollegeAwardInfoResult", school,
                [school](Event& event) { school->setCardSchoolGiftsData(event.data); });
    model()->on("newCardSetUpResult", school, &CardSchoolView::setSetCardBtn);
}

}  // namespace game::cardSchool
