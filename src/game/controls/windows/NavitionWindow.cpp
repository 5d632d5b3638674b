#include "game/controls/windows/NavitionWindow.h"

#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/manager/ModuleManager.h"

namespace game {

namespace {

constexpr int ICONS_PER_ROW = 4;
constexpr Point ICON{130, 136};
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
    icon->setSize(ICON.x, ICON.y);
    icon->onTap(this, [this, name] { onTapIcon(name); });
    icons.push_back(icon);
    return icon;
}

void NavitionWindow::layout() {
    Window::layout();
    std::vector<CustomButton*> shown;
    for (const auto& icon : icons)
        if (icon->isVisible())
            shown.push_back(icon.get());
    const auto total = [](double count, double size, double gap) { return count * (size + gap) - gap; };
    const int rows = (int(shown.size()) + ICONS_PER_ROW - 1) / ICONS_PER_ROW;
    const double left = (width() - total(ICONS_PER_ROW, ICON.x, gap.x)) / 2;
    const double top = (TOP + BOTTOM - total(rows, ICON.y, gap.y)) / 2;
    for (int i = 0; i < std::ssize(shown); ++i)
        shown[std::size_t(i)]->place(left + i % ICONS_PER_ROW * (ICON.x + gap.x),
                                     top + i / ICONS_PER_ROW * (ICON.y + gap.y));
}

void NavitionWindow::onTapIcon(const std::string& name) {
    dispatch(ControlsEvent::CLOSE);
    ModuleManager::tell("scene", "TapNavition", name);
}

}  // namespace game
