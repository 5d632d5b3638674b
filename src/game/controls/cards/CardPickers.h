// Three drop-down lists with which the player filters cards: by quality, by kind, and by army or career.
//
//     pickers = add(make<CardPickers>(), 513, 65);
//     pickers->on("change", this, &LanternView::filterCards);      // pickers->filter()
#pragma once

#include "engine/display/Image.h"
#include "game/base/View.h"
#include "game/controls/cards/CardFilter.h"
#include "kit/LabelCell.h"
#include "kit/PickerList.h"

namespace game {

/// A row of the list of qualities: the name in the colour of the quality, and one star for quality 1, two for
/// quality 2 and so on.
class PickListItemRenderer : public LabelCell {
public:
    PickListItemRenderer() : LabelCell("text", PickerList::ROW_STYLE) {}

protected:
    void draw() override;

private:
    std::vector<Ref<Image>> stars;
};

/// Raises "change" when a row was selected, by the player or by the program. The data is true if the player
/// has changed the quality.
class CardPickers : public Control {
public:
    enum class Kind { All, Soldiers, Spells, Experience, Heroes, Elites, Materials, Awakened };
    /// The kinds that most screens offer.
    static inline const std::vector<Kind> USUAL_KINDS{Kind::All, Kind::Soldiers, Kind::Spells};

    explicit CardPickers(std::vector<Kind> kinds = USUAL_KINDS);

    CardFilter filter() const;
    /// Selects a row in all three lists, and raises "change" once. Without a career, all armies are selected,
    /// or for spells the player's own career. If a list doesn't contain the value, its first row is selected.
    void select(int quality, Kind kind, std::optional<int> career = {});
    /// Selects the first row of the third list, which stands for all armies or all careers.
    void resetCareer() { careerPicker->setSelectedIndex(0); }

protected:
    void initialize() override;

private:
    Kind kind() const;
    void onKind();
    void onPicked(bool isQualityPicked = false);

    const std::vector<Kind> kinds;
    Ref<PickerList> qualityPicker;
    Ref<PickerList> kindPicker;
    Ref<PickerList> careerPicker;
    bool isSelecting = false;
};

}  // namespace game
