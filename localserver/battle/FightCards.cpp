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

constexpr std::size_t LARGEST_HAND = 6;
constexpr std::size_t FIRST_HAND = 4;

// Units are played on the three columns before the general, walls also on the next two.
bool isSendingColumn(SideNumber side, int column, bool isWall) {
    const int fromHome = columnFromHome(side, column);
    return fromHome >= 1 && fromHome <= (isWall ? 5 : 3);
}

}  // namespace

void Fight::redeal(int player) {
    Warrior& warrior = *find(player);
    while (!warrior.hand.empty()) {
        warrior.who.deck.push_back(warrior.hand.back().id);
        warrior.hand.pop_back();
    }
    if (!warrior.who.isStacked)
        std::shuffle(warrior.who.deck.begin(), warrior.who.deck.end(), chance);
    while (warrior.hand.size() < FIRST_HAND && !warrior.who.deck.empty())
        draw(warrior);
}

void Fight::draw(Warrior& warrior) {
    const int card = warrior.who.deck.back();
    warrior.who.deck.pop_back();
    const auto data = DataManager::getCardByID(card);
    const bool isSwift = std::ranges::any_of(
        data->skills, [](const auto& skill) { return skill->id == std::to_string(SWIFT); });
    warrior.hand.push_back({++lastTid, card, std::max(0, data->round - (isSwift ? 2 : 1))});
}

void Fight::beginTurn(SideNumber side) {
    for (Warrior& warrior : warriors) {
        if (warrior.side != side)
            continue;
        for (HandCard& card : warrior.hand)
            card.wait = std::max(0, card.wait - 1);
        if (warrior.hand.size() < LARGEST_HAND && !warrior.who.deck.empty())
            draw(warrior);
    }
}

// A ready card that was not played must wait again, for half of its usual time. The client does the same with
// the cards in the hand, so no message is necessary.
void Fight::keepCards(SideNumber side) {
    for (const int player : playersOf(side))
        for (HandCard& card : find(player)->hand)
            if (card.wait == 0)
                card.wait = (DataManager::getCardByID(card.id)->round + 1) / 2;
}

Value Fight::play(int player, int tid, int column, int row, std::string& refusal) {
    Warrior* warrior = find(player);
    const auto card = std::find_if(warrior->hand.begin(), warrior->hand.end(),
                                   [&](const HandCard& card) { return card.tid == tid; });
    if (card == warrior->hand.end() || card->wait > 0) {
        refusal = "这张卡牌还不能使用";
        return {};
    }
    const HandCard played = *card;
    const bool isSpell = DataManager::getCardByID(played.id)->isSkill;
    const bool isOnBoard = column >= 0 && column < COLUMNS && row >= 0 && row < rows;
    if (!isOnBoard ||
        (!isSpell && (!isSendingColumn(warrior->side, column, isWall(played.id)) || at(column, row)))) {
        refusal = "不能放在这里";
        return {};
    }
    warrior->hand.erase(card);
    return isSpell ? cast(*warrior, played, column, row) : join(*warrior, played, column, row);
}

Fight::Unit& Fight::enlist(const Warrior& warrior, int tid, int id, int column, int row) {
    const auto card = DataManager::getCardByID(id);
    // Units that shoot or use magic reach further than units with blades.
    const int reach = card->damage_type == "1" ? 2 : 3;
    // A card that is only material has no life. Without this minimum its unit would disappear at once.
    const Bonus& bonus = warrior.who.bonus;
    const int life = std::max(1, card->hp + bonus.life);
    const auto ofFamily = bonus.familyPercent.find(card->set_type);
    const int more = bonus.attackPercent + (ofFamily == bonus.familyPercent.end() ? 0 : ofFamily->second);
    const int damage = card->damage + percent(card->damage, more) + bonus.attack;
    units.push_back({tid, id, warrior.who.id, warrior.side, column, row, life, life, damage, reach, false});
    for (const auto& skill : card->skills)
        if (const int bit = Value(skill->id).toInt(); bit > 0 && bit < 64)
            units.back().skills |= std::uint64_t{1} << bit;
    return units.back();
}

Value Fight::join(Warrior& warrior, const HandCard& played, int column, int row) {
    Unit& unit = enlist(warrior, played.tid, played.id, column, row);
    Value elements = Value::array({element(entry(unit, Act::JOIN))});
    showSkills(unit, Effect::When::Entering, nullptr, elements);
    rally(elements);
    return elements;
}

// For a spell, these are the squares of the units that the spell would help or harm.
std::vector<std::pair<int, int>> Fight::placesFor(const Warrior& warrior, int card) {
    if (isSoldier(card))
        return freePlaces(warrior.side);
    std::vector<std::pair<int, int>> places;
    for (const Unit& unit : units)
        if (isWorthCasting(card, warrior, unit) &&
            std::ranges::count(reachedBy(card, warrior.side, unit.column, unit.row), &unit))
            places.emplace_back(unit.column, unit.row);
    return places;
}

// Returns the free squares in the three columns before the general, the best first. Rows in which an enemy
// can walk up to the general come first, and of these the row with the nearest enemy. Rows with few own units
// follow. In each row, squares between the general and the nearest enemy come first, and of these the one
// furthest from the general.
std::vector<std::pair<int, int>> Fight::freePlaces(SideNumber side) {
    // A row of the board, with the units in it.
    struct Lane {
        int row;
        /// The distance from the general to the nearest enemy, and to the nearest own unit, in columns.
        int enemy = COLUMNS, guard = COLUMNS;
        int comrades = 0;
    };
    std::vector<Lane> lanes;
    for (int row = 0; row < rows; ++row)
        lanes.push_back({row});
    for (const Unit& unit : units) {
        if (unit.isGeneral)
            continue;
        Lane& lane = lanes[unit.row];
        int& nearest = unit.side == side ? lane.guard : lane.enemy;
        nearest = std::min(nearest, columnFromHome(side, unit.column));
        lane.comrades += unit.side == side;
    }
    // An enemy directly before the general can't be blocked any more, so his row is not urgent.
    const auto urgency = [](const Lane& lane) {
        const bool isThreatened = lane.enemy > 1 && lane.enemy < lane.guard;
        return std::pair(isThreatened ? lane.enemy : COLUMNS, lane.comrades);
    };
    std::ranges::shuffle(lanes, chance);
    std::ranges::stable_sort(lanes, {}, urgency);

    std::vector<std::pair<int, int>> places;
    for (const Lane& lane : lanes)
        for (const bool isBeforeEnemy : {true, false})
            for (int fromHome = 3; fromHome >= 1; --fromHome)
                if (const int column = columnFromHome(side, fromHome);
                    (fromHome < lane.enemy) == isBeforeEnemy && !at(column, lane.row))
                    places.emplace_back(column, lane.row);
    return places;
}

Value Fight::playAlone(int player) {
    Value elements = Value::array();
    const Warrior& warrior = *find(player);
    for (const HandCard& card : std::vector(warrior.hand))
        for (const auto& [column, row] : placesFor(warrior, card.id)) {
            std::string refusal;
            const Value shown = winner() ? Value() : play(player, card.tid, column, row, refusal);
            for (const Value& one : shown)
                elements.append(one);
            if (!shown.isNone())
                break;
        }
    return elements;
}

bool Fight::hasReadyCard(int player) const {
    return std::ranges::any_of(find(player)->hand, [](const HandCard& card) { return card.wait <= 0; });
}

Value Fight::withdraw(int player, int column, int row) {
    Unit* unit = at(column, row);
    if (!unit || unit->isGeneral || unit->side != sideOf(player) ||
        (unit->owner != player && unit->owner >= 0))
        return {};
    Unit gone = *unit;
    gone.hp = 0;
    std::erase_if(units, [&](const Unit& one) { return one.tid == gone.tid; });
    Value elements = Value::array({element(entry(gone, Act::REMOVE_ARMY))});
    rally(elements);
    return elements;
}

}  // namespace localserver
