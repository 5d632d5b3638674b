// Requests from the server which adventures are open and which have something new.
#pragma once

#include "game/base/Model.h"

namespace game::adventure {

/// Raises "openAdventureResult" with one flag for each adventure, or "openAdventureFailed". See AdventureFlag
/// for the meaning of the flags.
class AdventureModel : public Model {
public:
    void initialize() override;

    /// Whether the underground city starts again soon, so that nobody can enter it now.
    bool isDownCityReseting = false;

private:
    void onOpen(const Reply& reply);
};

}  // namespace game::adventure
