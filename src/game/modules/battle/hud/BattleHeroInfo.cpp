/*
 * Shows the attributes of one general in a single shared pop-up. Each call of show refills the
 * same panel, moves it and adds it to the battle layer if it is not on the stage yet. A weak
 * reference remembers the panel, so that close can find it without creating it or keeping it
 * alive.
 */
#include "game/modules/battle/hud/BattleHeroInfo.h"

#include "game/controls/Create.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"
#include "game/records/battle/BattleUserData.h"
#include "game/records/common/CareerData.h"
#include "kit/TapElsewhere.h"

namespace game::battle {

namespace {

Weak<BattleHeroInfo>& lastShown() {
    static Weak<BattleHeroInfo> info;
    return info;
}

std::string careerName(const std::string& id) {
    const auto career = DataManager::careerMap.find(Value(id).toInt());
    return career == DataManager::careerMap.end() ? text("battle-guaiwu") : career->second->name;
}

}  // namespace

void BattleHeroInfo::show(const BattleUserData& user, Point position) {
    auto& info = sharedInstance<BattleHeroInfo>();
    lastShown() = &info;
    info.setData(user);
    // Needs the height that setData has just computed. If the screen is 640 high and the panel
    // 300, y is at most 340.
    info.place(position.x, std::min(position.y, GameConfig::gameHeight - info.height()));
    if (!info.isOnStage())
        CustomPopUpManager::addPopUp(&info, LayerManager::battle(), false, false);
}

void BattleHeroInfo::close() {
    if (const Ref<BattleHeroInfo> info = lastShown().lock())
        info->removeFromParent();
}

BattleHeroInfo::BattleHeroInfo() : Panel(PANEL_TWENTYONE) {
    const FontOptions lines{.size = 20, .bold = true, .leading = 5};
    setSize(290, 360);
    title = add(label({.size = 20, .bold = true, .align = Align::Centre}), 0, 18, 290);
    // Captions and values are two labels with the same font, leading and y, so that their lines
    // stand side by side. The order of the lines in setData must therefore match the caption text.
    captions = add(label(lines, text("battle-shuxing")), 28, 52);
    values = add(label(lines), 150, 52, 122);
    onTapElsewhere(this, this, [this] { removeFromParent(); });
}

void BattleHeroInfo::setData(const BattleUserData& user) {
    std::string lines =
        std::to_string(user.hp) + "/" + std::to_string(user.max_hp) + "\n" + careerName(user.career);
    for (const int number : {user.level, user.mst_critical, user.sol_tough, user.sol_hit, user.sol_critical,
                             user.sol_block, user.left_card, user.ready_card})
        lines += "\n" + std::to_string(number);
    title->setText(user.name);
    values->setText(lines);
    // Lays out the new text now, so that the height read below belongs to it and not to the
    // previous general.
    values->validate();
    setHeight(values->y() + values->height() + 24);
}

}  // namespace game::battle
