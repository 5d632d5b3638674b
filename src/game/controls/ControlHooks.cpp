/*
 * Connects the hooks with the alert window and the busy bar, so that callers need to include
 * neither.
 */
#include "game/controls/ControlHooks.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/utils/Hooks.h"

namespace game {

void fillControlHooks() {
    hooks().showMessage = [](const std::string& message) { CustomAlert::show(message); };
    // An empty key skips the language lookup and passes an empty text to the bar.
    hooks().showBusy = [](const std::string& key) {
        LoadServiceBar::instance().show(key.empty() ? "" : text(key));
    };
    hooks().hideBusy = [] { LoadServiceBar::instance().hide(); };
}

}  // namespace game
