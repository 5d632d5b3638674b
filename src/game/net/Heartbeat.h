// Finds out that the line is dead though nobody has closed it. The server answers each beat with its time of day.
#pragma once

#include "engine/time/Timer.h"

namespace game {

/// Raises "change" when an answer has been due for so long that a battle waits for it. For everybody, gameEvents()
/// raises "DayBegan" when the server grants anew what it grants for a day: what is on show is yesterday's.
/// "HourBegan" is for what opens and closes by the hour.
class Heartbeat : public engine::Object {
public:
    /// Beats until the line is closed. Before the player is in the game a server need not answer.
    void start(bool isInGame);
    void onConnect();
    void onClose();

    /// The player of a battle is told that the game waits.
    bool isOverdue() const { return overdue; }

private:
    void beat();
    void onAnswer(const engine::Value& value);

    engine::Ref<engine::Timer> timer;
    std::string timeOfDay;
    bool isDayNew = false, isHourNew = false;
    bool overdue = false;
    // A server may answer nobody who is still choosing his character.
    bool isAnswerDue = false;
};

}  // namespace game
