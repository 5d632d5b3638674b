// The button that records a voice message as long as a finger lies on it.
//
//     talk->setChannel(ChatChannel::PRIVATE);
//     talk->on("refused", this, [this](Event& event) { giveNotice(event.data.toText()); });
#pragma once

#include "game/controls/CustomButton.h"

namespace game::chat {

class QuietMusic;

/// Raises "refused" with the language key of the reason when nobody would hear the player, else "talking"
/// with true, and with false at the end: when the finger lifts, when the touch is taken away with the whole
/// game, and when the button leaves the screen.
class HoldToTalk : public Control {
public:
    /// Whom a voice reaches from here. On some systems the voice service reaches everybody on every channel.
    enum class Reach { World, Private };

    explicit HoldToTalk(Reach reach);
    ~HoldToTalk() override;

    void setChannel(int channelID) { channel = channelID; }

protected:
    void initialize() override;
    void draw() override;

private:
    void onTouch(Event& event);
    std::string_view refusal() const;
    void start();
    void stop();

    const Reach reach;
    int channel = 0;
    Ref<CustomButton> face;
    bool isHeld = false;
    std::unique_ptr<QuietMusic> quiet;
};

}  // namespace game::chat
