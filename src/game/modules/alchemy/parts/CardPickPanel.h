// Pages of cards with pickers and arrows, for a CardPickModel.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/cards/CardGrid.h"

namespace game::alchemy {

class CardPickModel;

/// Raises "pushCard" with a card that was tapped, where its cells can be selected.
class CardPickPanel : public CardGrid {
public:
    CardPickPanel(CardPickModel* model, CellFactory tiles, std::vector<CardPickers::Kind> kinds,
                  CardGridPlaces places);

    /// The soldiers of all armies; of one quality, or with 0 of all.
    void resetPick(int quality = 0);

protected:
    virtual void onPicked();

private:
    void onSelected();

    const Weak<CardPickModel> model;
};

/// The right half of a tab: six cards a page, in a frame. Spells are first offered of all callings.
class PickSide : public CardPickPanel {
public:
    /// Where it stands in its window.
    static constexpr Point CORNER{480, 45};

    PickSide(CardPickModel* model, CellFactory tiles, std::vector<CardPickers::Kind> kinds);

protected:
    void initialize() override;
    void onPicked() override;

private:
    void showPageCount();

    Ref<CustomLabel> lblPickCardMaxPage;
    bool showsSpells = false;
};

}  // namespace game::alchemy
