// Clouds and a rider, whose movements make the city look alive.
#pragma once

#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/IdleClock.h"

namespace game::scene {

/// Lies on the picture of the city. The movements never end, so they are slow and small, to cost little
/// power.
class CityLife : public engine::Container {
public:
    CityLife();

private:
    void addCloud(double start, double y, double scale, double seconds);
    void addRider();
    void ride();

    const engine::Ref<IdleClock> idle = engine::make<IdleClock>(this);
    engine::Ref<engine::FrameClip> rider;
    std::size_t stop = 0;
};

}  // namespace game::scene
