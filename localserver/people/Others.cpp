#include "localserver/people/Others.h"

#include <algorithm>
#include <numeric>

#include "localserver/player/Experience.h"

namespace localserver {

namespace {

constexpr int FIRST_ID = 20001;
constexpr int STRONGEST = 80;

// Players of similar strength should not share a part of their names. The name that belongs to an id must
// never change, because real players have saved the ids of their friends.
std::vector<Other> invent() {
    constexpr const char* FAMILIES[] = {"司马", "诸葛", "慕容", "上官", "欧阳", "夏侯", "令狐", "公孙"};
    constexpr std::pair<const char*, int> GIVEN[] = {{"长风", 1}, {"破军", 1}, {"云飞", 1}, {"铁山", 1},
                                                     {"若兰", 0}, {"小乔", 0}, {"听雪", 0}, {"红袖", 0},
                                                     {"子墨", 1}, {"青岚", 0}};
    constexpr int FAMILY_COUNT = std::size(FAMILIES), GIVEN_COUNT = std::size(GIVEN);
    // After this number of players the same pairs of names would come again, so the second names move on by
    // one.
    constexpr int ROUND = std::lcm(FAMILY_COUNT, GIVEN_COUNT);
    std::vector<Other> all;
    for (int place = 0; place < FAMILY_COUNT * GIVEN_COUNT; ++place) {
        const int family = place % FAMILY_COUNT, second = (place + place / ROUND) % GIVEN_COUNT;
        const auto& [given, sex] = GIVEN[second];
        const int strength = STRONGEST - place;
        all.push_back({FIRST_ID + second * FAMILY_COUNT + family, std::string(FAMILIES[family]) + given, sex,
                       std::min(strength, HIGHEST_LEVEL), 51 + place % 3, strength * 130, strength});
    }
    return all;
}

}  // namespace

const std::vector<Other>& others() {
    static const std::vector<Other> all = invent();
    return all;
}

const Other* otherByName(std::string_view name) {
    const auto found = std::ranges::find(others(), name, &Other::name);
    return found == others().end() ? nullptr : &*found;
}

const Other* otherById(int id) {
    const auto found = std::ranges::find(others(), id, &Other::id);
    return found == others().end() ? nullptr : &*found;
}

}  // namespace localserver
