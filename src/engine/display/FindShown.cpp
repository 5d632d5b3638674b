/*
 * Searches the display tree from front to back by name, and compares the drawing order of two
 * objects by their positions in the tree.
 */
#include "engine/display/FindShown.h"

#include <algorithm>

#include "engine/display/Stage.h"

namespace engine {

namespace {

// Returns the position of each ancestor among its siblings, from the root down to the object itself.
std::vector<int> indexPathTo(const DisplayObject& object) {
    std::vector<int> indexPath;
    for (const DisplayObject* child = &object; const Container* parent = child->parent(); child = parent)
        indexPath.push_back(parent->indexOf(child));
    std::reverse(indexPath.begin(), indexPath.end());
    return indexPath;
}

}  // namespace

DisplayObject* findShown(const Container& top, std::string_view path) {
    const std::size_t end = path.find('/');
    const auto& children = top.children();
    // Later children are drawn on top, so the search begins with the last one. A hidden or fully
    // transparent child is skipped with everything inside it.
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        if (!(*child)->isVisible() || (*child)->alpha() == 0)
            continue;
        const auto* inner = dynamic_cast<const Container*>(child->get());
        if ((*child)->name() == path.substr(0, end)) {
            if (end == path.npos)
                return child->get();
            if (DisplayObject* found = inner ? findShown(*inner, path.substr(end + 1)) : nullptr)
                return found;
        }
        // Looking for the whole path further down is what lets a path leave out objects in
        // between.
        if (DisplayObject* found = inner ? findShown(*inner, path) : nullptr)
            return found;
    }
    return nullptr;
}

DisplayObject* findShown(std::string_view path) {
    const Stage* stage = Stage::current();
    return stage ? findShown(*stage, path) : nullptr;
}

bool isDrawnOver(const DisplayObject& upper, const DisplayObject& lower) {
    // Vectors compare element by element: {0, 2} is over {0, 1, 5}, and {0, 3} is over its parent
    // {0}.
    return indexPathTo(upper) > indexPathTo(lower);
}

}  // namespace engine
