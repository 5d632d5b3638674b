/*
 * Draws one cell of the floor from its DownCityBoxValue. initialize() builds the layers once, from
 * bottom to top: slab, content and frame. commitData() then only switches their visibility, tint
 * and texture to suit the status of the cell. wasClosed carries the state from one commitData() to
 * the next, so that the content pops up only when a closed cell has been opened.
 */
#include "game/modules/downCity/parts/DownCityItemRender.h"

#include <cmath>

#include "engine/display/Motion.h"
#include "game/controls/ControlsEvent.h"
#include "game/modules/downCity/parts/Treasures.h"

namespace game::downCity {

namespace {

// Returns the colour for the slab of a cell. Slabs that are farther from the middle of the floor's upper edge
// are darker and bluer.
Colour slabColour(int cell) {
    // A floor has 12 cells in a row. The division is between integers, so cell 29 is in column 5
    // of row 2.
    const double column = cell % 12, row = cell / 12;
    // The cap at 1 keeps the brightness between 1 and 0.5. Cell 5 has distance 0 and gets the
    // channels 255, 240 and 189, a warm white. At distance 1 all three are about 128, a neutral
    // grey.
    const double distance = std::min(1.0, std::hypot((column - 5) / 8, row / 7.5));
    const double brightness = 1 - distance * distance / 2;
    const auto colourChannel = [&](double share) {
        return static_cast<Colour>(std::lround(255 * brightness * share));
    };
    // The shifts bind more tightly than the ors, so 255, 240 and 189 become 0xFFF0BD.
    return colourChannel(1) << 16 | colourChannel(0.94 + 0.06 * distance) << 8 |
           colourChannel(0.74 + 0.26 * distance);
}

}  // namespace

void DownCityItemRender::initialize() {
    setSize(SIZE, SIZE);
    slab = add(picture("undertomb/gezi", TREASURE_ATLAS));
    contentImage = add(make<Image>(), SIZE / 2, SIZE / 2);
    contentImage->setTouchable(false);
    lastDugFrame = add(picture("undertomb/box_light", TREASURE_ATLAS), -3, -3);
    // The frame lies above the slab and must let touches through to it.
    lastDugFrame->setTouchable(false);
    lastDugFrame->setVisible(false);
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
    const auto contentTexture = contentPicture(*cell);
    lastDugFrame->setVisible(cell->isLight);
    slab->setVisible(isClosed);
    slab->setTint(slabColour(cell->id));
    contentImage->setVisible(contentTexture != nullptr);
    if (contentTexture) {
        contentImage->setTexture(contentTexture);
        contentImage->adoptTextureSize();
        // The pivot is the middle of the cell, 27.5, and initialize() has placed the image at that
        // same point. So the picture's corner is in the cell's corner, and scaling grows from the
        // middle.
        contentImage->setPivot(SIZE / 2, SIZE / 2);
    }
    // std::exchange comes first, so wasClosed is updated whatever the other conditions say. It
    // starts as false, so a cell that is already open when first shown doesn't animate.
    if (std::exchange(wasClosed, isClosed) && cell->isLight && contentTexture) {
        contentImage->setScale(1.3);
        scaleTo(contentImage.get(), 1, 0.15, ease::out);
    }
}

// Returns null if the cell shows no picture: it is still closed, or a large stone covers it.
Ref<Texture> DownCityItemRender::contentPicture(const DownCityBoxValue& cell) const {
    const auto treasureTexture = [](const char* name) { return texture(name, TREASURE_ATLAS); };
    switch (cell.status) {
        case DownCityBoxValue::EMPTY:
            return treasureTexture("undertomb/cave");
        case DownCityBoxValue::BOX:
            return treasureTexture("undertomb/smallbox");
        case DownCityBoxValue::KEY:
            return treasureTexture("undertomb/small-key");
        case DownCityBoxValue::TREASURE:
            if (const auto treasure = treasurePicture(cell.type, cell.item_id))
                return treasure;
            // A kind of treasure without a picture looks like an empty cell.
            return treasureTexture("undertomb/cave");
        case DownCityBoxValue::STONE:
            return treasureTexture("undertomb/stone1");
        default:
            return nullptr;
    }
}

}  // namespace game::downCity
