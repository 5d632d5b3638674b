// The list of the messages between the client and the game server, and of errors in them.
#pragma once

#include "game/controls/windows/Window.h"
#include "kit/ListCollection.h"

namespace game::logger {

/// Also collects the messages while the window is closed.
class LoggerView : public Window {
public:
    LoggerView();

protected:
    void initialize() override;

private:
    void onMessage(Event& event);

    const Ref<ListCollection> messages = make<ListCollection>();
};

}  // namespace game::logger
