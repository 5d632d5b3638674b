// The seats of a room: who stands there, and what the room waits for. Its pictures are in the atlas "rooms".
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/room/RoomSmallUnitVO.h"
#include "kit/List.h"

namespace game {

/// Raises, bubbling and with its seat: "playerChangePos" for a tap on an open seat, "openPos" for one on a
/// closed seat, "lookAtPlayer" for one on a player, and "closePos" for its close button.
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
    void breathe(bool isOn);

    Ref<Container> body, ownerMark, status;
    Ref<FrameClip> figure, wings;
    Ref<Image> greenDais, closedMark;
    Ref<CustomLabel> lblName, lblLevel, lblPos, lblTime, lblReady;
    Ref<CustomButton> btnClose;
    /// Tells the figure that is shown from any other.
    std::string look;
    bool isShownReady = false;
    int occupant = 0;
    Ref<Tween> greening;
};

class CommonRoomPlayerListCanvas : public List {
public:
    /// The seats of a RoomSession.
    explicit CommonRoomPlayerListCanvas(Ref<ListCollection> seats);
};

}  // namespace game
