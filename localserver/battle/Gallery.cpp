/*
 * Builds a scripted battle report that shows the client's actions one after another, without
 * playing a real battle. A Fight supplies only the board, the descriptions and the statuses, while
 * the scenes use fixed actors and life values written by hand. The show functions append their
 * scenes to one Stream, which numbers the pushes. BATTLE_INIT has to be the first push, because
 * preload() later adds cards to it. The scenes build on each other: the actors join first, return
 * to their squares after moving, and leave only at the end.
 */
#include "localserver/battle/Gallery.h"

#include <set>

#include "game/manager/DataManager.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/battle/CardType.h"
#include "game/records/common/ActiveSkillData.h"
#include "game/records/common/CardData.h"
#include "localserver/Answers.h"
#include "localserver/battle/Fight.h"

namespace localserver {

using Push = game::BattlePushCmd;
using Act = game::ActionStatus;

namespace {

// The units of the battle: two on each side, on a board of three rows.
struct Actor {
    int tid, card, owner, column, row;
};
// These ids serve both as the owners of the actors and as the ids of the two fighters in
// gallery(), so they must agree. Other simulated fighters get ids from -11 downwards and cannot
// collide with them.
constexpr int LEFT = -1, RIGHT = -2;
constexpr Actor HERO{101, 81, LEFT, 3, 1}, ARCHER{102, 91, LEFT, 2, 0}, ENEMY{201, 208, RIGHT, 5, 1},
    OTHER_ENEMY{202, 218, RIGHT, 6, 0};

// Describes what happens to an actor. `otherFields` overwrites the usual fields.
Value act(const Actor& actor, int action, Fields more = {}) {
    // The position defaults to the actor's own square, so a WALK without further fields brings a
    // displaced actor home.
    Value entry = Value::object({{"id", actor.card},
                                 {"tid", actor.tid},
                                 {"userid", actor.owner},
                                 {"action", action},
                                 {"ak_demage", 12},
                                 {"hp", 40},
                                 {"pos_x", actor.column},
                                 {"pos_y", actor.row},
                                 {"card_type", game::CardType::SOLDIER},
                                 {"stay_flag", true},
                                 {"skill_id", Value::array()}});
    // Runs after the defaults are set, so that a field given by the caller wins; fields without a
    // default, such as cr_flag, are added.
    for (const auto& [field, value] : more)
        entry.set(field, value);
    return entry;
}

Value skills(std::initializer_list<Value> ids) {
    return Value::array(ids);
}

/// Collects the pushes of the report.
class Stream {
public:
    void push(int cmd, Value fields) {
        // The number is taken before the push is added, so the report counts from 1 without gaps.
        // A push added to the list directly, without this method, would carry no number.
        fields.set("sn_battle", pushes.size() + 1);
        pushes.emplace_back(cmd, std::move(fields));
    }
    // Adds a push that shows one action and the actors that it affects.
    void scene(const Value& acting, std::initializer_list<Value> affected = {}) {
        // A scene has one acting entry in ak_list and any number of affected ones in df_list,
        // which may be empty.
        const Value element =
            Value::object({{"ak_list", Value::array({acting})}, {"df_list", Value::array(affected)}});
        push(Push::BATTLE_ACTION, Value::object({{"list", Value::array({element})}}));
    }
    /// The client loads only the pictures of cards that the first push lists.
    void preload(int card) { pushes.front().second["ak_card"].append(Value::object({{"id", card}})); }

    Report pushes;
};

// The life values are chosen so that they fall from scene to scene: the enemy goes from 31 to 16
// and the hero from 36 to 24. Whoever inserts or moves a scene has to keep this order.
void showMovesAndBlows(Stream& stream) {
    const Value fire = skills({26, 8});
    stream.scene(act(HERO, Act::WALK, {{"pos_x", 4}}));
    // With this skill the hero runs.
    stream.scene(act(HERO, Act::WALK, {{"pos_x", 3}, {"skill_id", skills({4})}}));
    stream.scene(act(ARCHER, Act::FLY, {{"pos_x", 4}}));
    // Returns the archer to column 2, where the later scenes expect him.
    stream.scene(act(ARCHER, Act::FLY, {{"pos_x", 2}}));
    stream.scene(act(HERO, Act::ATTACK, {{"skill_id", fire}}),
                 {act(ENEMY, Act::HIT, {{"hp", 31}, {"cr_flag", true}})});
    // Two entries for the same actor in one scene: the blocked blow leaves 36 life, and a separate
    // change brings it to 33.
    stream.scene(act(ENEMY, Act::ATTACK), {act(HERO, Act::HIT, {{"hp", 36}, {"bk_flag", true}}),
                                           act(HERO, Act::HP_CHANGE, {{"hp", 33}})});
    stream.scene(act(HERO, Act::ATTACK), {act(ENEMY, Act::REPULSE, {{"pos_x", 7}, {"hp", 25}})});
    // The blow before pushed the enemy to column 7; this brings him back to column 5.
    stream.scene(act(ENEMY, Act::WALK));
    // Three hits on one target are three entries, each with the life that is left after it.
    stream.scene(act(ARCHER, Act::MULTI_ATTACK, {{"skill_id", fire}}),
                 {act(ENEMY, Act::HIT, {{"hp", 22}}), act(ENEMY, Act::HIT, {{"hp", 19}}),
                  act(ENEMY, Act::HIT, {{"hp", 16}})});
    stream.scene(act(ENEMY, Act::ATTACK_REFLEX, {{"skill_id", fire}}),
                 {act(HERO, Act::HIT_REFLEX, {{"hp", 28}})});
    stream.scene(act(HERO, Act::HIT, {{"hp", 26}}));
    stream.scene(act(HERO, Act::HP_CHANGE, {{"hp", 24}}));
}

void showStates(Stream& stream) {
    const auto buff = game::DataManager::buffMap.begin();
    // Takes the first known buff, or the id 1 if the map is empty, because the end of a map must
    // not be read.
    const int id = buff == game::DataManager::buffMap.end() ? 1 : buff->first;
    const auto state = [&](int action, int rounds) {
        return act(ENEMY, action, {{"status_id", id}, {"status_name", "状态"}, {"status_round", rounds}});
    };
    stream.scene(act(HERO, Act::AUTO_SKILL, {{"skill_id", skills({12})}}),
                 {act(ARCHER, Act::TREAT, {{"hp", 48}})});
    // The order matters: the buff is given before its rounds change and before it is removed, and
    // the halo likewise. All of them use the same status id.
    for (const auto& [action, rounds] :
         {std::pair(Act::BUFF, 2), std::pair(Act::BUFF_ROUND, 0), std::pair(Act::REMOVE_BUFF, 1),
          std::pair(Act::HALO, 0), std::pair(Act::REMOVE_HALO, 0)})
        stream.scene(state(action, rounds));
    stream.scene(act(ARCHER, Act::ATTRIBUTE_CHANGE, {{"ak_demage", 30}, {"hp", 60}}));
    stream.scene(act(ARCHER, Act::REBIRTH, {{"skill_id", skills({21})}}));
    stream.scene(act(ARCHER, Act::GUARDIAN_ANGEL, {{"skill_id", skills({12})}}));
    stream.scene(act(ARCHER, Act::TREAT, {{"hp", 50}, {"skill_id", skills({12})}}));
}

void showCards(Stream& stream) {
    // The number 301 differs from those of the units, so the card is not mistaken for one of them.
    const Actor card{301, 11, LEFT, 1, 2};
    stream.scene(act(card, Act::ADD_CARD, {{"status_round", 2}}),
                 {act(card, Act::UPDATE_CARD, {{"status_round", 1}})});
    stream.scene(act(card, Act::ADD_DEAD_CARD));
    stream.scene(act(card, Act::REMOVE_DEAD_CARD));
}

// The archer throws every picture that a skill can have.
void showSkills(Stream& stream) {
    std::set<std::string> shown{""};
    for (const auto& [id, card] : game::DataManager::cardMap)
        for (const auto& skill : card->skills) {
            // The order of the two tests matters. A spell card is skipped before its skills reach
            // the set, so it cannot mark a picture as shown that a unit card would still have to
            // show. insert() both checks and remembers the picture.
            if (card->isSkill || !shown.insert(skill->res).second)
                continue;
            // The archer throws the picture, but it belongs to the skill of another card, so that
            // card has to be listed.
            stream.preload(id);
            stream.scene(act(ARCHER, Act::ATTACK, {{"skill_id", skills({Value(skill->id).toInt()})}}),
                         {act(OTHER_ENEMY, Act::HIT, {{"hp", 40 - shown.size()}})});
        }
}

// For SWAP_POS each actor gets the square of the other, so both calls together make the exchange.
// REPULSE moves an actor one column to the right, for example from 5 to 6, and other effects leave
// him in his column.
Value touchedBySpell(const Actor& actor, const Actor& other, int effect, int hp) {
    if (effect == Act::SWAP_POS)
        return act(actor, effect, {{"pos_x", other.column}, {"pos_y", other.row}});
    return act(actor, effect, {{"hp", hp}, {"pos_x", actor.column + (effect == Act::REPULSE ? 1 : 0)}});
}

// Shows every spell in its first grade. The client plays all effects of a spell in the way of the first one.
// So the harmful spells begin with different effects.
void showSpells(Stream& stream) {
    constexpr int HARMS[] = {Act::HIT, Act::REPULSE, Act::HIT_REFLEX, Act::SWAP_POS, Act::HIT, Act::EFFECT};
    // The same value of target makes unitsReachedBy() choose units of the caster's own side.
    constexpr int FOR_FRIENDS = 2;
    int shown = 0, harmful = 0;
    for (const auto& [id, skill] : game::DataManager::activeSkillMap) {
        if (game::DataManager::getCardByID(id)->grade != 1)
            continue;
        // Only harmful spells move the counter forward, so healing spells between them do not use
        // up an effect. After the sixth harmful spell the list begins again with HIT.
        const int effect = skill->target == FOR_FRIENDS ? Act::TREAT : HARMS[harmful++ % std::size(HARMS)];
        const Actor &one = effect == Act::TREAT ? HERO : ENEMY,
                    &other = effect == Act::TREAT ? ARCHER : OTHER_ENEMY;
        // The counter has already been raised for a harmful spell, so the first one leaves 26
        // life. Healing rises with the number of spells shown.
        const int hp = effect == Act::TREAT ? 50 + shown : 27 - harmful;
        // Each spell gets its own number from 400 upwards, apart from those of the actors. It is
        // placed at the left one of its two targets: column 2 for the friends and column 5 for the
        // enemies.
        const Actor spell{400 + shown++, id, LEFT, std::min(one.column, other.column), 0};
        stream.preload(id);
        stream.scene(
            act(spell, Act::ACTIVE_SKILL, {{"card_type", game::CardType::SKILL}, {"skill_id", skills({id})}}),
            {touchedBySpell(one, other, effect, hp), touchedBySpell(other, one, effect, hp)});
        // Put the enemies back on their squares for the next spell.
        if (effect == Act::SWAP_POS || effect == Act::REPULSE)
            for (const Actor& actor : {ENEMY, OTHER_ENEMY})
                stream.scene(act(actor, Act::WALK));
    }
}

void showEnds(Stream& stream) {
    constexpr int BONES = 15385;
    // No actor has this card, so without this line the client would not load its picture.
    stream.preload(BONES);
    stream.scene(act(ENEMY, Act::TO_BONE, {{"id", BONES}}));
    // Without an id of its own, this entry carries the enemy's usual card again and so undoes the
    // change to bones.
    stream.scene(act(ENEMY, Act::TO_SOLDIER));
    // Both enemies leave the board here, so scenes that need them must come earlier.
    stream.scene(act(HERO, Act::ATTACK),
                 {act(ENEMY, Act::HIT, {{"hp", 0}, {"stay_flag", false}}), act(OTHER_ENEMY, Act::DISAPPEAR)});
    stream.scene(act(ARCHER, Act::REMOVE_ARMY, {{"stay_flag", false}}));
}

}  // namespace

Report gallery(const Player& viewer) {
    const std::vector<int> deck{1, 11, 21, 31, 41, 51, 61, 81};
    // The fight is constant and no turn is played in it. It has three rows to match the squares of
    // the actors.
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
    // Adds the fight's own description to the opening, so it has to happen before the push.
    fight.describe(opening);
    stream.push(Push::BATTLE_INIT, opening);
    stream.push(Push::BATTLE_LIST, turn(1, 1));
    // Each card is listed before its actor joins, and all four join before the scenes that use
    // them.
    for (const Actor& actor : {HERO, ARCHER, ENEMY, OTHER_ENEMY}) {
        stream.preload(actor.card);
        stream.scene(act(actor, Act::JOIN));
    }
    showMovesAndBlows(stream);
    showSkills(stream);
    showStates(stream);
    stream.push(Push::BATTLE_NEXT_ROUND, fight.status(LEFT, 1, 1));
    showCards(stream);
    stream.push(Push::BATTLE_LIST, turn(2, 2));
    showSpells(stream);
    stream.push(Push::BATTLE_LIST, turn(1, 3));
    showEnds(stream);
    stream.push(Push::BATTLE_FINISH,
                Value::object({{"win_side", 1}, {"ak_round", 2}, {"df_round", 2}, {"fight_time", 60}}));
    return stream.pushes;
}

}  // namespace localserver
