// The window with the tasks of the army pay, one below the other.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/provisions/ProvisionsModel.h"
#include "kit/List.h"

namespace game::provisions {

/// Raises "onGetAwardRequest" {ptask_id} when the player claims a reward.
class ProvisionsView : public ViewOf<ProvisionsModel, Window> {
public:
    /// Scrolls the list back to where it was when the player last claimed a reward.
    void restoreScrollPosition();

protected:
    void initialize() override;

private:
    void onClaim(const Event& event);

    Ref<List> list;
};

}  // namespace game::provisions
