#include "game/modules/role/parts/Glint.h"

#include "game/controls/Lights.h"

namespace game::role {

Glint::Glint(std::vector<Point> places)
    : places(std::move(places)), spark(add(light("spark", {46, 46}, 0xFFFFFF, 0))) {
    on("addedToStage", this, [this] { flashing = every(3, this, &Glint::flash); });
    on("removedFromStage", this, [this] { flashing->cancel(); });
}

void Glint::flash() {
    const Point at = places[turn++ % places.size()];
    spark->place(at.x, at.y);
    scenery->tween(spark.get(), 0.3)->animate(&Image::alpha, &Image::setAlpha, 1)->setRepeat(2)->setReverse();
}

}  // namespace game::role
