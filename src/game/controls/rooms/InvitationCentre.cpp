#include "game/controls/rooms/InvitationCentre.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/display/FindShown.h"
#include "game/controls/AfterLesson.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/UpdateManager.h"
#include "game/net/cmd/SettingCmd.h"
#include "game/records/common/SettingData.h"
#include "kit/DoubleClick.h"

namespace game {

namespace {

constexpr double DISTANCE_FROM_BOTTOM = 168, BUTTON_WIDTH = 88;

struct ButtonPosition {
    double x, scale;
};

constexpr ButtonPosition CITY_POSITION{158, 1};

// Returns a position in the empty margin beside a window. If the screen has almost no margin, the button is
// smaller and covers a part of the window's frame.
ButtonPosition positionBesideWindow() {
    constexpr double WINDOW_WIDTH = 960, MIN_BUTTON_WIDTH = 48;
    const double margin = (GameConfig::gameWidth - WINDOW_WIDTH) / 2;
    const double width = std::clamp(margin, MIN_BUTTON_WIDTH, BUTTON_WIDTH);
    return {std::max(margin, MIN_BUTTON_WIDTH) - width / 2, width / BUTTON_WIDTH};
}

// Returns whether the button's position in the city is on a window or on another pop-up.
bool coversPopUpInCity() {
    const engine::Container& layer = *LayerManager::battle();
    const engine::Point middle{CITY_POSITION.x, GameConfig::gameHeight - DISTANCE_FROM_BOTTOM};
    const engine::Rect buttonArea = engine::Rect{middle.x, middle.y}.grownBy(BUTTON_WIDTH / 2);
    return std::ranges::any_of(kit::PopUps::all(), [&](const auto& popUp) {
        return isDrawnOver(layer, *popUp) && !popUp->boundsIn(layer).intersected(buttonArea).isEmpty();
    });
}

// Returns the position where the button covers nothing important and can be tapped.
ButtonPosition freeButtonPosition() {
    return coversPopUpInCity() ? positionBesideWindow() : CITY_POSITION;
}

}  // namespace

InvitationCentre::InvitationCentre() {
    UpdateManager::instance().addTimerHandler(this, &InvitationCentre::updateButtonPosition);
    btnInvitations->setName("invitations");
    btnInvitations->onTap(this, &InvitationCentre::openList);
    for (const char* answer : {"onComfirmInvite", "onCancelInvite"})
        listPopup->on(answer, this, [this, answer](Event& event) { onAnswer(event, answer); });
    listPopup->on("onDeleteAllInvite", this, [this] {
        receivedInvitations->removeAll();
        hide();
    });
    listPopup->on("setInviteRequest", this,
                  [](Event& event) { ModuleManager::tell("setting", "setInviteService", event.data); });
    ModuleManager::front("setting").on("getInviteinfoResult", this, &InvitationCentre::onSetting);
}

void InvitationCentre::receive(const Ref<RoomInviteVO>& invitation) {
    int index = 0;
    while (index < receivedInvitations->size() &&
           !invitation->isSameInvitation(*receivedInvitations->at<RoomInviteVO>(index)))
        ++index;
    if (const auto earlier = receivedInvitations->at<RoomInviteVO>(index)) {
        earlier->copy(*invitation);
        receivedInvitations->updateAt(index);
        kit::ignoreDoubleClick(listPopup.get());
    } else {
        // While the list is open, add new invitations at the end. Otherwise the rows would move under the
        // player's finger.
        receivedInvitations->insert(listPopup->parent() ? receivedInvitations->size() : 0, invitation);
    }
    if (!canShowButton)
        return;
    log("被邀请的数据！");
    afterLesson(this, [this] {
        // Show the button even during a battle: the battle covers it, and it is still there afterwards.
        const ButtonPosition position = freeButtonPosition();
        if (!canShowButton || receivedInvitations->isEmpty())
            return;
        btnInvitations->showOn(*LayerManager::battle(),
                               {position.x, GameConfig::gameHeight - DISTANCE_FROM_BOTTOM}, position.scale);
        btnInvitations->stage()->on("popUpShown", this, &InvitationCentre::updateButtonPosition);
    });
}

void InvitationCentre::removeSparInvitation(int userId) {
    const auto isSparInvitation = [userId](const Value& invitation) {
        return invitation["userId"].toInt() == userId && invitation["roomCode"].toInt() == RoomInviteVO::SPAR;
    };
    const auto found = std::ranges::find_if(receivedInvitations->items(), isSparInvitation);
    if (found == receivedInvitations->items().end())
        return;
    receivedInvitations->remove(Value(*found));
    // Another invitation may have moved under the player's finger.
    kit::ignoreDoubleClick(listPopup.get());
    hideIfEmpty();
}

// Called when a pop-up opens, so that the button is away before the player taps what lies behind it. Also
// called every second, because pop-ups close or change their size while the button is visible.
void InvitationCentre::updateButtonPosition() {
    if (const ButtonPosition position = freeButtonPosition();
        btnInvitations->parent() && btnInvitations->x() != position.x)
        btnInvitations->slideTo(position.x, position.scale);
}

void InvitationCentre::mute() {
    canShowButton = false;
    hide();
}

void InvitationCentre::hide() {
    btnInvitations->hide();
    listPopup->removeFromParent();
}

void InvitationCentre::hideIfEmpty() {
    if (receivedInvitations->isEmpty())
        hide();
}

void InvitationCentre::openList() {
    if (listPopup->parent())
        return;
    if (!listPopup->isInitialized())
        ModuleManager::tell("setting", "getInviteinfoService");
    CustomPopUpManager::addPopUp(listPopup.get(), LayerManager::battle());
}

void InvitationCentre::onAnswer(Event& event, std::string_view answer) {
    const Value invitation = event.data;
    listPopup->removeFromParent();
    receivedInvitations->remove(invitation);
    hideIfEmpty();
    dispatch(answer, invitation);
}

void InvitationCentre::onSetting(Event& event) {
    DataManager::settingData->isShowInviteEffect =
        event.data["invite_flag"].toInt() == SettingCmd::FROM_FRIENDS;
    listPopup->updateCheckBox();
}

}  // namespace game
