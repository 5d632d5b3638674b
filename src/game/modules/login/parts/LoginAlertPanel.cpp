#include "game/modules/login/parts/LoginAlertPanel.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game::login {

LoginAlertPanel::LoginAlertPanel() {
    setSize(750, 120);
    setTouchable(false);
}

void LoginAlertPanel::initialize() {
    line = add(label("font32"));
}

void LoginAlertPanel::addTip(const std::string& newKey) {
    constexpr double UNSEEN = 0.3;
    if (!CustomPopUpManager::isPopUp(this)) {
        PopUps::show(this, {.debounced = false});
        setAlpha(0);
        if (unseen)
            unseen->cancel();
        unseen = after(UNSEEN, this, [this] { setAlpha(1); });
    }
    update(this, key, newKey, Flag::Data);
}

void LoginAlertPanel::removeTip() {
    if (CustomPopUpManager::isPopUp(this))
        CustomPopUpManager::removePopUp(this);
    key.clear();
}

void LoginAlertPanel::draw() {
    BaseAlert::draw();
    line->setText(key.empty() ? "" : text(key));
    centre(line.get());
    line->setY((height() - line->height()) / 2);
}

}  // namespace game::login
