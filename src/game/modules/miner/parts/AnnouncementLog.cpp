/*
 * Plays the server's announcements one by one, the oldest first, with new lines appearing on top.
 * take() turns the list round and sets the reading position, then the timer calls showNext() until
 * the end is reached and starts again with the next list. initialize() must have run before lines
 * are shown, because it creates the label.
 */
#include "game/modules/miner/parts/AnnouncementLog.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game::miner {

namespace {

// The first list shows up to AT_ONCE lines immediately. MOST is both the number of lines kept and
// the length from which a list counts as full.
constexpr std::size_t AT_ONCE = 5, MOST = 10;

}  // namespace

void AnnouncementLog::initialize() {
    ScrollContainer::initialize();
    setScrolling(Scrolling::Off, Scrolling::Auto);
    content = add(paragraph({.size = 20, .colour = Ink::PLAIN, .leading = 6}), 0, 0, 520);
}

void AnnouncementLog::take(const Value& announcements) {
    // A list of c, b, a becomes a, b, c. While the list is still growing, new lines land at the
    // end, so `position` stays valid. In a full list the old lines shift: if the last line shown
    // is now at index 7, reading goes on at 8.
    sequence.clear();
    for (std::size_t place = announcements.size(); place-- > 0;)
        sequence.push_back(announcements[place].toText());
    if (std::exchange(isFirst, false)) {
        while (position < std::min(AT_ONCE, sequence.size()) && !sequence[position].empty())
            showNext();
    } else if (sequence.size() >= MOST && !shown.empty()) {
        // A full list has moved on: reading goes on behind the last line that was shown.
        if (const auto top = std::ranges::find(sequence, shown.front()); top != sequence.end())
            position = static_cast<std::size_t>(top - sequence.begin()) + 1;
    }
    tick->start();
}

void AnnouncementLog::showNext() {
    if (position >= sequence.size())
        return tick->stop();
    // The newest line is at the front, so a line too many is dropped from the back.
    shown.push_front(sequence[position++]);
    if (shown.size() > MOST)
        shown.pop_back();
    std::string all;
    for (const std::string& line : shown)
        all += line + "<br>";
    content->setText(all);
}

}  // namespace game::miner
