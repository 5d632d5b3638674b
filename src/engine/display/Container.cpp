/*
 * Keeps the tree of display objects in order: a container owns its children through counted
 * references, while each child points back with a plain pointer. Children enter through insert()
 * and leave through remove(), which update both sides and then theme, build or notify the whole
 * subtree. These walks use a snapshot of the subtree, because callbacks may change the tree
 * meanwhile. Rendering runs from the first child to the last and hit testing runs backwards, so
 * the object drawn on top is hit first.
 */
#include "engine/display/Container.h"

#include <algorithm>

#include "engine/display/Painter.h"
#include "engine/display/Stage.h"

namespace engine {

namespace {

// Lists parents before their contents. The references keep an object alive even if a callback
// removes it during the walk.
void collectTree(DisplayObject* root, std::vector<Ref<DisplayObject>>& tree) {
    tree.emplace_back(root);
    if (auto* container = dynamic_cast<Container*>(root))
        for (const auto& child : container->children())
            collectTree(child.get(), tree);
}

}  // namespace

// Children that are still referenced elsewhere outlive the container, so their back pointers must
// be cleared.
Container::~Container() {
    for (const auto& child : children_)
        child->parent_ = nullptr;
}

void Container::insert(DisplayObject* child, int index) {
    if (!child || child == this || isDisposed())
        return;
    // A child that is already here is only moved and raises no stage events. With three children,
    // add() passes 3, which becomes 2, so adding the last child again changes nothing.
    if (child->parent_ == this) {
        setIndex(child, std::min(index, count() - 1));
        return;
    }
    // The old parent may hold the only other reference, so this one must exist before the child is
    // detached.
    const Ref<DisplayObject> childRef(child);
    child->removeFromParent();
    // The index is limited only now, because listeners of the removal may have changed the number
    // of children.
    children_.insert(children_.begin() + std::clamp(index, 0, count()), childRef);
    child->parent_ = this;
    requestDrawing();
    if (isOnStage())
        showTree(child);
    else if (buildsChildren())
        buildTree(child);
}

bool Container::buildsChildren() const {
    return isBuilt() || (parent() && parent()->buildsChildren());
}

void Container::buildTree(DisplayObject* root) {
    std::vector<Ref<DisplayObject>> tree;
    collectTree(root, tree);
    // Every object gets its theme before the first one is built. Building one object may dispose a
    // later one, which is then skipped.
    for (const auto& object : tree)
        object->applyTheme();
    for (const auto& object : tree)
        if (!object->isDisposed())
            object->buildOnce();
}

// Tells an object and everything inside it that they are now on the stage. Objects that are added meanwhile
// are not in `tree`: insert() calls showTree() for them.
void Container::showTree(DisplayObject* root) {
    std::vector<Ref<DisplayObject>> tree;
    collectTree(root, tree);
    for (const auto& object : tree)
        object->applyTheme();
    // enterStage() may take later objects off the stage, so each pass checks again.
    for (const auto& object : tree)
        if (object->isOnStage())
            object->enterStage();
    for (const auto& object : tree)
        if (object->isOnStage())
            object->dispatch("addedToStage");
}

void Container::announceRemoval(DisplayObject* root) {
    std::vector<Ref<DisplayObject>> tree;
    collectTree(root, tree);
    // A listener may have removed some of these objects meanwhile. They have already raised the event.
    for (const auto& object : tree)
        if (object->isOnStage())
            object->dispatch("removedFromStage");
}

void Container::remove(DisplayObject* child) {
    if (!child || child->parent_ != this)
        return;
    const Ref<DisplayObject> childRef(child);
    // The event is raised while the child is still attached, so listeners can still reach its
    // parents and the stage.
    if (isOnStage())
        announceRemoval(child);
    // A listener of "removedFromStage" may already have moved the child to another container.
    if (child->parent_ != this)
        return;
    std::erase(children_, childRef);
    child->parent_ = nullptr;
    requestDrawing();
    onChildRemoved(child);
}

void Container::onChildRemoved(DisplayObject*) {
}

void Container::removeAll() {
    // The last child is looked up anew each time, since listeners may change the list.
    while (!children_.empty())
        remove(children_.back().get());
}

void Container::disposeChildren() {
    while (!children_.empty()) {
        const Ref<DisplayObject> child = children_.back();
        child->dispose();
        // An object that was disposed before it was added does not remove itself in dispose(). So remove it
        // here.
        remove(child.get());
    }
}

DisplayObject* Container::childAt(int index) const {
    return index >= 0 && index < count() ? children_[static_cast<std::size_t>(index)].get() : nullptr;
}

int Container::indexOf(const DisplayObject* child) const {
    const auto found =
        std::find_if(children_.begin(), children_.end(), [&](const auto& c) { return c.get() == child; });
    return found == children_.end() ? -1 : static_cast<int>(found - children_.begin());
}

// The index is the final position, counted without the child: moving A to 2 in A, B, C leaves B, C
// and then gives B, C, A.
void Container::setIndex(DisplayObject* child, int index) {
    const int oldIndex = indexOf(child);
    if (oldIndex < 0 || oldIndex == index)
        return;
    const Ref<DisplayObject> childRef(child);
    children_.erase(children_.begin() + oldIndex);
    children_.insert(children_.begin() + std::clamp(index, 0, count()), childRef);
    requestDrawing();
}

bool Container::contains(const DisplayObject* object) const {
    while (object && object != this)
        object = object->parent();
    return object;
}

// Searches depth first, so a match inside the first child wins over a second child with the same
// name.
DisplayObject* Container::find(std::string_view name) const {
    for (const auto& child : children_) {
        if (child->name() == name)
            return child.get();
        if (auto* container = dynamic_cast<Container*>(child.get()))
            if (DisplayObject* found = container->find(name))
                return found;
    }
    return nullptr;
}

Rect Container::contentBounds() const {
    if (children_.empty())
        return {};
    Rect result = children_.front()->bounds();
    for (const auto& child : children_)
        result = result.united(child->bounds());
    return result;
}

DisplayObject* Container::hitTest(Point local) {
    if (!isVisible() || !isTouchable() || (clip() && !clip()->contains(local)))
        return nullptr;
    // Each child gets the point in its own coordinates. For an unscaled, unrotated child at (10,
    // 5) without a pivot, (12, 9) becomes (2, 4).
    for (auto child = children_.rbegin(); child != children_.rend(); ++child)
        if (DisplayObject* hit = (*child)->hitTest((*child)->matrix().inverse() * local))
            return hit;
    return covers(local) ? this : nullptr;
}

void Container::render(Painter& painter) const {
    for (const auto& child : children_)
        painter.draw(*child);
}

void Container::onDispose() {
    // Detaching comes first, so the intact tree announces its removal once, and the children are
    // then disposed off the stage.
    DisplayObject::onDispose();
    disposeChildren();
}

}  // namespace engine
