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

/// `general` is null for a player who has lost while his partners fight on.
Value playerRecord(const auto& warrior, const auto* general) {
    const Fighter& who = warrior.who;
    return Value::object({{"id", who.id},
                          {"tid", general ? general->tid : 0},
                          {"name", who.name},
                          {"hp", general ? general->hp : 0},
                          {"max_hp", who.hp},
                          {"career", std::to_string(who.career)},
                          {"level", who.level},
                          {"mst_critical", who.prowess.spellCritical},
                          {"sol_critical", who.prowess.critical},
                          {"sol_block", who.prowess.block},
                          {"sol_hit", who.prowess.hit},
                          {"sol_tough", who.prowess.toughness},
                          {"left_card", who.deck.size()},
                          {"ready_card", warrior.hand.size()},
                          {"pos_x", columnFromHome(warrior.side, 0)},
                          {"pos_y", general ? general->row : 0},
                          {"img_id", who.picture},
                          {"combat_num", who.power ? who.power : who.level * 130},
                          {"onload_item", who.wings},
                          {"blue_point", who.diamonds},
                          {"sex", who.sex}});
}

void addCard(Value& cards, int id) {
    cards.append(Value::object({{"id", id}}));
}

}  // namespace

Value Fight::element(Value acting, Value affected) {
    return Value::object({{"ak_list", Value::array({std::move(acting)})}, {"df_list", std::move(affected)}});
}

Value Fight::entry(const Unit& unit, int action) {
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

void Fight::describe(Value& opening, SideNumber first) const {
    for (const SideNumber side : {1, 2}) {
        Value players = Value::array(), hands = Value::array(), cards = Value::array();
        for (const Warrior& warrior : warriors) {
            if (warrior.side != side)
                continue;
            const auto general = std::ranges::find_if(
                units, [&](const Unit& unit) { return unit.isGeneral && unit.owner == warrior.who.id; });
            players.append(playerRecord(warrior, general == units.end() ? nullptr : &*general));
            hands.append(status(warrior.who.id, first, 0));
            for (const HandCard& card : warrior.hand)
                addCard(cards, card.id);
            for (const auto* pile : {&warrior.who.deck, &warrior.dead})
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

Value Fight::board() const {
    Value elements = Value::array();
    for (const Unit& unit : units) {
        Value buffs = Value::array();
        for (const Condition& condition : unit.conditions)
            buffs.append(entry(unit, Act::BUFF, condition));
        elements.append(element(entry(unit, Act::JOIN), buffs));
    }
    return elements;
}

Value Fight::entrance() const {
    Value all = Value::array();
    for (const Unit& unit : units)
        all.append(entry(unit, Act::JOIN));
    return Value::array({Value::object({{"ak_list", all}, {"df_list", Value::array()}})});
}

Value Fight::status(int player, SideNumber next, int round) const {
    Value hand = Value::array(), dead = Value::array();
    const Warrior* warrior = find(player);
    for (const HandCard& card : warrior->hand)
        hand.append(Value::object({{"tid", card.tid}, {"id", card.id}, {"round", card.wait}}));
    for (const int card : warrior->dead)
        addCard(dead, card);
    return Value::object({{"id", player},
                          {"ready_list", hand},
                          {"dead_list", dead},
                          {"left_card", warrior->who.deck.size()},
                          {"side", next},
                          {"round_num", round}});
}

Value Fight::statuses(SideNumber next, int round) const {
    Value all = Value::array();
    for (const Warrior& warrior : warriors)
        all.append(status(warrior.who.id, next, round));
    return all;
}

}  // namespace localserver
