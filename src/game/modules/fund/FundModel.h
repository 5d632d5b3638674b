// Loads the growth fund, buys it, and claims its gold. When all gold has been claimed, removes the fund's
// button from the welfare window.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::fund {

/// Raises "openFundResult" when the fund has been loaded.
class FundModel : public Model {
public:
    void initialize() override;

    /// The rewards of the fund, as FundData.
    const Ref<kit::ListCollection> collection = make<kit::ListCollection>();
    /// Whether the player has bought the fund.
    bool isBuy = false;

private:
    void onOpen(const Reply& reply);
    void onBoughtOrClaimed(const Reply& reply);
};

}  // namespace game::fund
