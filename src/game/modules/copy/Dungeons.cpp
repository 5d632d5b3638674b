/*
 * Supplies the background of a dungeon and the text about the dungeons left today.
 */
#include "game/modules/copy/Dungeons.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"

namespace game::copy {

// All treasure caves share one background. An id without a dungeon gives 0.
int sceneOf(int copyId) {
    if (isTreasureCave(copyId))
        return TREASURE_CAVE_BACKGROUND;
    const auto dungeon = DataManager::getCopyByID(copyId);
    return dungeon ? dungeon->bgIcon : 0;
}

std::string dungeonsLeftText(int finishedCount, int allowedCount) {
    // The text always counts from 4, whatever number the server allows.
    constexpr int ANNOUNCED_DUNGEONS = 4;
    // The server's limit decides only whether any are left. With 1 finished of 4, the text below
    // shows 3.
    if (finishedCount >= allowedCount)
        return text("copy_jinrifubencishuyiyongwan");
    return text("fubencishu") +
           coloured("#13bc01",
                    std::to_string(ANNOUNCED_DUNGEONS - std::clamp(finishedCount, 0, ANNOUNCED_DUNGEONS)));
}

}  // namespace game::copy
