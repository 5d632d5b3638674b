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
    if (!CustomPopUpManager::isPopUp(this))
        CustomPopUpManager::addPopUp(this);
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
