#include "game/modules/achievement/AchUnfoldListItemRenderer.h"

#include "engine/core/Event.h"
#include "engine/text/Characters.h"
#include "game/controls/Centre.h"
#include "game/controls/items/RewardRow.h"
#include "game/controls/items/RewardTile.h"
#include "game/manager/DataManager.h"
#include "game/modules/achievement/AchievementModel.h"
#include "game/modules/achievement/UnfoldList.h"
#include "game/records/common/AchievementData.h"

namespace game::achievement {

namespace {

constexpr double WIDTH = 638, FOLDED = 99, UNFOLDED = 333;
constexpr Point BAR{319, 31};
constexpr int TO_A_NUMBER = 1;
constexpr const char* GREEN = "#66ff00";

std::string targetOf(const AchieveInfoVO& achievement) {
    const auto row = DataManager::getAchievementDataByID(achievement.ach_id);
    if (!row)
        return {};
    if (row->ach_type_mode_id == TO_A_NUMBER)
        return fill(row->ach_target, {coloured(GREEN, std::to_string(achievement.ach_my_data) + "/" +
                                                          std::to_string(achievement.ach_st_data))});
    return fill(row->ach_target, {"<font color='" + std::string(GREEN) + "'>", "</font>"});
}

}  // namespace

void AchUnfoldListItemRenderer::initialize() {
    setSize(WIDTH, FOLDED);
    backdrop = add(picture("Achievement/infoBg", "modulesUI4", {30, 15, 10, 59}));
    bar = add(make<Image>());
    name = add(label(CustomLabel::FONT24_BOLD));
    medal = add(make<Image>(), 12, 6);
    question = add(picture("Achievement/questionMark", "modulesUI4"));
    shortTarget = add(label({.size = 20, .colour = 0xA79F8D}));
    shortTarget->setMarkup(true);
    addDetails();
}

void AchUnfoldListItemRenderer::addDetails() {
    details = add(make<Control>());
    details->setSize(WIDTH, UNFOLDED);
    const auto heading = [this](const char* key, double y) {
        return details->add(label({.size = 22, .colour = 0xFFD800, .bold = true}, text(key)), 22, y);
    };
    const auto words = [this](double y) {
        return details->add(paragraph({.size = 22, .bold = true}), 22, y, 311);
    };
    heading("achievement_target", 62);
    target = words(90);
    heading("achievement_achieve", 150);
    way = words(178);
    titleHeading = heading("achievement_title", 238);
    title = words(266);

    rewardPanel = details->add(make<Control>(), 344, 58);
    rewardPanel->setSize(277, 200);
    rewardPanel->add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 277, 200);
    rewardPanel->add(label({.size = 24, .colour = 0xEBCF91, .bold = true, .align = Align::Centre},
                           text("achievement_award")),
                     0, 8, 277);
    rewards = rewardPanel->add(rewardRow(cells<RewardTile>(84., 84.), 4), 4, 68, 269, 90);
    claim = details->add(button(CustomButton::BLUE48), 425, 270, 114, 48)->onTap(this, [this] {
        bubble("getAward", data());
    });
    claim->setName("claim");
}

void AchUnfoldListItemRenderer::commitData() {
    const auto achievement = data<AchieveInfoVO>();
    const auto* list = dynamic_cast<const UnfoldList*>(owner());
    if (!achievement)
        return;
    const bool isKnown = achievement->ach_id != 0, isUnfolded = list && list->isUnfolded(data());
    setHeight(isUnfolded ? UNFOLDED : FOLDED);
    backdrop->setWidth(WIDTH);
    backdrop->setHeight(height());
    const std::string grade = std::to_string(isKnown ? achievement->ach_quality : 900);
    bar->setTexture(texture("Achievement/bar_" + grade, "modulesUI4"));
    centreOn(bar, BAR);
    name->setText(achievement->ach_type_name);
    const bool isRewarded = achievement->award_flag >= AchieveInfoVO::REWARDED;
    name->setFormat(textFormat(24, isRewarded ? 0xFFD800 : 0xFFFFFF, true));
    centreOn(name, BAR);
    centreOn(question, {WIDTH / 2, FOLDED / 2});
    question->setVisible(!isKnown);
    setAllVisible(isKnown && !isUnfolded, medal, shortTarget);
    details->setVisible(isUnfolded);
    if (!isKnown)
        return;
    medal->setTexture(texture("Achievement/medal_" + grade, "modulesUI4"));
    const std::string words = targetOf(*achievement);
    shortTarget->setText(words);
    centreOn(shortTarget, {WIDTH / 2, 73});
    if (isUnfolded)
        showDetails(*achievement, words);
}

void AchUnfoldListItemRenderer::showDetails(const AchieveInfoVO& achievement, const std::string& words) {
    const auto row = DataManager::getAchievementDataByID(achievement.ach_id);
    target->setText(words);
    way->setText(row ? row->ach_info : "");
    title->setText(row ? row->ach_title : "");
    setAllVisible(achievement.ach_quality == AchieveInfoVO::GOLD, title, titleHeading);
    rewards->setDataProvider(make<ListCollection>(rewardsOf(achievement)));
    const int flag = std::clamp<int>(achievement.award_flag, AchieveInfoVO::REACHED, AchieveInfoVO::REWARDED);
    claim->setLabel(text("achievement_getAward" + std::to_string(flag)));
    claim->setEnabled(flag == AchieveInfoVO::REACHED);
}

void AchUnfoldListItemRenderer::touchHandler(Event& event) {
    for (const auto* part = dynamic_cast<DisplayObject*>(event.target()); part; part = part->parent())
        if (part == rewardPanel || part == claim)
            return;
    BaseListItemRenderer::touchHandler(event);
}

}  // namespace game::achievement
