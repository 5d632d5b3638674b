// A spark that flashes every three seconds, each time at the next of its positions.
#pragma once

#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "game/base/Basics.h"
#include "game/controls/SceneryClock.h"

namespace game::role {

class Glint : public Container {
public:
    explicit Glint(std::vector<Point> places);

private:
    void flash();

    const std::vector<Point> places;
    std::size_t turn = 0;
    const Ref<SceneryClock> scenery = make<SceneryClock>(this, 60);
    Ref<Image> spark;
    Ref<DelayedCall> flashing;
};

}  // namespace game::role
