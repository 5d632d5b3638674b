// The rewards of the dice board, which has codes of its own for them.
#pragma once

#include "game/controls/items/BaseAwardItemRenderer.h"

namespace game::passFuns {

/// For the cells of a list.
Ref<ListCollection> boardRewards(const Value& entries);
/// Tells what the player has got. Cards come without a word.
void showBoardRewards(const Value& entries, std::string_view heading = {});

/// Counts as "×5". It also knows pictures, for what is neither a thing nor money.
class BoxAwardItemRenderer : public BaseAwardItemRenderer {
public:
    BoxAwardItemRenderer() : BaseAwardItemRenderer(104, 142) {}

protected:
    void commitData() override;
};

}  // namespace game::passFuns
