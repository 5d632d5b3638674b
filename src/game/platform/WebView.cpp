#include "game/platform/WebView.h"

#include "engine/io/Device.h"

namespace game {

bool WebView::show(const std::string& url, const engine::Rect&) {
    return engine::Device::openWebAddress(url);
}

// The browser keeps the page.
void WebView::detach() {
}

}  // namespace game
