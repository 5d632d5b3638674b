// The player, as the server last reported them. One record lasts for the whole run, whoever signs in.
//
//     DataManager::userData->on("UpdateValue", this, &PurseView::onUpdateValue);
//     DataManager::userData->addValue("silver", -500);
//
// "UpdateValue" carries {type, value}, and oldValue where a value was replaced.
#pragma once

#include "game/records/common/UserFirstPayRewardData.h"

namespace game {

struct UserData : engine::Record {
    /// Raised for every change with {type, value, oldValue}; so is the field's own name, such as "order".
    static constexpr const char* UPDATE_VALUE = "UpdateValue";

    /// Sets one field and tells who listens. Nothing happens for an unknown field or the same value.
    void updateValue(std::string_view type, const engine::Value& value);
    /// Adds to a number and tells who listens, also when that changed nothing. Stamina stops at its maximum.
    void addValue(std::string_view type, const engine::Value& value);
    /// Takes over the player who signed in, and then tells what differs from the one before.
    void signIn(const engine::Value& player);
    /// Whether the tutorial still runs.
    bool isBeingTaught() const { return is_newer == 0; }
    /// Silver in few characters: "99999", "12万+". `wan` is the word for ten thousand.
    std::string getSilver(std::string_view wan) const;

    int id = 0;
    std::string playerName;
    /// 1 male, 0 female
    int sex = 0;
    /// 51 to 53, or 50 before the first choice; see CareerData
    int career_id = 0;

    int level = 0;
    /// Stamina
    int order = 0;
    int max_order = 100;
    int star_num = 0;
    /// Open slots of the bag
    int bag_num = 0;
    /// Says the opposite of its name: 0 for a newcomer
    int is_newer = 0;
    int new_step_point = 0;
    /// The kind of silver levy under way
    int collection_type = 0;

    int silver = 0;
    /// Red diamonds
    int gold = 0;
    /// Blue diamonds
    int gold_ticket = 0;
    int medal = 0;
    /// Honour
    int sum_score = 0;
    int vip_lv = 0;

    /// A battle left open: 1 in the arena, 3 in a dungeon, 7 in a treasure cave
    int fight_flag = 0;
    /// 1 in a dungeon room, 2 in an arena room
    int room_flag = 0;
    engine::Ref<UserFirstPayRewardData> first_pay_flag = engine::make<UserFirstPayRewardData>();
    /// 0 while today's login reward waits
    int login_award_flag = 0;
    int activity_flag = 0;
    int online_activity_flag = 0;
    int sky_tower_flag = 0;
    int nvshen_flag = 0;
    /// Lists and records of the server, read with care: engine::Value gives none beyond their end
    engine::Value ext_flag;
    engine::Value adventure_flag;
    engine::Value activity_reward;
    bool display_friend = false;
    bool army_pay = false;
    int buy_give_one = 0;
    engine::Value month_reward_data;
    engine::Value box_consume;
    engine::Value buy_map_hero;

    int exp = 0;
    int max_exp = 0;
    int hp = 0;
    std::string career;
    int lottery_flag = 0;
    int off_status = 0;
    int vip_point = 0;

    /// The guild; 0 for none
    int family_id = 0;
    std::string family_name;
    int family_place = 0;
    int family_battle_online = 0;
    /// Groups of the voice chat
    int worldRoomId = 0;
    int room_id = 0;
    std::string room_name;
    int familyRoomId = 0;
    /// Seconds between two heartbeats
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
