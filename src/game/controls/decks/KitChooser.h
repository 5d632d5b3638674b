// Lets the player choose, create and delete decks. Shows two pop-ups in front of a window, checks the
// player's requests, and raises them as events. The window must send them to the server.
//
//     chooser = make<KitChooser>(this, CardSetModel::instance());
//     chooser->on("ChangeKit", this, &CardSetView::onChangeKit);
#pragma once

#include "game/controls/decks/CardSetModel.h"
#include "game/controls/decks/KitListPopups.h"

namespace game {

/// Raises "CreateKit" {name}, "DeleteKit" {kid} and "ChangeKit" {kid}.
class KitChooser : public Object {
public:
    KitChooser(Container* host, CardSetModel& model);

    /// Shows the list of decks, or hides it if it is visible. Returns whether the list is visible now.
    bool toggle();
    void close();

    /// The pop-up with the list of decks.
    const Ref<CreateCardSetKitListPopup> listPopup = adopt(make<CreateCardSetKitListPopup>());
    /// The pop-up in which the player enters the name of a new deck.
    const Ref<CardSetCreateKitPopup> namePopup = adopt(make<CardSetCreateKitPopup>());

private:
    void openNamePopup();
    void onName(Event& event);
    void onDelete(Event& event);
    void onChange(Event& event);

    const Weak<Container> window;
    const Ref<CardSetModel> deckModel;
};

}  // namespace game
