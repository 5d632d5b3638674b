#include "game/modules/login/parts/LoginAlertPanel.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game::login {

LoginAlertPanel::LoginAlertPanel() {
    setSize(750, 120);
    setTouchable(false);
}

void LoginAlertPanel::initialize() {
    tipLabel = add(label("font32"));
}

void LoginAlertPanel::addTip(const std::string& newKey) {
    constexpr double HIDDEN_SECONDS = 0.3;
    if (!CustomPopUpManager::isPopUp(this)) {
        PopUps::show(this, {.isDebounced = false});
        setAlpha(0);
        if (pendingAppearance)
            pendingAppearance->cancel();
        pendingAppearance = after(HIDDEN_SECONDS, this, [this] { setAlpha(1); });
    }
    update(this, textKey, newKey, Flag::Data);
}

void LoginAlertPanel::removeTip() {
    if (CustomPopUpManager::isPopUp(this))
        CustomPopUpManager::removePopUp(this);
    textKey.clear();
}

void LoginAlertPanel::draw() {
    BaseAlert::draw();
    tipLabel->setText(textKey.empty() ? "" : text(textKey));
    centreHorizontally(tipLabel.get());
    tipLabel->setY((height() - tipLabel->height()) / 2);
}

}  // namespace game::login
