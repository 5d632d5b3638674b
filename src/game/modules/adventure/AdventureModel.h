// Asks the server which adventures are open.
#pragma once

#include "game/base/Model.h"

namespace game::adventure {

/// "openAdventureResult" carries one flag for each adventure; AdventureView tells what they mean.
class AdventureModel : public Model {
public:
    void initialize() override;

    /// Nobody may dig under the city just now.
    bool isDownCityReseting = false;

private:
    void onOpen(const Reply& reply);
};

}  // namespace game::adventure
