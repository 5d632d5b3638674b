// Tells the player that the server did not answer a request. Without this message, the player would only see
// that the wait ends. SocketService shows the message for most requests, so few features call this.
#pragma once

namespace game {

/// The message for a request without an answer.
enum class UnansweredNotice {
    /// Says that the server did not answer.
    Standard,
    /// Also says where the player finds the things that he may have paid for.
    MaybePaid,
    /// No message.
    None
};

/// Shows the message. If the connection is lost, waits until the player is back in the game, because until
/// then the question whether to connect again covers the screen.
void showUnansweredNotice(UnansweredNotice notice);

/// Forgets the message that waits until the player is back in the game. Call this when he leaves the game, because
/// then he won't come back to it.
void forgetUnansweredNotices();

}  // namespace game
