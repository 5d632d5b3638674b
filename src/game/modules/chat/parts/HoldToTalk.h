// A button that records a voice message while the player holds it.
//
//     btnTalk->setChannel(ChatChannel::PRIVATE);
//     btnTalk->on("refused", this, [this](Event& event) { addNotice(event.data.toText()); });
#pragma once

#include "game/controls/CustomButton.h"

namespace game::chat {

class QuietMusic;

/// Raises these events:
/// - "talking" with true when the recording begins
/// - "refused" with the language key of the reason if the player can't speak on this channel
/// - "talking" with false when the player lets go of the button, even after a refusal. The same happens if
///   the game is interrupted or the button leaves the screen.
class HoldToTalk : public Control {
public:
    /// The chat channels on which the button can record. World: all channels, but on Android only the world
    /// channel. Private: only private messages, and nothing on Android.
    enum class Reach { World, Private };

    explicit HoldToTalk(Reach reach);
    ~HoldToTalk() override;

    void setChannel(int channelID) { channel = channelID; }

protected:
    void initialize() override;
    void draw() override;

private:
    void onTouch(Event& event);
    std::string_view refusalKey() const;
    void start();
    void stop();

    const Reach reach;
    int channel = 0;
    Ref<CustomButton> btnFace;
    bool isPressed = false;
    std::unique_ptr<QuietMusic> quietMusic;
};

}  // namespace game::chat
