// A display object that holds others; the last one lies on top.
#pragma once

#include "engine/display/DisplayObject.h"

namespace engine {

class Container : public DisplayObject {
public:
    ~Container() override;

    /// Puts a child on top and gives it back: title = add(label("font24", "好友"), 40, 20);
    template <class T>
    Ref<T> add(Ref<T> child) {
        insert(child.get(), static_cast<int>(held.size()));
        return child;
    }
    template <class T>
    Ref<T> add(Ref<T> child, double x, double y) {
        child->place(x, y);
        return add(std::move(child));
    }
    /// The height stays its own, such as that of a paragraph.
    template <class T>
    Ref<T> add(Ref<T> child, double x, double y, double width) {
        child->place(x, y);
        child->setWidth(width);
        return add(std::move(child));
    }
    template <class T>
    Ref<T> add(Ref<T> child, double x, double y, double width, double height) {
        child->place(x, y, width, height);
        return add(std::move(child));
    }
    template <class T>
    Ref<T> addAt(Ref<T> child, int index) {
        insert(child.get(), index);
        return child;
    }
    void add(DisplayObject* child) { insert(child, static_cast<int>(held.size())); }

    void remove(DisplayObject* child);
    /// Removes and disposes all.
    void clear();
    void removeAll();

    int count() const { return static_cast<int>(held.size()); }
    const std::vector<Ref<DisplayObject>>& children() const { return held; }
    /// Null beyond the end.
    DisplayObject* childAt(int index) const;
    /// -1 for what is not a child.
    int indexOf(const DisplayObject* child) const;
    void setIndex(DisplayObject* child, int index);
    void bringToFront(DisplayObject* child) { setIndex(child, count() - 1); }
    /// True for this object and everything below it.
    bool contains(const DisplayObject* object) const;
    /// The first object below with that name, however deep, or null.
    DisplayObject* find(std::string_view name) const;
    template <class T>
    T* find(std::string_view name) const {
        return dynamic_cast<T*>(find(name));
    }

    /// A hint that what lies below rarely changes.
    void flatten() {}

    Rect contentBounds() const override;
    DisplayObject* hitTest(Point own) override;
    void render(Painter& painter) const override;

protected:
    /// Every child comes in here. The index is where it will stand.
    virtual void insert(DisplayObject* child, int index);
    /// Every child leaves through here, when it is already out.
    virtual void onRemoved(DisplayObject* child);
    /// A plain container takes touches only where its children do.
    bool covers(Point) const override { return false; }
    /// Skins and builds a tree without showing it.
    static void buildTree(DisplayObject* top);
    void onDispose() override;

private:
    friend class Stage;

    bool buildsChildren() const;
    static void attach(DisplayObject* top);
    static void detach(DisplayObject* top);

    std::vector<Ref<DisplayObject>> held;
};

}  // namespace engine
