#include "game/modules/copy/Dungeons.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"

namespace game::copy {

int sceneOf(int copyId) {
    if (isTreasure(copyId))
        return TREASURE_SCENE;
    const auto dungeon = DataManager::getCopyByID(copyId);
    return dungeon ? dungeon->bgIcon : 0;
}

std::string entriesLeftText(int used, int allowed) {
    // The players read that 4 dungeons are possible. The server allows a few more.
    constexpr int ANNOUNCED = 4;
    if (used >= allowed)
        return text("copy_jinrifubencishuyiyongwan");
    return text("fubencishu") +
           coloured("#13bc01", std::to_string(ANNOUNCED - std::clamp(used, 0, ANNOUNCED)));
}

}  // namespace game::copy
