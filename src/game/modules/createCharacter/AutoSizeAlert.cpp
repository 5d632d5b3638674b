/*
 * Shows a message in the middle of the game area and removes it again. Three paths lead to close:
 * a complete tap on the stage, the "escape" event, and the timer, which first starts rise and
 * closes when that motion ends. close is the place that informs the caller through closeHandler.
 */
#include "game/modules/createCharacter/AutoSizeAlert.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "engine/display/Stage.h"
#include "game/controls/AddImageLabel.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/GameConfig.h"

namespace game::createCharacter {

namespace {

constexpr double SHOWN_SECONDS = 1.5, FADING_SECONDS = 0.3, RISE_HEIGHT = 150;
constexpr double MAX_TEXT_WIDTH = 700;

/// Returns the width of the widest row. The label itself only has the width of its last row.
double widestRow(AddImageLabel& label) {
    // The rows must be laid out before they are measured. Rows that end at 300 and 450 give 450.
    label.validate();
    double width = 0;
    for (const auto& part : label.children())
        width = std::max(width, part->bounds().right());
    return width;
}

}  // namespace

AutoSizeAlert::AutoSizeAlert(std::string text, Callback<> closeHandler)
    : BaseAlert(""), message(std::move(text)), closeHandler(std::move(closeHandler)) {
    // The alert covers the whole game area, and initialize centres the text within this size.
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
}

Ref<AutoSizeAlert> AutoSizeAlert::show(const std::string& text, Callback<> closeHandler) {
    auto alert = make<AutoSizeAlert>(text, std::move(closeHandler));
    CustomPopUpManager::addPopUp(alert.get(), nullptr, true);
    return alert;
}

void AutoSizeAlert::initialize() {
    BaseAlert::initialize();
    auto background = add(panel("panel_TWENTYONE"));
    auto line = add(make<AddImageLabel>());
    line->setTextFormat(textFormat(20, 0xFFFFFF));
    line->setText(message);
    if (widestRow(*line) > MAX_TEXT_WIDTH) {
        // The label only uses its new width for another text. So remove the text first.
        line->setText("");
        line->setWidth(MAX_TEXT_WIDTH);
        line->setText(message);
    }
    // Measured again, because a new width changes the rows.
    const double textWidth = widestRow(*line);
    line->place((width() - textWidth) / 2, (height() - line->height()) / 2);
    // Leaves 40 at the left and right and 50 above and below: a text of 300 by 24 gets a panel of
    // 380 by 124.
    background->place(line->x() - 40, line->y() - 50, textWidth + 80, line->height() + 100);

    // Kept so that close can cancel it. Otherwise rise would still start after an early tap.
    timeoutCall = after(SHOWN_SECONDS, this, &AutoSizeAlert::rise);
    stage()->on("touch", this, &AutoSizeAlert::onStageTouch);
    on("escape", this, &AutoSizeAlert::close);
}

// Ignores the end of a touch that had begun before the message appeared.
void AutoSizeAlert::onStageTouch(Event& event) {
    if (Touch::of(event).began())
        hasTouchBegun = true;
    else if (Touch::of(event).ended() && hasTouchBegun)
        close();
}

// Position and transparency belong to one motion, so a single completion handler is enough to
// close the alert.
void AutoSizeAlert::rise() {
    auto motion = moveTo(this, x(), y() - RISE_HEIGHT, FADING_SECONDS);
    motion->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0);
    motion->onComplete(this, &AutoSizeAlert::close);
}

void AutoSizeAlert::close() {
    timeoutCall->cancel();
    // The handler runs while the alert is still shown. It is removed only afterwards.
    closeHandler();
    CustomPopUpManager::removePopUp(this, true);
}

}  // namespace game::createCharacter
