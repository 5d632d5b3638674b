// Whether the fund is bought, and what it pays at each level.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::fund {

/// Raises "openFundResult" when it knows more.
class FundModel : public Model {
public:
    void initialize() override;

    /// Of FundData.
    const Ref<kit::ListCollection> collection = make<kit::ListCollection>();
    bool isBuy = false;

private:
    void onOpen(const Reply& reply);
    void onDone(const Reply& reply);
};

}  // namespace game::fund
