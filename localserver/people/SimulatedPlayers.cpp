#include "localserver/people/SimulatedPlayers.h"

#include <algorithm>
#include <numeric>

#include "localserver/player/Experience.h"

namespace localserver {

namespace {

constexpr int FIRST_SIMULATED_ID = 20001;
constexpr int MAX_STRENGTH = 80;

// Players of similar strength should not share a part of their names. The name that belongs to an id must
// never change, because real players have saved the ids of their friends.
std::vector<SimulatedPlayer> createSimulatedPlayers() {
    constexpr const char* FAMILY_NAMES[] = {"司马", "诸葛", "慕容", "上官", "欧阳", "夏侯", "令狐", "公孙"};
    constexpr std::pair<const char*, int> GIVEN_NAMES[] = {{"长风", 1}, {"破军", 1}, {"云飞", 1}, {"铁山", 1},
                                                           {"若兰", 0}, {"小乔", 0}, {"听雪", 0}, {"红袖", 0},
                                                           {"子墨", 1}, {"青岚", 0}};
    constexpr int FAMILY_COUNT = std::size(FAMILY_NAMES), GIVEN_COUNT = std::size(GIVEN_NAMES);
    // After this number of players, the same pairs of family name and given name would come again. So the
    // given names are then shifted by one.
    constexpr int PAIRS_PER_ROUND = std::lcm(FAMILY_COUNT, GIVEN_COUNT);
    std::vector<SimulatedPlayer> players;
    for (int index = 0; index < FAMILY_COUNT * GIVEN_COUNT; ++index) {
        const int familyIndex = index % FAMILY_COUNT,
                  givenIndex = (index + index / PAIRS_PER_ROUND) % GIVEN_COUNT;
        const auto& [givenName, sex] = GIVEN_NAMES[givenIndex];
        const int strength = MAX_STRENGTH - index;
        players.push_back({FIRST_SIMULATED_ID + givenIndex * FAMILY_COUNT + familyIndex,
                           std::string(FAMILY_NAMES[familyIndex]) + givenName, sex,
                           std::min(strength, MAX_LEVEL), 51 + index % 3, strength * 130, strength});
    }
    return players;
}

}  // namespace

const std::vector<SimulatedPlayer>& simulatedPlayers() {
    static const std::vector<SimulatedPlayer> players = createSimulatedPlayers();
    return players;
}

const SimulatedPlayer* simulatedPlayerByName(std::string_view name) {
    const auto found = std::ranges::find(simulatedPlayers(), name, &SimulatedPlayer::name);
    return found == simulatedPlayers().end() ? nullptr : &*found;
}

const SimulatedPlayer* simulatedPlayerById(int id) {
    const auto found = std::ranges::find(simulatedPlayers(), id, &SimulatedPlayer::id);
    return found == simulatedPlayers().end() ? nullptr : &*found;
}

}  // namespace localserver
