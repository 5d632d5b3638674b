/*
 * Runs a battle: sets up the generals and starting soldiers, plays cards, lets one side's units
 * act, and reports the remaining life and lost units. The actions change the shared board and the
 * fighters' hands, and record what happens in `story`. Methods that return a Value hand over the
 * recorded steps through takeSteps(). letUnitsAct() calls delayUnplayedCards() before any unit
 * moves, so a side's cards must be played before it. A unit without life stays on the board until
 * removeDeadUnits() runs, so code in between has to check `hp`.
 */
#include "localserver/battle/Fight.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/CardData.h"
#include "localserver/battle/Blows.h"
#include "localserver/battle/Spells.h"

namespace localserver {

using Act = game::ActionStatus;
using game::DataManager;

namespace {

constexpr int STEPS_PER_TURN = 2;
// A general has no card. His unit has this number in place of a card id.
constexpr int GENERAL_CARD = 100000;

// Units are played on the three columns in front of the general, walls also on the next two.
bool isPlayableColumn(SideNumber side, int column, bool isWall) {
    // For side 2, column 6 is 9 - 6 = 3 columns from home and open to all units, while column 5 is
    // 4 away and open only to walls. The general's own column has distance 0 and is excluded.
    const int fromHome = columnFromHome(side, column);
    return fromHome >= 1 && fromHome <= (isWall ? 5 : 3);
}

// Unlike BattleBoard::freeSquares(), uses no random numbers, so it can be called at any time.
bool hasFreeSquare(BattleBoard& board, SideNumber side, bool isWall) {
    for (int row = 0; row < board.rows; ++row)
        for (int column = 0; column < COLUMNS; ++column)
            if (isPlayableColumn(side, column, isWall) && !board.unitAt(column, row))
                return true;
    return false;
}

// Burning and poisoned units lose life.
void applyDamageOverTime(Fight& fight, Unit& unit) {
    const int strength = unit.strengthOf(Buff::Burning) + unit.strengthOf(Buff::Poisoned);
    if (strength == 0)
        return;
    // The strengths of both buffs are added and taken as a percentage of full life, not of the
    // life that is left. With 10 full life and strength 3, percentOf() rounds to 0, so the minimum
    // of 1 makes sure that the unit still loses life.
    fight.hurt(unit, std::max(1, percentOf(unit.fullHp, strength)), Act::HP_CHANGE);
    fight.story.endStepsWithoutActor();
}

// Moves the unit forward until an enemy is in reach or its steps are used up.
void walk(Fight& fight, Unit& unit) {
    const int startColumn = unit.column;
    // A slow unit takes one step, or two if it also has `FLEET`. A silenced unit loses the extra
    // step, because hasSkill() then returns false.
    const int stride = STEPS_PER_TURN + unit.hasSkill(Skill::FLEET) - unit.hasBuff(Buff::Slow);
    for (int steps = 0; steps < stride && !fight.board.targetOf(unit); ++steps) {
        const int nextColumn = unit.column + unit.forward();
        // The columns of the generals, 0 and 9, are never entered. A blocked unit stays where it
        // is, but the step still counts, which ends the loop.
        if (nextColumn >= 1 && nextColumn <= COLUMNS - 2 && !fight.board.unitAt(nextColumn, unit.row))
            unit.column = nextColumn;
    }
    if (unit.column != startColumn)
        fight.story.endStep(unit, Act::WALK,
                            unit.hasSkill(Skill::CHARGE) && !unit.hasStruck ? std::vector<int>{Skill::CHARGE}
                                                                            : std::vector<int>());
}

// The order matters: burning and poison also hurt frozen units, and can kill a unit before it
// acts. Walls still use their skills of each turn. A stunned unit walks but doesn't strike. The
// target is looked up after the walk, because the new column can bring an enemy into reach.
void takeTurn(Fight& fight, Unit& unit) {
    applyDamageOverTime(fight, unit);
    if (unit.hp <= 0 || unit.hasBuff(Buff::Frozen))
        return;
    useSkills(fight, unit, Effect::When::EachTurn);
    if (isWall(unit.card))
        return;
    walk(fight, unit);
    if (Unit* target = fight.board.targetOf(unit); target && !unit.hasBuff(Buff::Stunned))
        attack(fight, unit, *target);
}

// Shortens the unit's conditions by one turn, and removes those that are over. Conditions that last for the
// whole battle don't change.
//
// The client removes a buff by itself when its turns are over. But the unit's attack changes with it, and the
// client learns the new attack only from these steps.
void countDownConditions(Fight& fight, Unit& unit) {
    if (unit.conditions.empty())
        return;
    // Removal comes before the countdown, so a condition with 2 rounds drops to 1 here and
    // disappears at the next call. In the opposite order it would end one turn early.
    fight.removeConditions(unit, [](const Condition& condition) { return condition.rounds <= 1; });
    for (Condition& condition : unit.conditions)
        condition.rounds -= condition.rounds < Condition::LASTING;
    if (!unit.conditions.empty())
        fight.story.tell(unit, Act::BUFF_ROUND);
    fight.story.endStepsWithoutActor();
}

}  // namespace

Fight::Fight(const std::vector<Fighter>& attackers, const std::vector<Fighter>& defenders, int rows,
             unsigned seed)
    : board{rows}, luck(seed) {
    for (const SideNumber side : {1, 2})
        for (const Fighter& fighter : side == 1 ? attackers : defenders) {
            const bool isAlone = (side == 1 ? attackers : defenders).size() == 1;
            // A lone general stands in the middle row, or in the upper middle one if the number is
            // even: row 2 of 5, row 1 of 4. Several generals take rows 0, 1 and so on, because the
            // fighter isn't in the list yet when playersOf() counts.
            const int row = isAlone ? (rows - 1) / 2 : static_cast<int>(playersOf(side).size());
            // A starting life of 0 means full life, and a greater value than the maximum is cut
            // down to it.
            const int life = fighter.startingLife ? std::min(fighter.startingLife, fighter.hp) : fighter.hp;
            FighterState& state = fighters.emplace_back(FighterState{fighter, side});
            board.units.push_back({++lastTid, GENERAL_CARD, fighter.id, side, columnFromHome(side, 0), row,
                                   life, fighter.hp, 0, 0, true});
            // Cards are taken from the end of the deck, and the first card must come first.
            if (fighter.isDeckOrdered)
                std::ranges::reverse(state.fighter.deck);
            redeal(fighter.id);
            for (const StartingSoldier& soldier : fighter.startingSoldiers)
                addUnit(state, soldier.card, ++lastTid, {columnFromHome(side, soldier.column), soldier.row});
        }
}

void Fight::redeal(int player) {
    fighter(player)->redeal(luck, lastTid);
}

void Fight::beginTurn(SideNumber side) {
    for (FighterState& state : fighters)
        if (state.side == side)
            state.beginTurn(lastTid);
}

Value Fight::playCard(int player, int tid, int column, int row, std::string& refusal) {
    FighterState& state = *fighter(player);
    const auto card = std::ranges::find(state.hand, tid, &HandCard::tid);
    if (card == state.hand.end() || card->waitTurns > 0) {
        refusal = "这张卡牌还不能使用";
        return {};
    }
    // A copy, because erasing the card from the hand below invalidates `card`. The unit later
    // keeps the tid of the card.
    const HandCard played = *card;
    const bool isSpell = !isUnitCard(played.id);
    const bool isOnBoard = column >= 0 && column < COLUMNS && row >= 0 && row < board.rows;
    if (!isOnBoard || (!isSpell && (!isPlayableColumn(state.side, column, isWall(played.id)) ||
                                    board.unitAt(column, row)))) {
        refusal = "不能放在这里";
        return {};
    }
    state.hand.erase(card);
    if (isSpell) {
        castSpell(*this, state, played, {column, row});
    } else {
        Unit& unit = addUnit(state, played.id, played.tid, {column, row});
        story.endStep(unit, Act::JOIN);
        useSkills(*this, unit, Effect::When::Entering);
        removeDeadUnits();
    }
    return story.takeSteps();
}

Value Fight::playAutomatically(int player) {
    Value steps = Value::array();
    const FighterState& state = *fighter(player);
    // Iterates over a copy of the hand, because playCard() erases the played card from the
    // original. freeSquares() only offers the three columns nearest to the general, so walls are
    // not placed further ahead here.
    for (const HandCard& card : std::vector(state.hand))
        for (const Square square : isUnitCard(card.id) ? board.freeSquares(state.side, luck)
                                                       : squaresForSpell(board, state, card.id)) {
            std::string refusal;
            // A refused card gives an empty value, and then the next square is tried. The first
            // accepted square ends the search. Once a side has won, no further card is played.
            const Value stepsOfCard =
                winner() ? Value() : playCard(player, card.tid, square.column, square.row, refusal);
            for (const Value& step : stepsOfCard)
                steps.append(step);
            if (!stepsOfCard.isNone())
                break;
        }
    return steps;
}

bool Fight::hasPlayableCard(int player) {
    const FighterState& state = *fighter(player);
    return std::ranges::any_of(state.hand, [&](const HandCard& card) {
        return card.waitTurns == 0 && (isUnitCard(card.id) ? hasFreeSquare(board, state.side, isWall(card.id))
                                                           : !squaresForSpell(board, state, card.id).empty());
    });
}

// A player can withdraw his own units, and units of his side whose owner has a negative id.
// Generals can't be withdrawn.
Value Fight::withdrawUnit(int player, int column, int row) {
    Unit* unit = board.unitAt(column, row);
    if (!unit || unit->isGeneral || unit->side != sideOf(player) ||
        (unit->owner != player && unit->owner >= 0))
        return {};
    // The story needs the unit after it has left the board, so it gets a copy, with its life set
    // to 0.
    Unit removedUnit = *unit;
    removedUnit.hp = 0;
    std::erase_if(board.units, [&](const Unit& one) { return one.tid == removedUnit.tid; });
    story.endStep(removedUnit, Act::REMOVE_ARMY);
    updateBrotherhood();
    return story.takeSteps();
}

Value Fight::letUnitsAct(SideNumber side) {
    for (FighterState& state : fighters)
        if (state.side == side)
            state.delayUnplayedCards();
    // Units in front act first, so that they make room for the units behind them.
    std::vector<Unit*> ordered =
        board.unitsThat([&](const Unit& unit) { return unit.side == side && !unit.isGeneral; });
    // Multiplying by the direction makes the greatest value the foremost unit on both sides: for
    // side 2, column 4 gives -4 and comes before column 7 with -7. Units in the same column keep
    // their order on the board.
    std::ranges::stable_sort(ordered, std::greater(),
                             [](const Unit* unit) { return unit->column * unit->forward(); });
    for (Unit* unit : ordered)
        if (!unit->hasBuff(Buff::Frozen))
            useSkills(*this, *unit, Effect::When::BeforeWalks);
    // removeDeadUnits() moves the other units in memory, so remember their numbers instead of pointers.
    std::vector<int> orderedTids;
    std::ranges::transform(ordered, std::back_inserter(orderedTids), &Unit::tid);
    // Units that died in the meantime are no longer found by their number and are skipped. Units
    // that join during this loop don't act, because the list is already fixed.
    for (const int tid : orderedTids)
        if (Unit* unit = board.unitOf(tid); unit && !winner()) {
            takeTurn(*this, *unit);
            removeDeadUnits();
        }
    // Conditions are counted down only after all units have acted, so one in its last round still
    // has its effect in this turn. Generals are included here, although they don't act.
    for (Unit& unit : board.units)
        if (unit.side == side && !winner())
            countDownConditions(*this, unit);
    return story.takeSteps();
}

Value Fight::strikeDownGenerals(SideNumber side) {
    for (Unit& unit : board.units)
        if (unit.isGeneral && unit.side == side)
            hurt(unit, unit.hp);
    story.endStepsWithoutActor();
    return story.takeSteps();
}

// Returns null for an unknown id. sideOf() turns that into side 0, but methods such as playCard()
// use the result directly, so they need the id of a fighter in this battle.
FighterState* Fight::fighter(int id) {
    const auto found =
        std::ranges::find_if(fighters, [&](const FighterState& state) { return state.fighter.id == id; });
    return found == fighters.end() ? nullptr : &*found;
}

const FighterState* Fight::fighter(int id) const {
    return const_cast<Fight*>(this)->fighter(id);
}

Unit& Fight::addUnit(const FighterState& owner, int card, int tid, Square square) {
    return board.units.emplace_back(owner.newUnit(card, tid, square));
}

SideNumber Fight::sideOf(int player) const {
    const FighterState* state = fighter(player);
    return state ? state->side : 0;
}

std::vector<int> Fight::playersOf(SideNumber side) const {
    std::vector<int> players;
    for (const FighterState& state : fighters)
        if (state.side == side)
            players.push_back(state.fighter.id);
    return players;
}

std::map<int, int> Fight::generalLife() const {
    std::map<int, int> lifeLeft;
    for (const FighterState& state : fighters) {
        const Unit* general = board.generalOf(state.fighter.id);
        // A general who is no longer on the board counts as having 0 life, so every fighter has an
        // entry.
        lifeLeft[state.fighter.id] = general ? general->hp : 0;
    }
    return lifeLeft;
}

std::map<int, std::vector<int>> Fight::lostUnits() const {
    std::map<int, std::vector<int>> lost;
    // Spells in the graveyard are left out. A fighter who has lost nothing still gets an empty
    // list, because the access by id creates it.
    for (const FighterState& state : fighters)
        std::ranges::copy_if(state.graveyard, std::back_inserter(lost[state.fighter.id]), isUnitCard);
    return lost;
}

}  // namespace localserver
