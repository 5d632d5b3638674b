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

constexpr int LONGEST_LINE = 48;
constexpr double PAUSE = 3;

constexpr double INPUT_HEIGHT = 54;
constexpr double SEND_WIDTH = 110;
constexpr double MODE_SIZE = 54;
constexpr double RECEIVER_HEIGHT = 40;
constexpr double GAP = 8;
constexpr double MARGIN = 12;
constexpr double ABOUT_A_LINE = 45;

/// The messages that a tab shows, and the channel on which the player writes there.
struct Page {
    const ChatModel::Lines ChatModel::*lines;
    int channel;
};
constexpr Page PAGES[] = {{&ChatModel::chatContentCollection, ChatChannel::WORLD},
                          {&ChatModel::familyContentCollection, ChatChannel::FAMILY},
                          {&ChatModel::priContentCollection, ChatChannel::PRIVATE},
                          {&ChatModel::roomContentCollection, ChatChannel::ROOM}};

}  // namespace

ChatPane::ChatPane(std::optional<HoldToTalk::Reach> voice)
    : voice(voice), model(ModuleManager::model<ChatModel>()) {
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
    receiver = add(label(24, 0xFFFFFF));
    createInput();
    if (voice)
        createVoice();
    menu = make<ChatUserOperate>();
    menu->on("OperateUser", this, &ChatPane::onOperateUser);

    model->on("updateChatText", this, [this](Event& event) {
        const auto line = event.data.as<ChatContentData>();
        if (line && isOwnLine(*line))
            scrollToEnd();
        else
            followNews();
    });
    model->on("UpdateRoomID", this, &ChatPane::followNews);
    model->on("PrivateChatChanged", this, &ChatPane::nameReceiver);
    on("addedToStage", this, &ChatPane::scrollToEnd);
    showTab(tab);
}

void ChatPane::createInput() {
    input = add(make<TextInput>());
    input->setName("chatInput");
    input->setMaxLength(LONGEST_LINE);
    input->on("enter", this, &ChatPane::send);
    sendButton = add(button("blue48", text("chat-fasong")));
    sendButton->setName("chatSend");
    sendButton->onTap(this, &ChatPane::send);
}

void ChatPane::draw() {
    if (!isInvalid(Flag::Size) && !isInvalid(Flag::Layout))
        return;
    const double left = modeButton ? MODE_SIZE + GAP : 0;
    const double inputY = height() - INPUT_HEIGHT;
    const double inputWidth = width() - left - SEND_WIDTH - GAP;
    input->place(left, inputY, inputWidth, INPUT_HEIGHT);
    sendButton->place(width() - SEND_WIDTH, inputY, SEND_WIDTH, INPUT_HEIGHT);
    const double bottom = inputY - GAP - (tab == ALL_TAB || tab == ROOM_TAB ? 0 : RECEIVER_HEIGHT);
    frame->place(0, 0, width(), bottom);
    list->place(MARGIN, MARGIN, width() - MARGIN - 4, bottom - 2 * MARGIN);
    receiver->place(4, bottom + GAP);
    if (!modeButton)
        return;
    modeButton->place(0, inputY);
    talkButton->place(left, inputY, inputWidth, INPUT_HEIGHT);
    imgTalking->place((width() - imgTalking->width()) / 2, (height() - imgTalking->height()) / 2);
}

// Channels ------------------------------------------------------------------------------------------------

int ChatPane::channel() const {
    return PAGES[tab].channel;
}

void ChatPane::showTab(int chosen) {
    tab = std::clamp(chosen, 0, static_cast<int>(std::size(PAGES)) - 1);
    if (!isInitialized())
        return;
    list->setDataProvider((*model).*PAGES[tab].lines);
    if (talkButton)
        talkButton->setChannel(channel());
    nameReceiver();
    invalidate(Flag::Layout);
    scrollToEnd();
}

void ChatPane::nameReceiver() {
    const std::string& partner = ChatModel::channelData->priChatName;
    const std::string names[] = {"", text("chat-juntuan") + "：",
                                 partner.empty() ? "" : text("chat-fasonggei") + partner + "：", ""};
    receiver->setText(names[tab]);
    receiver->setFormat(textFormat(24, lookOf(channel()).colour));
}

// Scrolls to a new message if the player was reading the newest ones. The list has no cell for the new
// message yet, so its positions are still the old ones.
void ChatPane::followNews() {
    if (list->scrollY() >= list->maxScrollY() - ABOUT_A_LINE)
        scrollToEnd();
    else if (isOnStage() && !list->isScrolling())
        keepReading();
}

// Keeps the visible messages in their position. When a full list loses its oldest message, they would
// otherwise move up.
void ChatPane::keepReading() {
    const auto seen = list->shownCells();
    if (seen.empty())
        return;
    const Value line = seen.back()->data();
    const double place = seen.back()->y() - list->scrollY();
    list->validate();
    if (const ListCell* now = list->cellAt(list->dataProvider()->indexOf(line)))
        list->scrollTo(0, now->y() - place);
}

// Does nothing while the player is scrolling.
void ChatPane::scrollToEnd() {
    if (!isOnStage() || list->isScrolling())
        return;
    validate();
    list->scrollToEnd();
}

// Writing -------------------------------------------------------------------------------------------------

void ChatPane::send() {
    if (const std::string_view reason = ChatController::refusal(channel()); !reason.empty()) {
        input->setText("");
        giveNotice(reason);
        return;
    }
    const bool isBlank = input->text().find_first_not_of(' ') == std::string::npos;
    if (!sendButton->isEnabled() || isBlank)
        return;
    if (View* window = ModuleManager::getViewByName(ChatModule::NAME))
        window->dispatch("talking", Value::object({{"msg", input->text()}, {"channelID", channel()}}));
    input->setText("");
    sendButton->setEnabled(false);
    after(PAUSE, this, [this] { sendButton->setEnabled(true); });
}

void ChatPane::giveNotice(std::string_view languageKey) {
    ChatModel::addNotice(*list->dataProvider(), languageKey);
    scrollToEnd();
}

void ChatPane::onShowUser(Event& event) {
    menu->show(*this, event.data["data"].as<ChatContentData>(),
               {event.data["x"].toReal(), event.data["y"].toReal()});
}

void ChatPane::onOperateUser(Event& event) {
    const std::string choice = event.data.toText();
    ChatController::operateUser(choice, *menu->data());
    if (choice == ChatUserOperate::PRIVATE_CHAT)
        dispatch("PrivateChat");
}

// Speaking ------------------------------------------------------------------------------------------------

void ChatPane::createVoice() {
    modeButton = add(pictureButton("chat/talk", "", "", "scene"));
    modeButton->setName("chatMode");
    modeButton->setSize(MODE_SIZE, MODE_SIZE);
    modeButton->onTap(this, &ChatPane::switchMode);
    talkButton = add(make<HoldToTalk>(*voice));
    talkButton->setName("chatTalk");
    talkButton->setVisible(false);
    talkButton->on("refused", this, [this](Event& event) { giveNotice(event.data.toText()); });
    talkButton->on("talking", this, [this](Event& event) { imgTalking->setVisible(event.data.toBool()); });
    imgTalking = add(picture("chat/talk", "scene"));
    imgTalking->setScale(2);
    imgTalking->setTouchable(false);
    imgTalking->setVisible(false);
}

void ChatPane::switchMode() {
    const bool speaks = !talkButton->isVisible();
    talkButton->setVisible(speaks);
    input->setVisible(!speaks);
    input->setEnabled(!speaks);
    if (speaks)
        input->unfocus();
    modeButton->setSkins(Skin(texture(speaks ? "chat/keyboard" : "chat/talk", "scene")));
}

}  // namespace game::chat
