// A card that somebody owns.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct CardItemData : CardData {
    static constexpr std::string_view IS_HERO = "is_hero";
    static constexpr std::string_view IS_ELIT = "is_elite";
    static constexpr std::string_view IS_WAKE_UP = "is_wake_up";
    static constexpr std::string_view NO_WAKE_UP = "no_wake_up";

    /// The server's id of this holding
    int tid = 0;
    int num = 0;
    /// 1 until the player has seen it
    int status = 0;
    /// So many are chosen for decomposing
    int decomNum = 0;
    /// May be picked
    bool enabled = true;
    bool isUsing = false;
    /// Can't be decomposed
    bool isLock = false;
    bool isInKit = false;
    RECORD_FIELDS(CardItemData, (CardData), (tid, num, status, decomNum, enabled, isUsing, isLock, isInKit))

    /// What is chosen for decomposing is chosen here only.
    engine::Ref<CardItemData> clone() const {
        auto copy = engine::make<CardItemData>(*this);
        copy->decomNum = 0;
        return copy;
    }

    // Neither for a plain soldier.
    std::string_view isHero() const {
        return isRank(102) || isRank(1002) ? IS_HERO : isRank(2) || isRank(502) ? IS_ELIT : "";
    }
    std::string_view isWakeUp() const {
        return isRank(502) || isRank(1002) ? IS_WAKE_UP : isRank(2) || isRank(102) ? NO_WAKE_UP : "";
    }

private:
    bool isRank(int first) const { return hero_type >= first && hero_type < first + 4; }
};

}  // namespace game
