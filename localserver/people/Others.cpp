#include "localserver/people/Others.h"

#include <algorithm>

namespace localserver {

namespace {

constexpr int FIRST_ID = 20001;
constexpr int STRONGEST = 80;

std::vector<Other> invent() {
    const char* const families[] = {"司马", "诸葛", "慕容", "上官", "欧阳", "夏侯", "令狐", "公孙"};
    constexpr std::pair<const char*, int> GIVEN[] = {{"长风", 1}, {"破军", 1}, {"云飞", 1}, {"铁山", 1},
                                                     {"若兰", 0}, {"小乔", 0}, {"听雪", 0}, {"红袖", 0},
                                                     {"子墨", 1}, {"青岚", 0}};
    std::vector<Other> all;
    for (const auto& [given, sex] : GIVEN)
        for (const char* family : families) {
            const int place = static_cast<int>(all.size());
            const int level = STRONGEST - place;
            all.push_back(
                {FIRST_ID + place, std::string(family) + given, sex, level, 51 + place % 3, level * 130});
        }
    return all;
}

}  // namespace

const std::vector<Other>& others() {
    static const std::vector<Other> all = invent();
    return all;
}

const Other* otherByName(std::string_view name) {
    const auto found =
        std::find_if(others().begin(), others().end(), [&](const Other& one) { return one.name == name; });
    return found == others().end() ? nullptr : &*found;
}

const Other* otherById(int id) {
    return id >= FIRST_ID && id - FIRST_ID < std::ssize(others()) ? &others()[id - FIRST_ID] : nullptr;
}

}  // namespace localserver
