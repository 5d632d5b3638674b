// What a window does to let the player choose, make and delete decks: it shows the two pop-ups over the
// window, turns down what can't be, and leaves the requests to its owner.
//
//     chooser = make<KitChooser>(this, decks);
//     chooser->on("ChangeKit", this, &DeathGameCardView::onChangeKit);
#pragma once

#include "game/controls/decks/CardSetModel.h"
#include "game/controls/decks/KitListPopups.h"

namespace game {

/// Raises "CreateKit" {name}, "DeleteKit" {kid} and "ChangeKit" {kid}.
class KitChooser : public Object {
public:
    KitChooser(Container* host, CardSetModel& decks);

    /// Shows the list, or takes it away when it is shown. True when it is shown now.
    bool toggle();
    void close();

    const Ref<CreateCardSetKitListPopup> list = make<CreateCardSetKitListPopup>();
    const Ref<CardSetCreateKitPopup> naming = make<CardSetCreateKitPopup>();

protected:
    void onDispose() override;

private:
    void askForName();
    void onName(Event& event);
    void onDelete(Event& event);
    void onChange(Event& event);

    const Weak<Container> host;
    const Ref<CardSetModel> decks;
};

}  // namespace game
