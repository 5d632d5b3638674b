/*
 * Lays out the page and its rows. For each row, LevelRewardRenderer::initialize() creates the
 * pictures, and commitData() chooses their textures and places from the level. The page itself
 * only decides which row to show, by the flags of the rows in the model.
 */
#include "game/modules/levelReward/LevelRewardView.h"

#include "game/controls/Create.h"

namespace game::levelReward {

void LevelRewardView::initialize() {
    addLandscape();
    addRows(cells<LevelRewardRenderer>(), {40, 0, 880, 450});
}

int LevelRewardView::rowToShow() const {
    const auto& rows = model()->rows->items();
    // The search compares the flag of each row with READY and stops at the first match. If only
    // the third and fifth rows are ready, the result is 2.
    const auto found = std::ranges::find(rows, CalendarRow::READY,
                                         [](const Value& row) { return row.as<CalendarRow>()->flag; });
    return found == rows.end() ? -1 : static_cast<int>(found - rows.begin());
}

LevelRewardRenderer::LevelRewardRenderer()
    : CalendarCell({{{"loginRaward_yilingqu"},
                     {"loginRaward_lingqu", true},
                     {"loginRaward_buling", false, false},
                     {"loginRaward_weidaoda", false, false}}}) {
}

void LevelRewardRenderer::initialize() {
    setSize(850, 180);
    // This picture and both digits have no texture yet, because they depend on the level.
    // commitData() sets them.
    background = add(make<Image>(), 0, 2);
    const auto package = add(picture("levelReward/level-package", "modulesUI4"), 14, 8);
    package->setScale(0.7);
    levelSign = add(picture("levelReward", "modulesUI4"));
    tensDigit = add(make<Image>());
    unitsDigit = add(make<Image>());
    const auto ornament = add(picture("serverReward/7day_Bg", "modulesUI4"), 196, 20);
    // The negative scale mirrors the picture, so that the ornaments on both sides of the rewards
    // face opposite ways.
    ornament->setScaleX(-1);
    add(picture("serverReward/7day_Bg", "modulesUI4"), 664, 20);
    addRewards(cells<BaseAwardItemRenderer>(104., 150.), {213, 15, 433, 160});
    addButton(CustomButton::RED80, {722, 58, 112, 62});
}

void LevelRewardRenderer::commitData() {
    CalendarCell::commitData();
    const auto row = data<CalendarRow>();
    // Without a row there is no level to read, so the pictures stay as they are.
    if (!row)
        return;
    const auto digitTexture = [](const std::string& name) {
        return texture("levelReward" + name, "modulesUI4");
    };
    const int level = row->number;
    // The background changes at levels 20 and 40 and then stays the same: level 15 gives 1, level
    // 20 gives 2, and level 75 gives min(3, 4) = 3.
    background->setTexture(
        texture("calendar/row-" + std::to_string(std::min(3, 1 + level / 20)), "calendars"));
    background->adoptTextureSize();
    unitsDigit->setTexture(digitTexture("/" + std::to_string(level % 10)));
    // Below level 10 the texture is cleared, so that no tens digit of an earlier row remains.
    tensDigit->setTexture(level >= 10 ? digitTexture("/" + std::to_string(level / 10 % 10)) : nullptr);
    // Centre the sign "Lv" and the digits of the level below the picture of the package.
    constexpr double SIGN_WIDTH = 38, DIGIT_WIDTH = 22, CENTRE_X = 73;
    // For level 45 the width is 38 + 2 * 22 = 82, so the sign starts at 73 - 41 = 32 and the
    // digits at 70 and 92. For level 7 the width is 60, the sign starts at 43 and the digit at 81.
    double x = CENTRE_X - (SIGN_WIDTH + (level >= 10 ? 2 : 1) * DIGIT_WIDTH) / 2;
    for (const auto& [part, width] : {std::pair{levelSign, SIGN_WIDTH},
                                      {tensDigit, level >= 10 ? DIGIT_WIDTH : 0},
                                      {unitsDigit, DIGIT_WIDTH}}) {
        part->adoptTextureSize();
        part->place(x, 128);
        x += width;
    }
}

}  // namespace game::levelReward
