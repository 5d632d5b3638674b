/*
 * Builds a battle report by hand, without playing a battle. Functions for blows, states, cards,
 * skills, spells and deaths each append scripted steps to one ReportWriter, and galleryReport()
 * calls them between the opening and the final push. A constant Fight supplies the fields of the
 * opening and of the turns, but the steps don't go through it, so life and positions are numbers
 * written into the entries. The sections share four constant units. Each one that moves them
 * brings them back to their squares, and the deaths come last because the other sections still
 * need the units.
 */
#include "localserver/battle/BattleGallery.h"

#include <set>

#include "game/manager/DataManager.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/battle/CardType.h"
#include "game/records/common/ActiveSkillData.h"
#include "game/records/common/CardData.h"
#include "localserver/Replies.h"
#include "localserver/battle/Fight.h"

namespace localserver {

using Push = game::BattlePushCmd;
using Act = game::ActionStatus;

namespace {

// Returns a unit, or what stands for a card of the hand or a spell.
Unit actor(int tid, int card, int owner, int column, int row) {
    return {tid, card, owner, 0, column, row, 40, 40, 12, 0, false};
}
// The ids of the two fighters.
constexpr int LEFT_FIGHTER = -1, RIGHT_FIGHTER = -2;
// Column 4 stays empty between the two sides, so that the hero has room to step forward. The
// archer and OTHER_ENEMY share row 0, the hero and ENEMY row 1.
const Unit GALLERY_HERO = actor(101, Card::WEI_YAN, LEFT_FIGHTER, 3, 1),
           ARCHER = actor(102, Card::HUANG_ZHONG, LEFT_FIGHTER, 2, 0),
           ENEMY = actor(201, Card::WU_SAILOR, RIGHT_FIGHTER, 5, 1),
           OTHER_ENEMY = actor(202, Card::WU_ARCHER, RIGHT_FIGHTER, 6, 0);

// Describes what happens to an actor. `otherFields` overwrites the usual fields.
Value actorEntry(const Unit& actor, int action, ReplyFields otherFields = {}) {
    // The units are constant, so a life or position from an earlier step isn't remembered here. A
    // step that needs another value must pass it in `otherFields`.
    Value entry = unitEntry(actor, action);
    for (const auto& [field, value] : otherFields)
        entry.set(field, value);
    return entry;
}

Value skillIds(std::initializer_list<Value> ids) {
    return Value::array(ids);
}

/// Collects the pushes of the report.
class ReportWriter {
public:
    // The first push has to be the opening, because preload() writes into the front of the list.
    void push(game::Command command, Value fields) { addNumbered(pushes, command, std::move(fields)); }
    // Adds a push that shows one action and the actors that it affects.
    void addAction(const Value& acting, std::initializer_list<Value> affected = {}) {
        // One push carries a list with a single step. `affected` can name the same actor more than
        // once, for example for several blows in a row.
        push(Push::BATTLE_ACTION, {{"list", Value::array({makeStep(acting, Value::array(affected))})}});
    }
    /// Lists a card in the first push, because the client only loads the pictures of the cards in that list.
    void preload(int card) { pushes.front().second["ak_card"].append({{"id", card}}); }

    // In the order in which they were added. preload() can still change the first one after later
    // pushes have been added.
    Report pushes;
};

// In these steps `hp` is the life that remains, not the damage. The enemy goes from 31 to 25, 22,
// 19 and 16, the hero from 36 to 33, 28, 26 and 24. Whoever inserts a blow has to adapt the
// numbers after it.
void addMovesAndBlows(ReportWriter& writer) {
    const Value fire = skillIds({Skill::FIRE_ATTACK, Skill::SEARING});
    writer.addAction(actorEntry(GALLERY_HERO, Act::WALK, {{"pos_x", 4}}));
    // With this skill the hero runs.
    writer.addAction(
        actorEntry(GALLERY_HERO, Act::WALK, {{"pos_x", 3}, {"skill_id", skillIds({Skill::CHARGE})}}));
    // The archer flies from column 2 to 4 and back, so that the later steps find him on his own
    // square.
    writer.addAction(actorEntry(ARCHER, Act::FLY, {{"pos_x", 4}}));
    writer.addAction(actorEntry(ARCHER, Act::FLY, {{"pos_x", 2}}));
    writer.addAction(actorEntry(GALLERY_HERO, Act::ATTACK, {{"skill_id", fire}}),
                     {actorEntry(ENEMY, Act::HIT, {{"hp", 31}, {"cr_flag", true}})});
    writer.addAction(actorEntry(ENEMY, Act::ATTACK),
                     {actorEntry(GALLERY_HERO, Act::HIT, {{"hp", 36}, {"bk_flag", true}}),
                      actorEntry(GALLERY_HERO, Act::HP_CHANGE, {{"hp", 33}})});
    writer.addAction(actorEntry(GALLERY_HERO, Act::ATTACK),
                     {actorEntry(ENEMY, Act::REPULSE, {{"pos_x", 7}, {"hp", 25}})});
    // The blow before this has pushed the enemy to column 7. Without `pos_x`, the entry takes him
    // back to his square in column 5.
    writer.addAction(actorEntry(ENEMY, Act::WALK));
    writer.addAction(actorEntry(ARCHER, Act::MULTI_ATTACK, {{"skill_id", fire}}),
                     {actorEntry(ENEMY, Act::HIT, {{"hp", 22}}), actorEntry(ENEMY, Act::HIT, {{"hp", 19}}),
                      actorEntry(ENEMY, Act::HIT, {{"hp", 16}})});
    writer.addAction(actorEntry(ENEMY, Act::ATTACK_REFLEX, {{"skill_id", fire}}),
                     {actorEntry(GALLERY_HERO, Act::HIT_REFLEX, {{"hp", 28}})});
    // Here the hero is the acting unit himself, and nobody else is affected. So these two changes
    // of life also appear without an attacker.
    writer.addAction(actorEntry(GALLERY_HERO, Act::HIT, {{"hp", 26}}));
    writer.addAction(actorEntry(GALLERY_HERO, Act::HP_CHANGE, {{"hp", 24}}));
}

void addStates(ReportWriter& writer) {
    const auto buff = game::DataManager::buffMap.begin();
    // Takes whichever state comes first in the game's data, and the number 1 if there are none,
    // because the end of the map must not be read.
    const int id = buff == game::DataManager::buffMap.end() ? 1 : buff->first;
    const auto state = [&](int action, int rounds) {
        return actorEntry(ENEMY, action,
                          {{"status_id", id}, {"status_name", "状态"}, {"status_round", rounds}});
    };
    writer.addAction(actorEntry(GALLERY_HERO, Act::AUTO_SKILL, {{"skill_id", skillIds({Skill::HEALING})}}),
                     {actorEntry(ARCHER, Act::TREAT, {{"hp", 48}})});
    for (const auto& [action, rounds] :
         {std::pair(Act::BUFF, 2), std::pair(Act::BUFF_ROUND, 0), std::pair(Act::REMOVE_BUFF, 1),
          std::pair(Act::HALO, 0), std::pair(Act::REMOVE_HALO, 0)})
        writer.addAction(state(action, rounds));
    writer.addAction(actorEntry(ARCHER, Act::ATTRIBUTE_CHANGE, {{"ak_demage", 30}, {"hp", 60}}));
    writer.addAction(actorEntry(ARCHER, Act::REBIRTH, {{"skill_id", skillIds({Skill::REBIRTH})}}));
    writer.addAction(actorEntry(ARCHER, Act::GUARDIAN_ANGEL, {{"skill_id", skillIds({Skill::HEALING})}}));
    writer.addAction(actorEntry(ARCHER, Act::TREAT, {{"hp", 50}, {"skill_id", skillIds({Skill::HEALING})}}));
}

void addCards(ReportWriter& writer) {
    // The same unit stands for the card in all four entries, so they share the id 301. It differs
    // from the ids of the units on the board and of the spells, which count up from 400.
    const Unit card = actor(301, Card::RATTAN_SOLDIER, LEFT_FIGHTER, 1, 2);
    writer.addAction(actorEntry(card, Act::ADD_CARD, {{"status_round", 2}}),
                     {actorEntry(card, Act::UPDATE_CARD, {{"status_round", 1}})});
    writer.addAction(actorEntry(card, Act::ADD_DEAD_CARD));
    writer.addAction(actorEntry(card, Act::REMOVE_DEAD_CARD));
}

// The archer attacks once with each skill that has a picture of its own.
void addSkills(ReportWriter& writer) {
    std::set<std::string> shownPictures{""};
    for (const auto& [id, card] : game::DataManager::cardMap)
        for (const auto& skill : card->skills) {
            // The order of the two conditions matters. A spell is skipped before its picture gets
            // into the set, so a unit's skill with the same picture is still shown later.
            if (card->isSkill || !shownPictures.insert(skill->res).second)
                continue;
            // The archer acts, but the skill belongs to another card, which has to be listed too.
            // A card with two new pictures is listed twice.
            writer.preload(id);
            writer.addAction(
                actorEntry(ARCHER, Act::ATTACK, {{"skill_id", skillIds({Value(skill->id).toInt()})}}),
                {actorEntry(OTHER_ENEMY, Act::HIT, {{"hp", 40 - shownPictures.size()}})});
        }
}

// Describes one of the two targets; addSpells() calls this twice with the targets exchanged. For a
// swap, ENEMY at column 5, row 1 gets column 6, row 0, and OTHER_ENEMY gets the reverse. A repulse
// moves each one column to the right, from 5 to 6 and from 6 to 7.
Value affectedBySpell(const Unit& actor, const Unit& other, int effect, int hp) {
    if (effect == Act::SWAP_POS)
        return actorEntry(actor, effect, {{"pos_x", other.column}, {"pos_y", other.row}});
    return actorEntry(actor, effect,
                      {{"hp", hp}, {"pos_x", actor.column + (effect == Act::REPULSE ? 1 : 0)}});
}

// Shows every spell in its first grade. How the client shows a spell depends on what happens to the first
// target. So the harmful spells take their effects from HARMFUL_ACTIONS in turn.
void addSpells(ReportWriter& writer) {
    constexpr int HARMFUL_ACTIONS[] = {Act::HIT,      Act::REPULSE, Act::HIT_REFLEX,
                                       Act::SWAP_POS, Act::HIT,     Act::EFFECT};
    constexpr int TARGET_FRIENDS = 2;
    int spellCount = 0, harmfulCount = 0;
    for (const auto& [id, skill] : game::DataManager::activeSkillMap) {
        // A spell has the same id in the card data, and its grade is stored there.
        if (game::DataManager::getCardByID(id)->grade != 1)
            continue;
        // `harmfulCount` grows only for harmful spells, so healing spells don't use up an effect.
        // The seventh harmful spell begins again with HIT.
        const int effect = skill->target == TARGET_FRIENDS
                               ? Act::TREAT
                               : HARMFUL_ACTIONS[harmfulCount++ % std::size(HARMFUL_ACTIONS)];
        const Unit &target = effect == Act::TREAT ? GALLERY_HERO : ENEMY,
                   &otherTarget = effect == Act::TREAT ? ARCHER : OTHER_ENEMY;
        // `harmfulCount` has already been raised, so the first harmful spell leaves 26.
        // `spellCount` is raised below and counts both kinds: a healing spell that comes third
        // gives 52.
        const int hp = effect == Act::TREAT ? 50 + spellCount : 27 - harmfulCount;
        // Each spell gets an id of its own, from 400 upwards. It stands in row 0 at the smaller
        // column of its targets: 2 for friends, 5 for enemies.
        const Unit spell =
            actor(400 + spellCount++, id, LEFT_FIGHTER, std::min(target.column, otherTarget.column), 0);
        writer.preload(id);
        writer.addAction(actorEntry(spell, Act::ACTIVE_SKILL,
                                    {{"card_type", game::CardType::SKILL}, {"skill_id", skillIds({id})}}),
                         {affectedBySpell(target, otherTarget, effect, hp),
                          affectedBySpell(otherTarget, target, effect, hp)});
        // Put the enemies back on their squares for the next spell.
        if (effect == Act::SWAP_POS || effect == Act::REPULSE)
            for (const Unit& actor : {ENEMY, OTHER_ENEMY})
                writer.addAction(actorEntry(actor, Act::WALK));
    }
}

void addDeaths(ReportWriter& writer) {
    constexpr int BONES_CARD = atGrade(Card::DEMON_ZHANG_XIU, 5);
    // The next step replaces the enemy's card by this one, which isn't among the cards of the four
    // actors.
    writer.preload(BONES_CARD);
    writer.addAction(actorEntry(ENEMY, Act::TO_BONE, {{"id", BONES_CARD}}));
    // The enemy becomes a soldier again before the hero strikes him down.
    writer.addAction(actorEntry(ENEMY, Act::TO_SOLDIER));
    writer.addAction(actorEntry(GALLERY_HERO, Act::ATTACK),
                     {actorEntry(ENEMY, Act::HIT, {{"hp", 0}, {"stay_flag", false}}),
                      actorEntry(OTHER_ENEMY, Act::DISAPPEAR)});
    writer.addAction(actorEntry(ARCHER, Act::REMOVE_ARMY, {{"stay_flag", false}}));
}

}  // namespace

// Uses nothing of the viewer but his name, for the left fighter. The skills and spells come from
// the loaded game data, so the length of the report depends on it.
Report galleryReport(const Player& viewer) {
    const std::vector<int> deck{
        Card::SHU_SPEARMAN,      Card::RATTAN_SOLDIER, Card::CROSSBOWMAN, Card::WOODEN_OX,
        Card::WHITE_PLUME_GUARD, Card::FLYING_SOLDIER, Card::HARPIST,     Card::WEI_YAN};
    const Fight fight({{.id = LEFT_FIGHTER, .name = viewer.name(), .deck = deck}},
                      {{.id = RIGHT_FIGHTER, .name = "木人", .deck = deck}}, 3, 1);
    ReportWriter writer;
    Value opening = {{"key", "gallery"},
                     {"battle_vo", {{"list", fight.boardElements()}}},
                     {"count_down", 0},
                     {"dead_round", 3}};
    fight.addOpeningFields(opening);
    // Has to come before the first preload(), which needs this push to exist.
    writer.push(Push::BATTLE_INIT, opening);
    writer.push(Push::BATTLE_LIST, fight.turnFields(Value::array(), 1, 1));
    // The four actors have to join before the sections below let them act.
    for (const Unit& actor : {GALLERY_HERO, ARCHER, ENEMY, OTHER_ENEMY}) {
        writer.preload(actor.card);
        writer.addAction(actorEntry(actor, Act::JOIN));
    }
    addMovesAndBlows(writer);
    addSkills(writer);
    addStates(writer);
    writer.push(Push::BATTLE_NEXT_ROUND, fight.cardStatus(LEFT_FIGHTER, 1, 1));
    addCards(writer);
    // The last two numbers are the side and the turn: side 1 has turns 1 and 3, side 2 has turn 2.
    // Keep them rising if you insert a turn.
    writer.push(Push::BATTLE_LIST, fight.turnFields(Value::array(), 2, 2));
    addSpells(writer);
    writer.push(Push::BATTLE_LIST, fight.turnFields(Value::array(), 1, 3));
    addDeaths(writer);
    writer.push(Push::BATTLE_FINISH, Fight::finishFields(1, 3, 60));
    return writer.pushes;
}

}  // namespace localserver
