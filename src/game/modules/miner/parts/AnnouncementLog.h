// What other miners have dug up: a line a second comes in on top.
#pragma once

#include <deque>

#include "engine/time/Timer.h"
#include "game/controls/CustomLabel.h"
#include "kit/ScrollContainer.h"

namespace game::miner {

class AnnouncementLog : public ScrollContainer {
public:
    /// The server's list, the newest first.
    void take(const Value& announcements);
    const std::deque<std::string>& lines() const { return shown; }

protected:
    void initialize() override;

private:
    void showNext();

    std::vector<std::string> sequence;
    std::size_t position = 0;
    bool isFirst = true;
    std::deque<std::string> shown;
    const Ref<Timer> tick = make<Timer>(1000, this, &AnnouncementLog::showNext);
    Ref<CustomLabel> content;
};

}  // namespace game::miner
