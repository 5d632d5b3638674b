// A display object that contains other display objects, its children. The last child is drawn on top.
#pragma once

#include "engine/display/DisplayObject.h"

namespace engine {

class Container : public DisplayObject {
public:
    ~Container() override;

    /// Adds a child on top of the others and returns it: title = add(label("font24", "好友"), 40, 20);
    template <class T>
    Ref<T> add(Ref<T> child) {
        insert(child.get(), static_cast<int>(children_.size()));
        return child;
    }
    template <class T>
    Ref<T> add(Ref<T> child, double x, double y) {
        child->place(x, y);
        return add(std::move(child));
    }
    /// Sets the width of the child, but not its height. A paragraph, for example, calculates its own height.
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
    void add(DisplayObject* child) { insert(child, static_cast<int>(children_.size())); }

    void remove(DisplayObject* child);
    /// Removes and disposes all children. removeAll() only removes them.
    void disposeChildren();
    void removeAll();

    int count() const { return static_cast<int>(children_.size()); }
    const std::vector<Ref<DisplayObject>>& children() const { return children_; }
    /// Returns null if there is no child at this index.
    DisplayObject* childAt(int index) const;
    /// Returns -1 if the object is not a child of this container.
    int indexOf(const DisplayObject* child) const;
    void setIndex(DisplayObject* child, int index);
    void bringToFront(DisplayObject* child) { setIndex(child, count() - 1); }
    /// Returns true for this container itself and for everything inside it.
    bool contains(const DisplayObject* object) const;
    /// Returns the first object inside this container that has this name, at any depth, or null.
    DisplayObject* find(std::string_view name) const;
    template <class T>
    T* find(std::string_view name) const {
        return dynamic_cast<T*>(find(name));
    }

    /// Marks a container whose content rarely changes. At present this has no effect.
    void flatten() {}

    Rect contentBounds() const override;
    DisplayObject* hitTest(Point local) override;
    void render(Painter& painter) const override;

protected:
    /// Adds a child at this index. All other functions that add a child call this one, so subclasses need to
    /// override only this.
    virtual void insert(DisplayObject* child, int index);
    /// Called after every removal of a child.
    virtual void onChildRemoved(DisplayObject* child);
    /// A container without a picture of its own receives touches only through its children.
    bool covers(Point) const override { return false; }
    /// Applies the theme to an object and everything inside it, and then builds these objects. They need not
    /// be on the stage.
    static void buildTree(DisplayObject* root);
    void onDispose() override;

private:
    friend class Stage;

    /// Returns whether this container or one of its parents is a control that is already built. New children
    /// are then built at once, even if they are not on the stage.
    bool buildsChildren() const;
    static void showTree(DisplayObject* root);
    static void announceRemoval(DisplayObject* root);

    std::vector<Ref<DisplayObject>> children_;
};

}  // namespace engine
