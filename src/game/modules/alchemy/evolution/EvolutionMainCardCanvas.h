// The card to upgrade, the card it becomes, its experience against the pool, and the button.
#pragma once

#include "engine/display/ImageLoader.h"
#include "game/controls/CustomButton.h"
#include "game/controls/DropTargets.h"
#include "game/modules/alchemy/parts/SlotCells.h"

namespace game::alchemy {

/// What the card has, and blinking behind it what the pool would add.
class ExperienceBar : public Control {
public:
    static constexpr double LENGTH = 220;

    /// `most` is above 0.
    void show(int has, int most, int pool);
    /// Only so much of it is left, from 1 to 0.
    void drainTo(double share);

protected:
    void initialize() override;

private:
    Ref<Container> fills;
    Ref<NineSlice> current, added;
    Blinking blinking;
    Ref<CustomLabel> percent, figures;
};

/// "CleanMainCard" and "EvolutionCardRequest" (the card's id) bubble from it.
class EvolutionMainCardCanvas : public DropCanvas {
public:
    /// The middles of the two cards.
    static constexpr Point CURRENT{120, 190}, NEXT{330, 190};

    /// Null empties both boxes.
    void setMainCardData(const CardData* card);
    Ref<CardItemData> currentCard() const { return current->card(); }
    /// Without a record there is no bar, and the button is off.
    void showExp(const EvolutionInfoVO* record, int pool);
    void nowExp(int pool);
    /// The experience runs from the bar into the card.
    void charge();

    Ref<CustomButton> btnEvolution;

protected:
    void initialize() override;

private:
    Ref<EvolutionItemRenderer> addBox(Point middle, std::string_view title);
    void setReady(bool isReady);
    void onCurrent(Event& event);
    void onNext(Event& event);
    void onUpgrade();

    Ref<EvolutionItemRenderer> current, next;
    Ref<ExperienceBar> bar;
    Ref<CustomLabel> tip, poolLabel;
    Ref<Image> word, promise;
    /// The large pictures of the next grade: its reveal opens with the card at its largest.
    std::vector<Ref<ImageLoader>> expected;
};

}  // namespace game::alchemy
