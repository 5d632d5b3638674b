#include "game/manager/Privileges.h"

#include "game/base/Basics.h"
#include "game/manager/DataManager.h"
#include "game/records/common/VipData.h"

namespace game {

namespace {

// Returns the data of this level or of the next lower one that is in the table.
const VipData& pageOf(int vipLevel) {
    static const auto blank = make<VipData>();
    const auto& levels = DataManager::vipInfoMap;
    const auto above = levels.upper_bound(vipLevel);
    return above == levels.begin() ? *blank : *std::prev(above)->second;
}

}  // namespace

int privilegeOf(int vipLevel, std::string VipData::*line) {
    const std::string& words = pageOf(vipLevel).*line;
    return Value(words.substr(std::min(words.find_first_of("0123456789"), words.size()))).toInt();
}

int privilegeOf(int vipLevel, int VipData::*line) {
    return pageOf(vipLevel).*line;
}

}  // namespace game
