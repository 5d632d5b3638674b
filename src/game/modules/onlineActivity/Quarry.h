// The picture of the quarry, with a large diamond. It moves only while the player digs.
#pragma once

#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "game/utils/Basics.h"

namespace game::onlineActivity {

class Quarry : public Container {
public:
    Quarry();
    /// Shows one blow of a pick: a spark flashes, and the diamond grows for a moment.
    void showBlow();

private:
    Ref<Image> diamond;
    Ref<Image> spark;
    int blowCount = 0;
};

}  // namespace game::onlineActivity
