// Lets the player choose in which order lists show his cards: by up to three keys, the first one first.
//
//     CustomPopUpManager::addPopUp(make<SortWin>().get(), this, true);
//
// What was chosen before is shown each time it opens. sortCards() of game/controls/CardFilter.h applies it.
#pragma once

#include <array>

#include "game/base/Hooks.h"
#include "game/controls/windows/Popup.h"
#include "kit/PickerList.h"

namespace game {

/// The lists that the new order changes. Those who show them fill in how they come up to date.
struct SortHooks {
    /// The deck for the world's boss is being edited: fetches it and its cards anew. False otherwise.
    Hook<bool()> refreshBossDeck;
    Hook<void()> refreshDeckEditor;
    Hook<void()> refreshWorkshop;
};

inline SortHooks& sortHooks() {
    static SortHooks all;
    return all;
}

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
    void refreshLists();

    std::array<Ref<PickerList>, 3> keys;
    /// Of the first key, once it was chosen during this opening.
    Criterion firstCriterion = NONE;
    bool isFilling = false;
};

}  // namespace game
