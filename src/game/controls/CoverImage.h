// A picture that fills an area completely. Its proportions are kept, and it is centred.
#pragma once

#include "engine/display/Container.h"
#include "engine/display/ImageLoader.h"

namespace game {

/// Loads a picture file. The parts of the picture that reach beyond the area are cut off.
class CoverImage : public engine::Container {
public:
    CoverImage(std::string_view file, double width, double height);

private:
    void scaleToArea();

    const engine::Rect area;
    engine::Ref<engine::ImageLoader> loader;
};

}  // namespace game
