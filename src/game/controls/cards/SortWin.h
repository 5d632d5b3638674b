// Lets the player choose in which order lists show his cards: by up to three keys, the first one first.
//
//     CustomPopUpManager::addPopUp(make<SortWin>().get(), this, true);
//
// What was chosen before is shown each time it opens. sortCards() of game/controls/cards/CardFilter.h applies it.
#pragma once

#include <array>

#include "game/controls/windows/Popup.h"
#include "kit/PickerList.h"

namespace game {

class SortWin : public Popup {
public:
    SortWin();

protected:
    void initialize() override;

private:
    /// What a choice looks at. Each comes from high to low and from low to high.
    enum Criterion { NONE, READY, QUALITY, LEVEL };

    static Criterion criterionOf(const PickerList& picker);
    /// The texts of all choices but those of some criteria.
    static Ref<ListCollection> choicesWithout(std::initializer_list<Criterion> used);
    static Ref<ListCollection> defaultAlone();

    void showSaved();
    void onFirst();
    void onSecond();
    void restoreDefaults();
    void confirm();

    std::array<Ref<PickerList>, 3> keys;
    /// Of the first key, once it was chosen during this opening.
    Criterion firstCriterion = NONE;
    bool isFilling = false;
};

}  // namespace game
