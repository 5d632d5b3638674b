#include "game/controls/windows/WebCanvas.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/Single.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/GameConfig.h"

namespace game {

namespace {

/// The height of the free band at the top, in device pixels.
constexpr double BAND = 80;

}  // namespace

WebCanvas& WebCanvas::instance() {
    return single<WebCanvas>();
}

WebCanvas::WebCanvas() {
    on("removedFromStage", this, &WebCanvas::letGo);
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
    // Keep the page open when the window below closes, because the player may be paying on it.
    CustomPopUpManager::setOwner(this, nullptr);
}

void WebCanvas::removeWeb() {
    if (CustomPopUpManager::isPopUp(this))
        removeFromParent();
}

// Forget the address, so that the same page loads again the next time.
void WebCanvas::letGo() {
    webView.detach();
    url.clear();
}

void WebCanvas::setData(const std::string& address) {
    update(this, url, address, Flag::Data);
}

void WebCanvas::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    // A dark background, for the time in which no page covers it.
    const double band = BAND * height() / std::max(1, GameConfig::screenHeight);
    add(make<Quad>(width(), height() - band, 0x17110C), 0, band);
    notice = add(label(26, Ink::ACCENT));
    address = add(label(20, 0xE5E5E5));
    closeButton = add(button(CustomButton::CLOSE))->onTap(this, &WebCanvas::removeWeb);
    closeButton->setName("close");
    closeButton->setMinTouchWidth(100);
    closeButton->setMinTouchHeight(80);
    closeButton->validate();
    closeButton->place(width() - closeButton->width() - 10, 5);
}

void WebCanvas::draw() {
    if (url.empty() || !isInvalid(Flag::Data))
        return;
    const double screenWidth = GameConfig::screenWidth, screenHeight = GameConfig::screenHeight;
    const bool isOpen = webView.show(url, {0, BAND, screenWidth, screenHeight - BAND});
    // These texts lie under the page. They are visible if the browser shows the page, or if the page could
    // not be opened.
    notice->setText(text(isOpen ? "common_pageOpened" : "common_pageClosed"));
    // Leave out everything behind the "?", because it may contain the key to the player's account.
    address->setText(url.substr(0, url.find('?')));
    centreOn(notice, {width() / 2, height() / 2 - 24});
    centreOn(address, {width() / 2, height() / 2 + 24});
}

}  // namespace game
