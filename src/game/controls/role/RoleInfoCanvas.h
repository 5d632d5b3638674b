// The general between the ten places of his equipment, with his level below and his values to the right. It
// shows the player's own one; whoever shows another overrides what tells of the player.
//
// Raises "SelectedItem" and, for a double tap, "RemoveEquip", each with the RoleItemData of a place that is
// not empty; and "ChangeProfession".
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
    /// For a record that changed in place, invalidate the data.
    void setUserData(Ref<RoleUserData> general) { update(this, userData, std::move(general), Flag::Data); }
    void setLeftEquipdataProvider(Ref<ListCollection> places) {
        listLeft->setDataProvider(std::move(places));
    }
    void setRightEquipdataProvider(Ref<ListCollection> places) {
        listRight->setDataProvider(std::move(places));
    }
    /// In both lists.
    void setSelectedIndex(int index);
    /// The lines stand over the figure for a moment, then rise and fade.
    void showEquipAbilityChange(const std::vector<Ref<RoleEquipChangeData>>& lines);

protected:
    void initialize() override;
    void draw() override;
    virtual void commitData();
    virtual void addExperience();
    virtual void showExperience();
    virtual void showFigure();
    virtual void onChangeItem(Event& event);
    void onDispose() override;

    Ref<RoleUserData> userData;
    Ref<HeroFigure> figure;
    Ref<List> listLeft, listRight;
    Ref<RoleStatBoxes> stats;
    Ref<CustomButton> btnChangeCareer;
    Ref<CustomLabel> lblName, lblExpRateDetail;
    /// Filled, and hidden: for those who show another player.
    Ref<CustomLabel> lblCareer, lblLvWod, lblLv;

private:
    Ref<List> addPlaces(std::string_view name, double x);
    void addChangeNote();
    void showLevel();
    void onDoubleTap(Event& event);

    Ref<Image> imgExp;
    Ref<CustomLabel> lblBadge, lblChange;
    Ref<Container> note;
    Ref<Panel> notePlate;
    Ref<Tween> rising;
    const Ref<PopupShow> help = make<PopupShow>();
};

}  // namespace game
