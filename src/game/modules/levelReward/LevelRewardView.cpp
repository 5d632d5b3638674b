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
    tens = add(make<Image>(), 50, 128);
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
    // The first package stands for itself: "Lv" takes the place of its missing digit.
    tens->setTexture(level >= 10  ? number("/" + std::to_string(level / 10 % 10))
                     : level == 5 ? number("")
                                  : nullptr);
    // The cell may have shown another level, and "Lv" is wider than a digit.
    tens->adoptSize();
    units->place(level >= 10 ? 72 : level == 5 ? 84 : 61, 128);
}

}  // namespace game::levelReward
