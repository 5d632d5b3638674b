// A list of messages about players. New lines appear at the top, one every second.
//
//     log = add(make<LineFeed>(LineFeed::Options{.initialLines = 5, .maxLines = 10}), 384, 118, 534, 176);
//     log->setAnnouncements(reply.value["announce_list"]);
#pragma once

#include <deque>

#include "engine/time/Timer.h"
#include "game/controls/CustomLabel.h"
#include "kit/ScrollContainer.h"

namespace game {

class LineFeed : public ScrollContainer {
public:
    struct Options {
        /// The number of lines of the first list that appear at once. The others follow one by one.
        std::size_t initialLines = 0;
        /// The number of lines that are kept. It must not be greater than the number of lines that the server
        /// keeps in its list.
        std::size_t maxLines = 10;
        /// The extra space between lines, in pixels.
        double leading = 6;
    };

    explicit LineFeed(Options options) : options(options) {}

    /// Takes the server's list, with the newest line first. The lines may contain markup. Lines that are
    /// already shown are skipped.
    void setAnnouncements(const Value& announcements);
    /// Removes all lines. The next list is treated like the first one.
    void clearLines();
    const std::deque<std::string>& lines() const { return lines_; }

protected:
    void initialize() override;
    void draw() override;

private:
    std::size_t firstNewIndex() const;
    void showNextLine();

    const Options options;
    /// The server's list, with the oldest line first.
    std::vector<std::string> serverLines;
    std::size_t nextIndex = 0;
    bool isFirstList = true;
    std::deque<std::string> lines_;
    const Ref<Timer> lineTimer = make<Timer>(1000, this, &LineFeed::showNextLine);
    Ref<CustomLabel> textLabel;
};

}  // namespace game
