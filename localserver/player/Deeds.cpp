/*
 * Keeps a total for each deed and detail in the player's own data, and tells the listeners about
 * every new deed. timesDone() adds up those totals over a range of details.
 */
#include "localserver/player/Deeds.h"

#include "localserver/player/SavedData.h"

namespace localserver {

namespace {

Value countsByDetail(Player& player, Deed deed) {
    return objectIn(player.own("deeds"), std::to_string(static_cast<int>(deed)));
}

}  // namespace

void Player::recordDeed(Deed deed, int detail, int times) {
    if (times <= 0)
        return;
    addToField(countsByDetail(*this, deed), std::to_string(detail), times);
    // A listener may drop the last other reference to the player, so this one holds him until the
    // loop ends.
    const Ref<Player> keepAlive = this;
    // The total is already raised here, so a listener that calls timesDone() finds this deed
    // counted.
    for (std::size_t i = 0; deedListeners && i < deedListeners->size(); ++i)
        (*deedListeners)[i](*this, DeedEvent{deed, detail, times});
}

int timesDone(Player& player, Deed deed, int minDetail, int maxDetail) {
    std::int64_t sum = 0;
    for (const auto& [detail, times] : countsByDetail(player, deed).members())
        if (const int number = Value(detail).toInt(); number >= minDetail && number <= maxDetail)
            sum += times.toInt();
    return Value(sum).toInt();
}

ProgressFunction timesDoneFunction(Deed deed, int minDetail, int maxDetail) {
    return [=](Player& player) { return timesDone(player, deed, minDetail, maxDetail); };
}

int levelOf(Player& player) {
    return player.number("level");
}

}  // namespace localserver
