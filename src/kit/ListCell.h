// One row of a list. Lists use their cells again for other entries.
#pragma once

#include "kit/Control.h"

namespace kit {

class List;

/// Derived cells build their parts in initialize() and fill them in draw() when Flag::Data is marked.
/// Raises "change" whenever it becomes selected or no longer is.
class ListCell : public Control {
public:
    ListCell();

    /// The entry shown.
    virtual const Value& data() const { return entry; }
    template <class T>
    Ref<T> data() const {
        return entry.as<T>();
    }
    virtual void setData(const Value& data);
    virtual int index() const { return ownIndex; }
    virtual void setIndex(int index);
    /// The list that holds it, or null: a cell can also stand alone.
    virtual List* owner() const { return list; }
    virtual void setOwner(List* owner);
    virtual bool isSelected() const { return selected; }
    virtual void setSelected(bool selected);

protected:
    /// Hears every touch on the cell. Here a tap selects; a scroll takes the tap away.
    virtual void touchHandler(engine::Event& event);
    void onDispose() override;

private:
    Value entry;
    List* list = nullptr;
    int ownIndex = -1;
    bool selected = false;
};

/// Makes a cell for a list.
using CellFactory = std::function<Ref<ListCell>()>;

/// A factory for one class of cells: make<List>(cells<FriendCell>("friendlist"), Column{.gap = 8})
template <class Cell, class... Args>
CellFactory cells(Args... args) {
    return [=]() -> Ref<ListCell> { return make<Cell>(args...); };
}

}  // namespace kit
