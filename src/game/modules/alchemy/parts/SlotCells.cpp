/*
 * Draws slots that may hold a card, built on one shared cell. initialize() creates the parts once,
 * and after that commitData() fills them from the EvolutionCardVO in the cell's data. The derived
 * cells change only the surroundings: one makes the text behind the card blink, the other adds the
 * card's marks. Both must run the base initialize() first, because they use the `lblMaterial` that
 * it creates.
 */
#include "game/modules/alchemy/parts/SlotCells.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/modules/alchemy/parts/CardPickModel.h"

namespace game::alchemy {

BlinkEffect::BlinkEffect(DisplayObject* blinker, double seconds)
    : target(blinker), fadeTween(make<Tween>(blinker, seconds)) {
    fadeTween->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0)->setRepeat(0)->setReverse();
    // The handler holds a copy of the effect, so it keeps working when the BlinkEffect itself is
    // assigned to a member, as in initialize() below. The copy shares the tween and refers to the
    // target only weakly.
    blinker->on("addedToStage", blinker, [effect = *this] { effect.show(effect.target->isVisible()); });
    blinker->on("removedFromStage", blinker, [tween = fadeTween] { Clock::main().remove(tween.get()); });
    show(false);
}

void BlinkEffect::show(bool isShown) const {
    target->setVisible(isShown);
    // The tween runs on the clock only while the target is on the stage. Before that, only the
    // visibility is stored, and the "addedToStage" handler starts the tween from it.
    if (isShown && target->isOnStage())
        Clock::main().add(fadeTween.get());
    else
        Clock::main().remove(fadeTween.get());
}

void EvolutionMaterialItemRenderer::initialize() {
    setSize(WIDTH, HEIGHT);
    add(picture("alchemy/card-bg", "modulesUI"), 1, 0, 108, 140);
    lblMaterial =
        centreOn(add(paragraph({.size = 36, .align = Align::Centre}, text("smelt_cailiao")), 0, 0, WIDTH),
                 CARD_CENTRE);
    face_ = add(make<TapCardItemRenderer>(), CARD_CENTRE.x, CARD_CENTRE.y);
    face_->setPivot(BaseCardItemRenderer::WIDTH / 2, BaseCardItemRenderer::HEIGHT / 2);
    face_->setTouchable(false);
    plusSign = BlinkEffect(add(label({.size = 28, .bold = true}, "+"), 84, 10).get(), 0.8);
    lblCount = add(label({.size = 18, .bold = true, .align = Align::Centre}), 0, 141, WIDTH);
    pnlExp = add(panel(Panel::PANEL_EIGHTTEEN));
    lblExp = pnlExp->add(label("font32_bold"));
    imgExp = pnlExp->add(picture("fastDecompose/exp", "modulesUI4"));
    setAllVisible(false, face_, pnlExp);
}

Ref<CardItemData> EvolutionMaterialItemRenderer::card() const {
    const auto slot = data<EvolutionCardVO>();
    return slot ? slot->cardData : nullptr;
}

void EvolutionMaterialItemRenderer::commitData() {
    const auto slot = data<EvolutionCardVO>();
    if (!slot)
        return;
    const auto slotCard = slot->cardData;
    face_->setVisible(slotCard != nullptr);
    pnlExp->setVisible(slotCard && slot->isShowExp);
    lblCount->setText(
        slotCard && slotCard->num > 0 ? std::to_string(slotCard->num) + text("decomposeCard_zhang") : "");
    plusSign.show(slot->isShineAdd);
    if (slotCard) {
        face_->setData(slotCard);
        showDecomposeExp(decomposeExpOf(slotCard->id));
    }
}

void EvolutionMaterialItemRenderer::showDecomposeExp(int exp) {
    lblExp->setText(std::to_string(exp));
    lblExp->validate();
    // Shrinks a number that is wider than 100: a width of 125 gives the scale 0.8. The label is
    // validated first so that its width belongs to the new text.
    lblExp->setScale(std::min(1.0, (WIDTH - 10) / lblExp->width()));
    // A number at least as wide as the icon gets a margin of 5 on both sides, so a width of 90
    // gives a panel of 100. A narrower one gets the fixed width 70.
    const double numberWidth = lblExp->bounds().width,
                 panelWidth = numberWidth >= imgExp->width() ? numberWidth + 10 : 70;
    pnlExp->place((WIDTH - panelWidth) / 2, HEIGHT - 30 - 65, panelWidth, 65);
    centreOn(lblExp, {panelWidth / 2, 18});
    centreOn(imgExp, {panelWidth / 2, 48});
}

void EvolutionItemRenderer::initialize() {
    EvolutionMaterialItemRenderer::initialize();
    blinkingTips = BlinkEffect(lblMaterial.get(), 1);
}

void EvolutionItemRenderer::setCard(const CardData* newCard) {
    // Even for null a slot record is set, because commitData() returns early without one and the
    // former card would stay visible.
    const auto slot = make<EvolutionCardVO>();
    slot->isShowExp = false;
    if (newCard) {
        slot->cardData = make<CardItemData>();
        // Copies only the CardData part. The fields that CardItemData adds keep their initial
        // values.
        static_cast<CardData&>(*slot->cardData) = *newCard;
    }
    setData(slot);
}

void EvolutionItemRenderer::setTips(std::string_view tips) {
    lblMaterial->setText(tips);
    // The new text may have another width, so the label is centred again.
    centreOn(lblMaterial, CARD_CENTRE);
    blinkingTips.show(!tips.empty());
}

void DecomposeItemRenderer::initialize() {
    EvolutionMaterialItemRenderer::initialize();
    lblMaterial->setVisible(false);
    cardMarks = add(make<CardMarks>(), 3, 0);
}

void DecomposeItemRenderer::commitData() {
    EvolutionMaterialItemRenderer::commitData();
    cardMarks->show(card());
}

}  // namespace game::alchemy
