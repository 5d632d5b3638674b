/*
 * Builds an input field with a confirm button. A tap raises "Confirm" with the text as it stands,
 * even if empty, and leaves closing to the listener.
 */
#include "game/modules/setting/parts/BattleReportInputPopup.h"

#include "game/controls/Create.h"

namespace game::setting {

void BattleReportInputPopup::initialize() {
    Popup::initialize();
    setSize(500, 250);
    keyInput = add(make<TextInput>(), 50, 70, 400, 50);
    keyInput->setFormat(textFormat(22, 0xFFFFFF, true));
    add(button(CustomButton::BLUE48, text("setting_queding")), 180, 150, 140, 60)->onTap(this, [this] {
        dispatch("Confirm", keyInput->text());
    });
}

}  // namespace game::setting
