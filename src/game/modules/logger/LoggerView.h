// The window in which developers follow the connection.
#pragma once

#include "game/controls/windows/Window.h"
#include "kit/ListCollection.h"

namespace game::logger {

/// Writes down from the start what the connection tells, whether it is shown or not.
class LoggerView : public Window {
public:
    LoggerView();

protected:
    void initialize() override;

private:
    void onMessage(Event& event);

    const Ref<ListCollection> lines = make<ListCollection>();
};

}  // namespace game::logger
