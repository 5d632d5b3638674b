/*
 * Lays out the window in initialize() and fills it in draw(). setFloor() only turns the floor into
 * a group number and stores it; draw() later looks up the record of that group and writes the two
 * titles and the three rewards.
 */
#include "game/modules/tower/parts/TowerRewardWin.h"

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/modules/tower/parts/TextBackground.h"
#include "game/records/tower/TowerFloorItemData.h"
#include "game/records/tower/TowerRewardData.h"

namespace game::tower {

namespace {

constexpr double WIDTH = 480, HEIGHT = 368;
constexpr int FLOORS = TowerFloorItemData::FLOORS_PER_PAGE;

// Returns the title for the floors on which the player gets these rewards only with luck. From the second
// group on, the first of these floors belongs to the group below.
std::string possibleRewardsTitle(int group) {
    // Leaves out the group's last floor, which draw() names in the title for the certain rewards:
    // for group 2, this is 9, and there it is 10.
    const int lastFloor = group * FLOORS - 1;
    const int firstFloor = group == 1 ? 1 : lastFloor - FLOORS + (group == 2 ? 1 : 0);
    return std::to_string(firstFloor) + "层至" + std::to_string(lastFloor) + "层有概率掉落：";
}

}  // namespace

void TowerRewardWin::initialize() {
    Window::initialize();
    setSize(WIDTH, HEIGHT);
    // The background: a part of the tower's night sky.
    const auto background = add(make<Container>(), 10, 10);
    // Moved up by 250, so the clip of 460 x 348 shows a lower part of the picture and leaves a
    // margin of 10 on each side.
    background->add(picture("tower/night", "tower"), 0, -250);
    background->setClip(Rect{0, 0, WIDTH - 20, HEIGHT - 20});
    add(textBackground(), 26, 30, 300, 82);
    lblCertain = add(label({.size = 24, .colour = Ink::ACCENT, .bold = true}), 46, 40);
    lblPossible = add(label(20, 0xFFFFFF), 46, 76);
    for (std::size_t index = 0; index < rewards.size(); ++index) {
        const double x = 26 + 145.0 * static_cast<double>(index);
        add(textBackground(), x, 200, 136, 142);
        centreOn(add(picture("unlock-bg", "sceneIcons")), {x + 68, 254});
        rewards[index].icon = add(make<Image>(), x + 33, 219);
        rewards[index].lblText = add(label({.size = 20, .align = Align::Centre}), x, 308, 136);
    }
    // The content was added after Window::initialize() and would cover the border. Once the border
    // is on top, it must not take touches meant for the content, and the close button has to go
    // above it.
    bringToFront(border());
    border()->setTouchable(false);
    bringToFront(closeButton());
}

void TowerRewardWin::setFloor(int floor) {
    // Floors 1 to 5 give group 1, since (5 - 1) / 5 is 0; floor 6 gives group 2.
    update(this, floorGroup, (floor - 1) / FLOORS + 1, Flag::Data);
}

void TowerRewardWin::draw() {
    Window::draw();
    // Only invalid data causes a lookup. Any other redraw, or a group without a record, leaves the
    // shown content as it is.
    const auto rewardData = isInvalid(Flag::Data) ? DataManager::getTowerRewardDataByID(floorGroup) : nullptr;
    if (!rewardData)
        return;
    lblCertain->setText("第" + std::to_string(floorGroup * FLOORS) + "层必定掉落：");
    lblPossible->setText(possibleRewardsTitle(floorGroup));
    const std::pair<int, std::string> iconsAndTexts[] = {{rewardData->firstId, rewardData->firstTxt},
                                                         {rewardData->secondId, rewardData->secondTxt},
                                                         {rewardData->thirdId, rewardData->thirdTxt}};
    for (std::size_t index = 0; index < rewards.size(); ++index) {
        rewards[index].icon->setTexture(texture(std::to_string(iconsAndTexts[index].first), "items"));
        rewards[index].icon->adoptTextureSize();
        rewards[index].lblText->setText(iconsAndTexts[index].second);
    }
}

}  // namespace game::tower
