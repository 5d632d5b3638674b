/*
 * Builds a form of four input lines with a confirm and a close button. "ComfirmAccount" carries no
 * data, and nothing is compared or checked here, so a listener must read the inputs through the
 * getters.
 */
#include "game/modules/setting/parts/ModifyUserPassword.h"

#include "game/controls/Create.h"
#include "game/controls/windows/Popup.h"

namespace game::setting {

void ModifyUserPassword::initialize() {
    setSize(560, 400);
    add(panel(Panel::PANEL_TWENTYONE), 0, 0, 560, 400);
    txtUsername = addLine("用户名", 0);
    txtOldPassword = addLine("旧密码", 1);
    txtPassword = addLine("新密码", 2);
    txtComfirmPassword = addLine("确认密码", 3);
    for (const auto& secret : {txtOldPassword, txtPassword, txtComfirmPassword})
        secret->setMasked(true);
    add(button(CustomButton::RED48, "确定"), 210, 312, 140, 60)->onTap(this, [this] {
        dispatch("ComfirmAccount");
    });
    add(makeCloseButton(), 500, 0)->onTap(this, [this] { removeFromParent(); });
}

Ref<TextInput> ModifyUserPassword::addLine(const char* caption, int line) {
    const double y = 50 + line * 62;
    add(label(CustomLabel::FONT24_BOLD, caption), 50, y + 10);
    return add(make<TextInput>(), 170, y, 320, 50);
}

}  // namespace game::setting
