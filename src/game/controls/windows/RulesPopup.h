// The rules of a feature: a title, and a text that wraps and scrolls. It always opens at the top.
//
//     RulesPopup::show(text("lantern_rules"), numberedTexts("lantern_rule", 7));
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "kit/ScrollContainer.h"

namespace game {

/// The texts of key1 to keyN, one below the other.
std::string numberedTexts(std::string_view key, int count);

class RulesPopup : public Popup {
public:
    /// The rules are markup.
    RulesPopup(std::string_view title, std::string_view rules, Point size = {640, 480});
    static Ref<RulesPopup> show(std::string_view title, std::string_view rules, Point size = {640, 480});

protected:
    void initialize() override;
    void layout() override;
    /// What lies behind the title, and what the rules lie on: a feature may have its own.
    virtual void createScene() {}
    virtual Ref<DisplayObject> createWell();

private:
    Ref<CustomLabel> heading;
    Ref<DisplayObject> well;
    Ref<ScrollContainer> page;
    Ref<CustomLabel> content;
};

}  // namespace game
