// Leads the player from the hall into a room, into the battle and back. Also shows the invitations from all
// features, and starts what the player accepts.
#pragma once

#include <optional>

#include "game/controls/rooms/InvitationCentre.h"
#include "game/controls/rooms/RoomController.h"
#include "game/modules/copy/CopyModel.h"
#include "game/modules/copy/CopyView.h"

namespace game::copy {

class CopyController : public ControllerOf<CopyModel, CopyView, RoomController> {
public:
    const Ref<InvitationCentre> invitations = adopt(make<InvitationCentre>());

protected:
    void initialize() override;
    FightSetup fightSetup() const override;
    bool isHallShown() const override;

private:
    void listenToView();
    void listenToModel();
    void listenToModule();

    void makeRoom(Event& event);
    void joinRoom(const Value& requestData);
    void leaveArenaFor(std::string_view request, const Value& requestData);
    void requestInvitablePlayers();
    void onEntered(Event& event);
    void onLeft(Event& event);
    void onCountdownEnd();
    void onHidden();

    void onBattleStart();
    void onBattleFinish(Event& event);
    void showRewardCards();
    void forgetRewardCards();
    void onRewardCardsArrived();

    void onAccepted(Event& event);
    void onRejected(Event& event);
    void joinInvitedDungeon(const Ref<RoomInviteVO>& invitation);
    void joinInvitedArenaRoom(const RoomInviteVO& invitation);

    const Ref<FightStarter> sparFight = adopt(make<FightStarter>());
    /// The number of dungeons that the player had finished today when the battle began.
    std::optional<int> dungeonsFinishedBeforeBattle;
    bool shouldCloseAfterLeaving = false;
    bool areRewardCardsExpected = false;
};

}  // namespace game::copy
