#include "game/controls/rooms/InvitationCentre.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/controls/AfterLesson.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/UpdateManager.h"
#include "game/records/common/SettingData.h"
#include "kit/DoubleClick.h"

namespace game {

namespace {

constexpr double FROM_BELOW = 168;

struct Berth {
    double x, size;
};

constexpr Berth IN_THE_CITY{158, 1};

// Returns a position in the empty margin beside a window. If the screen has almost no margin, the button is
// smaller and covers a part of the window's frame.
Berth besideWindows() {
    constexpr double WINDOW = 960, WIDTH = 88, LEAST = 48;
    const double margin = (GameConfig::gameWidth - WINDOW) / 2;
    const double room = std::clamp(margin, LEAST, WIDTH);
    return {std::max(margin, LEAST) - room / 2, room / WIDTH};
}

// Returns the position where the button covers nothing important and can be tapped.
Berth freeBerth() {
    const bool isOverWindow = ModuleManager::showingWindow() || ModuleManager::showingFullWindow();
    return isOverWindow ? besideWindows() : IN_THE_CITY;
}

}  // namespace

InvitationCentre::InvitationCentre() {
    UpdateManager::instance().addTimerHandler(this, &InvitationCentre::giveWay);
    button->setName("invitations");
    button->onTap(this, &InvitationCentre::open);
    for (const char* answer : {"onComfirmInvite", "onCancelInvite"})
        canvas->on(answer, this, [this, answer](Event& event) { onAnswer(event, answer); });
    canvas->on("onDeleteAllInvite", this, [this] {
        received->removeAll();
        hide();
    });
    canvas->on("setInviteRequest", this,
               [](Event& event) { ModuleManager::tell("setting", "setInviteService", event.data); });
    ModuleManager::front("setting").on("getInviteinfoResult", this, &InvitationCentre::onSetting);
}

void InvitationCentre::receive(const Ref<RoomInviteVO>& invitation) {
    int place = 0;
    while (place < received->size() && !invitation->repeats(*received->at<RoomInviteVO>(place)))
        ++place;
    if (const auto earlier = received->at<RoomInviteVO>(place)) {
        earlier->copy(*invitation);
        received->updateAt(place);
        kit::ignoreDoubleClick(canvas.get());
    } else {
        // While the list is open, add new invitations at the end. Otherwise the rows would move under the
        // player's finger.
        received->insert(canvas->parent() ? received->size() : 0, invitation);
    }
    if (!isSignalling)
        return;
    log("被邀请的数据！");
    afterLesson(this, [this] {
        // A battle covers the button. After the battle, the button is still there.
        const Berth berth = freeBerth();
        if (isSignalling && !received->isEmpty())
            button->showOn(*LayerManager::battle(), {berth.x, GameConfig::gameHeight - FROM_BELOW},
                           berth.size);
    });
}

void InvitationCentre::withdrawChallenge(int userId) {
    const auto isHis = [userId](const Value& one) {
        return one["userId"].toInt() == userId && one["roomCode"].toInt() == RoomInviteVO::SPAR;
    };
    const auto challenge = std::ranges::find_if(received->items(), isHis);
    if (challenge == received->items().end())
        return;
    received->remove(Value(*challenge));
    // Another invitation may have moved under the player's finger.
    kit::ignoreDoubleClick(canvas.get());
    hideIfEmpty();
}

// Called every second, because windows open and close while the button is visible.
void InvitationCentre::giveWay() {
    if (const Berth berth = freeBerth(); button->parent() && button->x() != berth.x)
        button->slideTo(berth.x, berth.size);
}

void InvitationCentre::hush() {
    isSignalling = false;
    hide();
}

void InvitationCentre::hide() {
    button->hide();
    canvas->removeFromParent();
}

void InvitationCentre::hideIfEmpty() {
    if (received->isEmpty())
        hide();
}

void InvitationCentre::open() {
    if (canvas->parent())
        return;
    if (!canvas->isInitialized())
        ModuleManager::tell("setting", "getInviteinfoService");
    CustomPopUpManager::addPopUp(canvas.get(), LayerManager::battle());
}

void InvitationCentre::onAnswer(Event& event, std::string_view answer) {
    const Value invitation = event.data;
    canvas->removeFromParent();
    received->remove(invitation);
    hideIfEmpty();
    dispatch(answer, invitation);
}

void InvitationCentre::onSetting(Event& event) {
    DataManager::settingData->isShowInviteEffect =
        event.data["invite_flag"].toInt() == BeInviteCanvas::FROM_FRIENDS;
    canvas->showSetting();
}

void InvitationCentre::onDispose() {
    button->dispose();
    canvas->dispose();
    Object::onDispose();
}

}  // namespace game
