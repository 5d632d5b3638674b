#include "game/modules/alchemy/parts/SlotCells.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/modules/alchemy/parts/CardPickModel.h"

namespace game::alchemy {

Blinking::Blinking(DisplayObject* blinker, double seconds)
    : part(blinker), motion(make<Tween>(blinker, seconds)) {
    motion->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0)->setRepeat(0)->setReverse();
    blinker->on("addedToStage", blinker, [same = *this] { same.show(same.part->isVisible()); });
    blinker->on("removedFromStage", blinker, [moved = motion] { Clock::main().remove(moved.get()); });
    show(false);
}

void Blinking::show(bool isShown) const {
    part->setVisible(isShown);
    if (isShown && part->isOnStage())
        Clock::main().add(motion.get());
    else
        Clock::main().remove(motion.get());
}

void EvolutionMaterialItemRenderer::initialize() {
    setSize(WIDTH, HEIGHT);
    add(picture("alchemy/card-bg", "modulesUI"), 1, 0, 108, 140);
    lblMaterial = centreOn(
        add(paragraph({.size = 36, .align = Align::Centre}, text("smelt_cailiao")), 0, 0, WIDTH), MIDDLE);
    cardItemRenderer = add(make<TapCardItemRenderer>(), MIDDLE.x, MIDDLE.y);
    cardItemRenderer->setPivot(BaseCardItemRenderer::WIDTH / 2, BaseCardItemRenderer::HEIGHT / 2);
    cardItemRenderer->setTouchable(false);
    addMark = Blinking(add(label({.size = 28, .bold = true}, "+"), 84, 10).get(), 0.8);
    lblCount = add(label({.size = 18, .bold = true, .align = Align::Centre}), 0, 141, WIDTH);
    pnlExp = add(panel(Panel::PANEL_EIGHTTEEN));
    lblExp = pnlExp->add(label("font32_bold"));
    imgExp = pnlExp->add(picture("fastDecompose/exp", "modulesUI4"));
    setAllVisible(false, cardItemRenderer, pnlExp);
}

Ref<CardItemData> EvolutionMaterialItemRenderer::card() const {
    const auto slot = data<EvolutionCardVO>();
    return slot ? slot->cardData : nullptr;
}

void EvolutionMaterialItemRenderer::commitData() {
    const auto slot = data<EvolutionCardVO>();
    if (!slot)
        return;
    const auto held = slot->cardData;
    cardItemRenderer->setVisible(held != nullptr);
    pnlExp->setVisible(held && slot->isShowExp);
    lblCount->setText(held && held->num > 0 ? std::to_string(held->num) + text("decomposeCard_zhang") : "");
    addMark.show(slot->isShineAdd);
    if (held) {
        cardItemRenderer->setData(held);
        showWorth(worthOf(held->id));
    }
}

void EvolutionMaterialItemRenderer::showWorth(int worth) {
    lblExp->setText(std::to_string(worth));
    lblExp->validate();
    const double wide = lblExp->width() >= imgExp->width() ? lblExp->width() + 10 : 70;
    pnlExp->place((WIDTH - wide) / 2, HEIGHT - 30 - 65, wide, 65);
    centreOn(lblExp, {wide / 2, 18});
    centreOn(imgExp, {wide / 2, 48});
}

void EvolutionItemRenderer::initialize() {
    EvolutionMaterialItemRenderer::initialize();
    caption = Blinking(lblMaterial.get(), 1);
}

void EvolutionItemRenderer::setCard(const CardData* shown) {
    const auto slot = make<EvolutionCardVO>();
    slot->isShowExp = false;
    if (shown) {
        slot->cardData = make<CardItemData>();
        static_cast<CardData&>(*slot->cardData) = *shown;
    }
    setData(slot);
}

void EvolutionItemRenderer::setTips(std::string_view tips) {
    lblMaterial->setText(tips);
    centreOn(lblMaterial, MIDDLE);
    caption.show(!tips.empty());
}

void DecomposeItemRenderer::initialize() {
    EvolutionMaterialItemRenderer::initialize();
    lblMaterial->setVisible(false);
    badges = add(make<CardBadges>(), 3, 0);
}

void DecomposeItemRenderer::commitData() {
    EvolutionMaterialItemRenderer::commitData();
    badges->show(card());
}

}  // namespace game::alchemy
