// The rows of the members' page: a member, and a line of the guild's news.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"

namespace game::corps {

/// Name, level, post, contribution and state, each in its column. Red while its menu is open.
class CorpsPlayerItemRenderer : public BaseListItemRenderer {
public:
    static constexpr std::size_t COLUMNS = 5;
    /// The middles of the columns.
    static constexpr double COLUMN_X[COLUMNS] = {76, 168, 237, 317, 401};

protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    std::array<Ref<CustomLabel>, COLUMNS> columns;
};

class CorpsDescItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> line;
};

}  // namespace game::corps
