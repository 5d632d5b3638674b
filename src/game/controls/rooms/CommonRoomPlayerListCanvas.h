// The seats of a room: the players on them, and whether they are ready. The pictures are in the atlas
// "rooms".
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/room/RoomSmallUnitVO.h"
#include "kit/List.h"

namespace game {

/// One seat. It raises bubbling events with its RoomSmallUnitVO:
/// - "playerChangePos" for a tap on an open seat without a player
/// - "openPos" for a tap on a closed seat
/// - "lookAtPlayer" for a tap on a player
/// - "closePos" for a tap on the close button
class CommonRoomPlayerItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 308, HEIGHT = 330;

protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event& event) override;

private:
    void showFigure(const RoomSmallUnitVO& seat);
    void showStatus(const RoomSmallUnitVO& seat);
    void showReady(bool isReady);
    void setAnimated(bool isOn);

    Ref<Container> body, ownerMark, statusPanel;
    Ref<FrameClip> figure, wings;
    Ref<Image> greenDais, closedMark;
    Ref<CustomLabel> lblName, lblLevel, lblPos, lblTime, lblReady;
    Ref<CustomButton> btnClose;
    /// Identifies the current figure: the career, the sex and the id of the wings.
    std::string figureKey;
    bool isReadyShown = false;
    int occupantId = 0;
    Ref<Tween> daisTween;
};

class CommonRoomPlayerListCanvas : public List {
public:
    /// `seats` is the list of seats in a RoomSession.
    explicit CommonRoomPlayerListCanvas(Ref<ListCollection> seats);
};

}  // namespace game
