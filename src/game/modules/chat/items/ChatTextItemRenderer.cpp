#include "game/modules/chat/items/ChatTextItemRenderer.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/modules/chat/ChatText.h"
#include "game/modules/chat/parts/TalkBubble.h"

namespace game::chat {

namespace {

constexpr FontLook LETTERS{.size = 20, .bold = true, .leading = 5};
constexpr double WIDEST = 850, WIDEST_ALONE = 840;
// Keeps the text away from the scroll bar, in pixels.
constexpr double BAR = 16;
// The smallest width for a text beside its speaker. If there is less room, the text stands below the speaker.
constexpr double LEAST_ROOM = 170;
constexpr double RANK_GAP = 4;
constexpr double BUBBLE_REACH = 430, BUBBLE_OVERLAP = 10;
constexpr double TOUCH_HEIGHT = 44;

}  // namespace

ChatTextItemRenderer::ChatTextItemRenderer() = default;
ChatTextItemRenderer::~ChatTextItemRenderer() = default;

// The width of the text depends on the list, so it must change together with the list.
void ChatTextItemRenderer::setOwner(List* list) {
    if (list && list != owner())
        list->on("resize", this, [this] { invalidate(Flag::Data); });
    BaseListItemRenderer::setOwner(list);
}

void ChatTextItemRenderer::initialize() {
    head = add(make<Container>());
    title = head->add(label(LETTERS));
    title->setName("speaker");
    title->setMarkup(true);
    title->setMinTouchHeight(TOUCH_HEIGHT);
    rank = head->add(make<Image>());
    colon = head->add(label(LETTERS, "："));
    content = add(paragraph(LETTERS));
    content->setName("words");
    voice = add(make<TalkBubble>());
    voice->setName("voice");
}

void ChatTextItemRenderer::commitData() {
    const auto line = data<ChatContentData>();
    if (!line)
        return;
    const bool isAlone = line->channelId == ChatChannel::SYSTEM || line->channelId == ChatChannel::WARN;
    const double width = std::min(isAlone ? WIDEST_ALONE : WIDEST, owner() ? owner()->width() - BAR : WIDEST);
    head->setVisible(!isAlone);
    content->setVisible(!line->isVoice());
    voice->setVisible(line->isVoice());
    const double left = isAlone ? 0 : showTitle(*line);
    setSize(width, line->isVoice() ? showBubble(*line, left, width) : showContent(*line, left, width));
}

// Returns the x position at which the message begins.
double ChatTextItemRenderer::showTitle(const ChatContentData& line) {
    title->setText(tagText(line) + speakerText(line, true));
    title->validate();
    double end = title->width();
    rank->setVisible(!line.tname.empty() && line.channelId != ChatChannel::PRIVATE);
    if (rank->isVisible()) {
        rank->setTexture(texture("chat/title-" + line.tname, "scene"));
        rank->adoptSize();
        rank->place(end + RANK_GAP, (title->height() - rank->height()) / 2);
        end += rank->width() + 2 * RANK_GAP;
    }
    colon->validate();
    colon->place(end, 0);
    return end + colon->width();
}

double ChatTextItemRenderer::showContent(const ChatContentData& line, double left, double width) {
    const bool isBelow = width - left < LEAST_ROOM;
    content->setText((line.channelId == ChatChannel::SYSTEM ? tagText(line) : "") + messageText(line));
    content->setWidth(isBelow ? width : width - left);
    content->validate();
    head->setY(0);
    content->place(isBelow ? 0 : left, isBelow ? title->height() + LETTERS.leading : 0);
    return content->y() + content->height();
}

double ChatTextItemRenderer::showBubble(const ChatContentData& line, double left, double width) {
    voice->show(line, std::min(BUBBLE_REACH, width) - left);
    voice->place(left - BUBBLE_OVERLAP, 0);
    head->setY((voice->height() - title->height()) / 2);
    return voice->height() + 10;
}

void ChatTextItemRenderer::touchHandler(Event& event) {
    const Touch& touch = Touch::of(event);
    const auto line = data<ChatContentData>();
    if (!follow(touch) || !touch.ended() || touch.isLostTo(this) || !line)
        return;
    if (touch.isOver(*voice))
        TalkBubble::play(*line);
    else if (touch.isOver(*title) && !isOwnLine(*line))
        bubble("ShowUser",
               Value::object({{"data", line}, {"x", touch.position().x}, {"y", touch.position().y}}));
    else if (touch.isOver(*content) && !line->common_id.empty())
        bubble("ShowItem", line);
}

}  // namespace game::chat
