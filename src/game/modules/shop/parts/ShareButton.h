// The button that shares the names of the player's new cards in a micro-blog. The player cannot share the
// same text twice in a row.
#pragma once

#include <functional>

#include "game/base/View.h"
#include "game/modules/shop/parts/Draws.h"

namespace game::shop {

/// Raises "shareMicroBlog" with `stype` and `content`; the event bubbles. The button is hidden if the chosen
/// server does not support micro-blogs.
class ShareButton : public Control {
public:
    /// `cardsToShare` returns the cards whose names are shared.
    explicit ShareButton(std::function<Cards()> cardsToShare) : cardsToShare(std::move(cardsToShare)) {}

    /// Shows or hides the button.
    void setAvailable(bool isAvailable);

protected:
    void initialize() override;

private:
    void share();

    const std::function<Cards()> cardsToShare;
    std::string lastContent;
};

/// Returns the names of the cards, such as "【关羽】，【张飞】".
std::string getShareString(const Cards& cards);
/// Returns the first six cards, or all if there are fewer.
Cards firstSixCards(const ListCollection& cards);

}  // namespace game::shop
