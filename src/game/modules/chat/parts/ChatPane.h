// The messages of one tab, with an input for new ones. The chat window and the chat board both use this.
//
//     pane = add(make<ChatPane>(HoldToTalk::Reach::World), 40, 100, 880, 510);
//     pane->on("PrivateChat", this, [this] { setTabIndex(ChatPane::PRIVATE_TAB); });
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "game/modules/chat/parts/HoldToTalk.h"
#include "kit/List.h"
#include "kit/TextInput.h"

namespace game::chat {

class ChatModel;
class ChatUserOperate;

/// Raises "PrivateChat" when the player has chosen a partner for a private chat in the menu of a message.
class ChatPane : public Control {
public:
    enum Tab { ALL_TAB, FAMILY_TAB, PRIVATE_TAB, ROOM_TAB };

    /// `voiceReach` says on which channels the player can send voice messages. Without it, he can only write.
    explicit ChatPane(std::optional<HoldToTalk::Reach> voiceReach = {});
    ~ChatPane() override;

    void showTab(int tab);

protected:
    void initialize() override;
    void draw() override;

private:
    void scrollToEnd();
    void followNewMessage();
    void keepScrollPosition();
    void createInput();
    void createVoice();
    void showReceiver();
    int channel() const;

    void send();
    void addNotice(std::string_view languageKey);
    void onShowUser(Event& event);
    void onOperateUser(Event& event);

    void toggleVoiceMode();

    const std::optional<HoldToTalk::Reach> voiceReach;
    Ref<ChatModel> model;
    int tab = ALL_TAB;

    Ref<Panel> frame;
    Ref<List> list;
    Ref<CustomLabel> receiverLabel;
    Ref<TextInput> input;
    Ref<CustomButton> btnSend;
    Ref<ChatUserOperate> menu;

    Ref<CustomButton> btnVoiceMode;
    Ref<HoldToTalk> btnTalk;
    Ref<Image> imgTalking;
};

}  // namespace game::chat
