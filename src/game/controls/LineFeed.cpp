#include "game/controls/LineFeed.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game {

void LineFeed::initialize() {
    ScrollContainer::initialize();
    setScrolling(Scrolling::Off, Scrolling::Auto);
    textLabel = add(paragraph({.size = 20, .colour = Ink::PLAIN, .leading = options.leading}));
}

void LineFeed::setAnnouncements(const Value& announcements) {
    serverLines.clear();
    for (std::size_t index = announcements.size(); index-- > 0;)
        serverLines.push_back(announcements[index].toText());
    if (std::exchange(isFirstList, false))
        while (nextIndex < std::min(options.initialLines, serverLines.size()) &&
               !serverLines[nextIndex].empty())
            showNextLine();
    else
        nextIndex = firstNewIndex();
    lineTimer->start();
    invalidate(Flag::Data);
}

// Returns the index of the first line that has not been shown yet. While the server's list only grows, this
// is still `nextIndex`. When the list is full, the server removes old lines, and all indexes change. Then the
// new lines begin after the newest line that is already shown.
std::size_t LineFeed::firstNewIndex() const {
    if (lines_.empty())
        return 0;
    const bool isGrowing = serverLines.size() < options.maxLines && nextIndex > 0 &&
                           nextIndex <= serverLines.size() && serverLines[nextIndex - 1] == lines_.front();
    if (isGrowing)
        return nextIndex;
    const auto newest = std::find(serverLines.rbegin(), serverLines.rend(), lines_.front());
    return static_cast<std::size_t>(serverLines.rend() - newest);
}

void LineFeed::showNextLine() {
    if (nextIndex >= serverLines.size())
        return lineTimer->stop();
    lines_.push_front(serverLines[nextIndex++]);
    if (lines_.size() > options.maxLines)
        lines_.pop_back();
    invalidate(Flag::Data);
}

void LineFeed::clearLines() {
    lineTimer->stop();
    serverLines.clear();
    lines_.clear();
    nextIndex = 0;
    isFirstList = true;
    invalidate(Flag::Data);
}

void LineFeed::draw() {
    if (isInvalid(Flag::Data)) {
        const bool hasNoNews = !isFirstList && serverLines.empty() && lines_.empty();
        std::string allLines = hasNoNews ? text("common_noNews") : "";
        for (const std::string& line : lines_)
            allLines += line + "<br>";
        textLabel->setText(allLines);
    }
    if (isInvalid(Flag::Size))
        textLabel->setWidth(width() - 10);
    ScrollContainer::draw();
}

}  // namespace game
