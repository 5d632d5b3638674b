// A panel that shows the cards of a CardPickModel in pages. It has pickers for the filter, and arrows to the
// previous and the next page.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/cards/CardGrid.h"

namespace game::alchemy {

class CardPickModel;

/// Raises "pushCard" with the card that was tapped. Cards that the player can drag do not cause this event: a
/// tap on them only shows their tip.
class CardPickPanel : public CardGrid {
public:
    CardPickPanel(CardPickModel* pickModel, CellFactory tiles, std::vector<CardPickers::Kind> kinds,
                  CardGridPositions positions);

    /// Lists the units of all armies that have this quality; 0 lists all qualities.
    void resetPick(int quality = 0);

protected:
    virtual void onFilterChange();

private:
    void onCardSelected();

    const Weak<CardPickModel> model;
};

/// The card panel in the right half of a tab, with six cards on a page. When the player changes from units to
/// spells, the panel first lists the spells of all careers, not only those of his own career.
class TabCardPanel : public CardPickPanel {
public:
    /// The position of the panel in the page's window.
    static constexpr Point POSITION{480, 45};

    TabCardPanel(CardPickModel* pickModel, CellFactory tiles, std::vector<CardPickers::Kind> kinds);

protected:
    void initialize() override;
    void onFilterChange() override;

private:
    void showPageCount();

    Ref<CustomLabel> lblPickCardMaxPage;
    bool showsSpells = false;
};

}  // namespace game::alchemy
