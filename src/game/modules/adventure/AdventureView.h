// The menu of adventures. Each has a button, with a badge if there is something new.
#pragma once

#include <map>

#include "game/controls/CustomFlag.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/NavitionWindow.h"
#include "game/modules/adventure/AdventureModel.h"

namespace game::adventure {

class AdventureView : public ViewOf<AdventureModel, NavitionWindow> {
public:
    AdventureView() : ViewOf("title/adventure", {20, 20}) {}

    /// Shows the adventures that are open, according to these flags and the player's level, and after them
    /// those that open at a higher level.
    void checkButtonVisible(const Value& flags);
    /// Shows badges on the open adventures that have something new.
    void setBtnType(const Value& flags);

    // Each of these functions returns the button of one adventure.
    CustomButton* btnAstrology() const { return icon("占星"); }
    CustomButton* btnTrade() const { return icon("贸易车队"); }
    CustomButton* btnSkyCity() const { return icon("天空之城"); }
    CustomButton* btnFish() const { return icon("水族箱"); }
    CustomButton* btnDownCity() const { return icon("地下王城"); }
    CustomButton* btnPassFuns() const { return icon("闯关"); }
    CustomButton* btnDeathGame() const { return icon("死亡游戏"); }

protected:
    void initialize() override;
    void onTapIcon(const std::string& name) override;

private:
    CustomButton* icon(std::string_view name) const { return find<CustomButton>(name); }

    std::map<std::string_view, Ref<CustomFlag>> badges;
    /// The grey pictures of the adventures, for players whose level is too low.
    std::map<std::string_view, Ref<Container>> previews;
    /// Shown if the menu is empty, because the server has closed all adventures.
    Ref<CustomLabel> nothingOpenText;
};

}  // namespace game::adventure
