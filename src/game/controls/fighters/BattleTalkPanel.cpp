/*
 * Builds the bubble hidden, then refits and shows it for each new text and restarts the countdown
 * that hides it again.
 */
#include "game/controls/fighters/BattleTalkPanel.h"

#include "game/controls/Create.h"

namespace game {

BattleTalkPanel::BattleTalkPanel(int direction) : direction(direction) {
    bubble = add(picture("talk-bg", "battle", {12, 12, 45, 25}));
    pointer = add(picture("talk-arrow", "battle"));
    pointer->setScaleX(direction == DIR_RIGHT ? -1 : 1);
    message = add(make<Text>("", textFormat(20, 0x000000)), 12, 12);
    message->setWrapWidth(250);
    setVisible(false);
    setTouchable(false);
}

void BattleTalkPanel::setData(std::string_view line) {
    message->setText(line);
    fitToText();
    setVisible(true);
    // Without this, the countdown of an earlier text would hide the new one too soon.
    if (hideCall)
        hideCall->cancel();
    hideCall = after(3, this, [this] { setVisible(false); });
}

// Even with a short text, the bubble is wide enough for its pointer.
void BattleTalkPanel::fitToText() {
    bubble->place(0, 0, std::max(message->width() + 25, pointer->width() + 32), message->height() + 25);
    pointer->place(direction == DIR_RIGHT ? bubble->width() - 20 : 20, bubble->height() - 6);
    setSize(bubble->width(), pointer->y() + pointer->height());
}

void BattleTalkPanel::placeAbove(Point speaker) {
    // The bubble is placed by its left edge, so on the right its own width is subtracted too. Near
    // the top of the parent, it stops at 0.
    place(direction == DIR_RIGHT ? speaker.x - 30 - width() : speaker.x + 30,
          std::max(0.0, speaker.y - 35 - height()));
}

}  // namespace game
