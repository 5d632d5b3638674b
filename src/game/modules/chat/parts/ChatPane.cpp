/*
 * Shows the messages of one channel and sends what the player types or speaks there. The tab index
 * selects a row of PAGES, which supplies both the model's message list and the channel to write
 * on. Model events lead to followNewMessage() or scrollToEnd(), which decide whether the list
 * moves. A tap on a name opens the menu, and its choice goes to ChatController. The voice controls
 * exist only if the constructor received a reach, so draw() and showTab() test for them.
 */
#include "game/modules/chat/parts/ChatPane.h"

#include "engine/core/Event.h"
#include "engine/time/Clock.h"
#include "game/controls/Create.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/chat/ChatController.h"
#include "game/modules/chat/ChatModel.h"
#include "game/modules/chat/ChatModule.h"
#include "game/modules/chat/ChatText.h"
#include "game/modules/chat/items/ChatTextItemRenderer.h"
#include "game/modules/chat/parts/ChatUserOperate.h"

namespace game::chat {

namespace {

constexpr int MAX_MESSAGE_LENGTH = 48;
constexpr double SEND_PAUSE_SECONDS = 3;

constexpr double INPUT_HEIGHT = 54;
constexpr double SEND_BUTTON_WIDTH = 110;
constexpr double MODE_BUTTON_SIZE = 54;
constexpr double RECEIVER_HEIGHT = 40;
constexpr double GAP = 8;
constexpr double MARGIN = 12;
/// The list follows new messages if it is at most this many pixels away from its end.
constexpr double END_TOLERANCE = 45;

/// The messages that a tab shows, and the channel on which the player writes there.
struct Page {
    // A pointer to a member, not to a list, so the table can be constant. showTab() applies it to
    // the model.
    const ChatModel::MessageList ChatModel::*lines;
    int channel;
};
// The rows must keep the order of the enum Tab, because `tab` is used directly as the index.
// PRIVATE_TAB is 2, for example, and the third row holds the private messages.
constexpr Page PAGES[] = {{&ChatModel::chatContentCollection, ChatChannel::WORLD},
                          {&ChatModel::familyContentCollection, ChatChannel::FAMILY},
                          {&ChatModel::priContentCollection, ChatChannel::PRIVATE},
                          {&ChatModel::roomContentCollection, ChatChannel::ROOM}};

}  // namespace

ChatPane::ChatPane(std::optional<HoldToTalk::Reach> voiceReach)
    : voiceReach(voiceReach), model(ModuleManager::model<ChatModel>()) {
}

ChatPane::~ChatPane() = default;

void ChatPane::initialize() {
    frame = add(panel("panel_FOURTEEN"));
    list = add(make<List>(cells<ChatTextItemRenderer>(), Column{.gap = 20}));
    list->setScrolling(Scrolling::Off, Scrolling::Auto);
    list->setName("chatLines");
    list->setSelectable(false);
    list->on("ShowUser", this, &ChatPane::onShowUser);
    list->on("ShowItem", this,
             [](Event& event) { ChatController::openLink(event.data["common_id"].toText()); });
    receiverLabel = add(label(24, 0xFFFFFF));
    createInput();
    if (voiceReach)
        createVoice();
    // The menu is not added to the pane here. Its show() does that at each tap on a name.
    menu = make<ChatUserOperate>();
    menu->on("OperateUser", this, &ChatPane::onOperateUser);

    // The player's own message always brings the list to its end, even if he had scrolled up to
    // older ones. Other messages move the list only if he was already near the end.
    model->on("updateChatText", this, [this](Event& event) {
        const auto line = event.data.as<ChatContentData>();
        if (line && isOwnLine(*line))
            scrollToEnd();
        else
            followNewMessage();
    });
    model->on("UpdateRoomID", this, &ChatPane::followNewMessage);
    model->on("PrivateChatChanged", this, &ChatPane::showReceiver);
    // scrollToEnd() does nothing while the pane is off the stage, so the scrolling is made up for
    // here.
    on("addedToStage", this, &ChatPane::scrollToEnd);
    // Applies the tab that showTab() may have stored before the controls existed.
    showTab(tab);
}

void ChatPane::createInput() {
    input = add(make<TextInput>());
    input->setName("chatInput");
    input->setMaxLength(MAX_MESSAGE_LENGTH);
    input->on("enter", this, &ChatPane::send);
    btnSend = add(button("blue48", text("chat-fasong")));
    btnSend->setName("chatSend");
    btnSend->onTap(this, &ChatPane::send);
}

// With a size of 880 x 510 and voice controls, the input starts at x = 54 + 8 = 62 and y = 456,
// and is 880 - 62 - 110 - 8 = 700 wide. The frame ends at 448 on the world tab. On the family tab
// it ends at 408, which leaves room for the receiver's line.
void ChatPane::draw() {
    if (!isInvalid(Flag::Size) && !isInvalid(Flag::Layout))
        return;
    const double left = btnVoiceMode ? MODE_BUTTON_SIZE + GAP : 0;
    const double inputY = height() - INPUT_HEIGHT;
    const double inputWidth = width() - left - SEND_BUTTON_WIDTH - GAP;
    input->place(left, inputY, inputWidth, INPUT_HEIGHT);
    btnSend->place(width() - SEND_BUTTON_WIDTH, inputY, SEND_BUTTON_WIDTH, INPUT_HEIGHT);
    const double bottom = inputY - GAP - (tab == ALL_TAB || tab == ROOM_TAB ? 0 : RECEIVER_HEIGHT);
    frame->place(0, 0, width(), bottom);
    list->place(MARGIN, MARGIN, width() - MARGIN - 4, bottom - 2 * MARGIN);
    receiverLabel->place(4, bottom + GAP);
    if (!btnVoiceMode)
        return;
    btnVoiceMode->place(0, inputY);
    // The talk button covers the same area as the input. toggleVoiceMode() shows only one of them
    // at a time.
    btnTalk->place(left, inputY, inputWidth, INPUT_HEIGHT);
    imgTalking->place((width() - imgTalking->width()) / 2, (height() - imgTalking->height()) / 2);
}

// Channels ------------------------------------------------------------------------------------------------

int ChatPane::channel() const {
    return PAGES[tab].channel;
}

// Can be called before initialization: the index is then only stored. An index out of range is
// clamped, so 7 becomes 3 and channel() can use `tab` unchecked.
void ChatPane::showTab(int newTab) {
    tab = std::clamp(newTab, 0, static_cast<int>(std::size(PAGES)) - 1);
    if (!isInitialized())
        return;
    list->setDataProvider((*model).*PAGES[tab].lines);
    if (btnTalk)
        btnTalk->setChannel(channel());
    showReceiver();
    // The height of the list depends on the tab. This has to come before scrollToEnd(), which
    // validates the layout and then looks for the end.
    invalidate(Flag::Layout);
    scrollToEnd();
}

void ChatPane::showReceiver() {
    const std::string& partner = ChatModel::channelData->priChatName;
    // One text per tab, in the order of the enum Tab. The private tab stays without a text until a
    // partner is known.
    const std::string receiverTexts[] = {"", text("chat-juntuan") + "：",
                                         partner.empty() ? "" : text("chat-fasonggei") + partner + "：", ""};
    receiverLabel->setText(receiverTexts[tab]);
    receiverLabel->setFormat(textFormat(24, channelStyle(channel()).colour));
}

// Call this after a new message. If the player was reading the newest messages, scrolls to the new one.
// Otherwise keeps the visible messages in their position.
void ChatPane::followNewMessage() {
    // With a largest scroll position of 1000, the list follows from 955 on. If all messages fit,
    // the largest position is 0 and the list follows too.
    if (list->scrollY() >= list->maxScrollY() - END_TOLERANCE)
        scrollToEnd();
    else if (isOnStage() && !list->isScrolling())
        keepScrollPosition();
}

// Keeps the visible messages in their position. When a full list loses its oldest message, they would
// otherwise move up.
void ChatPane::keepScrollPosition() {
    const auto visibleCells = list->visibleCells();
    if (visibleCells.empty())
        return;
    // The last visible cell serves as the anchor, because the list loses messages at its other
    // end. Its distance must be measured before validate() lays out the cells again. For example,
    // a cell at 700 with the list at 400 has the distance 300. If a message of 60 pixels
    // disappears, the cell lies at 640 and the list scrolls to 340.
    const Value line = visibleCells.back()->data();
    const double distance = visibleCells.back()->y() - list->scrollY();
    list->validate();
    if (const ListCell* cell = list->cellAt(list->dataProvider()->indexOf(line)))
        list->scrollTo(0, cell->y() - distance);
}

// Does nothing while the player is scrolling, or while the messages are not on the stage.
void ChatPane::scrollToEnd() {
    if (!isOnStage() || list->isScrolling())
        return;
    validate();
    list->scrollToEnd();
}

// Writing -------------------------------------------------------------------------------------------------

void ChatPane::send() {
    // The refusal comes before the test for blank text, so the player learns the reason even with
    // an empty input.
    if (const std::string_view reason = ChatController::refusalKey(channel()); !reason.empty()) {
        input->setText("");
        addNotice(reason);
        return;
    }
    const bool isBlank = input->text().find_first_not_of(' ') == std::string::npos;
    // The enter key also calls send() and bypasses the button, so its pause must be checked here.
    // Text entered too early stays in the input.
    if (!btnSend->isEnabled() || isBlank)
        return;
    if (View* window = ModuleManager::getViewByName(ChatModule::NAME))
        window->dispatch("talking", {{"msg", input->text()}, {"channelID", channel()}});
    input->setText("");
    btnSend->setEnabled(false);
    after(SEND_PAUSE_SECONDS, this, [this] { btnSend->setEnabled(true); });
}

void ChatPane::addNotice(std::string_view languageKey) {
    // The notice goes into the message list that the current tab displays.
    ChatModel::addNotice(*list->dataProvider(), languageKey);
    scrollToEnd();
}

void ChatPane::onShowUser(Event& event) {
    menu->show(*this, event.data["data"].as<ChatContentData>(),
               {event.data["x"].toReal(), event.data["y"].toReal()});
}

void ChatPane::onOperateUser(Event& event) {
    const std::string choice = event.data.toText();
    // The menu has already closed, but it keeps its message after hide(), so data() still returns
    // the line that was tapped.
    ChatController::runMenuChoice(choice, *menu->data());
    if (choice == ChatUserOperate::PRIVATE_CHAT)
        dispatch("PrivateChat");
}

// Speaking ------------------------------------------------------------------------------------------------

void ChatPane::createVoice() {
    btnVoiceMode = add(pictureButton("chat/talk", "", "", "scene"));
    btnVoiceMode->setName("chatMode");
    btnVoiceMode->setSize(MODE_BUTTON_SIZE, MODE_BUTTON_SIZE);
    btnVoiceMode->onTap(this, &ChatPane::toggleVoiceMode);
    btnTalk = add(make<HoldToTalk>(*voiceReach));
    btnTalk->setName("chatTalk");
    btnTalk->setVisible(false);
    // The refusal arrives as a language key, which is what addNotice() expects.
    btnTalk->on("refused", this, [this](Event& event) { addNotice(event.data.toText()); });
    btnTalk->on("talking", this, [this](Event& event) { imgTalking->setVisible(event.data.toBool()); });
    imgTalking = add(picture("chat/talk", "scene"));
    imgTalking->setScale(2);
    imgTalking->setTouchable(false);
    imgTalking->setVisible(false);
}

void ChatPane::toggleVoiceMode() {
    // The visibility of the talk button is the only record of the current mode.
    const bool isVoiceMode = !btnTalk->isVisible();
    btnTalk->setVisible(isVoiceMode);
    input->setVisible(!isVoiceMode);
    input->setEnabled(!isVoiceMode);
    if (isVoiceMode)
        input->unfocus();
    // The picture shows the mode that the next tap leads to: a keyboard while speaking, the talk
    // symbol while writing.
    btnVoiceMode->setSkins(Skin(texture(isVoiceMode ? "chat/keyboard" : "chat/talk", "scene")));
}

}  // namespace game::chat
