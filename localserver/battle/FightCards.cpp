// The cards in players' hands, and the units that they become on the board.
#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/CardData.h"
#include "localserver/battle/Board.h"
#include "localserver/battle/Fight.h"

namespace localserver {

using Act = game::ActionStatus;
using game::DataManager;

namespace {

constexpr std::size_t MAX_HAND_CARDS = 6;
constexpr std::size_t FIRST_HAND_CARDS = 4;

// Units are played on the three columns in front of the general, walls also on the next two.
bool isPlayableColumn(SideNumber side, int column, bool isWall) {
    const int fromHome = columnFromHome(side, column);
    return fromHome >= 1 && fromHome <= (isWall ? 5 : 3);
}

}  // namespace

void Fight::redeal(int player) {
    FighterState& state = *stateOf(player);
    while (!state.hand.empty()) {
        state.fighter.deck.push_back(state.hand.back().id);
        state.hand.pop_back();
    }
    if (!state.fighter.isDeckOrdered)
        std::shuffle(state.fighter.deck.begin(), state.fighter.deck.end(), randomNumber);
    while (state.hand.size() < FIRST_HAND_CARDS && !state.fighter.deck.empty())
        drawCard(state);
}

void Fight::drawCard(FighterState& state) {
    const int card = state.fighter.deck.back();
    state.fighter.deck.pop_back();
    const auto cardData = DataManager::getCardByID(card);
    const bool isSwift = std::ranges::any_of(
        cardData->skills, [](const auto& skill) { return skill->id == std::to_string(SWIFT); });
    state.hand.push_back({++lastTid, card, std::max(0, cardData->round - (isSwift ? 2 : 1))});
}

void Fight::beginTurn(SideNumber side) {
    for (FighterState& state : fighterStates) {
        if (state.side != side)
            continue;
        for (HandCard& card : state.hand)
            card.waitTurns = std::max(0, card.waitTurns - 1);
        if (state.hand.size() < MAX_HAND_CARDS && !state.fighter.deck.empty())
            drawCard(state);
    }
}

// A ready card that was not played must wait again, for half of its usual time. The client does the same with
// the cards in the hand, so no message is necessary.
void Fight::delayUnplayedCards(SideNumber side) {
    for (const int player : playersOf(side))
        for (HandCard& card : stateOf(player)->hand)
            if (card.waitTurns == 0)
                card.waitTurns = (DataManager::getCardByID(card.id)->round + 1) / 2;
}

Value Fight::playCard(int player, int tid, int column, int row, std::string& refusal) {
    FighterState* state = stateOf(player);
    const auto card = std::find_if(state->hand.begin(), state->hand.end(),
                                   [&](const HandCard& card) { return card.tid == tid; });
    if (card == state->hand.end() || card->waitTurns > 0) {
        refusal = "这张卡牌还不能使用";
        return {};
    }
    const HandCard played = *card;
    const bool isSpell = DataManager::getCardByID(played.id)->isSkill;
    const bool isOnBoard = column >= 0 && column < COLUMNS && row >= 0 && row < rows;
    if (!isOnBoard ||
        (!isSpell && (!isPlayableColumn(state->side, column, isWall(played.id)) || unitAt(column, row)))) {
        refusal = "不能放在这里";
        return {};
    }
    state->hand.erase(card);
    return isSpell ? playSpellCard(*state, played, column, row) : playUnitCard(*state, played, column, row);
}

// A card that is only material has no life. Without this minimum its unit would disappear at once.
int Fight::lifeOfNewUnit(const FighterState& state, int card) {
    return std::max(1, DataManager::getCardByID(card)->hp + state.fighter.bonus.life);
}

Fight::Unit& Fight::addUnit(const FighterState& state, int tid, int id, int column, int row) {
    const auto cardData = DataManager::getCardByID(id);
    // Units that shoot or use magic reach further than units with blades.
    const int reach = cardData->damage_type == "1" ? 2 : 3;
    const int life = lifeOfNewUnit(state, id);
    const Bonus& bonus = state.fighter.bonus;
    const auto familyBonus = bonus.familyPercent.find(cardData->set_type);
    const int attackPercent =
        bonus.attackPercent + (familyBonus == bonus.familyPercent.end() ? 0 : familyBonus->second);
    const int damage = cardData->damage + percentOf(cardData->damage, attackPercent) + bonus.attack;
    units.push_back({tid, id, state.fighter.id, state.side, column, row, life, life, damage, reach, false});
    for (const auto& skill : cardData->skills)
        if (const int skillId = Value(skill->id).toInt(); skillId > 0 && skillId < 64)
            units.back().skills |= std::uint64_t{1} << skillId;
    return units.back();
}

Value Fight::playUnitCard(FighterState& state, const HandCard& played, int column, int row) {
    Unit& unit = addUnit(state, played.tid, played.id, column, row);
    Value elements = Value::array({makeElement(unitEntry(unit, Act::JOIN))});
    showSkills(unit, Effect::When::Entering, nullptr, elements);
    updateBrotherhood(elements);
    return elements;
}

// Returns the free squares for a unit, or for a spell the squares of the units that it would help or harm.
std::vector<std::pair<int, int>> Fight::squaresFor(const FighterState& state, int card) {
    if (isUnitCard(card))
        return freeSquares(state.side);
    std::vector<std::pair<int, int>> squares;
    for (const Unit& unit : units)
        if (isWorthCasting(card, state, unit) &&
            std::ranges::count(unitsReachedBy(card, state.side, unit.column, unit.row), &unit))
            squares.emplace_back(unit.column, unit.row);
    return squares;
}

// Returns the free squares in the three columns in front of the general, the best first. The best rows are
// those in which an enemy can walk up to the general. In each row, the squares between the general and the
// nearest enemy come first.
std::vector<std::pair<int, int>> Fight::freeSquares(SideNumber side) {
    // A row of the board, with the units in it.
    struct Lane {
        int row;
        /// The distance from the general to the nearest enemy, and to the nearest own unit, in columns.
        int enemyDistance = COLUMNS, comradeDistance = COLUMNS;
        int comrades = 0;
    };
    std::vector<Lane> lanes;
    for (int row = 0; row < rows; ++row)
        lanes.push_back({row});
    for (const Unit& unit : units) {
        if (unit.isGeneral)
            continue;
        Lane& lane = lanes[unit.row];
        int& nearest = unit.side == side ? lane.comradeDistance : lane.enemyDistance;
        nearest = std::min(nearest, columnFromHome(side, unit.column));
        lane.comrades += unit.side == side;
    }
    // If an enemy already stands directly in front of the general, no new unit can stop him, so his row is
    // not urgent.
    const auto urgency = [](const Lane& lane) {
        const bool isThreatened = lane.enemyDistance > 1 && lane.enemyDistance < lane.comradeDistance;
        return std::pair(isThreatened ? lane.enemyDistance : COLUMNS, lane.comrades);
    };
    std::ranges::shuffle(lanes, randomNumber);
    std::ranges::stable_sort(lanes, {}, urgency);

    std::vector<std::pair<int, int>> squares;
    for (const Lane& lane : lanes)
        for (const bool isBeforeEnemy : {true, false})
            for (int fromHome = 3; fromHome >= 1; --fromHome)
                if (const int column = columnFromHome(side, fromHome);
                    (fromHome < lane.enemyDistance) == isBeforeEnemy && !unitAt(column, lane.row))
                    squares.emplace_back(column, lane.row);
    return squares;
}

Value Fight::playAutomatically(int player) {
    Value elements = Value::array();
    const FighterState& state = *stateOf(player);
    for (const HandCard& card : std::vector(state.hand))
        for (const auto& [column, row] : squaresFor(state, card.id)) {
            std::string refusal;
            const Value elementsOfCard =
                winner() ? Value() : playCard(player, card.tid, column, row, refusal);
            for (const Value& element : elementsOfCard)
                elements.append(element);
            if (!elementsOfCard.isNone())
                break;
        }
    return elements;
}

bool Fight::hasReadyCard(int player) const {
    return std::ranges::any_of(stateOf(player)->hand,
                               [](const HandCard& card) { return card.waitTurns <= 0; });
}

Value Fight::withdrawUnit(int player, int column, int row) {
    Unit* unit = unitAt(column, row);
    if (!unit || unit->isGeneral || unit->side != sideOf(player) ||
        (unit->owner != player && unit->owner >= 0))
        return {};
    Unit removedUnit = *unit;
    removedUnit.hp = 0;
    std::erase_if(units, [&](const Unit& one) { return one.tid == removedUnit.tid; });
    Value elements = Value::array({makeElement(unitEntry(removedUnit, Act::REMOVE_ARMY))});
    updateBrotherhood(elements);
    return elements;
}

}  // namespace localserver
