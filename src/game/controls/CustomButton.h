// The game's button. The theme gives it the skins of its style, and every tap plays a click sound.
#pragma once

#include "game/base/View.h"
#include "kit/Button.h"

namespace game {

class CustomButton : public Button {
public:
    static constexpr const char* BLUE40 = "blue40";
    static constexpr const char* BLUE48 = "blue48";
    static constexpr const char* BLUE80 = "blue80";
    static constexpr const char* RED40 = "red40";
    static constexpr const char* RED48 = "red48";
    static constexpr const char* RED80 = "red80";
    static constexpr const char* YELLOW40 = "yellow40";
    static constexpr const char* YELLOW48 = "yellow48";
    static constexpr const char* CLOSE = "close";
    static constexpr const char* ADD = "add";
    static constexpr const char* SUB = "sub";
    static constexpr const char* PICK_LIST = "pick_list";
    static constexpr const char* TAB = "tab";
    /// This style has no skins.
    static constexpr const char* RED214 = "red214";

    /// The theme applies its button styles only to CustomButton itself. A derived class must set its own
    /// skins.
    explicit CustomButton(std::string_view style = "");
    const std::string& style() const { return styleName(); }

    /// Calls `function` at every tap. Returns the button, so that calls can be chained:
    ///     btnBuy = add(button("blue48", "购买"), 300, 500)->onTap(this, &LanternView::onBuy);
    template <class Owner, class Function>
    CustomButton* onTap(Owner* owner, Function function) {
        Button::onTap(owner, std::move(function));
        return this;
    }
};

}  // namespace game
