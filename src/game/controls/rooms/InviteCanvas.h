// Whom the player can invite into his room.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "kit/List.h"
#include "kit/TabBar.h"

namespace game {

/// Raises "invitePlayer", bubbling, with its RoomInviteVO; then its button stays off.
class InviteItemRenderers : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    void onInvite();

    Ref<Image> imgHead, imgFlag;
    Ref<CustomLabel> lblName, lblLevel;
    Ref<CustomButton> btnInvite;
};

/// The players who are on line. Raises "invitePlayerList" when another batch is wanted.
class InviteCanvas : public Control {
public:
    explicit InviteCanvas(Ref<ListCollection> online) : online(std::move(online)) {}

protected:
    void initialize() override;

    const Ref<ListCollection> online;
    Ref<TabBar> tabBar;
    Ref<List> lstPlayer;
};

/// The same with tabs for friends and assistants.
class InvitePartnerCanvas : public InviteCanvas {
public:
    InvitePartnerCanvas(Ref<ListCollection> online, Ref<ListCollection> friends,
                        Ref<ListCollection> assistants)
        : InviteCanvas(std::move(online)), friends(std::move(friends)), assistants(std::move(assistants)) {}

protected:
    void initialize() override;

private:
    enum Tab { ONLINE, FRIENDS, ASSISTANTS };

    void onAssistantsChanged();
    void showTab();

    const Ref<ListCollection> friends, assistants;
    Ref<CustomLabel> note;
};

}  // namespace game
