// The page that teaches decks: the cards of one in three rows, and a button that has the server build it.
#pragma once

#include "game/controls/Create.h"
#include "kit/List.h"

namespace game::cardSchool {

/// Raises "newCardSetUpRequest", which bubbles.
class CardSchoolActionWin : public Control {
public:
    void setCollegeListData(Ref<ListCollection> decks);
    /// Selects the deck that is shown, and scrolls back to the start.
    void setSelectedIndex();
    void setData(const Value& deck);
    /// The deck has been built: offers the way to the editor.
    void onSetBtnVisble();

protected:
    void initialize() override;

private:
    int indexShown() const;
    /// Only now the player fights with what was built for him.
    void goToDeck();

    Value shown;
    std::array<Ref<List>, 3> rows;
    Ref<List> lessons;
    Ref<CustomLabel> motto;
    Ref<CustomButton> build, toEditor;
};

}  // namespace game::cardSchool
