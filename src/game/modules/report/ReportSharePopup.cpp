/*
 * Asks for a line of text and sends it with the report's key to the channel whose button is
 * tapped. The pop-up only raises the event and doesn't close itself after sharing.
 */
#include "game/modules/report/ReportSharePopup.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/UserData.h"

namespace game::report {

void ReportSharePopup::initialize() {
    // Set before Popup::initialize() runs, since this pop-up brings its own close button.
    setIsHasCloseButton(false);
    Popup::initialize();
    setSize(640, 280);
    addCentred(label({.size = 28, .colour = Ink::ACCENT, .bold = true}, text("report_describe")), 36);
    input = add(make<TextInput>(), 45, 100, 550, 50);
    input->setName("reportLine");
    input->setMaxLength(24);
    add(button("red48", text("report_close")), 45, 184, 130, 56)
        ->onTap(this, [this] { removeFromParent(); })
        ->setName("close");
    add(button("blue48", text("report_world")), 205, 184, 180, 56)->onTap(this, [this] {
        share(ChatChannel::WORLD);
    });
    add(button("blue48", text("report_guild")), 415, 184, 180, 56)->onTap(this, [this] {
        share(ChatChannel::FAMILY);
    });
}

void ReportSharePopup::share(int channel) {
    // The event carries all fields of the request, so the controller has nothing to add. An empty
    // text is passed on as it is.
    bubble("ShareReport", {{"user_id", DataManager::userData->id},
                           {"rpt_key", key},
                           {"channel_id", channel},
                           {"content", input->text()}});
}

}  // namespace game::report
