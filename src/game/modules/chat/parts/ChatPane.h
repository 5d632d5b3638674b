// What is said on a channel, and everything to answer it. The chat window and the city's board are made of
// it.
//
//     pane = add(make<ChatPane>(ChatPane::Voice::World), 40, 100, 880, 510);
//     pane->on("PrivateChat", this, [this] { setTabIndex(ChatPane::PRIVATE_TAB); });
#pragma once

#include "engine/time/Clock.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "kit/List.h"
#include "kit/TextInput.h"

namespace game::chat {

class ChatModel;
class ChatUserOperate;
class HoldToTalk;
class QuietMusic;

/// Raises "PrivateChat" when the player picked somebody to talk to in private.
class ChatPane : public Control {
public:
    /// Where the player can send his voice: nowhere, to everybody, or to his private partner.
    enum class Voice { None, World, Private };
    enum Tab { ALL_TAB, FAMILY_TAB, PRIVATE_TAB };

    explicit ChatPane(Voice voice);
    ~ChatPane() override;

    void showTab(int tab);
    /// To the newest line.
    void scrollToEnd();

protected:
    void initialize() override;
    void draw() override;

private:
    void createInput();
    void createVoice();
    void nameReceiver();
    int channel() const;

    void send();
    void giveNotice(std::string_view languageKey);
    void onShowUser(Event& event);
    void onOperateUser(Event& event);

    void switchMode();
    void startTalk();
    void stopTalk();
    bool record();

    const Voice voice;
    Ref<ChatModel> model;
    int tab = ALL_TAB;
    bool _isTalkabled = true;

    Ref<Panel> frame;
    Ref<List> list;
    Ref<CustomLabel> receiver;
    Ref<TextInput> input;
    Ref<CustomButton> sendButton;
    Ref<ChatUserOperate> menu;

    Ref<CustomButton> modeButton;
    Ref<HoldToTalk> talkButton;
    Ref<Image> imgTalking;
    std::unique_ptr<QuietMusic> quiet;
};

}  // namespace game::chat
