// Describes a fight for the clients: the fighters, the units on the board, and each player's cards.
#include <algorithm>

#include "game/records/battle/ActionStatus.h"
#include "game/records/battle/CardType.h"
#include "localserver/battle/Board.h"
#include "localserver/battle/Fight.h"

namespace localserver {

using Act = game::ActionStatus;
using game::CardType;

namespace {

/// `general` is null if the fighter's general has fallen.
Value playerRecord(const auto& state, const auto* general) {
    const Fighter& fighter = state.fighter;
    return Value::object({{"id", fighter.id},
                          {"tid", general ? general->tid : 0},
                          {"name", fighter.name},
                          {"hp", general ? general->hp : 0},
                          {"max_hp", fighter.hp},
                          {"career", std::to_string(fighter.career)},
                          {"level", fighter.level},
                          {"mst_critical", fighter.combatStats.spellCritical},
                          {"sol_critical", fighter.combatStats.critical},
                          {"sol_block", fighter.combatStats.block},
                          {"sol_hit", fighter.combatStats.hit},
                          {"sol_tough", fighter.combatStats.toughness},
                          {"left_card", fighter.deck.size()},
                          {"ready_card", state.hand.size()},
                          {"pos_x", columnFromHome(state.side, 0)},
                          {"pos_y", general ? general->row : 0},
                          {"img_id", fighter.picture},
                          {"combat_num", fighter.power ? fighter.power : fighter.level * 130},
                          {"onload_item", fighter.wings},
                          {"blue_point", fighter.diamonds},
                          {"sex", fighter.sex}});
}

void addCard(Value& cards, int id) {
    cards.append(Value::object({{"id", id}}));
}

}  // namespace

Value Fight::makeElement(Value acting, Value affected) {
    return Value::object({{"ak_list", Value::array({std::move(acting)})}, {"df_list", std::move(affected)}});
}

Value Fight::unitEntry(const Unit& unit, int action) {
    return Value::object({{"id", unit.card},
                          {"tid", unit.tid},
                          {"userid", unit.owner},
                          {"action", action},
                          {"ak_demage", unit.attack()},
                          {"hp", std::max(0, unit.hp)},
                          {"pos_x", unit.column},
                          {"pos_y", unit.row},
                          {"card_type", unit.isGeneral ? CardType::HERO : CardType::SOLDIER},
                          {"stay_flag", unit.hp > 0},
                          {"skill_id", Value::array()}});
}

void Fight::addOpeningFields(Value& opening, SideNumber firstSide) const {
    for (const SideNumber side : {1, 2}) {
        Value players = Value::array(), hands = Value::array(), cards = Value::array();
        for (const FighterState& state : fighterStates) {
            if (state.side != side)
                continue;
            const auto general = std::ranges::find_if(
                units, [&](const Unit& unit) { return unit.isGeneral && unit.owner == state.fighter.id; });
            players.append(playerRecord(state, general == units.end() ? nullptr : &*general));
            hands.append(cardStatus(state.fighter.id, firstSide, 0));
            for (const HandCard& card : state.hand)
                addCard(cards, card.id);
            for (const auto* pile : {&state.fighter.deck, &state.graveyard})
                for (const int card : *pile)
                    addCard(cards, card);
        }
        for (const Unit& unit : units)
            if (unit.side == side)
                addCard(cards, unit.card);
        const std::string prefix = side == 1 ? "ak_" : "df_";
        opening.set(prefix + "user", players);
        opening.set(prefix + "card_list", hands);
        opening.set(prefix + "card", cards);
    }
    opening.set("newer_line", rows);
}

Value Fight::boardElements() const {
    Value elements = Value::array();
    for (const Unit& unit : units) {
        Value buffs = Value::array();
        for (const Condition& condition : unit.conditions)
            buffs.append(unitEntry(unit, Act::BUFF, condition));
        elements.append(makeElement(unitEntry(unit, Act::JOIN), buffs));
    }
    return elements;
}

Value Fight::entranceElements() const {
    Value unitEntries = Value::array();
    for (const Unit& unit : units)
        unitEntries.append(unitEntry(unit, Act::JOIN));
    return Value::array({Value::object({{"ak_list", unitEntries}, {"df_list", Value::array()}})});
}

Value Fight::cardStatus(int player, SideNumber nextSide, int turn) const {
    Value hand = Value::array(), dead = Value::array();
    const FighterState* state = stateOf(player);
    for (const HandCard& card : state->hand)
        hand.append(Value::object({{"tid", card.tid}, {"id", card.id}, {"round", card.waitTurns}}));
    for (const int card : state->graveyard)
        addCard(dead, card);
    return Value::object({{"id", player},
                          {"ready_list", hand},
                          {"dead_list", dead},
                          {"left_card", state->fighter.deck.size()},
                          {"side", nextSide},
                          {"round_num", turn}});
}

Value Fight::cardStatuses(SideNumber nextSide, int turn) const {
    Value all = Value::array();
    for (const FighterState& state : fighterStates)
        all.append(cardStatus(state.fighter.id, nextSide, turn));
    return all;
}

}  // namespace localserver
