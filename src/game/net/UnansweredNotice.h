// Tells the player that the server did not answer a request. Without this message, the player would only see
// that the wait ends. SocketService shows the message, so features don't have to.
#pragma once

namespace game {

/// The message for a request without an answer.
enum class UnansweredNotice {
    /// Says that the server did not answer.
    Standard,
    /// Also says where to check whether something was paid.
    MaybePaid,
    /// No message.
    None
};

/// Shows the message. If the connection is lost, waits until the player is back in the game, because until
/// then the question whether to connect again covers the screen.
void showUnansweredNotice(UnansweredNotice notice);

}  // namespace game
