/*
 * Uses the selection of the list only as a signal for a tap: it is cleared at once, and
 * `unfoldedEntry` holds the lasting state.
 */
#include "game/modules/achievement/UnfoldList.h"

namespace game::achievement {

UnfoldList::UnfoldList(CellFactory cells) : List(std::move(cells), Column{}) {
    setDataProvider(rows);
    on("change", this, &UnfoldList::onTap);
}

void UnfoldList::show(const std::vector<Ref<AchieveInfoVO>>& entries, bool scrollsToTop) {
    unfoldedEntry = {};
    rows->replaceAll(entries);
    if (scrollsToTop)
        scrollToStart();
}

void UnfoldList::onTap() {
    const auto achievement = selectedItem<AchieveInfoVO>();
    if (!achievement)
        return;
    // If the row stayed selected, a second tap on it would change nothing, and it could not be
    // folded.
    clearSelection();
    if (achievement->ach_id == 0)
        return;
    unfoldedEntry = isUnfolded(achievement) ? Value() : Value(achievement);
    rows->updateAll();
}

}  // namespace game::achievement
