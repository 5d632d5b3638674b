#include "game/platform/WebView.h"

#include "engine/io/Device.h"

namespace game {

bool WebView::show(const std::string& url, const engine::Rect&) {
    return engine::Device::openWebAddress(url);
}

// Does nothing: the player closes the page in the browser.
void WebView::detach() {
}

}  // namespace game
