// Shows a web page to the player. The page opens in the browser of the system.
#pragma once

#include <string>

#include "engine/display/Geometry.h"

namespace game {

class WebView {
public:
    /// Opens the page. `area` is not used, because the browser has its own window. Returns false if the page
    /// can't be opened, for example because `url` is no http or https address.
    bool show(const std::string& url, const engine::Rect& area);
    void detach();
};

}  // namespace game
