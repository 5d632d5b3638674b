// Three drop-down lists by which the player narrows down a list of cards: quality, kind, and army or calling.
//
//     pickers = add(make<CardPickers>(), 513, 65);
//     pickers->on("change", this, &CardSetView::onFilter);      // pickers->filter()
#pragma once

#include "engine/display/Image.h"
#include "game/base/View.h"
#include "game/controls/cards/CardFilter.h"
#include "kit/LabelCell.h"
#include "kit/PickerList.h"

namespace game {

/// A quality in its colour, with as many stars.
class PickListItemRenderer : public LabelCell {
public:
    PickListItemRenderer() : LabelCell("text", PickerList::ROW_STYLE) {}

protected:
    void draw() override;

private:
    std::vector<Ref<Image>> stars;
};

/// Raises "change" once for each choice of the player, with true when it was the quality.
class CardPickers : public Control {
public:
    enum class Kind { All, Soldiers, Spells, Experience, Heroes, Elites, Materials, Awakened };
    static inline const std::vector<Kind> USUAL{Kind::All, Kind::Soldiers, Kind::Spells};

    explicit CardPickers(std::vector<Kind> kinds = USUAL);

    CardFilter filter() const;
    /// Chooses as the player would, with one "change". Without a career it is the first that the kind offers,
    /// or for spells the player's own. What is not offered counts as the first entry.
    void select(int quality, Kind kind, std::optional<int> career = {});
    /// Back to the first army or calling.
    void resetCareer() { career->setSelectedIndex(0); }

protected:
    void initialize() override;

private:
    Kind kind() const;
    void onKind();
    void onPicked(bool isQuality = false);

    const std::vector<Kind> kinds;
    Ref<PickerList> quality;
    Ref<PickerList> type;
    Ref<PickerList> career;
    bool choosing = false;
};

}  // namespace game
