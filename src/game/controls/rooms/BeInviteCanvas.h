// The invitations that the player has received.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "kit/Check.h"
#include "kit/ListCollection.h"

namespace game {

/// Raises "onComfirmInvite" and "onCancelInvite", bubbling, with its RoomInviteVO.
class BeInviteItemRenderers : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> lblName, lblLine;
};

/// Raises "onDeleteAllInvite", and "setInviteRequest" with {invite_flag}.
class BeInviteCanvas : public Popup {
public:
    /// The values of invite_flag.
    static constexpr int FROM_ANYBODY = 1, FROM_FRIENDS = 2;

    explicit BeInviteCanvas(Ref<ListCollection> received) : received(std::move(received)) {}

    /// Ticks the box as the player's settings say.
    void showSetting();

protected:
    void initialize() override;

private:
    void onSettingTapped();

    const Ref<ListCollection> received;
    Ref<Check> checkInviteEffect;
};

}  // namespace game
