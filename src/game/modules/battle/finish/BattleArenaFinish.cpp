#include "game/modules/battle/finish/BattleArenaFinish.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/records/battle/BattleArenaRewardData.h"

namespace game::battle {

namespace {

/// Returns the merit as players see it, which is ten times the server's number.
long long displayedPoints(const Value& points) {
    return points.toInt() * 10LL;
}

std::string ratingText(long long points) {
    constexpr int UNIT = 10000;
    if (points < UNIT)
        return std::to_string(points);
    return std::to_string(points / UNIT) + text("rank_yi") +
           (points % UNIT ? std::to_string(points % UNIT) : "");
}

}  // namespace

std::string BattleArenaFinish::ratingLine(const Value& user) {
    const long long change = displayedPoints(user["pointMsg"]);
    return escaped(user["userName"].toText()) + "   " + ratingText(displayedPoints(user["point"])) +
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
    if (!arena->msg.empty() && (isWin() || arena->getPoint <= 0))
        addNotice(arena->msg);
}

// Each side has a row of its own, because two long names don't fit beside each other.
void BattleArenaFinish::addSide(std::string_view name, const Value& users) {
    const auto side = addRow(picture(name, "battle"), 10);
    if (users.items().empty())
        return;
    const auto line = side->parent()->add(label("font24", ratingLine(users.items().front())));
    line->setMarkup(true);
    line->validate();
    line->place(side->width() + 20, side->y() + (side->height() - line->height()) / 2);
}

}  // namespace game::battle
