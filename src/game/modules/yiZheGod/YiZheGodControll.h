#pragma once

#include "game/controls/EventPage.h"

namespace game::yiZheGod {

class YiZheGodControll : public EventPageController {
protected:
    void initialize() override;

private:
    void buy();
    void reveal(const Event& event);
};

}  // namespace game::yiZheGod
