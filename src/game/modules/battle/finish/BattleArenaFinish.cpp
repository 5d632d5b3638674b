/*
 * Adds two rows to the common result screen, one for each side, with the merit of its first
 * player. The rows go below the rewards and above the buttons, and a message from the server may
 * follow at the end.
 */
#include "game/modules/battle/finish/BattleArenaFinish.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/records/battle/BattleArenaRewardData.h"

namespace game::battle {

namespace {

/// Returns the merit as players see it, which is ten times the server's number.
long long displayedMerit(const Value& merit) {
    return merit.toInt() * 10LL;
}

std::string meritText(long long merit) {
    constexpr int TEN_THOUSAND = 10000;
    if (merit < TEN_THOUSAND)
        return std::to_string(merit);
    // For example, 123450 becomes "12", the unit and "3450", while 20000 becomes "2" and the unit
    // without a remainder.
    return std::to_string(merit / TEN_THOUSAND) + text("rank_yi") +
           (merit % TEN_THOUSAND ? std::to_string(merit % TEN_THOUSAND) : "");
}

}  // namespace

std::string BattleArenaFinish::meritLine(const Value& user) {
    const long long change = displayedMerit(user["pointMsg"]);
    // The name must be escaped, because addSide() shows this line as markup.
    return escaped(user["userName"].toText()) + "   " + meritText(displayedMerit(user["point"])) +
           (change > 0 ? coloured("#00ff00", " + " + std::to_string(change))
                       : coloured("#ff0000", " - " + std::to_string(-change)));
}

void BattleArenaFinish::addDetails() {
    const auto arena = reward.as<BattleArenaRewardData>();
    const auto line = picture("copy/light-line", "modulesUI");
    line->setWidth(COLUMN_WIDTH);
    addRow(line, 14);
    addSide("own", arena->my_users);
    addSide("other", arena->your_users);
    addButtons();
    // After a defeat, the message appears only if the player gained no points.
    if (!arena->msg.empty() && (isWin() || arena->getPoint <= 0))
        addNotice(arena->msg);
}

// Each side has a row of its own, because two long names don't fit beside each other.
void BattleArenaFinish::addSide(std::string_view name, const Value& users) {
    const auto side = addRow(picture(name, "battle"), 10);
    // A side without players shows only its picture.
    if (users.items().empty())
        return;
    // The label joins the row of the picture, so it is added directly and not with addRow(), which
    // would begin a new row.
    const auto line = side->parent()->add(label("font24", meritLine(users.items().front())));
    line->setMarkup(true);
    // The height must be up to date before the label is centred on the picture.
    line->validate();
    line->place(side->width() + 20, side->y() + (side->height() - line->height()) / 2);
}

}  // namespace game::battle
