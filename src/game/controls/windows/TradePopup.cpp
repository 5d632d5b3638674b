/*
 * Shows an offer and reports a purchase. show() only stores the contents and invalidates the data;
 * draw() writes them into the parts that initialize() created. The style passed to show() is also
 * the name of the event that the buy button raises with the stored data. withdraw() compares the
 * same style, so it removes the pop-up only while it holds that offer.
 */
#include "game/controls/windows/TradePopup.h"

#include "engine/text/Text.h"
#include "game/controls/Create.h"

namespace game {

namespace {

// The position and the width of the panel with the text.
constexpr double LEFT = 44, WIDTH = 320;

}  // namespace

TradePopup::TradePopup() {
    setIsHasCloseButton(false);
}

void TradePopup::initialize() {
    Popup::initialize();
    setSize(408, 312);
    add(panel(Panel::PANEL_TWO), LEFT, 32, WIDTH, 170);
    plate = add(panel(Panel::PANEL_EIGHTTEEN), 164, 104, 80, 35);
    const auto line = [&](double y) {
        return add(paragraph({.size = 22, .align = Align::Centre}), LEFT + 10, y, WIDTH - 20);
    };
    description = line(44);
    price = line(108);
    question = line(156);
    icon = add(make<Image>());
    add(button("red48", text("map_close")), 50, 218, 120, 60)->onTap(this, &TradePopup::onTapClose);
    buyBtn_ = add(button("blue48", text("map_buy")), 238, 218, 120, 60);
    buyBtn_->setName("buy");
    buyBtn_->onTap(this, &TradePopup::onBuy);
}

void TradePopup::show(std::string_view desc, std::string_view priceText, std::string_view confirm,
                      std::string_view btnLabel, std::string_view style, bool hasIcon, const Value& data,
                      std::string_view priceType) {
    contents = {std::string(desc),
                std::string(priceText),
                std::string(confirm),
                std::string(btnLabel),
                std::string(style),
                std::string(priceType),
                hasIcon,
                data};
    invalidate(Flag::Data);
}

void TradePopup::withdraw(std::string_view style) {
    if (contents.event == style)
        removeFromParent();
}

void TradePopup::draw() {
    Popup::draw();
    description->setText(contents.desc);
    price->setText(contents.price);
    question->setText(contents.confirm);
    buyBtn_->setLabel(contents.label);
    plate->setVisible(!contents.hasIcon);
    icon->setVisible(contents.hasIcon);
    // Every currency other than "S" gets the diamond, an empty one included.
    icon->setTexture(texture(contents.currency == "S" ? "silver-icon" : "red-diamond", "sceneIcons"));
    icon->adoptTextureSize();
    // The price label is as wide as its box, so the text is measured with a separate object of the
    // same format.
    const auto priceMeasure = make<Text>(contents.price, price->format());
    priceMeasure->setMarkup(true);
    // The price is centred in the panel, so half of both widths together leads to its right end. A
    // price 60 wide puts the icon at 44 + 190 + 5 = 239.
    icon->place(LEFT + (WIDTH + priceMeasure->width()) / 2 + 5, 104);
}

void TradePopup::onBuy() {
    // Listeners hear of the purchase before the pop-up is removed, and one of them may drop the
    // last other reference.
    const Ref<TradePopup> keepAlive(this);
    dispatch(contents.event, contents.data);
    removeFromParent();
}

}  // namespace game
