// The panel of a room from which the player invites other players.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "kit/List.h"
#include "kit/TabBar.h"

namespace game {

/// One player. The button raises the bubbling event "invitePlayer" with the RoomInviteVO. After that, the
/// button stays disabled until the server sends new players.
class InviteItemRenderers : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    void onInvite();

    Ref<Image> imgPortrait, imgCareer;
    Ref<CustomLabel> lblName, lblLevel;
    Ref<CustomButton> btnInvite;
};

/// The players who are online. The button below the list raises "invitePlayerList", to get other players from
/// the server.
class InviteCanvas : public Control {
public:
    explicit InviteCanvas(Ref<ListCollection> onlinePlayers) : onlinePlayers(std::move(onlinePlayers)) {}

protected:
    void initialize() override;

    const Ref<ListCollection> onlinePlayers;
    Ref<TabBar> tabBar;
    Ref<List> lstPlayer;
};

/// An InviteCanvas with two more tabs: friends, and assistants (players who accept every invitation).
class InvitePartnerCanvas : public InviteCanvas {
public:
    InvitePartnerCanvas(Ref<ListCollection> onlinePlayers, Ref<ListCollection> friends,
                        Ref<ListCollection> assistants)
        : InviteCanvas(std::move(onlinePlayers)),
          friends(std::move(friends)),
          assistants(std::move(assistants)) {}

protected:
    void initialize() override;

private:
    enum Tab { ONLINE, FRIENDS, ASSISTANTS };

    void onAssistantsChanged();
    void showTab();

    const Ref<ListCollection> friends, assistants;
};

}  // namespace game
