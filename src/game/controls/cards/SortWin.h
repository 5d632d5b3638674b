// A pop-up in which the player chooses how lists sort his cards. He can choose up to three criteria; the
// first is the most important.
//
//     CustomPopUpManager::addPopUp(make<SortWin>().get(), this, true);
//
// The pop-up starts with the saved choice. Only at level 16, it suggests a good order instead. sortCards() in
// CardFilter.h sorts the cards by the saved choice.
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
    /// The value of a card by which a choice sorts. There are two choices for each value: the highest first,
    /// and the lowest first.
    enum SortValue { NONE, ROUNDS, QUALITY, GRADE };

    /// Returns the value by which the selected choice sorts.
    static SortValue sortValueOf(const PickerList& picker);
    /// Returns the texts of all choices, except those for the values in `used`.
    static Ref<ListCollection> choicesWithout(std::initializer_list<SortValue> used);
    /// Returns a list with only the first choice, which keeps the usual order.
    static Ref<ListCollection> onlyDefaultChoice();

    void showSaved();
    void onFirst();
    void onSecond();
    void restoreDefaults();
    /// Saves the choices, tells all lists of cards to sort again, and closes the pop-up.
    void confirm();

    std::array<Ref<PickerList>, 3> pickers;
    /// The value that was last chosen in the first drop-down list since the pop-up opened, or NONE.
    SortValue firstValue = NONE;
    bool isFilling = false;
};

}  // namespace game
