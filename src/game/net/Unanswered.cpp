/*
 * Tells the player that a reply never came, at once if there is a connection, and otherwise after
 * "BackInGame". Both paths end in say(), which drops quick repeats.
 */
#include "game/net/Unanswered.h"

#include "game/base/Hooks.h"
#include "game/net/SocketConnection.h"

namespace game {

namespace {

/// The time for which a message stays on the screen, in milliseconds. The same message is not shown again
/// during this time.
constexpr double TOAST = 1500;

class Teller : public Object {
public:
    static Teller& instance() {
        static Teller* const one = make<Teller>().detach();
        return *one;
    }

    void tell(Unanswered words) {
        if (SocketConnection::instance().isConnected())
            return say(words);
        isPurchaseOwed |= words == Unanswered::MaybePaid;
        gameEvents().once("BackInGame", this, &Teller::onBackInGame);
    }

private:
    void onBackInGame() {
        // Reading the flag also resets it, so an old purchase does not change the message after
        // the next lost connection.
        say(std::exchange(isPurchaseOwed, false) ? Unanswered::MaybePaid : Unanswered::Told);
    }

    void say(Unanswered words) {
        const double now = RealTime::now();
        // A dropped repeat leaves saidAt alone: after a message at 10000, the same one is dropped
        // at 11000 but shown at 11500.
        if (words == said && now - saidAt < TOAST)
            return;
        said = words;
        saidAt = now;
        const char* key = words == Unanswered::MaybePaid ? "shop_noAnswer" : "common_noAnswer";
        hooks().showMessage(hooks().language(key));
    }

    bool isPurchaseOwed = false;
    Unanswered said = Unanswered::Silent;
    double saidAt = 0;
};

}  // namespace

void tellUnanswered(Unanswered words) {
    if (words != Unanswered::Silent)
        Teller::instance().tell(words);
}

}  // namespace game
