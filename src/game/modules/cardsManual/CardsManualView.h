// The manual's window: rows of cards, and two pickers that choose the page.
#pragma once

#include "game/controls/windows/Window.h"
#include "kit/PickerList.h"

namespace game::cardsManual {

/// Raises "openCollectionCardRequest" {rid}.
class CardsManualView : public Window {
public:
    /// Shows the page of a reply; without one nothing.
    void setCardCollectionData(const Value& reply);
    /// The last page that came.
    const Value& cardCollectionData() const { return lastPage; }

protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    void onType();
    void onCareer();

    Value lastPage;
    Ref<List> rows;
    Ref<PickerList> type, career;
};

}  // namespace game::cardsManual
