// Requests from the server which adventures are open and which have something new.
#pragma once

#include "game/base/Model.h"

namespace game::adventure {

/// Raises "flagsLoaded" with one flag for each adventure. See AdventureFlag for the meaning of the flags. If the
/// menu has requested them, also raises "openAdventureResult" with the flags, or "openAdventureFailed".
class AdventureModel : public Model {
public:
    void initialize() override;

    /// True if the underground city will soon start again. Until then, nobody can enter it.
    bool isDownCityReseting = false;

private:
    void onOpen(const Reply& reply);
    void onFlags(const Reply& reply);
};

}  // namespace game::adventure
