#include "game/controls/LineFeed.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game {

void LineFeed::initialize() {
    ScrollContainer::initialize();
    setScrolling(Scrolling::Off, Scrolling::Auto);
    words = add(paragraph({.size = 20, .colour = Ink::PLAIN, .leading = look.leading}));
}

void LineFeed::take(const Value& announcements) {
    sequence.clear();
    for (std::size_t place = announcements.size(); place-- > 0;)
        sequence.push_back(announcements[place].toText());
    if (std::exchange(isFirst, false))
        while (position < std::min(look.atOnce, sequence.size()) && !sequence[position].empty())
            showNext();
    else
        position = placeAfterNewest();
    tick->start();
}

// Returns the index of the first line that has not been shown yet. While the server's list only grows, the
// old index is still valid. Otherwise, look for the newest line that is shown: it is the last match, because
// the same line can occur several times. If it is missing, the whole list is new.
std::size_t LineFeed::placeAfterNewest() const {
    if (shown.empty())
        return 0;
    const bool isGrowing = sequence.size() < look.most && position > 0 && position <= sequence.size() &&
                           sequence[position - 1] == shown.front();
    if (isGrowing)
        return position;
    const auto newest = std::find(sequence.rbegin(), sequence.rend(), shown.front());
    return static_cast<std::size_t>(sequence.rend() - newest);
}

void LineFeed::showNext() {
    if (position >= sequence.size())
        return tick->stop();
    shown.push_front(sequence[position++]);
    if (shown.size() > look.most)
        shown.pop_back();
    invalidate(Flag::Data);
}

void LineFeed::clearLines() {
    tick->stop();
    sequence.clear();
    shown.clear();
    position = 0;
    isFirst = true;
    invalidate(Flag::Data);
}

void LineFeed::draw() {
    if (isInvalid(Flag::Data)) {
        std::string all;
        for (const std::string& line : shown)
            all += line + "<br>";
        words->setText(all);
    }
    if (isInvalid(Flag::Size))
        words->setWidth(width() - 10);
    ScrollContainer::draw();
}

}  // namespace game
