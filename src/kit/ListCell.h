// A cell shows one entry of a list. When this entry is no longer visible, the list uses the cell again for
// another entry.
#pragma once

#include "kit/Control.h"

namespace kit {

class List;

/// Derived cells create their parts in initialize(), and show their entry in draw() if Flag::Data is marked.
/// A cell raises "change" when isSelected() changes.
class ListCell : public Control {
public:
    ListCell();

    /// The entry that the cell shows.
    virtual const Value& data() const { return data_; }
    template <class T>
    Ref<T> data() const {
        return data_.as<T>();
    }
    virtual void setData(const Value& data);
    virtual int index() const { return index_; }
    virtual void setIndex(int index);
    /// The list that contains the cell. Null for a cell that is used without a list.
    virtual List* owner() const { return owner_; }
    virtual void setOwner(List* owner);
    virtual bool isSelected() const { return isSelected_; }
    virtual void setSelected(bool selected);

protected:
    /// Called for every touch on the cell. By default a tap selects the cell, but a touch that scrolls the
    /// list does not.
    virtual void touchHandler(engine::Event& event);
    void onDispose() override;

private:
    Value data_;
    List* owner_ = nullptr;
    int index_ = -1;
    bool isSelected_ = false;
};

/// Creates a cell for a list.
using CellFactory = std::function<Ref<ListCell>()>;

/// Returns a factory for cells of this class: make<List>(cells<LanternCell>("red"), Column{.gap = 8})
template <class Cell, class... Args>
CellFactory cells(Args... args) {
    return [=]() -> Ref<ListCell> { return make<Cell>(args...); };
}

}  // namespace kit
