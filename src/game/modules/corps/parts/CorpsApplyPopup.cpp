#include "game/modules/corps/parts/CorpsApplyPopup.h"

#include "engine/core/Event.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/corps/CorpsView.h"
#include "game/modules/corps/parts/CorpsPage.h"

namespace game::corps {

namespace {

Value answerTo(const Value& applicant, bool isBatch) {
    return Value::object({{"apply_id", applicant}, {"is_batch", isBatch ? 1 : 0}});
}

}  // namespace

void CorpsApplyListWin::initialize() {
    FriendShipApplyListWin::initialize();
    count = add(label({.size = 20, .colour = 0xFFFF00, .bold = true}, text("corps_juntuanrenshu") + UNKNOWN),
                30, 496);
    listData(guild.corpsApplyCollection);
    guild.on("agreeApply", this, [this](Event& event) {
        if (!counted)
            return;
        counted->cur_player += event.data.toInt();
        setFriendNumData(counted);
    });
}

void CorpsApplyListWin::setFriendNumData(Ref<CorpsVO> shown) {
    counted = std::move(shown);
    if (count)
        count->setText(membersOf(*counted));
}

void CorpsApplyListWin::onFriendShipProcComfirm(Event& event) {
    CorpsView::ask("agreeApplyRequest", answerTo(event.data["user_id"], false));
}

void CorpsApplyListWin::onFriendShipProcRefuse(Event& event) {
    CorpsView::ask("refuseApplyRequest", answerTo(event.data["user_id"], false));
}

void CorpsApplyListWin::onAddFriendHandler() {
    answerAll("agreeApplyRequest");
}

void CorpsApplyListWin::onCleanHandler() {
    answerAll("refuseApplyRequest");
}

void CorpsApplyListWin::answerAll(const char* intent) {
    if (guild.corpsApplyCollection->isEmpty())
        CustomAlert::show(text("corps_bucunzaishenqing"));
    else
        CorpsView::ask(intent, answerTo(0, true));
}

CorpsApplyPopup::CorpsApplyPopup(CorpsModel& guild) : corpsApplyListWin(make<CorpsApplyListWin>(guild)) {
}

void CorpsApplyPopup::initialize() {
    Popup::initialize();
    setSize(954, 624);
    addCentred(label({.size = 26, .colour = 0xFFDF80, .bold = true}, text("friendShip_applylist")), 24);
    addAt(corpsApplyListWin, indexOf(closeButton()))->place(12, 52);
}

// Load the members' page again, because the player may have accepted new members.
void CorpsApplyPopup::onTapClose() {
    Popup::onTapClose();
    CorpsView::ask("openUserFamilyRequest");
}

}  // namespace game::corps
