/*
 * Lets the player answer applications to join the guild, one by one or all at once. The handlers
 * inherited from the friends' window are redirected to guild requests, which are raised through
 * CorpsView. The list comes from the shared CorpsModel, whose "agreeApply" event also updates the
 * number of members.
 */
#include "game/modules/corps/parts/CorpsApplyPopup.h"

#include "engine/core/Event.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/corps/CorpsView.h"
#include "game/modules/corps/parts/CorpsPage.h"

namespace game::corps {

namespace {

// A batch answer applies to all applicants, so answerAllApplicants() passes 0 as the id.
Value applicationAnswer(const Value& applicantId, bool isBatch) {
    return {{"apply_id", applicantId}, {"is_batch", isBatch ? 1 : 0}};
}

}  // namespace

void CorpsApplyListWin::initialize() {
    FriendShipApplyListWin::initialize();
    memberCount =
        add(label({.size = 20, .colour = 0xFFFF00, .bold = true}, text("corps_juntuanrenshu") + LOADING_TEXT),
            30, 496);
    listData(guild.corpsApplyCollection);
    guild.on("agreeApply", this, [this](Event& event) {
        // Without guildInfo there is no number to add to, and the label keeps its loading text.
        if (!guildInfo)
            return;
        // The event carries the number of accepted players: 20 members and a value of 3 give 23.
        // This changes the CorpsVO itself, so other holders of the same record see the new number.
        guildInfo->cur_player += event.data.toInt();
        setFriendNumData(guildInfo);
    });
}

void CorpsApplyListWin::setFriendNumData(Ref<CorpsVO> newInfo) {
    guildInfo = std::move(newInfo);
    // The label exists only after initialize(). An earlier call just stores the record.
    if (memberCount)
        memberCount->setText(memberCountText(*guildInfo));
}

void CorpsApplyListWin::onFriendShipProcComfirm(Event& event) {
    CorpsView::raiseRequest("agreeApplyRequest", applicationAnswer(event.data["user_id"], false));
}

void CorpsApplyListWin::onFriendShipProcRefuse(Event& event) {
    CorpsView::raiseRequest("refuseApplyRequest", applicationAnswer(event.data["user_id"], false));
}

void CorpsApplyListWin::onAddFriendHandler() {
    answerAllApplicants("agreeApplyRequest");
}

void CorpsApplyListWin::onCleanHandler() {
    answerAllApplicants("refuseApplyRequest");
}

void CorpsApplyListWin::answerAllApplicants(const char* request) {
    if (guild.corpsApplyCollection->isEmpty())
        CustomAlert::show(text("corps_bucunzaishenqing"));
    else
        CorpsView::raiseRequest(request, applicationAnswer(0, true));
}

CorpsApplyPopup::CorpsApplyPopup(CorpsModel& guild) : corpsApplyListWin(make<CorpsApplyListWin>(guild)) {
}

void CorpsApplyPopup::initialize() {
    Popup::initialize();
    setSize(954, 624);
    addCentred(label({.size = 26, .colour = 0xFFDF80, .bold = true}, text("friendShip_applylist")), 24);
    // Inserting the list at the close button's index keeps the button above it.
    addAt(corpsApplyListWin, indexOf(closeButton()))->place(12, 52);
}

// Load the members' page again, because the player may have accepted new members.
void CorpsApplyPopup::onTapClose() {
    Popup::onTapClose();
    CorpsView::raiseRequest("openUserFamilyRequest");
}

}  // namespace game::corps
