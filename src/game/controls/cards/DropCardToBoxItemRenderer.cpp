/*
 * Shows either a card or an empty slot with a text and perhaps a lock. init() builds both looks
 * once, and commitData() switches between them according to the data. The tween exists only while
 * blinking is switched on, so it also serves as the record of that state, and it runs on the clock
 * only while the slot is on the stage.
 */
#include "game/controls/cards/DropCardToBoxItemRenderer.h"

#include "engine/display/Motion.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/records/card/CardItemData.h"

namespace game {

namespace {

constexpr double BLINK_SECONDS = 0.8;

}  // namespace

void DropCardToBoxItemRenderer::initialize() {
    setSize(126, 163);
    init();
    // Stop the blinking when the slot leaves the screen. Otherwise every frame would have to be drawn again.
    on("addedToStage", this, [this] { Clock::main().add(tween.get()); });
    on("removedFromStage", this, [this] { Clock::main().remove(tween.get()); });
}

void DropCardToBoxItemRenderer::init() {
    const auto centre = [&](DisplayObject& part) {
        part.place((width() - part.width()) / 2, (height() - part.height()) / 2);
    };
    imgBg = add(picture("alchemy/card-bg", "modulesUI"));
    lblText = add(label({.size = 20, .colour = 0xFFEEB9, .align = Align::Centre}), 0, 0, width());
    lock = add(picture("jinhua/lock-icon", "scene"));
    centre(*lock);
    cardItemRenderer = add(make<TapCardItemRenderer>(), 11, 10.5);
    cardItemRenderer->setVisible(false);
    cardItemRenderer->on(ControlsEvent::TAP, this, [this] { dispatch(ControlsEvent::TAP); });
    centreText();
}

void DropCardToBoxItemRenderer::centreText() {
    // The new height is known only after layout. A text 23 high in a slot of 163 then gets y = 70.
    lblText->validate();
    lblText->setY((height() - lblText->height()) / 2);
}

void DropCardToBoxItemRenderer::setTextFormat(Ref<const TextFormat> format) {
    lblText->setFormat(std::move(format));
    centreText();
}

void DropCardToBoxItemRenderer::setText(std::string_view text) {
    lblText->setText(text);
    centreText();
}

void DropCardToBoxItemRenderer::setFlash(bool isFlash) {
    // A second call with true must not replace the running tween, which would then never be
    // cancelled here.
    if (isFlash == (tween != nullptr))
        return;
    if (isFlash) {
        createTween();
        return;
    }
    tween->cancel();
    tween = nullptr;
    // The blinking may stop at any opacity, so the text is made fully visible again.
    lblText->setAlpha(1);
}

void DropCardToBoxItemRenderer::createTween() {
    tween = fadeTo(lblText.get(), 0, BLINK_SECONDS);
    tween->setRepeat(0)->setReverse();
}

void DropCardToBoxItemRenderer::setNotLock(bool value) {
    isNotLock = value;
    // True hides the lock at once. With false, commitData() decides, because the lock also depends
    // on whether there is a card.
    if (isNotLock)
        lock->setVisible(false);
}

void DropCardToBoxItemRenderer::commitData() {
    const auto card = data<CardItemData>();
    cardItemRenderer->setVisible(card != nullptr);
    lock->setVisible(!card && !isNotLock);
    if (!card)
        return;
    cardItemRenderer->setData(card);
    // A filled slot stops blinking. When the card leaves, the caller must start it again.
    setFlash(false);
}

}  // namespace game
