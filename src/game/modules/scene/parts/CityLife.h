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
    void addCloud(double startX, double y, double scale, double seconds);
    void addRider();
    void rideToNextStop();

    const engine::Ref<IdleClock> clock = engine::make<IdleClock>(this);
    engine::Ref<engine::FrameClip> rider;
    std::size_t stopIndex = 0;
};

}  // namespace game::scene
