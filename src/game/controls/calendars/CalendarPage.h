// A page of the activities with a calendar: a list of rows, of which each has its rewards and a button.
//
// Derived views add "lstItem" by addRows(); derived rows say where the parts stand and what the button says.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/EventPage.h"
#include "game/controls/calendars/CalendarModel.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "kit/List.h"

namespace game {

/// Raises its claim event with {field: number} when a row's button is tapped.
class CalendarPage : public EventPage {
public:
    /// The event, and the field of the claim.
    CalendarPage(const char* claimEvent, const char* field) : claimEvent(claimEvent), field(field) {}

    const char* const claimEvent;
    const char* const field;
    Ref<List> lstItem;

    /// The rows are new. After the page has come up it turns to the one that matters.
    virtual void showRows();

protected:
    /// Behind everything, for a page without a scene of its own.
    void addLandscape();
    void addRows(CellFactory cells, const Rect& area);
    /// The place of the row to turn to, or -1.
    virtual int wantedRow() const;

private:
    bool isTurned = false;
};

class CalendarCell : public BaseListItemRenderer {
protected:
    struct Face {
        /// A word of the atlas "wordart", or else a key of the language.
        const char* words;
        bool isEnabled = false;
        bool isVisible = true;
    };
    /// By the flags, from CLAIMED on.
    using Faces = std::array<Face, 4>;

    explicit CalendarCell(const Faces& faces) : faces(faces) {}

    void addRewards(CellFactory cells, const Rect& area);
    void addButton(const char* style, const Rect& area);
    void commitData() override;

private:
    const Faces faces;
    Ref<List> rewards;
    Ref<CustomButton> claim;
};

/// A card or an item; of money only the amount is told.
class LoginRawardItemRenderer : public BaseAwardItemRenderer {
public:
    LoginRawardItemRenderer() : BaseAwardItemRenderer(104, 150) {}

protected:
    void commitData() override;
};

/// Joins a CalendarPage and its CalendarModel.
class CalendarController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game
