#pragma once

#include "game/base/Controller.h"

namespace game::luckyDraw {

class LuckyDrawController : public Controller {
protected:
    void initialize() override;

private:
    void onCards();
};

}  // namespace game::luckyDraw
