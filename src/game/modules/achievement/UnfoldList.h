// A list in which a tap unfolds a row and folds the one before.
#pragma once

#include "game/base/View.h"
#include "game/records/achievement/AchieveInfoVO.h"
#include "kit/List.h"

namespace game::achievement {

class UnfoldList : public List {
public:
    explicit UnfoldList(CellFactory cells);

    /// All are folded.
    void show(const std::vector<Ref<AchieveInfoVO>>& entries, bool fromTheTop);
    bool isUnfolded(const Value& entry) const { return !entry.isNone() && entry == unfolded; }

private:
    void onTap();

    const Ref<ListCollection> rows = make<ListCollection>();
    Value unfolded;
};

}  // namespace game::achievement
