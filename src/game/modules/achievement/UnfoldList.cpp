#include "game/modules/achievement/UnfoldList.h"

namespace game::achievement {

UnfoldList::UnfoldList(CellFactory cells) : List(std::move(cells), Column{}) {
    setDataProvider(rows);
    on("change", this, &UnfoldList::onTap);
}

void UnfoldList::show(const std::vector<Ref<AchieveInfoVO>>& entries, bool fromTheTop) {
    unfolded = {};
    rows->replaceAll(entries);
    if (fromTheTop)
        scrollToStart();
}

void UnfoldList::onTap() {
    const auto tapped = selectedItem<AchieveInfoVO>();
    if (!tapped)
        return;
    clearSelection();
    if (tapped->ach_id == 0)
        return;
    unfolded = isUnfolded(tapped) ? Value() : Value(tapped);
    rows->updateAll();
}

}  // namespace game::achievement
