/*
 * Turns a tap into a request to share the player's new cards: it asks the callback for the cards,
 * joins their names into one text and raises an event with it. The last text is remembered, so an
 * immediate repeat brings a message instead.
 */
#include "game/modules/shop/parts/ShareButton.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/PlatformManager.h"
#include "game/records/shop/NewCardData.h"

namespace game::shop {

namespace {

constexpr int SINA_SERVICE = 1;

}  // namespace

void ShareButton::initialize() {
    setSize(100, 80);
    addCentred(label({.size = 20, .colour = Ink::ACCENT, .bold = true}, text("shop_fenxiangyoujiang")), 0);
    const auto sina = addCentred(pictureButton("sina", {}, {}, "scene"), 28);
    sina->onTap(this, &ShareButton::share)->setName("share");
    sina->setMinTouchWidth(100);
    setAvailable(isVisible());
}

void ShareButton::setAvailable(bool isAvailable) {
    setVisible(isAvailable && PlatformManager::channelData().isweibo != 0);
}

void ShareButton::share() {
    const std::string content = getShareString(cardsToShare());
    if (content.empty())
        return;
    // The new text is stored even when it is turned down. A, B, A therefore passes, while A, A is
    // stopped.
    if (std::exchange(lastContent, content) == content)
        CustomAlert::show(text("noShare"));
    else
        bubble("shareMicroBlog", {{"stype", SINA_SERVICE}, {"content", content}});
}

std::string getShareString(const Cards& cards) {
    std::string content;
    for (const auto& card : cards)
        content += (content.empty() ? "【" : "，【") + card->name + "】";
    return content;
}

Cards firstSixCards(const ListCollection& cards) {
    Cards firstCards;
    for (int i = 0; i < std::min(6, cards.size()); ++i) {
        const auto newCard = cards.at<NewCardData>(i);
        // The list may hold either kind of record; for a plain CardData the first lookup gives
        // null.
        firstCards.push_back(newCard ? newCard->cardData : cards.at<CardData>(i));
    }
    return firstCards;
}

}  // namespace game::shop
