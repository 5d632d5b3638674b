/*
 * Translates the server's reward entries for the cells of the dice board and for the display of
 * received rewards. Both use the same format table, so a new code has to be added only there.
 * Picture entries skip the translation and reach the cell as raw data.
 */
#include "game/modules/passFuns/BoardRewards.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/items/Rewards.h"

namespace game::passFuns {

namespace {

constexpr const char* PICTURE = "img";

const RewardFormat BOARD_REWARD_FORMAT{
    "award_type", "award_id", "num", {{"MAG", "MAG1"}, {"RP", "rongyu"}, {"I", "item"}, {"C", "card"}}};

bool isPicture(const Value& entry) {
    return entry["award_type"].toText() == PICTURE;
}

}  // namespace

Ref<ListCollection> boardRewards(const Value& entries) {
    const auto cells = make<ListCollection>();
    for (const Value& entry : entries) {
        // The entry stays unconverted because the cell reads `award_type` and `award_id` from it.
        // Converting the others one at a time keeps the server's order.
        if (isPicture(entry)) {
            cells->append(entry);
            continue;
        }
        for (const auto& reward : rewardsOf(Value::array({entry}), BOARD_REWARD_FORMAT))
            cells->append(reward);
    }
    return cells;
}

void showBoardRewards(const Value& entries, std::string_view heading) {
    auto rewards = rewardsOf(entries, BOARD_REWARD_FORMAT);
    std::erase_if(rewards, [](const auto& reward) { return reward->type == "card" || reward->type == "g"; });
    // A list that held only cards is empty by now, and then nothing is shown.
    if (!rewards.empty())
        showRewards(rewards, heading);
}

void BoxAwardItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    if (isPicture(data())) {
        base->setTexture(texture("copy/" + data()["award_id"].toText(), "modulesUI"));
        setAllVisible(true, base, imgBg);
        lblCaption->setText("");
        return;
    }
    if (const auto award = dataVO(); award && award->type != "card") {
        lblCaption->setText("×" + std::to_string(award->num));
        // The width is needed on the next line to centre the new text: in a cell 104 wide, a
        // caption of 40 starts at x 32.
        lblCaption->validate();
        lblCaption->setX((width() - lblCaption->width()) / 2);
    }
}

}  // namespace game::passFuns
