// Shows the channel's logo for a moment before the game begins.
#pragma once

#include "engine/core/Object.h"
#include "engine/display/Image.h"
#include "engine/time/Timer.h"

namespace game {

/// Raises "cpLogoComplete" at the end.
class CpLogoManager : public engine::Object {
public:
    static CpLogoManager& getInstance();

    /// The container is as large as the screen.
    void startLogo(engine::Container& root, const engine::Rect& rect);

    CpLogoManager();

private:
    void showNext();
    void fadeIn();
    void fadeOut();

    engine::Ref<engine::Container> root;
    engine::Rect area;
    int current = -1;
    engine::Ref<engine::Image> logo;
    engine::Ref<engine::Timer> fadingIn;
    engine::Ref<engine::Timer> holding;
    engine::Ref<engine::Timer> fadingOut;
};

}  // namespace game
