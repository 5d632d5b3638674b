// Lists and canvases on which the player can drop a dragged card.
//
//     kit = add(make<DropList>(cells<KitCardItemRenderer>(), TiledRows{.pages = Pages::Down}));
//     kit->accept("PickDragCard");
//     kit->on("dragDrop", this, &DeckEditor::onDropOnKit);       // Drag::of(event)["PickDragCard"]
#pragma once

#include "engine/core/Event.h"
#include "engine/display/DragDrop.h"
#include "game/controls/Panel.h"
#include "game/controls/cards/CardList.h"

namespace game {

template <class Base>
class DropTarget : public Base {
public:
    using Base::Base;

    /// Accepts everything that is dragged with data of this format.
    void accept(std::string_view format) {
        this->on("dragEnter", this, [format = std::string(format)](Event& event) {
            if (Drag::of(event).has(format))
                Drag::of(event).accept();
        });
    }
};

/// A list of cards as a drop target.
class DropList : public DropTarget<CardList> {
    using DropTarget::DropTarget;
};

class DropCanvas : public DropTarget<Canvas> {
    using DropTarget::DropTarget;
};

}  // namespace game
