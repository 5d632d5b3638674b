#include "game/modules/levelReward/LevelRewardView.h"

#include "game/controls/Create.h"

namespace game::levelReward {

void LevelRewardView::initialize() {
    addLandscape();
    addRows(cells<LevelRewardRenderer>(), {40, 0, 880, 450});
}

int LevelRewardView::wantedRow() const {
    const auto& rows = model<CalendarModel>()->rows->items();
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
    strip = add(make<Image>(), 0, 2);
    const auto package = add(picture("levelReward/level-package", "modulesUI4"), 14, 8);
    package->setScale(0.7);
    sign = add(picture("levelReward", "modulesUI4"));
    tens = add(make<Image>());
    units = add(make<Image>());
    const auto ornament = add(picture("serverReward/7day_Bg", "modulesUI4"), 196, 20);
    ornament->setScaleX(-1);
    add(picture("serverReward/7day_Bg", "modulesUI4"), 664, 20);
    addRewards(cells<BaseAwardItemRenderer>(104., 150.), {213, 15, 433, 160});
    addButton(CustomButton::RED80, {722, 58, 112, 62});
}

void LevelRewardRenderer::commitData() {
    CalendarCell::commitData();
    const auto row = data<CalendarRow>();
    if (!row)
        return;
    const auto number = [](const std::string& name) { return texture("levelReward" + name, "modulesUI4"); };
    const int level = row->number;
    strip->setTexture(texture("calendar/row-" + std::to_string(std::min(3, 1 + level / 20)), "calendars"));
    strip->adoptSize();
    units->setTexture(number("/" + std::to_string(level % 10)));
    tens->setTexture(level >= 10 ? number("/" + std::to_string(level / 10 % 10)) : nullptr);
    // Centre the sign "Lv" and the digits of the level below the picture of the package.
    constexpr double SIGN = 38, DIGIT = 22, MIDDLE = 73;
    double x = MIDDLE - (SIGN + (level >= 10 ? 2 : 1) * DIGIT) / 2;
    for (const auto& [part, width] :
         {std::pair{sign, SIGN}, {tens, level >= 10 ? DIGIT : 0}, {units, DIGIT}}) {
        part->adoptSize();
        part->place(x, 128);
        x += width;
    }
}

}  // namespace game::levelReward
