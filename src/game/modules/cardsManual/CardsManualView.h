// The window of the manual: rows of cards, and two pickers with which the player chooses the page.
#pragma once

#include "game/controls/windows/Window.h"
#include "kit/PickerList.h"

namespace game::cardsManual {

/// Raises "openCollectionCardRequest" with {rid}, the number of the chosen page.
class CardsManualView : public Window {
public:
    /// Shows the page in the reply. An empty value shows no cards.
    void setCardCollectionData(const Value& reply);
    /// Returns the last page that the server has sent.
    const Value& cardCollectionData() const { return cardCollectionData_; }

protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    void onTypeChange();
    void onCareerChange();

    Value cardCollectionData_;
    Ref<List> rowList;
    Ref<PickerList> typePicker, careerPicker;
};

}  // namespace game::cardsManual
