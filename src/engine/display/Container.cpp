#include "engine/display/Container.h"

#include <algorithm>

#include "engine/display/Painter.h"
#include "engine/display/Stage.h"

namespace engine {

namespace {

void collect(DisplayObject* top, std::vector<Ref<DisplayObject>>& tree) {
    tree.emplace_back(top);
    if (auto* container = dynamic_cast<Container*>(top))
        for (const auto& child : container->children())
            collect(child.get(), tree);
}

}  // namespace

Container::~Container() {
    for (const auto& child : held)
        child->parentContainer = nullptr;
}

void Container::insert(DisplayObject* child, int index) {
    if (!child || child == this || isDisposed())
        return;
    if (child->parentContainer == this) {
        setIndex(child, std::min(index, count() - 1));
        return;
    }
    const Ref<DisplayObject> arriving(child);
    child->removeFromParent();
    held.insert(held.begin() + std::clamp(index, 0, count()), arriving);
    child->parentContainer = this;
    requestDrawing();
    if (isOnStage())
        attach(child);
    else if (buildsChildren())
        buildTree(child);
}

bool Container::buildsChildren() const {
    return isBuilt() || (parent() && parent()->buildsChildren());
}

void Container::buildTree(DisplayObject* top) {
    std::vector<Ref<DisplayObject>> tree;
    collect(top, tree);
    for (const auto& object : tree)
        object->skin();
    for (const auto& object : tree)
        if (!object->isDisposed())
            object->buildOnce();
}

// A control adds its children while it enters the stage. These children are not in `tree`, because insert()
// has already called showTree() for them.
void Container::attach(DisplayObject* top) {
    std::vector<Ref<DisplayObject>> tree;
    collect(top, tree);
    for (const auto& object : tree)
        object->skin();
    for (const auto& object : tree)
        if (object->isOnStage())
            object->enterStage();
    for (const auto& object : tree)
        if (object->isOnStage())
            object->dispatch("addedToStage");
}

void Container::detach(DisplayObject* top) {
    std::vector<Ref<DisplayObject>> tree;
    collect(top, tree);
    // A listener may have removed some of these objects meanwhile. They have already raised the event.
    for (const auto& object : tree)
        if (object->isOnStage())
            object->dispatch("removedFromStage");
}

void Container::remove(DisplayObject* child) {
    if (!child || child->parentContainer != this)
        return;
    const Ref<DisplayObject> leaving(child);
    if (isOnStage())
        detach(child);
    // A listener of "removedFromStage" may already have moved the child to another container.
    if (child->parentContainer != this)
        return;
    std::erase(held, leaving);
    child->parentContainer = nullptr;
    requestDrawing();
    onRemoved(child);
}

void Container::onRemoved(DisplayObject*) {
}

void Container::removeAll() {
    while (!held.empty())
        remove(held.back().get());
}

void Container::clear() {
    while (!held.empty()) {
        const Ref<DisplayObject> child = held.back();
        child->dispose();
        // An object that was disposed before it was added does not remove itself in dispose(). So remove it
        // here.
        remove(child.get());
    }
}

DisplayObject* Container::childAt(int index) const {
    return index >= 0 && index < count() ? held[static_cast<std::size_t>(index)].get() : nullptr;
}

int Container::indexOf(const DisplayObject* child) const {
    const auto found =
        std::find_if(held.begin(), held.end(), [&](const auto& c) { return c.get() == child; });
    return found == held.end() ? -1 : static_cast<int>(found - held.begin());
}

void Container::setIndex(DisplayObject* child, int index) {
    const int from = indexOf(child);
    if (from < 0 || from == index)
        return;
    const Ref<DisplayObject> moving(child);
    held.erase(held.begin() + from);
    held.insert(held.begin() + std::clamp(index, 0, count()), moving);
    requestDrawing();
}

bool Container::contains(const DisplayObject* object) const {
    while (object && object != this)
        object = object->parent();
    return object;
}

DisplayObject* Container::find(std::string_view name) const {
    for (const auto& child : held) {
        if (child->name() == name)
            return child.get();
        if (auto* container = dynamic_cast<Container*>(child.get()))
            if (DisplayObject* below = container->find(name))
                return below;
    }
    return nullptr;
}

Rect Container::contentBounds() const {
    if (held.empty())
        return {};
    Rect all = held.front()->bounds();
    for (const auto& child : held)
        all = all.united(child->bounds());
    return all;
}

DisplayObject* Container::hitTest(Point own) {
    if (!isVisible() || !isTouchable() || (clip() && !clip()->contains(own)))
        return nullptr;
    for (auto child = held.rbegin(); child != held.rend(); ++child)
        if (DisplayObject* hit = (*child)->hitTest((*child)->matrix().inverse() * own))
            return hit;
    return covers(own) ? this : nullptr;
}

void Container::render(Painter& painter) const {
    for (const auto& child : held)
        painter.draw(*child);
}

void Container::onDispose() {
    DisplayObject::onDispose();
    clear();
}

}  // namespace engine
