// What the player reads when a reply never comes: it has no words of its own, and he would only see the
// waiting end. Each service tells it by itself.
#pragma once

namespace game {

enum class Unanswered {
    /// That the server did not answer.
    Told,
    /// The same, and where to look for what may have been paid for.
    MaybePaid,
    Silent
};

/// Where the line was cut it is told once the player is back: until then the question to connect again covers
/// everything.
void tellUnanswered(Unanswered words);

}  // namespace game
