// What there is to know about a general. A tap elsewhere closes it.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"

namespace game {
struct BattleUserData;
}

namespace game::battle {

class BattleHeroInfo : public Panel {
public:
    /// At a place on the stage; higher where it would leave the screen.
    static void show(const BattleUserData& user, Point position);
    /// It lies outside the battle's view, so the board closes it when it goes.
    static void close();

    BattleHeroInfo();

private:
    void setData(const BattleUserData& user);

    Ref<CustomLabel> title;
    Ref<CustomLabel> captions;
    Ref<CustomLabel> values;
};

}  // namespace game::battle
