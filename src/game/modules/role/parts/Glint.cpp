/*
 * Moves one light through a list of positions, which must not be empty, with a timer that runs
 * only while the object is on the stage.
 */
#include "game/modules/role/parts/Glint.h"

#include "game/controls/Lights.h"

namespace game::role {

Glint::Glint(std::vector<Point> positions)
    : positions(std::move(positions)), spark(add(light("spark", {46, 46}, 0xFFFFFF, 0))) {
    on("addedToStage", this, [this] { flashTimer = every(3, this, &Glint::flash); });
    on("removedFromStage", this, [this] { flashTimer->cancel(); });
}

void Glint::flash() {
    const Point position = positions[nextIndex++ % positions.size()];
    spark->place(position.x, position.y);
    // The second run plays backwards, so alpha returns to 0 and the spark is invisible when it
    // moves on.
    sceneryClock->tween(spark.get(), 0.3)
        ->animate(&Image::alpha, &Image::setAlpha, 1)
        ->setRepeat(2)
        ->setReverse();
}

}  // namespace game::role
