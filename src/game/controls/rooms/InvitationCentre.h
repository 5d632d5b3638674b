// Where invitations of every kind arrive: a button that floats over all windows, and the list behind it.
// Its owner hands them in, and acts on "onComfirmInvite" and "onCancelInvite", which carry the RoomInviteVO.
#pragma once

#include "game/controls/FloatingButton.h"
#include "game/controls/rooms/BeInviteCanvas.h"
#include "game/records/room/RoomInviteVO.h"

namespace game {

class InvitationCentre : public Object {
public:
    InvitationCentre();

    /// One that repeats an earlier one takes its place.
    void receive(const Ref<RoomInviteVO>& invitation);
    /// He no longer waits for an answer.
    void withdrawChallenge(int userId);
    /// For a player who is busy: the button goes, and what arrives is only listed.
    void hush();
    /// The button comes back with the next invitation.
    void signalAgain() { isSignalling = true; }

    /// The newest first, but for those that come while the player reads.
    const Ref<ListCollection> received = make<ListCollection>();

protected:
    void onDispose() override;

private:
    void giveWay();
    void open();
    void onAnswer(Event& event, std::string_view answer);
    void onSetting(Event& event);
    void hide();
    void hideIfEmpty();

    const Ref<FloatingButton> button = make<FloatingButton>("invite-button-up-skin");
    const Ref<BeInviteCanvas> canvas = make<BeInviteCanvas>(received);
    bool isSignalling = true;
};

}  // namespace game
