#include "game/controls/windows/WebCanvas.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/GameConfig.h"

namespace game {

namespace {

/// The height of the free band at the top, in device pixels.
constexpr double TOP_BAND_PIXELS = 80;

}  // namespace

WebCanvas& WebCanvas::instance() {
    return sharedInstance<WebCanvas>();
}

WebCanvas::WebCanvas() {
    on("removedFromStage", this, &WebCanvas::closePage);
}

void WebCanvas::show(const std::string& url) {
    instance().setData(url);
    instance().open();
}

void WebCanvas::remove() {
    instance().removeWeb();
}

void WebCanvas::open() {
    if (!CustomPopUpManager::isPopUp(this))
        CustomPopUpManager::addPopUp(this, nullptr, true, true, CustomPopUpManager::blackOverlayFactory);
    // Keep the page open when the window behind it closes, because the player may be paying on it.
    CustomPopUpManager::setOwner(this, nullptr);
}

void WebCanvas::removeWeb() {
    if (CustomPopUpManager::isPopUp(this))
        removeFromParent();
}

// Forget the address, so that the same page loads again the next time.
void WebCanvas::closePage() {
    webView.detach();
    url.clear();
}

void WebCanvas::setData(const std::string& newUrl) {
    update(this, url, newUrl, Flag::Data);
}

void WebCanvas::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    // The board leaves the band at the top free.
    const double bandHeight = TOP_BAND_PIXELS * height() / std::max(1, GameConfig::screenHeight);
    for (const char* layer : {Panel::PANEL_FIVE, Panel::PANEL_TWENTYTHREE})
        add(panel(layer), 0, bandHeight, width(), height() - bandHeight);
    notice = add(label(26, Ink::ACCENT));
    address = add(label(20, 0xE5E5E5));
    btnClose = add(button(CustomButton::CLOSE))->onTap(this, &WebCanvas::removeWeb);
    btnClose->setName("close");
    btnClose->setMinTouchWidth(100);
    btnClose->setMinTouchHeight(80);
    btnClose->validate();
    btnClose->place(width() - btnClose->width() - 10, 5);
}

void WebCanvas::draw() {
    if (url.empty() || !isInvalid(Flag::Data))
        return;
    const double screenWidth = GameConfig::screenWidth, screenHeight = GameConfig::screenHeight;
    const bool isOpen = webView.show(url, {0, TOP_BAND_PIXELS, screenWidth, screenHeight - TOP_BAND_PIXELS});
    // Say whether the page was opened: it is not visible in the game itself.
    notice->setText(text(isOpen ? "common_pageOpened" : "common_pageClosed"));
    // Leave out everything after the "?", because it may contain the key to the player's account.
    address->setText(url.substr(0, url.find('?')));
    centreOn(notice, {width() / 2, height() / 2 - 24});
    centreOn(address, {width() / 2, height() / 2 + 24});
}

}  // namespace game
