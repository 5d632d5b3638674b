/*
 * Draws one page of the tower as five floors with a flag each. The controls are created once, and
 * commitData() gives them new pictures and texts whenever the row gets another page. Index 0 is
 * the lowest floor of the page, the last index is the boss on top.
 */
#include "game/modules/tower/items/TowerFloorItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"

namespace game::tower {

namespace {

constexpr int BOSS_INDEX = TowerFloorItemData::FLOORS_PER_PAGE - 1;
constexpr double FLOOR_HEIGHT = 100, FLOOR_X = 90;

// Returns the position of a floor's flag. The flag of the boss is longer and has a lower position.
Point flagPosition(int index) {
    // Even floors have the flag on the right, odd ones on the left. Index 0 gives {406, 4 * 100 +
    // 14 = 414}, the boss {406, 58}.
    return {index % 2 == 0 ? 406.0 : 2.0,
            (BOSS_INDEX - index) * FLOOR_HEIGHT + (index == BOSS_INDEX ? 58 : 14)};
}

}  // namespace

void TowerFloorItemRenderer::initialize() {
    for (int index = 0; index < std::ssize(floors); ++index)
        floors[index].imgFloor = add(make<Image>(), FLOOR_X, (BOSS_INDEX - index) * FLOOR_HEIGHT);
    // Added between the floors and the flags, so that it shines over the former and behind the
    // latter.
    glow = add(light("glow", {190, 150}, 0xFFA040, 0.8));
    for (int index = 0; index < std::ssize(floors); ++index) {
        const Point position = flagPosition(index);
        floors[index].imgFlag = add(make<Image>(), position.x, position.y);
        floors[index].lblFlag =
            add(paragraph({.size = 20, .bold = true, .align = Align::Centre}), position.x, position.y, 112);
    }
}

void TowerFloorItemRenderer::commitData() {
    const auto page = data<TowerFloorItemData>();
    if (!page)
        return;
    glow->setVisible(page->isNext);
    for (int index = 0; index < std::ssize(floors); ++index) {
        // The next floor follows the cleared ones: with floorPart 2 and 2 cleared floors it is
        // index 2, and its number is 2 * 5 + 2 + 1 = 13.
        const bool isWon = index < page->floorClearNum, isNext = page->isNext && index == page->floorClearNum;
        const std::string number =
            std::to_string(page->floorPart * TowerFloorItemData::FLOORS_PER_PAGE + index + 1);
        // The order of the cases differs on purpose for the two pictures: a boss who has been
        // beaten gets a lit floor but keeps his own flag.
        const char* floorPicture = isWon ? "lit" : index == BOSS_INDEX ? "boss" : isNext ? "now" : "dark";
        const char* flagPicture = index == BOSS_INDEX ? "boss" : isWon ? "cleared" : isNext ? "now" : "ahead";
        const Floor& floor = floors[index];
        floor.imgFloor->setTexture(texture(std::string("tower/storey-") + floorPicture, "tower"));
        floor.imgFloor->adoptTextureSize();
        floor.imgFlag->setTexture(texture(std::string("tower/flag-") + flagPicture, "tower"));
        floor.imgFlag->adoptTextureSize();
        floor.lblFlag->setText((index == BOSS_INDEX ? coloured(Ink::ACCENT, "BOSS") + "\n" : "") + "第" +
                               number + "层" + (isWon ? "\n" + coloured(Ink::ACCENT, "通关") : ""));
        // A text of one line is in the middle of the flag, so it begins lower.
        floor.lblFlag->setY(flagPosition(index).y + (index == BOSS_INDEX || isWon ? 10 : 22));
        if (isNext)
            centreIn(glow, floor.imgFlag->bounds());
    }
}

}  // namespace game::tower
