// Buys the pack of cards, and lets the shop reveal them.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::yiZheGod {

class YiZheGodControll : public ActivityPageController {
protected:
    void initialize() override;

private:
    void buyPack();
    void revealCards(const Event& event);
};

}  // namespace game::yiZheGod
