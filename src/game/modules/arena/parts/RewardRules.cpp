#include "game/modules/arena/parts/RewardRules.h"

#include "game/controls/Create.h"
#include "game/controls/windows/RulesPopup.h"
#include "kit/TapElsewhere.h"

namespace game::arena {

namespace {

void open(std::string_view title, std::string_view rules) {
    RulesPopup* sheet = RulesPopup::show(text(title), rules, {660, 560}).get();
    onTapAnywhere(sheet, sheet, [sheet] { sheet->removeFromParent(); });
}

}  // namespace

void showWeekRewards() {
    open("arena_rank", numberedTexts("arena_rank", 10));
}

void showDayRewards() {
    open("arena_dayReward", numberedTexts("arena_dayReward", 5) + "\n\n" +
                                numberedTexts("arena_showReward", 2) + "\n\n" +
                                numberedTexts("arena_show", 3));
}

void showTitles() {
    std::string titles = text("jieshao_2");
    for (std::size_t at; (at = titles.find("\\n")) != std::string::npos;)
        titles.replace(at, 2, "\n");
    open("jingzhengchenghao", text("jieshao_1") + "\n\n" + titles);
}

}  // namespace game::arena
