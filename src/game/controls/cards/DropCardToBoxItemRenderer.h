// A place into which the player puts a card: locked, inviting with a blinking text, or filled.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game {

/// Raises "Tap" when its card is tapped.
class DropCardToBoxItemRenderer : public BaseListItemRenderer {
public:
    virtual void setTextFormat(Ref<const TextFormat> format);
    virtual void setText(std::string_view text);
    /// Lets the text blink.
    virtual void setFlash(bool isFlash);
    virtual void setNotLock(bool isNotLock);

protected:
    void initialize() override;
    /// Builds the parts.
    virtual void init();
    virtual void createTween();
    void commitData() override;
    bool covers(Point) const override { return false; }

    Ref<Image> imgBg;
    Ref<CustomLabel> lblText;
    Ref<Image> lock;
    Ref<TapCardItemRenderer> cardItemRenderer;
    /// While the text blinks.
    Ref<Tween> tween;

private:
    void centreText();

    bool isNotLock = false;
};

}  // namespace game
