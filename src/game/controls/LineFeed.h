// What others have done just now: a line a second comes in on top.
//
//     news = add(make<LineFeed>(LineFeed::Look{.atOnce = 5, .most = 10}), 384, 118, 534, 176);
//     news->take(reply.value["announce_list"]);
#pragma once

#include <deque>

#include "engine/time/Timer.h"
#include "game/controls/CustomLabel.h"
#include "kit/ScrollContainer.h"

namespace game {

class LineFeed : public ScrollContainer {
public:
    struct Look {
        /// So many of the first list are there without waiting.
        std::size_t atOnce = 0;
        /// Older lines go. The server's list is as long when it is full, and then moves on.
        std::size_t most = 10;
        double leading = 6;
    };

    explicit LineFeed(Look look) : look(look) {}

    /// The server's list, the newest first; lines are markup.
    void take(const Value& announcements);
    /// As if there had never been a list.
    void clearLines();
    const std::deque<std::string>& lines() const { return shown; }

protected:
    void initialize() override;
    void draw() override;

private:
    std::size_t placeAfterNewest() const;
    void showNext();

    const Look look;
    std::vector<std::string> sequence;
    std::size_t position = 0;
    bool isFirst = true;
    std::deque<std::string> shown;
    const Ref<Timer> tick = make<Timer>(1000, this, &LineFeed::showNext);
    Ref<CustomLabel> words;
};

}  // namespace game
