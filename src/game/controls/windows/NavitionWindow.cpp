/*
 * Arranges icon buttons and greyed previews in centred rows, and turns a tap into a message for
 * the scene module. Derived classes fill the two lists through addIcon() and addPreview(), and
 * layout() reads both to place what is visible. The name given to a button travels through its tap
 * handler to onTapIcon(), which raises the close event and passes the name on.
 */
#include "game/controls/windows/NavitionWindow.h"

#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/FilterManager.h"
#include "game/manager/ModuleManager.h"

namespace game {

namespace {

constexpr int ICONS_PER_ROW = 4;
constexpr Point ICON_SIZE{130, 136};
// The buttons are centred between the title and the lower border.
constexpr double TOP = 45, BOTTOM = 535;

}  // namespace

void NavitionWindow::initialize() {
    Window::initialize();
    setSize(770, 550);
    createTitle();
}

void NavitionWindow::createTitle() {
    addCentred(picture(title, "modulesUI"), -22)->setTouchable(false);
}

Ref<CustomButton> NavitionWindow::addIcon(const char* name, const char* picture) {
    auto icon = add(pictureButton(picture));
    icon->setName(name);
    icon->setSize(ICON_SIZE.x, ICON_SIZE.y);
    // The handler keeps only the pointer, so the characters of `name` must outlive the button, as
    // a string literal does.
    icon->onTap(this, [this, name] { onTapIcon(name); });
    icons.push_back(icon);
    return icon;
}

Ref<Container> NavitionWindow::addPreview(const char* pictureName, const std::string& text) {
    const auto preview = add(make<Container>());
    preview->setTouchable(false);
    const auto image = preview->add(picture(pictureName));
    image->setFilter(FilterManager::disabledFilter());
    image->setAlpha(0.75);
    const Rect textArea{15, 66, ICON_SIZE.x - 30, 28};
    preview->add(make<engine::Quad>(textArea.width, textArea.height, 0x140C08, 0.75), textArea.x, textArea.y);
    centreIn(preview->add(label({.size = 18, .colour = Ink::ACCENT, .bold = true}, text)), textArea);
    previews.push_back(preview);
    return preview;
}

void NavitionWindow::layout() {
    Window::layout();
    std::vector<DisplayObject*> visibleIcons;
    const auto addVisible = [&](const auto& objects) {
        for (const auto& object : objects)
            if (object->isVisible())
                visibleIcons.push_back(object.get());
    };
    addVisible(icons);
    addVisible(previews);
    // One gap is taken off because gaps lie only between icons: four icons of 130 with a gap of 20
    // need 4 * 150 - 20 = 580.
    const auto totalSize = [](double count, double size, double gap) { return count * (size + gap) - gap; };
    // Rounds up so that a partly filled row counts: 5 icons give (5 + 3) / 4 = 2 rows.
    const int rows = (int(visibleIcons.size()) + ICONS_PER_ROW - 1) / ICONS_PER_ROW;
    const double left = (width() - totalSize(ICONS_PER_ROW, ICON_SIZE.x, gap.x)) / 2;
    const double top = (TOP + BOTTOM - totalSize(rows, ICON_SIZE.y, gap.y)) / 2;
    // Index 5 lands in column 1 of row 1, counted from 0. A last row that is not full still starts
    // at the left.
    for (int i = 0; i < std::ssize(visibleIcons); ++i)
        visibleIcons[std::size_t(i)]->place(left + i % ICONS_PER_ROW * (ICON_SIZE.x + gap.x),
                                            top + i / ICONS_PER_ROW * (ICON_SIZE.y + gap.y));
}

void NavitionWindow::onTapIcon(const std::string& name) {
    dispatch(ControlsEvent::CLOSE);
    ModuleManager::tell("scene", "TapNavition", name);
}

}  // namespace game
