#include "game/modules/tower/items/TowerFloorItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"

namespace game::tower {

namespace {

constexpr int BOSS = TowerFloorItemData::FLOORS - 1;
constexpr double STOREY = 100, STOREY_X = 90;

// Returns the position of a floor's flag. The flag of the boss is longer and has a lower position.
Point flagOf(int index) {
    return {index % 2 == 0 ? 406.0 : 2.0, (BOSS - index) * STOREY + (index == BOSS ? 58 : 14)};
}

}  // namespace

void TowerFloorItemRenderer::initialize() {
    for (int index = 0; index < std::ssize(floors); ++index)
        floors[index].storey = add(make<Image>(), STOREY_X, (BOSS - index) * STOREY);
    glow = add(light("glow", {190, 150}, 0xFFA040, 0.8));
    for (int index = 0; index < std::ssize(floors); ++index) {
        const Point corner = flagOf(index);
        floors[index].flag = add(make<Image>(), corner.x, corner.y);
        floors[index].words =
            add(paragraph({.size = 20, .bold = true, .align = Align::Centre}), corner.x, corner.y, 112);
    }
}

void TowerFloorItemRenderer::commitData() {
    const auto part = data<TowerFloorItemData>();
    if (!part)
        return;
    glow->setVisible(part->isNext);
    for (int index = 0; index < std::ssize(floors); ++index) {
        const bool isWon = index < part->floorClearNum, isNext = part->isNext && index == part->floorClearNum;
        const std::string number = std::to_string(part->floorPart * TowerFloorItemData::FLOORS + index + 1);
        const char* storey = isWon ? "lit" : index == BOSS ? "boss" : isNext ? "now" : "dark";
        const char* flag = index == BOSS ? "boss" : isWon ? "cleared" : isNext ? "now" : "ahead";
        const Floor& floor = floors[index];
        floor.storey->setTexture(texture(std::string("tower/storey-") + storey, "tower"));
        floor.storey->adoptSize();
        floor.flag->setTexture(texture(std::string("tower/flag-") + flag, "tower"));
        floor.flag->adoptSize();
        floor.words->setText((index == BOSS ? coloured(Ink::ACCENT, "BOSS") + "\n" : "") + "第" + number +
                             "层" + (isWon ? "\n" + coloured(Ink::ACCENT, "通关") : ""));
        // A text of one line is in the middle of the flag, so it begins lower.
        floor.words->setY(flagOf(index).y + (index == BOSS || isWon ? 10 : 22));
        if (isNext)
            centreIn(glow, floor.flag->bounds());
    }
}

}  // namespace game::tower
