/*
 * Pictures three pop-ups of the settings window. For each one, the tour finds the hidden button by
 * its label, triggers it directly, saves a picture and hides the pop-up again, so that the next
 * one starts from the plain window.
 */
#include "game/controls/Create.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/setting/SettingView.h"
#include "game/modules/setting/parts/SettingWin.h"
#include "kit/Button.h"
#include "kit/PopUps.h"
#include "visits/Visit.h"

namespace {

// Opens three pop-ups. Their buttons are hidden, so a tap can't reach them.
void tourSettings(Visitor& visitor) {
    auto* window = game::ModuleManager::view<game::setting::SettingView>();
    // Each pair holds the picture's name and the button's label. The label must match the shown
    // text exactly, or no button is triggered.
    const std::pair<const char*, std::string> popUps[] = {{"sort", "排序"},
                                                          {"service", game::text("setting_kefu")},
                                                          {"password", game::text("setting_zhanghaoxiugai")}};
    for (const auto& [name, label] : popUps) {
        // Loops over a copy of the children, because a triggered button may change the window's
        // own list.
        for (const auto& child : std::vector(window->settingWin->children()))
            if (auto* button = dynamic_cast<kit::Button*>(child.get()); button && button->label() == label)
                button->dispatch("triggered");
        visitor.savePicture(name);
        // The last pop-up in the list is the one just opened.
        kit::PopUps::hide(kit::PopUps::all().back().get());
    }
}

const RegisteredVisit setting({.feature = "setting", .tour = tourSettings, .avoid = {"注销"}});

}  // namespace
