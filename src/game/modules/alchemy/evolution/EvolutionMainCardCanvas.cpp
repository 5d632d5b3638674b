/*
 * Draws the panel for upgrading a card and reports the player's taps as events that bubble.
 * setMainCardData() fills the two slots, and showExp() then sets the hint, the bar and the button
 * to match. currentSlot holds the chosen card, and the other methods read it from there. After a
 * tap on the button, playCharge() can empty the bar step by step, until the next showExp() draws
 * it anew.
 */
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

constexpr double BAR_HEIGHT = 30, MIN_FILL_LENGTH = 6;
constexpr Point BAR_POSITION{145, 282};
constexpr Rect FILL_GRID{9, 7, 170, 2};

double fillLengthOf(double part, double whole) {
    // The share is rounded to whole percents, so the bar grows in steps of 2.2. For 50 of 300,
    // 0.1667 becomes 0.17 and the length 37.4. The limits keep a part that is larger than the
    // whole inside the bar. `whole` must not be 0.
    return std::clamp(std::round(part / whole * 100) / 100, 0.0, 1.0) * ExperienceBar::LENGTH;
}

std::string percentText(double share) {
    char digits[32];
    // The text is finer than the bar: 50 of 300 is shown as "16.67%".
    std::snprintf(digits, sizeof digits, "%.2f%%", share * 100);
    return digits;
}

}  // namespace

void ExperienceBar::initialize() {
    centreOn(add(picture("exp", "wordart")), {-45, BAR_HEIGHT / 2});
    add(picture("role/progress-bg", "modulesUI", {10, 9, 190, 2}), -2, -2, LENGTH + 4, BAR_HEIGHT + 4);
    // Both fills share one container, so showShare() can clip them together while the background
    // stays whole.
    fillContainer = add(make<Container>());
    cardFill = fillContainer->add(picture("role/progress", "modulesUI", FILL_GRID), 0, 0, LENGTH, BAR_HEIGHT);
    poolFill = fillContainer->add(picture("role/progress", "modulesUI", FILL_GRID), 0, 0, LENGTH, BAR_HEIGHT);
    poolFillBlinking = BlinkEffect(poolFill.get(), 0.5);
    percentLabel = add(label({.size = 20, .bold = true, .align = Align::Centre}), 0, 3, LENGTH);
    expLabel = add(label({.size = 20, .align = Align::Centre}), 0, BAR_HEIGHT + 6, LENGTH);
}

void ExperienceBar::show(int exp, int maxExp, int pool) {
    // This is the part of the pool that the card can use. With 50 of 300, a pool of 100 gives 100,
    // and a pool of 400 gives the missing 250. std::max keeps the upper limit from falling below
    // the lower one, which std::clamp does not allow.
    const int addExp = std::clamp(maxExp - exp, 0, std::max(0, pool));
    // A fill that is too short is left out, and the pool's part then starts at the left end. For 5
    // of 300, the share is rounded to 0.02 and the length of 4.4 becomes 0.
    const double roundedLength = fillLengthOf(exp, maxExp),
                 cardLength = roundedLength < MIN_FILL_LENGTH ? 0 : roundedLength;
    // If the pool completes the upgrade, its part takes all the remaining length, so that rounding
    // leaves no gap. With 50 of 300, a pool of 100 gives 72.6 and the bar ends at 110; a pool of
    // 250 gives 182.6 and the bar ends at 220.
    const double poolLength = exp + addExp >= maxExp
                                  ? LENGTH - cardLength
                                  : std::min(fillLengthOf(addExp, maxExp), LENGTH - cardLength);
    cardFill->setVisible(cardLength > 0);
    cardFill->setWidth(cardLength);
    poolFill->place(cardLength, 0, poolLength, BAR_HEIGHT);
    poolFillBlinking.show(poolLength >= MIN_FILL_LENGTH);
    // The cast prevents a division of integers, which would give 0 for each unfinished bar.
    percentLabel->setText(percentText(std::min(1.0, (exp + addExp) / static_cast<double>(maxExp))));
    expLabel->setText(std::to_string(exp + addExp) + " / " + std::to_string(maxExp));
    // An earlier playCharge() may have left the bar clipped and the percentage transparent.
    showShare(1);
}

void ExperienceBar::showShare(double share) {
    fillContainer->setClip(Rect{0, 0, LENGTH * share, BAR_HEIGHT});
    percentLabel->setAlpha(share);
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
    // The light is added before nextSlot, so that it lies behind the card.
    nextCardLight = add(light("card", {155, 202}, 0xFFFFFF, 0.8), NEXT_CENTRE.x, NEXT_CENTRE.y);
    currentSlot = addSlot(CURRENT_CENTRE, "dangqian");
    currentSlot->on("touch", this, &EvolutionMainCardCanvas::onCurrentCardTouch);
    nextSlot = addSlot(NEXT_CENTRE, "shengjihou");
    nextSlot->on("touch", this, &EvolutionMainCardCanvas::onNextCardTouch);
    centreOn(add(picture("alchemy/arrow", "modulesUI")), {width() / 2, CURRENT_CENTRE.y});
    hintLabel =
        add(paragraph({.size = 22, .colour = Ink::ACCENT, .align = Align::Centre}, text("smelt_jinhuaTips")),
            15, 295, 420);
    experienceBar = add(make<ExperienceBar>(), BAR_POSITION.x, BAR_POSITION.y);
    btnEvolution =
        add(button("blue80"), 150, 392, 150, 60)->onTap(this, &EvolutionMainCardCanvas::requestUpgrade);
    btnEvolution->setName("btnEvolution");
    buttonPicture = centreIn(add(picture("levelup", "wordart")), btnEvolution->bounds());
    buttonPicture->setTouchable(false);
    poolLabel = add(paragraph({.colour = Ink::ACCENT, .align = Align::Centre}), 0, 468, width());
}

Ref<EvolutionItemRenderer> EvolutionMainCardCanvas::addSlot(Point middle, std::string_view title) {
    centreOn(add(picture(title, "wordart")), {middle.x, middle.y - 96});
    // A cell is placed by its corner, so the position of the card's centre within the cell is
    // subtracted to bring that centre to `middle`.
    const auto slot = add(make<EvolutionItemRenderer>(), middle.x - EvolutionItemRenderer::CARD_CENTRE.x,
                          middle.y - EvolutionItemRenderer::CARD_CENTRE.y);
    slot->validate();
    slot->setName(title);
    slot->setTips("");
    return slot;
}

void EvolutionMainCardCanvas::setMainCardData(const CardData* card) {
    // The id 0 stands for "no next grade". Then nextCard is null and the second slot is emptied,
    // as it is without a chosen card.
    const int nextId = card ? nextGradeOf(card->id) : 0;
    currentSlot->setCard(card);
    const Ref<CardData> nextCard = nextId != 0 ? DataManager::getCardByID(nextId) : nullptr;
    nextSlot->setCard(nextCard.get());
    // The loaders of the previous card are released, so the list holds only the pictures of the
    // card that is now in nextSlot.
    nextCardPictures.clear();
    if (nextCard)
        for (const std::string& file : largePictureFiles(*nextCard))
            nextCardPictures.push_back(make<ImageLoader>(file));
    nextCardLight->setTint(colourOfQuality(card ? card->lv : 1));
}

void EvolutionMainCardCanvas::showExp(const EvolutionInfoVO* progress, int pool) {
    const bool hasNextGrade = progress && progress->max_exp > 0;
    // The hint depends on the card in the slot and not on `progress`, so setMainCardData() must be
    // called before.
    hintLabel->setVisible(!currentCard());
    experienceBar->setVisible(hasNextGrade);
    // The hidden bar is reset with a maxExp of 1, because show() divides by this number.
    if (hasNextGrade)
        experienceBar->show(progress->exp, progress->max_exp, pool);
    else
        experienceBar->show(0, 1, 0);
    // hasNextGrade is tested first, because `progress` may be null. A card with 50 of 300 needs a
    // pool of at least 250.
    setUpgradeEnabled(hasNextGrade && pool >= progress->max_exp - progress->exp);
    nowExp(pool);
}

void EvolutionMainCardCanvas::nowExp(int pool) {
    poolLabel->setText(poolText(pool, 0xFFFFFF));
}

void EvolutionMainCardCanvas::setUpgradeEnabled(bool isEnabled) {
    btnEvolution->setEnabled(isEnabled);
    nextCardLight->setVisible(isEnabled);
}

void EvolutionMainCardCanvas::playCharge() {
    setUpgradeEnabled(false);
    // The lights are added to the canvas and not to the bar, so they need the bar's place in the
    // coordinates of the canvas.
    const Rect barRect{BAR_POSITION.x, BAR_POSITION.y, ExperienceBar::LENGTH, BAR_HEIGHT};
    const auto card = currentCard();
    const auto lights =
        add(make<UpgradeCharge>(currentSlot->face(), barRect, CURRENT_CENTRE, card ? card->lv : 1));
    // The event carries the share that has already left the bar. At 0.25, the left 75 percent of
    // the bar are still visible.
    lights->on("drained", this, [this](Event& event) { experienceBar->showShare(1 - event.data.toReal()); });
}

void EvolutionMainCardCanvas::onCurrentCardTouch(Event& event) {
    // Only the end of a touch counts, so one tap removes the card once.
    if (Touch::of(event).ended() && currentCard())
        bubble("CleanMainCard");
}

void EvolutionMainCardCanvas::onNextCardTouch(Event& event) {
    if (Touch::of(event).ended() && nextSlot->card())
        CardTip::show(nextSlot->card());
}

void EvolutionMainCardCanvas::requestUpgrade() {
    if (!currentCard())
        return;
    // The button is disabled before the event is raised, so that a quick second tap does not
    // request another upgrade. The next showExp() enables it again if the pool is large enough.
    setUpgradeEnabled(false);
    bubble("EvolutionCardRequest", currentCard()->id);
}

}  // namespace game::alchemy
