#include "game/platform/WebView.h"

#include "engine/io/Device.h"

namespace game {

bool WebView::show(const std::string& url, const engine::Rect&) {
    attached = engine::Device::openWebAddress(url);
    return attached;
}

void WebView::detach() {
    attached = false;
}

}  // namespace game
