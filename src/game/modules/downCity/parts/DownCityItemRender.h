// One cell of a floor. It shows a slab while it is closed, and otherwise a stone or what the player has dug
// up.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"
#include "game/records/downCity/DownCityBoxValue.h"

namespace game::downCity {

/// Raises "onClickBox" with its DownCityBoxValue when the player taps a closed cell.
class DownCityItemRender : public BaseListItemRenderer {
public:
    static constexpr double SIZE = 55;

protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event& event) override { reportTap(event); }

private:
    Ref<Texture> contentPicture(const DownCityBoxValue& cell) const;

    Ref<Image> slab, contentImage, lastDugFrame;
    bool wasClosed = false;
};

}  // namespace game::downCity
