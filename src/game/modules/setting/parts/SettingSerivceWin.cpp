/*
 * Shows the contact text of the customer service in a pop-up that grows with the text. setData()
 * only stores the record, and draw() lays it out later.
 */
#include "game/modules/setting/parts/SettingSerivceWin.h"

#include "game/controls/Create.h"
#include "kit/TapElsewhere.h"

namespace game::setting {

namespace {

constexpr double WIDTH = 750, HEIGHT = 280, MARGIN = 40;

}  // namespace

SettingSerivceWin::SettingSerivceWin() {
    onTapElsewhere(this, this, &SettingSerivceWin::removeFromParent);
}

void SettingSerivceWin::initialize() {
    setSize(WIDTH, HEIGHT);
    contactText = add(
        paragraph({.size = 26, .bold = true, .align = Align::Centre, .leading = 14}, text("setting_kefuQQ")),
        MARGIN, MARGIN, WIDTH - 2 * MARGIN);
}

void SettingSerivceWin::setData(Ref<SettingServiceData> data) {
    service = std::move(data);
    // The label is not touched here, because it may not exist yet: SettingView calls setData()
    // before it adds the pop-up.
    invalidate(Flag::Data);
}

// The pop-up becomes higher if the text is long.
void SettingSerivceWin::draw() {
    if (service && isInvalid(Flag::Data)) {
        contactText->setText(service->qq);
        contactText->validate();
        // The text must be validated before its height is read. A text 260 high exceeds the free
        // 200 by 60, so the pop-up becomes 340 high.
        setHeight(HEIGHT + std::max(0.0, contactText->height() - (HEIGHT - 2 * MARGIN)));
        contactText->setY((height() - contactText->height()) / 2);
    }
    BaseAlert::draw();
}

}  // namespace game::setting
