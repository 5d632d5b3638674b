// Turns what the guild's pages and pop-ups ask of the view into requests, and hands results to the pages.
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

    void listenToOthers();
    void onRefuse(Event& event);
};

}  // namespace game::corps
