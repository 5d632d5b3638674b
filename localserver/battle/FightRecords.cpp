// Describes a fight for the clients: the fighters, the units on the board, and each player's cards.
#include "game/records/battle/ActionStatus.h"
#include "localserver/battle/Fight.h"

namespace localserver {

using Act = game::ActionStatus;

namespace {

/// `general` is null if the fighter's general has fallen.
Value playerRecord(const FighterState& state, const Unit* general) {
    // A fallen general leaves zeros for `tid`, `hp` and `pos_y`. The maximum life and the column
    // don't depend on him, so they stay right. A fighter without a `power` gets one from his
    // level: level 10 gives 1300.
    const Fighter& fighter = state.fighter;
    return {{"id", fighter.id},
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
            {"sex", fighter.sex}};
}

void addCard(Value& cards, int id) {
    cards.append({{"id", id}});
}

}  // namespace

void Fight::addOpeningFields(Value& opening, SideNumber firstSide) const {
    // Both sides get the same three lists, and only the prefix of the field names differs.
    for (const SideNumber side : {1, 2}) {
        Value players = Value::array(), hands = Value::array(), cards = Value::array();
        for (const FighterState& state : fighters) {
            if (state.side != side)
                continue;
            players.append(playerRecord(state, board.generalOf(state.fighter.id)));
            // The turn is 0 here because no turn has begun yet.
            hands.append(cardStatus(state.fighter.id, firstSide, 0));
            // The list `cards` gathers the ids of the side's cards from four places: hands, decks,
            // graveyards and the board. A card that occurs twice is listed twice.
            for (const HandCard& card : state.hand)
                addCard(cards, card.id);
            for (const auto* pile : {&state.fighter.deck, &state.graveyard})
                for (const int card : *pile)
                    addCard(cards, card);
        }
        // Units are collected by side and not by owner, so this loop stands outside the loop over
        // the fighters. It doesn't leave out generals.
        for (const Unit& unit : board.units)
            if (unit.side == side)
                addCard(cards, unit.card);
        // Side 1 gets `ak_user`, `ak_card_list` and `ak_card`; side 2 gets the same names with
        // `df_`.
        const std::string prefix = side == 1 ? "ak_" : "df_";
        opening.set(prefix + "user", players);
        opening.set(prefix + "card_list", hands);
        opening.set(prefix + "card", cards);
    }
    opening.set("newer_line", board.rows);
}

Value Fight::boardElements() const {
    // This local story hides the member of the same name. So the method can be const, and steps
    // that the fight is still collecting are not touched.
    Story story;
    for (const Unit& unit : board.units) {
        // The buffs are told before endStep() is called for their unit, so that they belong to its
        // step. A unit without buffs gets its step too.
        for (const Condition& condition : unit.conditions)
            story.tellCondition(unit, Act::BUFF, condition);
        story.endStep(unit, Act::JOIN);
    }
    return story.takeSteps();
}

Value Fight::entranceElements() const {
    return Story::entranceOf(board.units);
}

Value Fight::cardStatus(int player, SideNumber nextSide, int turn) const {
    Value hand = Value::array(), dead = Value::array();
    // The id must belong to a fighter of this battle, since fighter() returns null for others.
    const FighterState* state = fighter(player);
    // `round` is the number of turns that the card must still wait; 0 means that it is ready.
    for (const HandCard& card : state->hand)
        hand.append({{"tid", card.tid}, {"id", card.id}, {"round", card.waitTurns}});
    for (const int card : state->graveyard)
        addCard(dead, card);
    // Of the deck, only the number of cards is told, not which cards they are.
    return {{"id", player},      {"ready_list", hand},
            {"dead_list", dead}, {"left_card", state->fighter.deck.size()},
            {"side", nextSide},  {"round_num", turn}};
}

// Contains the fighters of both sides, not only those whose turn begins. Each entry carries the
// same side and turn.
Value Fight::cardStatuses(SideNumber nextSide, int turn) const {
    Value all = Value::array();
    for (const FighterState& state : fighters)
        all.append(cardStatus(state.fighter.id, nextSide, turn));
    return all;
}

Value Fight::turnFields(const Value& lastSteps, SideNumber nextSide, int turn) const {
    // When no turn follows, the second `list` is still sent, but empty.
    return {{"battle", {{"list", lastSteps}}},
            {"list", nextSide ? cardStatuses(nextSide, turn) : Value::array()}};
}

Value Fight::finishFields(SideNumber winner, int turn, int seconds) {
    // Turns are counted for both sides together, and two turns make a round. Turns 1 and 2 give
    // round 1, turn 3 gives round 2.
    const int rounds = (turn + 1) / 2;
    return Value::object(
        {{"win_side", winner}, {"ak_round", rounds}, {"df_round", rounds}, {"fight_time", seconds}});
}

}  // namespace localserver
