/*
 * Draws one achievement as a row that is either folded to its name, medal and goal, or unfolded to
 * show instructions and rewards as well. initialize() creates the parts for both forms once, and
 * commitData() fills them and switches between the forms. Whether the row is unfolded is asked of
 * the owning UnfoldList and not stored here. showDetails() runs last, because it can raise the
 * height that commitData() has set. A tap on the claim button raises "getAward" with the row's
 * data.
 */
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

constexpr double WIDTH = 638, FOLDED_HEIGHT = 99, UNFOLDED_HEIGHT = 333;
constexpr Point NAME_BAR_CENTRE{319, 31};
/// The `ach_type_mode_id` of achievements whose goal is a number. Their rows also show the progress.
constexpr int COUNTED_GOAL = 1;
constexpr const char* GREEN = "#66ff00";

// Fills the gaps in the goal text from the table. An unknown achievement gives an empty text.
std::string goalTextOf(const AchieveInfoVO& achievement) {
    const auto row = DataManager::getAchievementDataByID(achievement.ach_id);
    if (!row)
        return {};
    // One value fills the text: with 3 of 10 reached, it is a green "3/10".
    if (row->ach_type_mode_id == COUNTED_GOAL)
        return withValues(row->ach_target, {coloured(GREEN, std::to_string(achievement.ach_my_data) + "/" +
                                                                std::to_string(achievement.ach_st_data))});
    // The two values are an opening and a closing tag, so the text itself decides which of its
    // words are green.
    return withValues(row->ach_target, {"<font color='" + std::string(GREEN) + "'>", "</font>"});
}

}  // namespace

void AchUnfoldListItemRenderer::initialize() {
    setSize(WIDTH, FOLDED_HEIGHT);
    background = add(picture("Achievement/infoBg", "modulesUI4", {30, 15, 10, 59}));
    nameBar = add(make<Image>());
    nameLabel = add(label(CustomLabel::FONT24_BOLD));
    medal = add(make<Image>(), 12, 6);
    questionMark = add(picture("Achievement/questionMark", "modulesUI4"));
    foldedGoal = add(label({.size = 20, .colour = 0xA79F8D}));
    // The goal contains font tags, which must be read as markup here.
    foldedGoal->setMarkup(true);
    addDetails();
}

void AchUnfoldListItemRenderer::addDetails() {
    details = add(make<Control>());
    details->setSize(WIDTH, UNFOLDED_HEIGHT);
    texts = details->add(make<VBox>(0), 22, 62);
    const auto addHeading = [this](const char* key) {
        return texts->add(label({.size = 22, .colour = 0xFFD800, .bold = true}, text(key)));
    };
    // The minimum height keeps the headings below in place when a text is short or empty.
    const auto addParagraph = [this] {
        const auto words = texts->add(paragraph({.size = 22, .bold = true}), 0, 0, 311);
        words->setMinHeight(56);
        return words;
    };
    addHeading("achievement_target");
    unfoldedGoal = addParagraph();
    addHeading("achievement_achieve");
    instructions = addParagraph();
    titleHeading = addHeading("achievement_title");
    titleLabel = addParagraph();

    rewardPanel = details->add(make<Control>(), 344, 58);
    rewardPanel->setSize(277, 200);
    rewardPanel->add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 277, 200);
    rewardPanel->add(label({.size = 24, .colour = 0xEBCF91, .bold = true, .align = Align::Centre},
                           text("achievement_award")),
                     0, 8, 277);
    rewards = rewardPanel->add(rewardRow(cells<RewardTile>(84., 84.), 4), 4, 68, 269, 90);
    // data() is read at the tap, so the event carries the achievement that the row shows then.
    btnClaim = details->add(button(CustomButton::BLUE48), 425, 270, 114, 48)->onTap(this, [this] {
        bubble("getAward", data());
    });
    btnClaim->setName("claim");
}

void AchUnfoldListItemRenderer::commitData() {
    const auto achievement = data<AchieveInfoVO>();
    const auto* list = dynamic_cast<const UnfoldList*>(owner());
    if (!achievement)
        return;
    // An `ach_id` of 0 marks an unknown achievement, which shows a question mark in place of medal
    // and goal. Without an UnfoldList as owner, the row stays folded.
    const bool isKnown = achievement->ach_id != 0, isUnfolded = list && list->isUnfolded(data());
    setHeight(isUnfolded ? UNFOLDED_HEIGHT : FOLDED_HEIGHT);
    background->setWidth(WIDTH);
    background->setHeight(height());
    const std::string quality = std::to_string(isKnown ? achievement->ach_quality : 900);
    nameBar->setTexture(texture("Achievement/bar_" + quality, "modulesUI4"));
    // Must follow setTexture(), because the bar is centred by the size of its new picture.
    centreOn(nameBar, NAME_BAR_CENTRE);
    nameLabel->setText(achievement->ach_type_name);
    const bool isRewarded = achievement->award_flag >= AchieveInfoVO::REWARDED;
    nameLabel->setFormat(textFormat(24, isRewarded ? 0xFFD800 : 0xFFFFFF, true));
    centreOn(nameLabel, NAME_BAR_CENTRE);
    centreOn(questionMark, {WIDTH / 2, FOLDED_HEIGHT / 2});
    questionMark->setVisible(!isKnown);
    setAllVisible(isKnown && !isUnfolded, medal, foldedGoal);
    details->setVisible(isUnfolded);
    if (!isKnown)
        return;
    medal->setTexture(texture("Achievement/medal_" + quality, "modulesUI4"));
    const std::string goalText = goalTextOf(*achievement);
    writeCentred(foldedGoal, goalText, 460, {WIDTH / 2, 73});
    if (isUnfolded)
        showDetails(*achievement, goalText);
}

void AchUnfoldListItemRenderer::showDetails(const AchieveInfoVO& achievement, const std::string& goalText) {
    // Without a row in the table, the instructions and the title are empty.
    const auto row = DataManager::getAchievementDataByID(achievement.ach_id);
    unfoldedGoal->setText(goalText);
    instructions->setText(row ? row->ach_info : "");
    titleLabel->setText(row ? row->ach_title : "");
    setAllVisible(achievement.ach_quality == AchieveInfoVO::GOLD_QUALITY, titleLabel, titleHeading);
    // Long texts make the row higher.
    for (const auto& words : {unfoldedGoal, instructions, titleLabel})
        words->validate();
    // The texts are validated first, so that the box stacks them by their final heights and the
    // bounds read below are current.
    texts->validate();
    const auto& lastText = titleLabel->isVisible() ? titleLabel : instructions;
    // Grows only when needed. With the box at 62, a last text ending at 300 gives 62 + 300 + 12 =
    // 374, while one ending at 250 gives 324 and the height stays 333.
    setHeight(std::max(UNFOLDED_HEIGHT, texts->y() + lastText->bounds().bottom() + 12));
    background->setHeight(height());
    rewards->setDataProvider(make<ListCollection>(rewardsOf(achievement)));
    // Flags above REWARDED count as REWARDED, as in commitData(), so the key of the label stays
    // within the known states.
    const int claimState =
        std::clamp<int>(achievement.award_flag, AchieveInfoVO::REACHED, AchieveInfoVO::REWARDED);
    btnClaim->setLabel(text("achievement_getAward" + std::to_string(claimState)));
    btnClaim->setEnabled(claimState == AchieveInfoVO::REACHED);
}

// Walks from the touched part up through its parents. Touches inside the reward panel or the claim
// button stop here and do not reach the row's own handling.
void AchUnfoldListItemRenderer::touchHandler(Event& event) {
    for (const auto* part = dynamic_cast<DisplayObject*>(event.target()); part; part = part->parent())
        if (part == rewardPanel || part == btnClaim)
            return;
    BaseListItemRenderer::touchHandler(event);
}

}  // namespace game::achievement
