// Shows the player's invitations of every kind. A round button appears when there are any, and opens the
// list. The owner of this object passes every invitation to receive(), and handles the player's answers: the
// events "onComfirmInvite" and "onCancelInvite" with the RoomInviteVO.
#pragma once

#include "game/controls/FloatingButton.h"
#include "game/controls/rooms/BeInviteCanvas.h"
#include "game/records/room/RoomInviteVO.h"

namespace game {

class InvitationCentre : public Object {
public:
    InvitationCentre();

    /// Adds an invitation to the list, and shows the button. If the player has received the same invitation
    /// before, the new one replaces it.
    void receive(const Ref<RoomInviteVO>& invitation);
    /// Removes the spar invitation that this player has sent, because he no longer waits for an answer.
    void removeSparInvitation(int userId);
    /// Hides the button and the list while the player is busy. New invitations are only added to the list.
    void mute();
    /// Allows the button again. It appears with the next invitation.
    void unmute() { canShowButton = true; }

    /// All invitations that the player has not answered, as RoomInviteVO records. New ones are added at the
    /// beginning, but at the end while the list is open.
    const Ref<ListCollection> receivedInvitations = make<ListCollection>();

private:
    void updateButtonPosition();
    void openList();
    void onAnswer(Event& event, std::string_view answer);
    void onSetting(Event& event);
    void hide();
    void hideIfEmpty();

    const Ref<FloatingButton> btnInvitations = adopt(make<FloatingButton>("invite-button-up-skin"));
    const Ref<BeInviteCanvas> listPopup = adopt(make<BeInviteCanvas>(receivedInvitations));
    bool canShowButton = true;
};

}  // namespace game
