#pragma once

#include "game/controls/EventPage.h"

namespace game::yiZheGod {

class YiZheGodControll : public ActivityPageController {
protected:
    void initialize() override;

private:
    void buyPack();
    void revealCards(const Event& event);
};

}  // namespace game::yiZheGod
