// A slot into which the player puts a card. An empty slot shows a lock, and a text that can blink.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game {

/// Raises "Tap" when the player taps the card.
class DropCardToBoxItemRenderer : public BaseListItemRenderer {
public:
    virtual void setTextFormat(Ref<const TextFormat> format);
    virtual void setText(std::string_view text);
    /// Starts or stops the blinking of the text.
    virtual void setFlash(bool isFlash);
    /// With true, an empty slot shows no lock.
    virtual void setNotLock(bool value);

protected:
    void initialize() override;
    /// Creates the parts.
    virtual void init();
    virtual void createTween();
    void commitData() override;
    bool covers(Point) const override { return false; }

    Ref<Image> imgBg;
    Ref<CustomLabel> lblText;
    Ref<Image> lock;
    Ref<TapCardItemRenderer> cardItemRenderer;
    /// The animation of the text; null while the text doesn't blink.
    Ref<Tween> tween;

private:
    void centreText();

    bool isNotLock = false;
};

}  // namespace game
