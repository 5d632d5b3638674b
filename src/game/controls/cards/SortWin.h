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
    /// What a choice compares. Each criterion has two choices: the highest first, and the lowest first.
    enum Criterion { NONE, ROUNDS, QUALITY, GRADE };

    static Criterion criterionOf(const PickerList& picker);
    /// Returns the texts of all choices, except those for the criteria in `used`.
    static Ref<ListCollection> choicesWithout(std::initializer_list<Criterion> used);
    /// Returns a list with only the first choice, which keeps the usual order.
    static Ref<ListCollection> onlyDefaultChoice();

    void showSaved();
    void onFirst();
    void onSecond();
    void restoreDefaults();
    void confirm();

    std::array<Ref<PickerList>, 3> pickers;
    /// The criterion that was last chosen in the first drop-down list since the pop-up opened, or NONE.
    Criterion firstCriterion = NONE;
    bool isFilling = false;
};

}  // namespace game
