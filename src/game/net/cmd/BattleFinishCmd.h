// Numbers of the pushes that contain the rewards of a battle. They arrive just before the battle's result.
// The last two numbers belong to other pushes of the same service.
#pragma once

namespace game {

struct BattleFinishCmd {
    static constexpr int DEST = 100;
    static constexpr int ARENA_FIGHT_FINISH = 102;
    static constexpr int FIGHT_NPC_FINISH = 103;
    static constexpr int ARENA_RANK_FINISH = 109;
    static constexpr int SKY_CITY_FINISH = 115;
    static constexpr int GET_RECRUIT_REWARD = 123;
    static constexpr int DOWN_CITY_RESET = 125;
};

}  // namespace game
