// Shows the channel's logo for a moment before the game begins.
#pragma once

#include "engine/core/Object.h"
#include "engine/display/Image.h"

namespace game {

/// Raises "cpLogoComplete" at the end.
class CpLogoManager : public engine::Object {
public:
    static CpLogoManager& getInstance();

    /// The container is as large as the screen.
    void startLogo(engine::Container& root, const engine::Rect& rect);

private:
    void showNext();
    void fadeOut();

    engine::Ref<engine::Container> root;
    engine::Rect area;
    int current = -1;
    engine::Ref<engine::Image> logo;
};

}  // namespace game
