// The hall of merit: the classes, and the achievements of the one that is chosen.
#pragma once

#include "game/controls/TaskListItemRenderer.h"
#include "game/controls/windows/Window.h"
#include "game/modules/achievement/UnfoldList.h"

namespace game::achievement {

/// Raises "getAward" with an AchieveInfoVO.
class AchievementView : public Window {
public:
    /// The chosen class stays chosen.
    void showClasses();

protected:
    void initialize() override;

private:
    void showClass();

    Ref<List> classes;
    Ref<UnfoldList> achievements;
    int shown = 0;
};

class AchClassListItemRenderer : public TaskListItemRenderer {
protected:
    void initialize() override;
    void createCustomLabel() override;
    void commitData() override;
};

}  // namespace game::achievement
