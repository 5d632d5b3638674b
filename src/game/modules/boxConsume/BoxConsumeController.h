// Opens the box, and keeps the city's button for as long as it is not opened.
#pragma once

#include "game/base/Controller.h"

namespace game::boxConsume {

class BoxConsumeController : public Controller {
protected:
    void initialize() override;

private:
    void onBoxChanged();
    void tellCity();
};

}  // namespace game::boxConsume
