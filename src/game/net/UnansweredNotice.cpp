/*
 * Shows a notice at once while connected. Otherwise only a flag and a listener for "BackInGame"
 * are kept, and the text is chosen when that event comes. forgetUnansweredNotices() drops both.
 */
#include "game/net/UnansweredNotice.h"

#include "game/net/SocketConnection.h"
#include "game/utils/Hooks.h"

namespace game {

namespace {

/// The time for which a message stays on the screen, in milliseconds. The same message is not shown again
/// during this time.
constexpr double MESSAGE_MILLISECONDS = 1500;

class UnansweredNotices : public Object {
public:
    static UnansweredNotices& instance() {
        static UnansweredNotices* const notices = make<UnansweredNotices>().detach();
        return *notices;
    }

    void showWhenConnected(UnansweredNotice notice) {
        if (SocketConnection::instance().isConnected())
            return show(notice);
        // A later Standard notice does not clear the flag, so the hint about a purchase is kept.
        mayHavePaid |= notice == UnansweredNotice::MaybePaid;
        gameEvents().once("BackInGame", this, &UnansweredNotices::onBackInGame);
    }

    void forget() {
        // Without this reset, a purchase from before the player left could turn a later Standard
        // notice into MaybePaid.
        mayHavePaid = false;
        gameEvents().offAll(this);
    }

private:
    void onBackInGame() {
        show(std::exchange(mayHavePaid, false) ? UnansweredNotice::MaybePaid : UnansweredNotice::Standard);
    }

    void show(UnansweredNotice notice) {
        const double now = RealTime::now();
        // Several requests can time out together, and each may ask for the same notice. A
        // different notice is shown even within this time.
        if (notice == lastNotice && now - lastShownAt < MESSAGE_MILLISECONDS)
            return;
        lastNotice = notice;
        lastShownAt = now;
        const char* key = notice == UnansweredNotice::MaybePaid ? "shop_noAnswer" : "common_noAnswer";
        hooks().showMessage(hooks().textFor(key));
    }

    bool mayHavePaid = false;
    UnansweredNotice lastNotice = UnansweredNotice::None;
    double lastShownAt = 0;
};

}  // namespace

void showUnansweredNotice(UnansweredNotice notice) {
    if (notice != UnansweredNotice::None)
        UnansweredNotices::instance().showWhenConnected(notice);
}

void forgetUnansweredNotices() {
    UnansweredNotices::instance().forget();
}

}  // namespace game
