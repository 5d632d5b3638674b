// The goals, one below the other.
#pragma once

#include "game/controls/windows/Window.h"
#include "kit/List.h"

namespace game::provisions {

/// Raises "onGetAwardRequest" with {ptask_id}.
class ProvisionsView : public Window {
public:
    void showRows();

protected:
    void initialize() override;

private:
    void onClaim(const Event& event);

    Ref<List> list;
};

}  // namespace game::provisions
