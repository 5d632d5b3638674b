// A page of the activities window that shows a calendar: a list of rows, each with its rewards and a button
// for claiming them.
//
// Derived pages create their list with addRows(). Derived cells place their parts, and define what their
// button shows.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/controls/CustomButton.h"
#include "game/controls/calendars/CalendarModel.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "kit/List.h"

namespace game {

/// When the player taps the button of a row, the page raises `claimEvent`. The event's data is an object with
/// the day or level of the row, in the field with the name `field`.
class CalendarPage : public ViewOf<CalendarModel, ActivityPage> {
public:
    CalendarPage(const char* claimEvent, const char* field) : claimEvent(claimEvent), field(field) {}

    const char* const claimEvent;
    const char* const field;
    Ref<List> lstItem;

    /// Call this when new rows have arrived. The first time after the page has appeared, the list scrolls to
    /// the row that rowToShow() returns.
    virtual void showRows();

protected:
    /// Adds a landscape behind all other parts, for pages that have no background of their own.
    void addLandscape();
    void addRows(CellFactory factory, const Rect& area);
    /// Returns the index of the row to which the list scrolls, or -1 for none. This is the row of the current
    /// day, if a derived page does not choose another one.
    virtual int rowToShow() const;

private:
    bool hasScrolled = false;
};

class CalendarCell : public BaseListItemRenderer {
protected:
    struct ButtonState {
        /// The name of a picture in the atlas "wordart", or the key of a text. Only keys contain "_".
        const char* caption;
        bool isEnabled = false;
        bool isVisible = true;
    };
    /// The button for each value of CalendarRow::Flag, beginning with CLAIMED.
    using ButtonStates = std::array<ButtonState, 4>;

    explicit CalendarCell(const ButtonStates& buttonStates) : buttonStates(buttonStates) {}

    void addRewards(CellFactory factory, const Rect& area);
    void addButton(const char* style, const Rect& area);
    void commitData() override;

private:
    const ButtonStates buttonStates;
    Ref<List> rewards;
    Ref<CustomButton> btnClaim;
};

/// The cell for one reward: a card, an item, or an amount of a currency. Of an amount, it shows only the
/// number, not the picture of the currency.
class LoginRawardItemRenderer : public BaseAwardItemRenderer {
public:
    LoginRawardItemRenderer() : BaseAwardItemRenderer(104, 150) {}

protected:
    void commitData() override;
};

/// Connects a CalendarPage with its CalendarModel.
class CalendarController : public ControllerOf<CalendarModel, CalendarPage> {
protected:
    void initialize() override;
};

}  // namespace game
