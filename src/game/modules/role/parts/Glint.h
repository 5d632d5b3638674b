// A spark that flashes every three seconds, each time at the next of its positions.
#pragma once

#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "game/controls/SceneryClock.h"
#include "game/utils/Basics.h"

namespace game::role {

class Glint : public Container {
public:
    explicit Glint(std::vector<Point> positions);

private:
    void flash();

    const std::vector<Point> positions;
    std::size_t nextIndex = 0;
    const Ref<SceneryClock> sceneryClock = make<SceneryClock>(this, 60);
    Ref<Image> spark;
    Ref<DelayedCall> flashTimer;
};

}  // namespace game::role
