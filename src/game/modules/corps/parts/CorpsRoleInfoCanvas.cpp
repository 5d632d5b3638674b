/*
 * Rearranges the general's canvas for viewing another member and puts it into a pop-up. The pop-up
 * passes the equipment and the member from the model to the canvas. A tap on a piece of equipment
 * opens its tip without buttons.
 */
#include "game/modules/corps/parts/CorpsRoleInfoCanvas.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/items/ItemTip.h"
#include "game/manager/Atlases.h"

namespace game::corps {

namespace {

constexpr double UPWARD_SHIFT = 40;

}  // namespace

void CorpsRoleInfoCanvas::initialize() {
    // The base class must run first, since the lines below move the parts from the places it gave
    // them.
    RoleInfoCanvas::initialize();
    for (const auto& part : std::initializer_list<Ref<DisplayObject>>{figure, listLeft, listRight, lblName})
        part->setY(part->y() - UPWARD_SHIFT);
    // Measured from the list after its shift, so the values move up with it.
    stats->place(31, listLeft->y() + 436);
    btnChangeCareer->setVisible(false);
    lblName->setX(148);
    lblName->setWidth(164);
    lblCareer->place(20, 12);
    lblLevelTitle->place(318, 12);
    lblLevel->place(368, 12);
    setAllVisible(true, lblCareer, lblLevelTitle, lblLevel);
}

void CorpsRoleInfoCanvas::showFigure() {
    figure->show(userData->career_id, userData->sex);
}

// Clears the selection, so that the player can tap the same slot again.
void CorpsRoleInfoCanvas::onChangeItem(Event& event) {
    auto* slotList = static_cast<List*>(event.currentTarget());
    const auto piece = slotList->selectedItem<RoleItemData>();
    // A change without a selection, such as after clearing it, ends here. The piece is therefore
    // read before the selection is cleared.
    if (!piece)
        return;
    slotList->clearSelection();
    if (!piece->isEmpty())
        ItemTip::show(piece, {}, ItemTip::NO_BUTTONS);
}

void CorpsRoleInfoCanvasPopup::initialize() {
    Popup::initialize();
    setSize(500, 620);
    Atlases::loadForWindow(this, "role");
    // Each addition pushes the close button up by one, so its index is looked up anew each time.
    // The later parts thus lie above the earlier ones but below the button.
    addAt(picture("role/background", "role"), indexOf(closeButton()))->place(10, 10, 480, 600);
    addAt(panel(Panel::PANEL_EIGHTTEEN), indexOf(closeButton()))->place(24, 24, 408, 40);
    // Add the canvas behind the close button. Otherwise the canvas would receive the taps on the button.
    addAt(canvas, indexOf(closeButton()))->place(20, 20);
}

void CorpsRoleInfoCanvasPopup::setCorpsRoleInfoCanvasData(const CorpsModel& guild) {
    // Has the canvas set up its parts before they receive data.
    canvas->validate();
    canvas->setLeftEquipdataProvider(guild.equipment.left);
    canvas->setRightEquipdataProvider(guild.equipment.right);
    canvas->setUserData(guild.inspectedMember);
}

}  // namespace game::corps
