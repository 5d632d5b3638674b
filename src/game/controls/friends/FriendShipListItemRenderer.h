// One player in a list of friends, applicants or suggested friends. The kind of list decides which buttons
// the cell has.
//
// The buttons raise these events:
// - for a friend: "SendOrderRequest", "TalkRequest" and "PartRequest" with the player's record,
//   "InviteTrainRequest" and "CancelInviteRequest" with {user_id}
// - for a suggested friend: "friendShipAddRequest" with {user_id}
// - for an applicant: "friendShipProcComfirm" and "friendShipProcRefuse" with {user_id, proc_flag}. These two
//   do not bubble.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"

namespace game {

class FriendShipListItemRenderer : public BaseListItemRenderer {
public:
    static constexpr const char* FRIEND = "friendlist";
    static constexpr const char* APPLICANT = "friendapply";
    static constexpr const char* SUGGESTION = "friendinvite";

    explicit FriendShipListItemRenderer(std::string_view listKind) : listKind(listKind) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    void addFriendButtons();
    void addApplicantButtons();
    /// Adds a button and names it after its icon. The index counts from the right, beginning with 0.
    Ref<CustomButton> addButton(int index, const char* buttonStyle, const char* icon,
                                const char* atlas = "wordart");
    Value playerIdObject() const;
    void raiseAnswer(const char* event, int flag);

    const std::string listKind;
    Ref<Image> imgPortrait, imgCareer;
    Ref<CustomLabel> lblName, lblLevel, lblState;
    Ref<CustomButton> btnSendStamina, btnTalk, btnSpar, btnCancelSpar;
};

}  // namespace game
