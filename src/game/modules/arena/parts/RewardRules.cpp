/*
 * Collects the texts about rewards and titles, and shows them in a rules popup that the next tap
 * removes. The three public functions differ only in their texts and share openRules().
 */
#include "game/modules/arena/parts/RewardRules.h"

#include "game/controls/Create.h"
#include "game/controls/windows/RulesPopup.h"
#include "kit/TapElsewhere.h"

namespace game::arena {

namespace {

void openRules(std::string_view title, std::string_view rules) {
    RulesPopup* popup = RulesPopup::show(text(title), rules, {660, 560}).get();
    onTapAnywhere(popup, popup, [popup] { popup->removeFromParent(); });
}

}  // namespace

void showWeekRewards() {
    openRules("arena_rank", numberedTexts("arena_rank", 10));
}

void showDayRewards() {
    openRules("arena_dayReward", numberedTexts("arena_dayReward", 5) + "\n\n" +
                                     numberedTexts("arena_showReward", 2) + "\n\n" +
                                     numberedTexts("arena_show", 2));
}

void showTitles() {
    std::string titles = text("jieshao_2");
    // The text may hold a backslash followed by an n as two characters. Each pair becomes a real
    // line break. The loop ends because the replacement never contains the pair.
    for (std::size_t position; (position = titles.find("\\n")) != std::string::npos;)
        titles.replace(position, 2, "\n");
    openRules("jingzhengchenghao", text("jieshao_1") + "\n\n" + titles);
}

}  // namespace game::arena
