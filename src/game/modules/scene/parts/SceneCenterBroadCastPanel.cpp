#include "game/modules/scene/parts/SceneCenterBroadCastPanel.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"

namespace game::scene {

namespace {

constexpr double TICK = 100;

// Wide messages take longer, so that all of them move at about the same speed.
double secondsFor(const CustomLabel& message) {
    return (message.width() + 700) / 150;
}

}  // namespace

SceneCenterBroadCastPanel::SceneCenterBroadCastPanel() {
    setSize(430, 38);
    setClip(Rect{0, 0, 456, 41});
    setVisible(false);
    background = add(picture("notice", "sceneIcons"));
    // The text must appear and disappear inside the frame.
    const auto window = add(make<Container>());
    window->setClip(Rect{6, 0, background->width() - 12, 41});
    message = window->add(label("font24"));
    message->setMarkup(true);
    timer = make<Timer>(TICK, this, &SceneCenterBroadCastPanel::onTick);
}

void SceneCenterBroadCastPanel::addMsgToArray(const Value& text) {
    allMsgArray.push_back(text.toText());
    timer->start();
    if (allMsgArray.size() == 1)
        showFirst();
}

void SceneCenterBroadCastPanel::showFirst() {
    ticks = 0;
    setVisible(true);
    if (scrolling)
        scrolling->cancel();
    message->setText(allMsgArray.front());
    message->validate();
    message->place(background->x() + background->width(),
                   background->y() + std::trunc((background->height() - message->height()) / 2));
    scrolling = moveTo(message.get(), -message->width(), message->y(), secondsFor(*message));
}

void SceneCenterBroadCastPanel::onTick() {
    if (++ticks * TICK / 1000 < secondsFor(*message))
        return;
    allMsgArray.pop_front();
    if (!allMsgArray.empty())
        return showFirst();
    setVisible(false);
    timer->stop();
}

void SceneCenterBroadCastPanel::onDispose() {
    timer->dispose();
    Control::onDispose();
}

}  // namespace game::scene
