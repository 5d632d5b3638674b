// Asks for the tree's offers, and shakes it.
#pragma once

#include "game/base/Model.h"

namespace game::amining {

/// Raises "mineSilverResult" with the offers and "shakenResult" with the number of shakes that were granted; for
/// the levy, "getlevyResult" with its silver and "levyResult".
class AminingModel : public Model {
public:
    void initialize() override;

private:
    void onOffers(const Reply& reply);
    void onShaken(const Reply& reply, int times);
    void onLevyType(const Reply& reply);
    void onLevy(const Reply& reply);
};

}  // namespace game::amining
