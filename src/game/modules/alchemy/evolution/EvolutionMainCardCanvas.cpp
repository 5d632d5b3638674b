#include "game/modules/alchemy/evolution/EvolutionMainCardCanvas.h"

#include <cstdio>

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardFace.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/evolution/UpgradeLights.h"
#include "game/modules/alchemy/parts/CardPickModel.h"
#include "game/modules/alchemy/parts/SubModuleView.h"

namespace game::alchemy {

namespace {

constexpr double BAR_HEIGHT = 30, SHORTEST_FILL = 6;
constexpr Point BAR{145, 282};
constexpr Rect GRID{9, 7, 170, 2};

double lengthOf(double part, double whole) {
    return std::clamp(std::round(part / whole * 100) / 100, 0.0, 1.0) * ExperienceBar::LENGTH;
}

std::string percentText(double share) {
    char digits[32];
    std::snprintf(digits, sizeof digits, "%.2f%%", share * 100);
    return digits;
}

}  // namespace

void ExperienceBar::initialize() {
    centreOn(add(picture("exp", "wordart")), {-45, BAR_HEIGHT / 2});
    add(picture("role/progress-bg", "modulesUI", {10, 9, 190, 2}), -2, -2, LENGTH + 4, BAR_HEIGHT + 4);
    fills = add(make<Container>());
    current = fills->add(picture("role/progress", "modulesUI", GRID), 0, 0, LENGTH, BAR_HEIGHT);
    added = fills->add(picture("role/progress", "modulesUI", GRID), 0, 0, LENGTH, BAR_HEIGHT);
    blinking = Blinking(added.get(), 0.5);
    percent = add(label({.size = 20, .bold = true, .align = Align::Centre}), 0, 3, LENGTH);
    figures = add(label({.size = 20, .align = Align::Centre}), 0, BAR_HEIGHT + 6, LENGTH);
}

void ExperienceBar::show(int has, int most, int pool) {
    const int addExp = std::clamp(most - has, 0, std::max(0, pool));
    const double rounded = lengthOf(has, most), own = rounded < SHORTEST_FILL ? 0 : rounded;
    const double more = has + addExp >= most ? LENGTH - own : std::min(lengthOf(addExp, most), LENGTH - own);
    current->setVisible(own > 0);
    current->setWidth(own);
    added->place(own, 0, more, BAR_HEIGHT);
    blinking.show(more >= SHORTEST_FILL);
    percent->setText(percentText(std::min(1.0, (has + addExp) / static_cast<double>(most))));
    figures->setText(std::to_string(has + addExp) + " / " + std::to_string(most));
    drainTo(1);
}

void ExperienceBar::drainTo(double share) {
    fills->setClip(Rect{0, 0, LENGTH * share, BAR_HEIGHT});
    percent->setAlpha(share);
}

// The panel -------------------------------------------------------------------------------------------------

void EvolutionMainCardCanvas::initialize() {
    setName("evolutionMainCardCanvas");
    add(picture("alchemy/cauldron", "cauldron"));
    add(panel(Panel::PANEL_EIGHTTEEN), 30, 24, width() - 60, 38);
    add(panel(Panel::PANEL_EIGHTTEEN), 20, 276, width() - 40, 72);
    add(panel(Panel::PANEL_EIGHTTEEN), 30, 464, width() - 60, 38);
    add(label({.size = 22, .colour = Ink::PLAIN, .align = Align::Centre}, text("smelt_xiaohaoTip")), 0, 30,
        width());
    promise = add(light("card", {155, 202}, 0xFFFFFF, 0.8), NEXT.x, NEXT.y);
    current = addBox(CURRENT, "dangqian");
    current->on("touch", this, &EvolutionMainCardCanvas::onCurrent);
    next = addBox(NEXT, "shengjihou");
    next->on("touch", this, &EvolutionMainCardCanvas::onNext);
    centreOn(add(picture("alchemy/arrow", "modulesUI")), {width() / 2, CURRENT.y});
    tip =
        add(paragraph({.size = 22, .colour = Ink::ACCENT, .align = Align::Centre}, text("smelt_jinhuaTips")),
            15, 295, 420);
    bar = add(make<ExperienceBar>(), BAR.x, BAR.y);
    btnEvolution = add(button("blue80"), 150, 392, 150, 60)->onTap(this, &EvolutionMainCardCanvas::onUpgrade);
    btnEvolution->setName("btnEvolution");
    word = centreIn(add(picture("levelup", "wordart")), btnEvolution->bounds());
    word->setTouchable(false);
    poolLabel = add(paragraph({.colour = Ink::ACCENT, .align = Align::Centre}), 0, 468, width());
}

Ref<EvolutionItemRenderer> EvolutionMainCardCanvas::addBox(Point middle, std::string_view title) {
    centreOn(add(picture(title, "wordart")), {middle.x, middle.y - 96});
    const auto box = add(make<EvolutionItemRenderer>(), middle.x - EvolutionItemRenderer::MIDDLE.x,
                         middle.y - EvolutionItemRenderer::MIDDLE.y);
    box->validate();
    box->setName(title);
    box->setTips("");
    return box;
}

void EvolutionMainCardCanvas::setMainCardData(const CardData* card) {
    const int better = card ? nextGradeOf(card->id) : 0;
    current->setCard(card);
    const Ref<CardData> promised = better != 0 ? DataManager::getCardByID(better) : nullptr;
    next->setCard(promised.get());
    expected.clear();
    if (promised)
        for (const std::string& file : largePictures(*promised))
            expected.push_back(make<ImageLoader>(file));
    promise->setTint(colourOfQuality(card ? card->lv : 1));
}

void EvolutionMainCardCanvas::showExp(const EvolutionInfoVO* record, int pool) {
    const bool hasStep = record && record->max_exp > 0;
    tip->setVisible(!currentCard());
    bar->setVisible(hasStep);
    if (hasStep)
        bar->show(record->exp, record->max_exp, pool);
    else
        bar->show(0, 1, 0);
    setReady(hasStep && pool >= record->max_exp - record->exp);
    nowExp(pool);
}

void EvolutionMainCardCanvas::nowExp(int pool) {
    poolLabel->setText(poolText(pool, 0xFFFFFF));
}

void EvolutionMainCardCanvas::setReady(bool isReady) {
    btnEvolution->setEnabled(isReady);
    promise->setVisible(isReady);
}

void EvolutionMainCardCanvas::charge() {
    setReady(false);
    const Rect from{BAR.x, BAR.y, ExperienceBar::LENGTH, BAR_HEIGHT};
    const auto card = currentCard();
    const auto lights = add(make<UpgradeCharge>(current->face(), from, CURRENT, card ? card->lv : 1));
    lights->on("drained", this, [this](Event& event) { bar->drainTo(1 - event.data.toReal()); });
}

void EvolutionMainCardCanvas::onCurrent(Event& event) {
    if (Touch::of(event).ended() && currentCard())
        bubble("CleanMainCard");
}

void EvolutionMainCardCanvas::onNext(Event& event) {
    if (Touch::of(event).ended() && next->card())
        CardTip::show(next->card());
}

void EvolutionMainCardCanvas::onUpgrade() {
    if (!currentCard())
        return;
    setReady(false);
    bubble("EvolutionCardRequest", currentCard()->id);
}

}  // namespace game::alchemy
