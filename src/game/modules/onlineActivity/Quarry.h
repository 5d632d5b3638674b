// Where the diamonds lie. It stands still unless somebody digs.
#pragma once

#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "game/base/Basics.h"

namespace game::onlineActivity {

class Quarry : public Container {
public:
    Quarry();
    /// One blow of a pick.
    void strike();

private:
    Ref<Image> diamond;
    Ref<Image> spark;
    int blows = 0;
};

}  // namespace game::onlineActivity
