/*
 * Lays out a general with his equipment, name, experience and values, and turns taps on the slots
 * into events. New data marks the control as invalid; draw then calls commitData, which fills the
 * labels, the value boxes, the experience bar and the figure. The level below the figure takes
 * another path: it comes from DataManager::userData and follows the "level" event of that record.
 * The note about changed values is a single object that is reset and animated again for each call.
 */
#include "game/controls/role/RoleInfoCanvas.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/items/RoleItemItemRenderer.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CareerData.h"
#include "game/records/common/UserData.h"
#include "game/records/role/RoleItemData.h"

namespace game {

namespace {

constexpr double WIDTH = 460;
constexpr double CHANGE_NOTE_Y = 270;

}  // namespace

void RoleInfoCanvas::initialize() {
    setSize(WIDTH, 530);
    figure = add(make<HeroFigure>(), (WIDTH - HeroFigure::WIDTH) / 2, 79);
    stats = add(make<RoleStatBoxes>(), 480, 2);
    listLeft = addEquipmentList("leftEquip", 8);
    listRight = addEquipmentList("rightEquip", 368);
    lblName = add(label({.size = 24, .bold = true, .align = Align::Centre}), 0, 52, WIDTH);
    lblName->setTouchable(false);
    addExperience();

    btnChangeCareer =
        add(button("yellow40"), 180, 0, 100, 50)->onTap(this, [this] { dispatch("ChangeProfession"); });
    btnChangeCareer->setIcon(texture("change", "wordart"));
    btnChangeCareer->setName("btnChangeCareer");
    lblCareer = add(label("font20_bold"), 20, 20);
    lblLevelTitle = add(label("font20_bold", text("role_heroLv")), 350, 20);
    lblLevel = add(label("font20_bold"), 400, 20);
    setAllVisible(false, lblCareer, lblLevelTitle, lblLevel);
    // The note is added last, so that it lies above the figure and the slots.
    addChangeNote();
}

void RoleInfoCanvas::addChangeNote() {
    changeNote = add(make<Container>());
    // Taps during the animation reach the controls beneath the note.
    changeNote->setTouchable(false);
    changeNote->setVisible(false);
    changePanel = changeNote->add(panel("panel_EIGHTTEEN"), 135, 0);
    lblChange = changeNote->add(paragraph({.size = 32, .bold = true, .align = Align::Centre}), 0, 6, WIDTH);
}

Ref<List> RoleInfoCanvas::addEquipmentList(std::string_view name, double x) {
    const auto list = add(make<List>(cells<RoleEquipItemRenderer>(), Column{.gap = 1}), x, 78, 85, 430);
    list->setName(name);
    list->setScrolling(Scrolling::Off);
    list->on("change", this, &RoleInfoCanvas::onChangeItem);
    list->on(ControlsEvent::DOUBLE_TAP, this, &RoleInfoCanvas::onDoubleTap);
    return list;
}

void RoleInfoCanvas::addExperience() {
    add(picture("level_bg", "sceneIcons"), 78, 528);
    lblUserLevel = add(label({.size = 20, .bold = true, .align = Align::Centre}), 78, 535, 44);
    add(picture("role/progress-bg", "modulesUI"), 125, 538);
    imgExp = add(picture("role/progress", "modulesUI"), 130, 540, 200, 16);
    imgExp->setClip(Rect{});
    lblExpRateDetail = add(label({.size = 18, .bold = true, .align = Align::Centre}), 125, 562, 210);
    add(pictureButton("question", {}, {}, "sceneIcons"), 342, 526)
        ->onTap(this, [this] { CustomPopUpManager::addPopUp(helpPopup.get(), nullptr, true); })
        ->setName("btnShow");
    DataManager::userData->on("level", this, &RoleInfoCanvas::showLevel);
    // The event only reports later changes, so the present level needs a direct call.
    showLevel();
}

void RoleInfoCanvas::showLevel() {
    lblUserLevel->setText(std::to_string(DataManager::userData->level));
}

void RoleInfoCanvas::draw() {
    // commitData and the functions it calls use userData without a check, so they must not run
    // before a general has been set.
    if (isInvalid(Flag::Data) && userData)
        commitData();
}

void RoleInfoCanvas::commitData() {
    const auto career = DataManager::careerMap.find(userData->career_id);
    lblName->setText(userData->nickname);
    // For an unknown career_id, only the caption is shown.
    lblCareer->setText(text("role_heroCareer") +
                       (career == DataManager::careerMap.end() ? "" : career->second->name));
    lblLevel->setText(std::to_string(userData->level));
    stats->show(*userData);
    showExperience();
    showFigure();
}

void RoleInfoCanvas::showExperience() {
    // A max_exp of 0 or less gives a full bar and avoids a division by zero. The factor 1.0
    // prevents an integer division, which would drop the fraction.
    const double share =
        userData->max_exp > 0 ? std::clamp(1.0 * userData->exp / userData->max_exp, 0.0, 1.0) : 1;
    // The visible width runs from 10 to 200. With 50 of 200 points, the share is 0.25 and the
    // width 10 + 47.5 = 57.5. The division by scaleX converts this into the unscaled units of the
    // picture.
    imgExp->setClip(Rect{0, 0, (10 + 190 * share) / imgExp->scaleX(), imgExp->height()});
    lblExpRateDetail->setText(std::to_string(userData->exp) + " / " + std::to_string(userData->max_exp));
}

void RoleInfoCanvas::showFigure() {
    figure->show(DataManager::userData->career_id, DataManager::userData->sex);
}

void RoleInfoCanvas::setSelectedIndex(int index) {
    listLeft->setSelectedIndex(index);
    listRight->setSelectedIndex(index);
}

void RoleInfoCanvas::onChangeItem(Event& event) {
    auto* list = static_cast<List*>(event.currentTarget());
    const auto piece = list->selectedItem<RoleItemData>();
    // An empty slot loses its selection at once. If that raises "change" again, there is no
    // selected item and nothing happens.
    if (piece && piece->isEmpty())
        list->clearSelection();
    else if (piece)
        dispatch("SelectedItem", piece);
}

void RoleInfoCanvas::onDoubleTap(Event& event) {
    if (!event.data.as<RoleItemData>()->isEmpty())
        dispatch("RemoveEquip", event.data);
}

void RoleInfoCanvas::showEquipAbilityChange(const std::vector<Ref<RoleEquipChangeData>>& lines) {
    // An earlier animation would otherwise go on moving and fading the note that is reset below.
    if (noteTween)
        noteTween->cancel();
    std::string markup;
    for (const auto& line : lines)
        markup +=
            (markup.empty() ? "" : "<br>") +
            coloured(line->changeType == RoleEquipChangeData::LOSS ? "#ff0000" : "#00ff00", line->wordStr);
    lblChange->setText(markup);
    // The label must be laid out now, because the next line fits the panel to its new height.
    lblChange->validate();
    changePanel->setSize(190, lblChange->height() + 14);
    changeNote->setVisible(!lines.empty());
    changeNote->setY(CHANGE_NOTE_Y);
    changeNote->setAlpha(1);
    // One tween fades the note and, after the delay, lifts it from y = 270 to 170. It is kept so
    // that the next call can cancel it.
    noteTween = fadeTo(changeNote.get(), 0, 1);
    noteTween->animate(&DisplayObject::y, &DisplayObject::setY, CHANGE_NOTE_Y - 100)->setDelay(0.7);
}

}  // namespace game
