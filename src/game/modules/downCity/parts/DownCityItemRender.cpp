#include "game/modules/downCity/parts/DownCityItemRender.h"

#include <cmath>

#include "engine/display/Motion.h"
#include "game/controls/ControlsEvent.h"
#include "game/modules/downCity/parts/Treasures.h"

namespace game::downCity {

namespace {

// Returns the colour for the slab of a cell. The lamps are above the middle of the upper edge. The slabs
// become darker and bluer with the distance from there.
Colour shadeOf(int cell) {
    const double column = cell % 12, row = cell / 12;
    const double far = std::min(1.0, std::hypot((column - 5) / 8, row / 7.5));
    const double bright = 1 - far * far / 2;
    const auto part = [&](double share) { return static_cast<Colour>(std::lround(255 * bright * share)); };
    return part(1) << 16 | part(0.94 + 0.06 * far) << 8 | part(0.74 + 0.26 * far);
}

}  // namespace

void DownCityItemRender::initialize() {
    setSize(SIZE, SIZE);
    slab = add(picture("undertomb/gezi", TREASURES));
    content = add(make<Image>(), SIZE / 2, SIZE / 2);
    content->setTouchable(false);
    frame = add(picture("undertomb/box_light", TREASURES), -3, -3);
    frame->setTouchable(false);
    frame->setVisible(false);
    on(ControlsEvent::TAP, this, [this] {
        if (data<DownCityBoxValue>()->status == DownCityBoxValue::CLOSED)
            dispatch("onClickBox", data());
    });
}

void DownCityItemRender::commitData() {
    const auto cell = data<DownCityBoxValue>();
    if (!cell)
        return;
    const bool isClosed = cell->status == DownCityBoxValue::CLOSED;
    const auto found = contentOf(*cell);
    frame->setVisible(cell->isLight);
    slab->setVisible(isClosed);
    slab->setTint(shadeOf(cell->id));
    content->setVisible(found != nullptr);
    if (found) {
        content->setTexture(found);
        content->adoptSize();
        content->setPivot(SIZE / 2, SIZE / 2);
    }
    if (std::exchange(wasClosed, isClosed) && cell->isLight && found) {
        content->setScale(1.3);
        scaleTo(content.get(), 1, 0.15, ease::out);
    }
}

// Returns null if the cell shows no picture: it is still closed, or a large stone covers it.
Ref<Texture> DownCityItemRender::contentOf(const DownCityBoxValue& cell) const {
    const auto named = [](const char* name) { return texture(name, TREASURES); };
    switch (cell.status) {
        case DownCityBoxValue::EMPTY:
            return named("undertomb/cave");
        case DownCityBoxValue::BOX:
            return named("undertomb/smallbox");
        case DownCityBoxValue::KEY:
            return named("undertomb/small-key");
        case DownCityBoxValue::TREASURE:
            if (const auto treasure = pictureOf(cell.type, cell.item_id))
                return treasure;
            return named("undertomb/cave");
        case DownCityBoxValue::STONE:
            return named("undertomb/stone1");
        default:
            return nullptr;
    }
}

}  // namespace game::downCity
