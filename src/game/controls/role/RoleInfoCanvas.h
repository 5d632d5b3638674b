// The player's general between the ten slots of his equipment. Below him is his level, and on the right are
// his values. To show the general of another player, a derived class overrides the functions that read
// DataManager::userData.
//
// It raises "SelectedItem" after a tap on a slot, and "RemoveEquip" after a double tap. The data is the
// RoleItemData of the slot. There is no event for empty slots. "ChangeProfession" is raised by the button for
// another career.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"
#include "game/controls/role/HeroFigure.h"
#include "game/controls/role/PopupShow.h"
#include "game/controls/role/RoleStatBoxes.h"
#include "game/records/role/RoleEquipChangeData.h"
#include "kit/List.h"

namespace game {

class RoleInfoCanvas : public Control {
public:
    /// Shows this general. If only fields of the same record have changed, call invalidate(Flag::Data)
    /// instead.
    void setUserData(Ref<RoleUserData> general) { update(this, userData, std::move(general), Flag::Data); }
    void setLeftEquipdataProvider(Ref<ListCollection> slots) { listLeft->setDataProvider(std::move(slots)); }
    void setRightEquipdataProvider(Ref<ListCollection> slots) {
        listRight->setDataProvider(std::move(slots));
    }
    /// Sets the selected slot in both lists; -1 for none.
    void setSelectedIndex(int index);
    /// Shows how the general's values have changed. The lines appear over the figure, and after a moment they
    /// rise and fade.
    void showEquipAbilityChange(const std::vector<Ref<RoleEquipChangeData>>& lines);

protected:
    void initialize() override;
    void draw() override;
    virtual void commitData();
    virtual void addExperience();
    virtual void showExperience();
    virtual void showFigure();
    virtual void onChangeItem(Event& event);

    Ref<RoleUserData> userData;
    Ref<HeroFigure> figure;
    Ref<List> listLeft, listRight;
    Ref<RoleStatBoxes> stats;
    Ref<CustomButton> btnChangeCareer;
    Ref<CustomLabel> lblName, lblExpRateDetail;
    /// These labels are filled but hidden. Classes that show another player make them visible.
    Ref<CustomLabel> lblCareer, lblLevelTitle, lblLevel;

private:
    Ref<List> addEquipmentList(std::string_view name, double x);
    void addChangeNote();
    void showLevel();
    void onDoubleTap(Event& event);

    Ref<Image> imgExp;
    Ref<CustomLabel> lblUserLevel, lblChange;
    Ref<Container> changeNote;
    Ref<Panel> changePanel;
    Ref<Tween> noteTween;
    const Ref<PopupShow> helpPopup = adopt(make<PopupShow>());
};

}  // namespace game
