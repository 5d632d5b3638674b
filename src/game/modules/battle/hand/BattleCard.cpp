/*
 * Adds to the common card cell what the hand needs: a grey tint while the card must wait, a
 * flickering frame, a pulse of the rounds label, and a picture that follows the finger. A changed
 * round marks the data as invalid, and commitData() then renews the tint and the label's resting
 * area. The methods that use the parts of the card call validate() first, so that pending changes
 * reach those parts before they are read or altered.
 */
#include "game/modules/battle/hand/BattleCard.h"

#include "engine/display/DragDrop.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/cards/CardDragAvatar.h"
#include "game/manager/ResourceManager.h"

namespace game::battle {

namespace {

constexpr Colour WHITE = 0xFFFFFF;
constexpr Colour GREY = 0x9A9A9A;

class BattleCardDragAvatar : public CardDragAvatar {
public:
    BattleCardDragAvatar() : CardDragAvatar(BattleCard::WIDTH, BattleCard::HEIGHT, 0.5) {
        setPivot(width() / 2, height() / 2);
    }
};

}  // namespace

void BattleCard::initialize() {
    BaseCardItemRenderer::initialize();
    flicker = add(frameClip("card-flicker", "effect", 12), -17.5, -15.5);
    flicker->setName("flicker");
    flicker->setScale(ResourceManager::TEXTURE_SCALE);
    flicker->setTouchable(false);
    flicker->setVisible(false);
}

// Cards that can't be played yet are darker, so that the player quickly finds the others.
void BattleCard::commitData() {
    BaseCardItemRenderer::commitData();
    for (const auto& part : {imgBackground, imgCard, imgFlames, imgBox})
        part->setTint(isReady() ? WHITE : GREY);
    // centreRounds() centres the label in this area, so that it grows around its middle during
    // zoom() and not from its corner.
    roundsArea = lblCD->bounds();
}

void BattleCard::setRound(int round) {
    // exchange() stores the new number and returns the old one, so an unchanged round causes no
    // new commit.
    if (std::exchange(card()->round, round) != round)
        invalidate(Flag::Data);
}

Ref<Texture> BattleCard::cardTexture() {
    validate();
    return imgCard->texture();
}

void BattleCard::drag(Touch& touch) {
    validate();
    // The avatar is shared by the cards, so its textures must be set anew for each drag.
    auto& avatar = sharedInstance<BattleCardDragAvatar>();
    avatar.setSource(imgBackground->texture(), imgCard->texture(), imgBox->texture(), imgFlames->texture());
    startDrag(this, touch, {{DRAG_FORMAT, data()}}, &avatar, {});
    avatar.setScale(0.9);
    scaleTo(&avatar, 1, 0.1, ease::out);
}

void BattleCard::updateFlicker() {
    showFlicker(isReady());
}

void BattleCard::hideFlicker() {
    showFlicker(false);
}

void BattleCard::showFlicker(bool isShown) {
    validate();
    flicker->setVisible(isShown);
    if (isShown)
        Clock::main().add(flicker->motion());
    else
        Clock::main().remove(flicker->motion());
}

void BattleCard::zoom(Colour colour) {
    validate();
    // An unfinished zoom would go on scaling the same label after showRounds() has set it back to
    // 1.
    if (zoomTween)
        zoomTween->cancel();
    showRounds(colour);
    zoomTween = scaleTo(lblCD.get(), 3, 0.3);
    // The two runs take the scale from 1 to 3 and back to 1, with 0.3 seconds for each. The label
    // turns white again only after the second.
    zoomTween->setRepeat(2)
        ->setReverse()
        ->onUpdate(this, &BattleCard::centreRounds)
        ->onComplete(this, [this] { showRounds(WHITE); });
}

void BattleCard::showRounds(Colour colour) {
    lblCD->setFormat(ResourceManager::instance().createCardBitmapFontTextFormat(22, colour));
    lblCD->setScale(1);
    centreRounds();
}

void BattleCard::centreRounds() {
    lblCD->place(roundsArea.x + (roundsArea.width - lblCD->width()) / 2,
                 roundsArea.y + (roundsArea.height - lblCD->height()) / 2);
}

}  // namespace game::battle
