#include "game/manager/Privileges.h"

#include "game/manager/DataManager.h"
#include "game/records/common/VipData.h"
#include "game/utils/Basics.h"

namespace game {

namespace {

// Returns the data of this level or of the next lower one that is in the table.
const VipData& dataOfLevel(int vipLevel) {
    static const auto noData = make<VipData>();
    const auto& levels = DataManager::vipInfoMap;
    const auto nextLevel = levels.upper_bound(vipLevel);
    return nextLevel == levels.begin() ? *noData : *std::prev(nextLevel)->second;
}

}  // namespace

int privilegeOf(int vipLevel, std::string VipData::*field) {
    const std::string& text = dataOfLevel(vipLevel).*field;
    return Value(text.substr(std::min(text.find_first_of("0123456789"), text.size()))).toInt();
}

int privilegeOf(int vipLevel, int VipData::*field) {
    return dataOfLevel(vipLevel).*field;
}

}  // namespace game
