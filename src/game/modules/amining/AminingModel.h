// Asks for the tree's offers, and shakes it.
#pragma once

#include "game/base/Model.h"

namespace game::amining {

/// Raises "mineSilverResult" with the offers; for the levy, "getlevyResult" with its silver and "levyResult".
class AminingModel : public Model {
public:
    void initialize() override;

private:
    void onShaken(const Reply& reply);
    void onLevyType(const Reply& reply);
    void onLevy(const Reply& reply);
};

}  // namespace game::amining
