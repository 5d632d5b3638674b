// A list in which at most one row is unfolded. A tap on a folded row unfolds it, and folds the row that was
// unfolded before. A tap on the unfolded row folds it. The rows of unknown achievements always stay folded.
#pragma once

#include "game/base/View.h"
#include "game/records/achievement/AchieveInfoVO.h"
#include "kit/List.h"

namespace game::achievement {

class UnfoldList : public List {
public:
    explicit UnfoldList(CellFactory cells);

    /// Shows these entries, all folded. If `scrollsToTop` is true, the list also scrolls to its first row.
    void show(const std::vector<Ref<AchieveInfoVO>>& entries, bool scrollsToTop);
    bool isUnfolded(const Value& entry) const { return !entry.isNone() && entry == unfoldedEntry; }

private:
    void onTap();

    const Ref<ListCollection> rows = make<ListCollection>();
    Value unfoldedEntry;
};

}  // namespace game::achievement
