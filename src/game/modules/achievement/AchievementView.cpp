/*
 * Builds the two lists of the window and keeps them in step. The list of classes is bound to the
 * model's collection, while the list of achievements is filled from the selected class, both when
 * the selection changes and when new data arrives.
 */
#include "game/modules/achievement/AchievementView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/modules/achievement/AchUnfoldListItemRenderer.h"

namespace game::achievement {

void AchievementView::initialize() {
    Atlases::loadForWindow(this, "achievement");
    add(picture("Achievement/hall", "achievement"), 11, 9);
    Window::initialize();
    classes = add(make<List>(cells<AchClassListItemRenderer>(), Column{.gap = 5}), 38, 84, 240, 380);
    classes->setName("classes");
    classes->setDataProvider(model()->classes);
    classes->on("change", this, &AchievementView::showSelectedClass);
    achievements = add(make<UnfoldList>(cells<AchUnfoldListItemRenderer>()), 302, 82, 638, 540);
    achievements->setName("achievements");
    achievements->on("getAward", this, [this](Event& event) { dispatch("getAward", event.data); });
}

void AchievementView::showClasses() {
    if (!classes)
        return;
    // Selecting the first class fills the other list through "change". If a class is already
    // selected, its index does not change, so its achievements have to be shown again directly.
    if (classes->selectedIndex() < 0)
        classes->setSelectedIndex(0);
    else
        showSelectedClass();
}

void AchievementView::showSelectedClass() {
    const auto selectedClass = classes->selectedItem<AchieveClassInfoVO>();
    if (!selectedClass)
        return;
    // std::exchange returns the class shown before. Going from class 1 to class 3 scrolls to the
    // top, but a reload of class 3, such as after a claim, keeps the scroll position.
    achievements->show(
        selectedClass->ach_class_data,
        std::exchange(shownClassId, selectedClass->ach_class_id) != selectedClass->ach_class_id);
}

void AchClassListItemRenderer::initialize() {
    TaskListItemRenderer::initialize();
    setSize(227, 50);
    btnTask->setWidth(227);
    imgFinish->place(0, 0);
}

void AchClassListItemRenderer::createCustomLabel() {
    lblTaskName = btnTask->add(label({.size = 24, .colour = 0xFFE4AB, .bold = true}));
    lblTaskName->setTouchable(false);
}

void AchClassListItemRenderer::commitData() {
    const auto achievementClass = data<AchieveClassInfoVO>();
    showName(achievementClass->ach_class_name);
    imgFinish->setVisible(achievementClass->ach_class_status != 0);
}

}  // namespace game::achievement
