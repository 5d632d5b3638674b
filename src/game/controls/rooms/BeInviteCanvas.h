// A pop-up with the invitations that the player has received.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "kit/CheckBox.h"
#include "kit/ListCollection.h"

namespace game {

/// One invitation. Its buttons raise the bubbling events "onComfirmInvite" and "onCancelInvite" with the
/// RoomInviteVO.
class BeInviteItemRenderers : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> lblName, lblText;
};

/// The list of invitations. It raises "onDeleteAllInvite" when the player refuses all of them, and
/// "setInviteRequest" with {invite_flag} when he changes who may invite him.
class BeInviteCanvas : public Popup {
public:
    explicit BeInviteCanvas(Ref<ListCollection> invitations) : invitations(std::move(invitations)) {}

    /// Updates the check box from the player's settings. A tick means that strangers can't invite him.
    void updateCheckBox();

protected:
    void initialize() override;

private:
    void onSettingTapped();

    const Ref<ListCollection> invitations;
    Ref<CheckBox> checkInviteEffect;
};

}  // namespace game
