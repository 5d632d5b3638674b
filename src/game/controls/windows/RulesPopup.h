// Shows the rules of a feature: a title, and a text that can be scrolled. Whenever the pop-up appears, the
// text begins with its first line.
//
//     RulesPopup::show(text("lantern_rules"), numberedTexts("lantern_rule", 7));
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "kit/ScrollContainer.h"

namespace game {

/// Returns the language texts with the keys `key`1, `key`2 and so on, one per line. `count` is the number of
/// texts.
std::string numberedTexts(std::string_view key, int count);

class RulesPopup : public Popup {
public:
    /// `rules` may contain markup.
    RulesPopup(std::string_view title, std::string_view rules, Point size = {640, 480});
    static Ref<RulesPopup> show(std::string_view title, std::string_view rules, Point size = {640, 480});

protected:
    void initialize() override;
    void layout() override;
    /// Derived classes override the next two functions: the first to add a picture behind the title, the
    /// second to choose the background of the rules.
    virtual void createTitleBackground() {}
    virtual Ref<DisplayObject> createTextPanel();

private:
    Ref<CustomLabel> heading;
    Ref<DisplayObject> textPanel;
    Ref<ScrollContainer> scrollArea;
    Ref<CustomLabel> content;
};

}  // namespace game
