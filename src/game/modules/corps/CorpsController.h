// Sends a request to the server for each event that the pages and pop-ups of the guild raise on the view.
#pragma once

#include "game/base/Controller.h"

namespace game::corps {

class CorpsModel;
class CorpsView;

class CorpsController : public Controller {
protected:
    void initialize() override;

private:
    CorpsModel& guild() const;
    CorpsView& window() const;

    void listenToOtherFeatures();
    void onRefuse(Event& event);
};

}  // namespace game::corps
