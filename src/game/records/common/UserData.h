// The data of the player who is signed in. The program has only one such record: when another player signs
// in, replacePlayer() fills it with his data.
//
//     DataManager::userData->on("UpdateValue", this, &LanternView::onUpdateValue);
//     DataManager::userData->addValue("silver", -500);
//
// The event carries {type, value}, and also `oldValue` if the change has replaced a value.
#pragma once

#include "game/records/common/UserFirstPayRewardData.h"

namespace game {

struct UserData : engine::Record {
    /// The functions below raise this event after every change of a field. A second event with the same data
    /// has the name of the changed field, such as "order".
    static constexpr const char* UPDATE_VALUE = "UpdateValue";

    /// Sets one field and raises the events. Does nothing for an unknown field, or if the value is the same
    /// as before.
    void updateValue(engine::FieldName<UserData> type, const engine::Value& value);
    /// Adds to a number and raises the events, even if the number stays the same. Stamina doesn't rise above
    /// its maximum.
    void addValue(engine::FieldName<UserData> type, const engine::Value& value);
    /// Takes all data of the player who has signed in. Then raises the events for every field that has
    /// changed.
    void replacePlayer(const engine::Value& player);
    /// Returns whether the new player's guide still runs.
    bool isGuideRunning() const { return is_newer == 0; }
    /// Returns the silver as a short text, such as "99999" or "12万+". `wan` is the word for ten thousand.
    std::string getSilver(std::string_view wan) const;

    int id = 0;
    std::string playerName;
    /// 1 for male, 0 for female.
    int sex = 0;
    /// The career: 51 to 53, or 50 before the player has chosen one. See CareerData.
    int career_id = 0;

    int level = 0;
    /// Stamina.
    int order = 0;
    int max_order = 100;
    /// The stars that the player owns. He gets them in the campaign and from the money tree.
    int star_num = 0;
    /// The number of open slots in the bag.
    int bag_num = 0;
    /// The opposite of its name: 0 while the new player's guide runs, 1 after it.
    int is_newer = 0;
    /// The step at which the guide continues.
    int new_step_point = 0;
    /// 1 while the player can claim today's silver levy; otherwise 0. No code reads this field.
    int collection_type = 0;

    int silver = 0;
    /// Gold.
    int gold = 0;
    /// Blue diamonds.
    int gold_ticket = 0;
    /// Medals.
    int medal = 0;
    /// Honour.
    int sum_score = 0;
    int vip_lv = 0;

    /// Where the player has a battle that is not finished.
    enum FightFlag { NO_BATTLE, ARENA_BATTLE, OTHER_BATTLE, DUNGEON_BATTLE, TREASURE_CAVE_BATTLE = 7 };
    int fight_flag = NO_BATTLE;
    /// The room in which the player is: 0 for none, 1 for a dungeon room, 2 for an arena room.
    int room_flag = 0;
    /// The state of the reward for the first purchase of gold. Null if the server does not send it: then the
    /// first purchase does not bring twice the gold.
    engine::Ref<UserFirstPayRewardData> first_pay_flag;
    /// 0 while the player can claim today's login reward.
    int login_award_flag = 0;
    /// Above 0 if something new in the activities needs a badge.
    int activity_flag = 0;
    /// The activity that runs in the menu of adventures; 0 for none. 1001 is the blue-diamond race.
    int online_activity_flag = 0;
    /// 1 while the player can enter the sky city for free. No code reads this field.
    int sky_tower_flag = 0;
    /// The page of the goddess rock: 0 hides it, 1 shows it. 2 also opens the ranking, because the player can
    /// claim a reward.
    int nvshen_flag = 0;
    /// The positions of the flags in `ext_flag`.
    enum ExtFlag {
        /// Shows the wishing well.
        WISHING_WELL = 1,
        /// Shows the icon of the meals as soon as the player enters the city.
        MEAL_ICON = 3,
        /// Lets this icon appear at mealtimes.
        MEALS = 4
    };
    engine::Value ext_flag;
    /// See AdventureFlag.
    engine::Value adventure_flag;
    /// The welfare window: `flag` shows a badge on its button, and `list` has one state for the shared
    /// rewards and one for the growth fund.
    engine::Value activity_reward;
    /// Shows the button for inviting friends.
    bool display_friend = false;
    /// Shows the button for army pay.
    bool army_pay = false;
    /// If this is not 0, the activities window has the page of the weekend exchange.
    int buy_give_one = 0;
    /// Three numbers about the month card:
    /// - [0] is 1 if the city shows its button
    /// - [1] is the number of days for which the card is still valid
    /// - [2] is 1 if the player can buy a month card now
    engine::Value month_reward_data;
    /// Not used. When the server pushes a change with this name, the client loads the box for spent gold
    /// again.
    engine::Value box_consume;
    /// The hero who offers his service on the campaign map: `ctime` is the number of seconds that he still
    /// stays.
    engine::Value buy_map_hero;

    int exp = 0;
    int max_exp = 0;
    /// The client doesn't use the next five fields.
    int hp = 0;
    std::string career;
    int lottery_flag = 0;
    int off_status = 0;
    int vip_point = 0;

    /// The id of the player's guild; 0 for none.
    int family_id = 0;
    std::string family_name;
    /// `family_place` and `family_battle_online` are not used.
    int family_place = 0;
    int family_battle_online = 0;
    /// The group of the voice chat for the whole world.
    int worldRoomId = 0;
    /// The group for the player's room in a treasure cave, and its name.
    int room_id = 0;
    std::string room_name;
    /// The group for the player's guild.
    int familyRoomId = 0;
    /// The seconds between two heartbeats.
    int heart_time = 5;

    RECORD(UserData, (engine::Record),
           (id, playerName, sex, career_id, level, order, max_order, star_num, bag_num, is_newer,
            new_step_point, collection_type, silver, gold, gold_ticket, medal, sum_score, vip_lv, fight_flag,
            room_flag, first_pay_flag, login_award_flag, activity_flag, online_activity_flag, sky_tower_flag,
            nvshen_flag, ext_flag, adventure_flag, activity_reward, display_friend, army_pay, buy_give_one,
            month_reward_data, box_consume, buy_map_hero, exp, max_exp, hp, career, lottery_flag, off_status,
            vip_point, family_id, family_name, family_place, family_battle_online, worldRoomId, room_id,
            room_name, familyRoomId, heart_time))

private:
    void announce(const engine::Value& change);
};

}  // namespace game
