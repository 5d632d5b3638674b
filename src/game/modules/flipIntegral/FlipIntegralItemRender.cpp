/*
 * Shows one article with its price, and bubbles the article when the player taps the button.
 */
#include "game/modules/flipIntegral/FlipIntegralItemRender.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game::flipIntegral {

void FlipIntegralItemRender::initialize() {
    setSize(104, 262);
    articleCell = add(make<BaseAwardItemRenderer>(104, 142));
    priceLabel = add(label({.size = 24, .colour = Ink::BAD, .align = Align::Centre}), 0, 164, 104);
    // The data is read at the time of the tap, so a cell that has been given another article sends
    // the new one.
    add(button("red48", text("activity_duihuan")), -3, 200, 110, 56)
        ->onTap(this, [this] { bubble("exchange", data()); })
        ->setName("exchange");
}

void FlipIntegralItemRender::commitData() {
    const auto articleData = data<FlipIntegralVO>();
    if (!articleData)
        return;
    articleCell->setData({{"type", articleData->type}, {"id", articleData->item_id}, {"num", 1}});
    priceLabel->setText(std::to_string(articleData->need_point));
}

}  // namespace game::flipIntegral
