// One player in a list, with the buttons of its style.
//
// A friend bubbles "SendOrderRequest", "TalkRequest" and "PartRequest" with the row, "InviteTrainRequest" and
// "CancelInviteRequest" with {user_id}; a suggestion "friendShipAddRequest" with {user_id}. An applicant raises
// "friendShipProcComfirm" or "friendShipProcRefuse" with {user_id, proc_flag}, which don't bubble.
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

    explicit FriendShipListItemRenderer(std::string_view style) : style(style) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    void addFriendButtons();
    void addApplicantButtons();
    /// Named after its icon. Places are counted from the right, from 0.
    Ref<CustomButton> addButton(int place, const char* look, const char* icon, const char* atlas = "wordart");
    Value who() const;
    void answer(const char* event, int flag);

    const std::string style;
    Ref<Image> head, career;
    Ref<CustomLabel> nickName, level, standing;
    Ref<CustomButton> gift, talk, practise, cancel;
};

}  // namespace game
