// Decomposes all spare copies of many cards at once.
#pragma once

#include <deque>

#include "game/base/Model.h"
#include "game/records/alchemy/DecomposeRules.h"
#include "kit/ListCollection.h"

namespace game::alchemy {

/// Raises "FastDecomposeResult" with the gained experience.
class FastDecomposeModel : public Model {
public:
    void initialize() override;

    /// One FastDecomposeData for each of the five qualities that this page can decompose, from the lowest to
    /// the highest.
    const Ref<kit::ListCollection> allFastDecomposeCollection = make<kit::ListCollection>();
    /// Fills the rows with the copies that this type would decompose. Returns the experience that they would
    /// bring.
    int getExpByType(FastDecomposeType type);
    void resetAllFastDecomposeData();
    /// Sends the request to decompose all spare copies of this type. If the player must keep all of them, for
    /// example because the cards are protected, tells him so instead.
    void decompose(FastDecomposeType type);

private:
    void decomposeListedCards();
    void onDecomposed(const Reply& reply);

    /// The cards that still have to be decomposed, such as "12,1" for one copy of card 12.
    std::deque<std::string> listedCards;
    /// What the lists before the current one have brought.
    int gainedExp = 0;
};

}  // namespace game::alchemy
