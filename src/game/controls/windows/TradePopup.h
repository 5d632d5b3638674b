// Asks the player to confirm a purchase. The same object can be used for all purchases of a screen.
//
//     CustomPopUpManager::show(trade.get());
//     trade->show(text("trade_speed"), "50", text("sure"), text("ok"), "speedUp", true);
//     trade->on("speedUp", this, &LanternView::onSpeedUp);
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"

namespace game {

class TradePopup : public Popup {
public:
    TradePopup();

    /// Sets the texts, but does not show the pop-up.
    /// - `confirm` is the question below the price.
    /// - `style` is the name of the event that the pop-up raises if the player confirms, and `data` is its
    ///   data.
    /// - With `hasIcon`, the price has the picture of silver if `priceType` is "S", otherwise that of gold.
    ///   Without `hasIcon`, the price stands on a dark plate.
    void show(std::string_view desc, std::string_view price, std::string_view confirm,
              std::string_view btnLabel, std::string_view style, bool hasIcon, const Value& data = {},
              std::string_view priceType = {});
    /// Closes the pop-up if it asks about the purchase with this event. Call this when the purchase has become
    /// useless, for example because a countdown is over.
    void withdraw(std::string_view style);
    CustomButton* buyBtn() const { return buyBtn_.get(); }

protected:
    void initialize() override;
    void draw() override;

private:
    void onBuy();

    struct Contents {
        std::string desc, price, confirm, label, event, currency;
        bool hasIcon = false;
        Value data;
    };

    Contents contents;
    Ref<CustomLabel> description;
    Ref<CustomLabel> price;
    Ref<CustomLabel> question;
    Ref<Panel> plate;
    Ref<Image> icon;
    Ref<CustomButton> buyBtn_;
};

}  // namespace game
