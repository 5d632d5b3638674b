// The achievements window: a list of classes, and the achievements of the selected class.
#pragma once

#include "game/controls/TaskListItemRenderer.h"
#include "game/controls/windows/Window.h"
#include "game/modules/achievement/AchievementModel.h"
#include "game/modules/achievement/UnfoldList.h"

namespace game::achievement {

/// Raises "getAward" with the AchieveInfoVO whose rewards the player claims.
class AchievementView : public ViewOf<AchievementModel, Window> {
public:
    /// Shows the classes of the model. The selected class stays selected; if there is none, the first class
    /// is selected.
    void showClasses();

protected:
    void initialize() override;

private:
    void showSelectedClass();

    Ref<List> classes;
    Ref<UnfoldList> achievements;
    int shownClassId = 0;
};

/// One class in the list. A mark shows that a reward of this class can be claimed.
class AchClassListItemRenderer : public TaskListItemRenderer {
protected:
    void initialize() override;
    void createCustomLabel() override;
    void commitData() override;
};

}  // namespace game::achievement
