/*
 * Draws one chat line in a list: the speaker in a header, then either a text or a voice bubble.
 * commitData calculates the width from the list, lets showSpeaker report where the header ends,
 * and gives this position to showContent or showBubble, which return the height of the whole item.
 * touchHandler turns a finished tap into playback or into an event that bubbles up to the
 * surrounding controls. Because the same parts serve every kind of line, each commit must set
 * their visibility and position anew.
 */
#include "game/modules/chat/items/ChatTextItemRenderer.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/modules/chat/ChatText.h"
#include "game/modules/chat/parts/TalkBubble.h"

namespace game::chat {

namespace {

constexpr FontOptions TEXT_FORMAT{.size = 20, .bold = true, .leading = 5};
constexpr double MAX_WIDTH = 850, MAX_SYSTEM_WIDTH = 840;
// Keeps the text away from the scroll bar, in pixels.
constexpr double SCROLL_BAR_WIDTH = 16;
// The smallest width for a text beside its speaker. If there is less room, the text stands below the speaker.
constexpr double MIN_TEXT_WIDTH = 170;
constexpr double TITLE_GAP = 4;
constexpr double MAX_BUBBLE_RIGHT = 430, BUBBLE_OVERLAP = 10;
constexpr double TOUCH_HEIGHT = 44;

}  // namespace

ChatTextItemRenderer::ChatTextItemRenderer() = default;
ChatTextItemRenderer::~ChatTextItemRenderer() = default;

// The width of the text depends on the list, so it must change together with the list.
void ChatTextItemRenderer::setOwner(List* list) {
    // Compares with the old list, so the base class may store the new one only afterwards. The
    // test keeps a repeated call with the same list from adding a second listener.
    if (list && list != owner())
        list->on("resize", this, [this] { invalidate(Flag::Data); });
    BaseListItemRenderer::setOwner(list);
}

void ChatTextItemRenderer::initialize() {
    header = add(make<Container>());
    speakerLabel = header->add(label(TEXT_FORMAT));
    speakerLabel->setName("speaker");
    speakerLabel->setMarkup(true);
    speakerLabel->setMinTouchHeight(TOUCH_HEIGHT);
    titleImage = header->add(make<Image>());
    colon = header->add(label(TEXT_FORMAT, "："));
    content = add(paragraph(TEXT_FORMAT));
    content->setName("words");
    voiceBubble = add(make<TalkBubble>());
    voiceBubble->setName("voice");
}

void ChatTextItemRenderer::commitData() {
    const auto line = data<ChatContentData>();
    if (!line)
        return;
    const bool hasNoSpeaker = line->channelId == ChatChannel::SYSTEM || line->channelId == ChatChannel::WARN;
    // The list can only make the line narrower. A list of 600 pixels leaves 600 - 16 = 584, and
    // one of 1000 pixels gives 850, or 840 for a line without a speaker.
    const double width = std::min(hasNoSpeaker ? MAX_SYSTEM_WIDTH : MAX_WIDTH,
                                  owner() ? owner()->width() - SCROLL_BAR_WIDTH : MAX_WIDTH);
    header->setVisible(!hasNoSpeaker);
    content->setVisible(!line->isVoice());
    voiceBubble->setVisible(line->isVoice());
    const double left = hasNoSpeaker ? 0 : showSpeaker(*line);
    setSize(width, line->isVoice() ? showBubble(*line, left, width) : showContent(*line, left, width));
}

// Shows the speaker's name, his title and a colon. Returns the x position at which the colon ends.
double ChatTextItemRenderer::showSpeaker(const ChatContentData& line) {
    speakerLabel->setText(tagText(line) + speakerText(line, true));
    // The label must be laid out before its width is read, or the title and the colon would be
    // placed by the size of the previous text.
    speakerLabel->validate();
    double right = speakerLabel->width();
    titleImage->setVisible(!line.tname.empty() && line.channelId != ChatChannel::PRIVATE);
    if (titleImage->isVisible()) {
        titleImage->setTexture(texture("chat/title-" + line.tname, "scene"));
        titleImage->adoptTextureSize();
        titleImage->place(right + TITLE_GAP, (speakerLabel->height() - titleImage->height()) / 2);
        // Counts the gap on both sides of the title. After a name of 200 pixels, a title of 40
        // stands at 204 and the colon at 200 + 40 + 8 = 248.
        right += titleImage->width() + 2 * TITLE_GAP;
    }
    colon->validate();
    colon->place(right, 0);
    return right + colon->width();
}

double ChatTextItemRenderer::showContent(const ChatContentData& line, double left, double width) {
    // With a width of 584, a header that ends at 400 leaves 184, so the text stands beside it. One
    // that ends at 430 leaves only 154, so the text moves below and gets the full width.
    const bool isBelowSpeaker = width - left < MIN_TEXT_WIDTH;
    // A system line hides the header, which otherwise shows the channel name, so the name is put
    // before the text here.
    content->setText((line.channelId == ChatChannel::SYSTEM ? tagText(line) : "") + messageText(line));
    content->setWidth(isBelowSpeaker ? width : width - left);
    content->validate();
    // Undoes the shift from showBubble, in case this item showed a voice message before.
    header->setY(0);
    content->place(isBelowSpeaker ? 0 : left,
                   isBelowSpeaker ? speakerLabel->height() + TEXT_FORMAT.leading : 0);
    return content->y() + content->height();
}

double ChatTextItemRenderer::showBubble(const ChatContentData& line, double left, double width) {
    // Passes on the room up to the right limit. With a width of 584 and a header that ends at 150,
    // this is 430 - 150 = 280. The bubble then starts 10 pixels further left, at 140.
    voiceBubble->show(line, std::min(MAX_BUBBLE_RIGHT, width) - left);
    voiceBubble->place(left - BUBBLE_OVERLAP, 0);
    // Centres the speaker vertically on the bubble, which is possible only after show has given
    // the bubble its content.
    header->setY((voiceBubble->height() - speakerLabel->height()) / 2);
    return voiceBubble->height() + 10;
}

void ChatTextItemRenderer::touchHandler(Event& event) {
    const Touch& touch = Touch::of(event);
    const auto line = data<ChatContentData>();
    // trackTouch stands first so that it is called for each touch event, also for those that the
    // later conditions reject.
    if (!trackTouch(touch) || !touch.ended() || touch.isClaimedByOtherThan(this) || !line)
        return;
    // The first match wins: the bubble plays, the name of another player raises "ShowUser" with
    // the position of the tap, and a text raises "ShowItem" only if its line has a common_id. A
    // tap on the player's own name does nothing.
    if (touch.isOver(*voiceBubble))
        TalkBubble::play(*line);
    else if (touch.isOver(*speakerLabel) && !isOwnLine(*line))
        bubble("ShowUser", {{"data", line}, {"x", touch.position().x}, {"y", touch.position().y}});
    else if (touch.isOver(*content) && !line->common_id.empty())
        bubble("ShowItem", line);
}

}  // namespace game::chat
