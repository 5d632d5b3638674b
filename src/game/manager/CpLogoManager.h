// Shows the channel's logo for a short time before the game starts.
#pragma once

#include "engine/core/Object.h"
#include "engine/display/Image.h"

namespace game {

/// Raises "cpLogoComplete" when the logo has disappeared.
class CpLogoManager : public engine::Object {
public:
    static CpLogoManager& getInstance();

    /// Shows the logo in the middle of the area `rect`, as large as it fits.
    void startLogo(engine::Container& root, const engine::Rect& rect);

private:
    void showNext();
    void fadeOut();

    engine::Ref<engine::Container> root;
    engine::Rect area;
    int logoIndex = -1;
    engine::Ref<engine::Image> logo;
};

}  // namespace game
