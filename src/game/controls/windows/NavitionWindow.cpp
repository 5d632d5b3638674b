#include "game/controls/windows/NavitionWindow.h"

#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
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
    icon->onTap(this, [this, name] { onTapIcon(name); });
    icons.push_back(icon);
    return icon;
}

void NavitionWindow::layout() {
    Window::layout();
    std::vector<CustomButton*> visibleIcons;
    for (const auto& icon : icons)
        if (icon->isVisible())
            visibleIcons.push_back(icon.get());
    const auto totalSize = [](double count, double size, double gap) { return count * (size + gap) - gap; };
    const int rows = (int(visibleIcons.size()) + ICONS_PER_ROW - 1) / ICONS_PER_ROW;
    const double left = (width() - totalSize(ICONS_PER_ROW, ICON_SIZE.x, gap.x)) / 2;
    const double top = (TOP + BOTTOM - totalSize(rows, ICON_SIZE.y, gap.y)) / 2;
    for (int i = 0; i < std::ssize(visibleIcons); ++i)
        visibleIcons[std::size_t(i)]->place(left + i % ICONS_PER_ROW * (ICON_SIZE.x + gap.x),
                                            top + i / ICONS_PER_ROW * (ICON_SIZE.y + gap.y));
}

void NavitionWindow::onTapIcon(const std::string& name) {
    dispatch(ControlsEvent::CLOSE);
    ModuleManager::tell("scene", "TapNavition", name);
}

}  // namespace game
