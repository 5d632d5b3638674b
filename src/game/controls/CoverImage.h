// A picture file that covers an area whole, in its middle, with its proportions kept.
#pragma once

#include "engine/display/Container.h"
#include "engine/display/ImageLoader.h"

namespace game {

/// What hangs over the edges is cut off.
class CoverImage : public engine::Container {
public:
    CoverImage(std::string_view file, double width, double height);

private:
    void fit();

    const engine::Rect area;
    engine::Ref<engine::ImageLoader> loader;
};

}  // namespace game
