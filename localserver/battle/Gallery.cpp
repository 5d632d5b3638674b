#include "localserver/battle/Gallery.h"

#include "game/manager/DataManager.h"
#include "game/records/common/ActiveSkillData.h"
#include "localserver/Answers.h"
#include "localserver/battle/Fight.h"

namespace localserver {

namespace {

enum Push { INIT = 21, NEXT_ROUND = 22, ACTION = 23, FINISH = 24, LIST = 25 };

// The actors: two of each side, on a board of three rows.
struct Actor {
    int tid, card, owner, column, row;
};
constexpr int LEFT = -1, RIGHT = -2;
constexpr Actor HERO{101, 81, LEFT, 3, 1}, ARCHER{102, 91, LEFT, 2, 0}, ENEMY{201, 208, RIGHT, 5, 1},
    OTHER_ENEMY{202, 218, RIGHT, 6, 0};

Value act(const Actor& actor, int action, Fields more = {}) {
    Value entry = Value::object({{"id", actor.card},
                                 {"tid", actor.tid},
                                 {"userid", actor.owner},
                                 {"action", action},
                                 {"ak_demage", 12},
                                 {"hp", 40},
                                 {"pos_x", actor.column},
                                 {"pos_y", actor.row},
                                 {"card_type", 1},
                                 {"stay_flag", true},
                                 {"skill_id", Value::array()}});
    for (const auto& [field, value] : more)
        entry.set(field, value);
    return entry;
}

Value skills(std::initializer_list<Value> ids) {
    return Value::array(ids);
}

/// The stream as it grows, a push for each scene.
class Stream {
public:
    void push(int cmd, Value fields) {
        fields.set("sn_battle", pushes.size() + 1);
        pushes.emplace_back(cmd, std::move(fields));
    }
    void scene(const Value& acting, std::initializer_list<Value> affected = {}) {
        const Value element =
            Value::object({{"ak_list", Value::array({acting})}, {"df_list", Value::array(affected)}});
        push(ACTION, Value::object({{"list", Value::array({element})}}));
    }

    std::vector<std::pair<int, Value>> pushes;
};

void showMovesAndBlows(Stream& stream) {
    const Value fire = skills({26, 8});
    stream.scene(act(HERO, 1, {{"pos_x", 4}}));                             // walks
    stream.scene(act(HERO, 1, {{"pos_x", 3}, {"skill_id", skills({4})}}));  // dashes
    stream.scene(act(ARCHER, 14, {{"pos_x", 4}}));                          // jumps
    stream.scene(act(ARCHER, 14, {{"pos_x", 2}}));
    stream.scene(act(HERO, 2, {{"skill_id", fire}}), {act(ENEMY, 3, {{"hp", 31}, {"cr_flag", true}})});
    stream.scene(act(ENEMY, 2), {act(HERO, 3, {{"hp", 36}, {"bk_flag", true}}), act(HERO, 5, {{"hp", 33}})});
    stream.scene(act(HERO, 2), {act(ENEMY, 12, {{"pos_x", 7}, {"hp", 25}})});  // knocks him back
    stream.scene(act(ENEMY, 1));
    stream.scene(act(ARCHER, 13, {{"skill_id", fire}}),
                 {act(ENEMY, 3, {{"hp", 22}}), act(ENEMY, 3, {{"hp", 19}}), act(ENEMY, 3, {{"hp", 16}})});
    stream.scene(act(ENEMY, 26, {{"skill_id", fire}}), {act(HERO, 25, {{"hp", 28}})});  // throws it back
    stream.scene(act(HERO, 3, {{"hp", 26}}));
    stream.scene(act(HERO, 5, {{"hp", 24}}));
}

void showStates(Stream& stream) {
    const auto buff = game::DataManager::buffMap.begin();
    const int id = buff == game::DataManager::buffMap.end() ? 1 : buff->first;
    const auto state = [&](int action, int rounds) {
        return act(ENEMY, action, {{"status_id", id}, {"status_name", "状态"}, {"status_round", rounds}});
    };
    stream.scene(act(HERO, 6, {{"skill_id", skills({12})}}), {act(ARCHER, 31, {{"hp", 48}})});
    for (const auto& [action, rounds] :
         {std::pair(4, 2), std::pair(19, 0), std::pair(21, 1), std::pair(10, 0), std::pair(22, 0)})
        stream.scene(state(action, rounds));
    stream.scene(act(ARCHER, 24, {{"ak_demage", 30}, {"hp", 60}}));
    stream.scene(act(ARCHER, 8, {{"skill_id", skills({21})}}));
    stream.scene(act(ARCHER, 29, {{"skill_id", skills({12})}}));
    stream.scene(act(ARCHER, 31, {{"hp", 50}, {"skill_id", skills({12})}}));
}

void showCards(Stream& stream) {
    const Actor card{301, 11, LEFT, 1, 2};
    stream.scene(act(card, 27, {{"status_round", 2}}), {act(card, 28, {{"status_round", 1}})});
    stream.scene(act(card, 30));
    stream.scene(act(card, 32));
}

// Every spell, over its own area; its first effect decides how the others follow.
void showSpells(Stream& stream) {
    int shown = 0;
    for (const auto& [id, skill] : game::DataManager::activeSkillMap) {
        const Actor spell{400 + shown, id, LEFT, 5, 0};
        const int effects[] = {3, 12, 25, 31, 9, 99};
        const int effect = effects[shown++ % std::size(effects)];
        const Value moved = effect == 9
                                ? act(ENEMY, 9, {{"pos_x", OTHER_ENEMY.column}, {"pos_y", OTHER_ENEMY.row}})
                                : act(ENEMY, effect, {{"hp", 15}});
        const Value other = effect == 9 ? act(OTHER_ENEMY, 9, {{"pos_x", ENEMY.column}, {"pos_y", ENEMY.row}})
                                        : act(OTHER_ENEMY, effect, {{"hp", 30}});
        stream.scene(act(spell, 7, {{"card_type", 2}, {"skill_id", skills({id})}}), {moved, other});
        // Back to their places, for the next spell.
        if (effect == 9) {
            stream.scene(act(ENEMY, 1));
            stream.scene(act(OTHER_ENEMY, 1));
        }
    }
}

void showEnds(Stream& stream) {
    stream.scene(act(ENEMY, 33));
    stream.scene(act(ENEMY, 34));
    stream.scene(act(HERO, 2), {act(ENEMY, 3, {{"hp", 0}, {"stay_flag", false}}), act(OTHER_ENEMY, 20)});
    stream.scene(act(ARCHER, 23, {{"stay_flag", false}}));
}

}  // namespace

std::vector<std::pair<int, Value>> gallery(const Player& viewer) {
    const std::vector<int> deck{1, 11, 21, 31, 41, 51, 61, 81};
    const Fight fight({{.id = LEFT, .name = viewer.name(), .deck = deck}},
                      {{.id = RIGHT, .name = "木人", .deck = deck}}, 3, 1);
    const auto turn = [&](SideNumber side, int round) {
        return Value::object(
            {{"battle", Value::object({{"list", Value::array()}})}, {"list", fight.statuses(side, round)}});
    };
    Stream stream;
    Value opening = Value::object({{"key", "gallery"},
                                   {"battle_vo", Value::object({{"list", fight.board()}})},
                                   {"count_down", 0},
                                   {"dead_round", 3}});
    fight.describe(opening);
    stream.push(INIT, opening);
    stream.push(LIST, turn(1, 1));
    for (const Actor& actor : {HERO, ARCHER, ENEMY, OTHER_ENEMY})
        stream.scene(act(actor, 0));
    showMovesAndBlows(stream);
    showStates(stream);
    stream.push(NEXT_ROUND, fight.status(LEFT, 1, 1));
    showCards(stream);
    stream.push(LIST, turn(2, 2));
    showSpells(stream);
    stream.push(LIST, turn(1, 3));
    showEnds(stream);
    stream.push(FINISH,
                Value::object({{"win_side", 1}, {"ak_round", 2}, {"df_round", 2}, {"fight_time", 60}}));
    return stream.pushes;
}

}  // namespace localserver
