// The rewards of the dice board. The server sends them with special codes.
#pragma once

#include "game/controls/items/BaseAwardItemRenderer.h"

namespace game::passFuns {

/// Converts the server's list into the data for cells of the type BoxAwardItemRenderer.
Ref<ListCollection> boardRewards(const Value& entries);
/// Shows the rewards that the player has received, except cards and entries of the type "g". `heading` is the
/// text above them.
void showBoardRewards(const Value& entries, std::string_view heading = {});

/// A cell that shows one reward. Below all rewards except cards stands the amount, such as "×5". An entry of
/// the type "img" only shows a picture.
class BoxAwardItemRenderer : public BaseAwardItemRenderer {
public:
    BoxAwardItemRenderer() : BaseAwardItemRenderer(104, 142) {}

protected:
    void commitData() override;
};

}  // namespace game::passFuns
