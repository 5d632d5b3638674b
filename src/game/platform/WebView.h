// A web page over the game. Where the system has no such view, the player's browser shows the page.
#pragma once

#include <string>

#include "engine/display/Geometry.h"

namespace game {

class WebView {
public:
    /// The place is in device pixels. Only http and https; false for everything else.
    bool show(const std::string& url, const engine::Rect& place);
    void detach();
};

}  // namespace game
