// The list cells of the members' page: one for a member, and one for a line of the guild's log.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"

namespace game::corps {

/// Shows a member's name, level, office, contribution and online state in five columns. The text is red while
/// the menu of the member is open.
class CorpsPlayerItemRenderer : public BaseListItemRenderer {
public:
    static constexpr std::size_t COLUMN_COUNT = 5;
    /// The centre of each column, in pixels from the left edge of the cell.
    static constexpr double COLUMN_X[COLUMN_COUNT] = {76, 168, 237, 317, 401};

protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    std::array<Ref<CustomLabel>, COLUMN_COUNT> columns;
};

class CorpsDescItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> line;
};

}  // namespace game::corps
