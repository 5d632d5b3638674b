#include "localserver/player/Deeds.h"

#include "localserver/player/Kept.h"

namespace localserver {

namespace {

Value countsOf(Player& player, Deed deed) {
    return objectIn(player.own("deeds"), std::to_string(static_cast<int>(deed)));
}

}  // namespace

void Player::did(Deed deed, int what, int times) {
    if (times <= 0)
        return;
    addTo(countsOf(*this, deed), std::to_string(what), times);
    const Ref<Player> held = this;
    for (std::size_t ear = 0; deedEars && ear < deedEars->size(); ++ear)
        (*deedEars)[ear](*this, Done{deed, what, times});
}

int timesDone(Player& player, Deed deed, int from, int to) {
    std::int64_t sum = 0;
    for (const auto& [what, times] : countsOf(player, deed).members())
        if (const int number = Value(what).toInt(); number >= from && number <= to)
            sum += times.toInt();
    return Value(sum).toInt();
}

Measure timesOf(Deed deed, int from, int to) {
    return [=](Player& player) { return timesDone(player, deed, from, to); };
}

int levelOf(Player& player) {
    return player.number("level");
}

}  // namespace localserver
