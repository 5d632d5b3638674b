// The details of a general. A tap anywhere else closes them.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"

namespace game {
struct BattleUserData;
}

namespace game::battle {

class BattleHeroInfo : public Panel {
public:
    /// Shows the details at this position on the stage, or higher if they would not fit on the screen.
    static void show(const BattleUserData& user, Point position);
    /// The details are not part of the battle's view, so the board must close them when it is disposed.
    static void close();

    BattleHeroInfo();

private:
    void setData(const BattleUserData& user);

    Ref<CustomLabel> title;
    Ref<CustomLabel> captions;
    Ref<CustomLabel> values;
};

}  // namespace game::battle
