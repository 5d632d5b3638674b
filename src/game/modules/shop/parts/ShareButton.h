// Tells a micro-blog what was drawn, but never the same twice in a row.
#pragma once

#include <functional>

#include "game/base/View.h"
#include "game/modules/shop/parts/Draws.h"

namespace game::shop {

/// Raises "shareMicroBlog" with `stype` and `content`; it bubbles. Unseen on servers that share nothing.
class ShareButton : public Control {
public:
    /// `shown` gives the cards to be named.
    explicit ShareButton(std::function<Cards()> shown) : shown(std::move(shown)) {}

    void setOffered(bool isOffered);

protected:
    void initialize() override;

private:
    void share();

    const std::function<Cards()> shown;
    std::string lastContent;
};

/// 【关羽】，【张飞】
std::string getShareString(const Cards& cards);
/// Of many cards the first six are named.
Cards firstSix(const ListCollection& cards);

}  // namespace game::shop
