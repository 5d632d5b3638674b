// The left side of the upgrade page: the chosen card, the card that it will become, a bar with its
// experience, and the button to upgrade it.
#pragma once

#include "engine/display/ImageLoader.h"
#include "game/controls/CustomButton.h"
#include "game/controls/DropTargets.h"
#include "game/modules/alchemy/parts/SlotCells.h"

namespace game::alchemy {

/// Shows the experience that the card already has, and then a blinking part: the experience that the player
/// could add from his pool.
class ExperienceBar : public Control {
public:
    static constexpr double LENGTH = 220;

    /// `exp` is the card's experience, `maxExp` (above 0) the experience that the upgrade needs, and `pool`
    /// the experience in the pool.
    void show(int exp, int maxExp, int pool);
    /// Shows only this share (0 to 1) of the bar, from its left end.
    void showShare(double share);

protected:
    void initialize() override;

private:
    Ref<Container> fillContainer;
    Ref<NineSlice> cardFill, poolFill;
    BlinkEffect poolFillBlinking;
    Ref<CustomLabel> percentLabel, expLabel;
};

/// Raises "CleanMainCard" when the chosen card is tapped, and "EvolutionCardRequest" with its id when the
/// player wants to upgrade it. Both bubble.
class EvolutionMainCardCanvas : public DropCanvas {
public:
    /// The centres of the two cards.
    static constexpr Point CURRENT_CENTRE{120, 190}, NEXT_CENTRE{330, 190};

    /// Shows this card and the card that it will become. Null empties both slots.
    void setMainCardData(const CardData* card);
    Ref<CardItemData> currentCard() const { return currentSlot->card(); }
    /// Shows the card's progress and the pool, and enables the button if the pool is large enough for the
    /// upgrade. If `progress` is null or there is no next grade, hides the bar and disables the button.
    void showExp(const EvolutionInfoVO* progress, int pool);
    /// Shows the experience in the pool.
    void nowExp(int pool);
    /// Plays the effect in which the experience flies from the bar into the card.
    void playCharge();

    Ref<CustomButton> btnEvolution;

protected:
    void initialize() override;

private:
    Ref<EvolutionItemRenderer> addSlot(Point middle, std::string_view title);
    void setUpgradeEnabled(bool isEnabled);
    void onCurrentCardTouch(Event& event);
    void onNextCardTouch(Event& event);
    void requestUpgrade();

    Ref<EvolutionItemRenderer> currentSlot, nextSlot;
    Ref<ExperienceBar> experienceBar;
    Ref<CustomLabel> hintLabel, poolLabel;
    Ref<Image> buttonPicture, nextCardLight;
    /// The large pictures of the next grade. They are loaded early, so that the new card can be shown without
    /// a delay.
    std::vector<Ref<ImageLoader>> nextCardPictures;
};

}  // namespace game::alchemy
