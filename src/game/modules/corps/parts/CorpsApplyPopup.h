// The pop-up with the players who want to join the guild. The leader and the vice leaders accept or refuse
// them.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/friends/FriendShipApplyListWin.h"
#include "game/controls/windows/Popup.h"
#include "game/modules/corps/CorpsModel.h"

namespace game::corps {

class CorpsApplyListWin : public FriendShipApplyListWin {
public:
    explicit CorpsApplyListWin(CorpsModel& guild) : guild(guild) {}
    /// Shows the number of members of this guild. The number increases when applicants are accepted.
    void setFriendNumData(Ref<CorpsVO> newInfo);

protected:
    void initialize() override;
    void onFriendShipProcRefuse(Event& event) override;
    void onFriendShipProcComfirm(Event& event) override;
    void onCleanHandler() override;
    void onAddFriendHandler() override;

private:
    void answerAllApplicants(const char* request);

    CorpsModel& guild;
    Ref<CorpsVO> guildInfo;
    Ref<CustomLabel> memberCount;
};

class CorpsApplyPopup : public Popup {
public:
    explicit CorpsApplyPopup(CorpsModel& guild);
    void setFriendNumData(Ref<CorpsVO> newInfo) { corpsApplyListWin->setFriendNumData(std::move(newInfo)); }

protected:
    void initialize() override;
    void onTapClose() override;

private:
    const Ref<CorpsApplyListWin> corpsApplyListWin;
};

}  // namespace game::corps
