/*
 * Keeps messages in a queue and moves the first one through the strip from right to left. A timer
 * counts how long that message has been moving. When its time is over, the message leaves the
 * queue, and either the next one starts or the strip hides and the timer stops.
 */
#include "game/modules/scene/parts/SceneCenterBroadCastPanel.h"

#include "engine/display/Motion.h"
#include "engine/text/Characters.h"
#include "game/controls/Create.h"

namespace game::scene {

namespace {

constexpr double TICK_MILLISECONDS = 100;

// Wide messages take longer, so that all of them move at about the same speed.
double scrollSeconds(const CustomLabel& message) {
    // A message 500 wide takes (500 + 700) / 150 = 8 seconds, one 50 wide takes 5.
    return (message.width() + 700) / 150;
}

}  // namespace

SceneCenterBroadCastPanel::SceneCenterBroadCastPanel() {
    setSize(430, 38);
    setClip(Rect{0, 0, 456, 41});
    setVisible(false);
    background = add(picture("notice", "sceneIcons"));
    // The text must appear and disappear inside the frame.
    const auto textArea = add(make<Container>());
    textArea->setClip(Rect{6, 0, background->width() - 12, 41});
    message = textArea->add(label("font24"));
    message->setMarkup(true);
    timer = adopt(make<Timer>(TICK_MILLISECONDS, this, &SceneCenterBroadCastPanel::onTick));
}

void SceneCenterBroadCastPanel::addMsgToArray(const Value& text) {
    allMsgArray.push_back(text.toText());
    timer->start();
    // With more than one message, another is still moving, and onTick will reach the new one in
    // its turn.
    if (allMsgArray.size() == 1)
        showFirst();
}

void SceneCenterBroadCastPanel::showFirst() {
    ticks = 0;
    setVisible(true);
    // An earlier movement must not go on pulling at the label that is now used again.
    if (scrollTween)
        scrollTween->cancel();
    message->setText(inOneLine(allMsgArray.front()));
    message->validate();
    // Starts just right of the frame. The movement ends at minus the message's width, where all of
    // it has left on the left side.
    message->place(background->x() + background->width(),
                   background->y() + std::trunc((background->height() - message->height()) / 2));
    scrollTween = moveTo(message.get(), -message->width(), message->y(), scrollSeconds(*message));
}

void SceneCenterBroadCastPanel::onTick() {
    if (++ticks * TICK_MILLISECONDS / 1000 < scrollSeconds(*message))
        return;
    allMsgArray.pop_front();
    if (!allMsgArray.empty())
        return showFirst();
    setVisible(false);
    // A tick with an empty queue would try to remove a message that does not exist.
    timer->stop();
}

}  // namespace game::scene
