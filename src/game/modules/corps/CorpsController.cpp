/*
 * Connects the events of the guild's view, and some from other features, to requests of the model.
 * Most of them follow one table, which pairs an event with a service. The rest need an extra step,
 * such as changing the model before the request or refreshing the view. Replies are not handled
 * here, except that a newly built emblem leads to one more request.
 */
#include "game/modules/corps/CorpsController.h"

#include "game/base/Module.h"

namespace game::corps {

namespace {

// The event on the left is raised on the view; the name on the right must be one that CorpsModel
// registers. The two can differ in more than spelling, as "openCorpShopRequest" and
// "open_family_shop" do.
constexpr std::pair<const char*, const char*> REQUESTS[] = {
    {"openCorpsRankRequest", "open_corps_rank"},
    {"createCorpsRequest", "create_corps"},
    {"createCorpsBadgeRequest", "create_corps_badge"},
    {"applyFamilyRequest", "apply_family"},
    {"cancelApplyRequest", "cancel_apply"},
    {"openUserFamilyRequest", "open_user_family"},
    {"getOutFamilyRequest", "get_out_family"},
    {"updateDescInnerRequest", "update_desc_inner"},
    {"inviteUserRequest", "invite_user"},
    {"checkFamilyUserRequest", "check_family_user"},
    {"changeLeaderRequest", "change_leader"},
    {"forceOutFamilyRequest", "force_out_family"},
    {"changeFamilyPlaceRequest", "change_family_place"},
    {"voteChangeRequest", "vote_change"},
    {"voteTicketRequest", "vote_ticket"},
    {"openHuiListRequest", "open_hui_list"},
    {"buildNewhuiRequest", "build_newhui"},
    {"getApplyListRequest", "get_apply_list"},
    {"agreeApplyRequest", "agree_apply"},
    {"familyGetTechsRequest", "family_get_techs"},
    {"familyDevoteTechRequest", "family_devote_tech"},
    {"familyDevoteRequest", "family_devote"},
    {"familyGetDaysRequest", "family_get_days"},
    {"familyDayChooseRequest", "family_day_choose"},
    {"openCorpShopRequest", "open_family_shop"},
    {"buyShopItem", "buy_family_shop"},
};

}  // namespace

void CorpsController::initialize() {
    for (const auto& [event, service] : REQUESTS)
        requestOn(event, service);
    // Not in the table, because the list of applicants must change before the request goes out.
    view()->on("refuseApplyRequest", this, &CorpsController::onRefuse);
    // The emblem belongs to the guild's data, so the guild is loaded again after a new one is
    // built.
    model()->on("buildNewHuiSuccessResult", this, [this] { model()->request("open_user_family"); });
    listenToOtherFeatures();
}

void CorpsController::listenToOtherFeatures() {
    // These events come through the owner, not the view, because other features raise them.
    owner()->on("assentInviteRequest", this,
                [this](Event& event) { model()->request("assent_invite", event.data); });
    owner()->on("GoToBuy", this, [this] { model()->isGoToBuy = true; });
    // The value is true when the player has joined a guild and false when he has left one. The
    // voice group is changed first, then the view is refreshed.
    owner()->on("guildChanged", this, [this](Event& event) {
        event.data.toBool() ? model()->joinFamilyGroup() : model()->leaveFamilyGroup();
        view()->refreshWhenUncovered();
    });
    gameEvents().on("BackInGame", this, [this] { view()->refresh(); });
    gameEvents().on("DayBegan", this, [this] { view()->refreshWhenUncovered(); });
}

// Removes the applicants from the list before the reply comes. If the server refuses, the model loads the
// list again.
void CorpsController::onRefuse(Event& event) {
    // An apply_id of 0 empties the whole list, as removeApplicant defines it.
    model()->removeApplicant(event.data["apply_id"].toInt());
    model()->request("refuse_apply", event.data);
}

}  // namespace game::corps
