// The base class of all controls. A control has its own size, gets its skin from the theme, and lays out its
// parts when something has changed.
//
// Every control is built once: when it comes onto the stage, is added to a built control, or is validated.
// The steps always have this order:
//
// 1. The theme sets the look. It overwrites earlier settings, and later settings overwrite the theme's.
// 2. initialize() creates the parts, then "initialize" is raised. Parents come before their children.
// 3. "addedToStage" is raised each time the control comes onto the stage.
#pragma once

#include "engine/display/Container.h"

namespace kit {

using engine::Container;
using engine::DisplayObject;
using engine::make;
using engine::Point;
using engine::Rect;
using engine::Ref;
using engine::Value;

/// Tells what has changed since the last draw().
enum class Flag : unsigned {
    Data = 1,
    Size = 2,
    Styles = 4,
    Selected = 8,
    Layout = 16,
    Scroll = 32,
    State = 64,
    /// Has no fixed meaning: a derived control can use this flag for anything.
    Custom = 128,
    All = ~0u
};

class Control : public Container {
public:
    Control();

    /// The size without the scale: the size that was set, otherwise the natural size.
    double width() const override { return actualSize.x; }
    double height() const override { return actualSize.y; }
    void setWidth(double width) override;
    void setHeight(double height) override;
    void setSize(double width, double height);
    /// Forgets the width that was set, and uses the natural width again.
    void useNaturalWidth();
    bool hasFixedWidth() const { return fixedSize.x >= 0; }
    bool hasFixedHeight() const { return fixedSize.y >= 0; }
    /// These limits apply to the natural size only. A size that was set may be outside of them.
    void setMinWidth(double width);
    void setMinHeight(double height);
    void setMaxWidth(double width);
    void setMaxHeight(double height);

    /// Touches count in an area of at least this size, even if the control itself is smaller.
    void setMinTouchWidth(double width) { minTouchSize.x = width; }
    void setMinTouchHeight(double height) { minTouchSize.y = height; }

    /// Adds a part and centres it horizontally: title = addCentred(label("font32", "公告"), 30);
    template <class T>
    Ref<T> addCentred(Ref<T> part, double y) {
        add(part, 0, y);
        centreHorizontally(part.get());
        return part;
    }
    /// Call this after the part or this control has changed its size.
    void centreHorizontally(DisplayObject* part);

    /// Chooses one of the theme's styles for this class. Set the name before the control is built.
    const std::string& styleName() const { return styleName_; }
    void setStyleName(std::string_view name) { styleName_ = name; }

    bool isEnabled() const { return isEnabled_; }
    virtual void setEnabled(bool enabled);

    /// Notes what has changed. If the control is on the stage, draw() then runs before the next frame. A call
    /// from inside draw() itself does not cause another draw().
    void invalidate(Flag flag = Flag::All);
    bool isInvalid(Flag flag = Flag::All) const { return dirtyFlags & static_cast<unsigned>(flag); }
    /// Lays out the control immediately if something has changed, also off the stage. Then its size can be
    /// read.
    void validate() override;
    bool isInitialized() const { return isInitialized_; }

    Rect contentBounds() const override { return {0, 0, actualSize.x, actualSize.y}; }
    DisplayObject* hitTest(Point local) override;

protected:
    /// Creates the parts. Called once.
    virtual void initialize() {}
    /// Shows what has changed; isInvalid() tells what that is. Derived controls also lay out their parts
    /// here, and those with a natural size call setNaturalSize().
    virtual void draw() {}

    /// Sets the size that the control has if no other size was set. If its actual size changes, this raises
    /// "resize" and returns true.
    bool setNaturalSize(double width, double height);

    bool covers(Point local) const override { return contentBounds().contains(local); }
    void applyTheme() override;
    void buildOnce() override;
    bool isBuilt() const override { return isInitialized_; }
    void enterStage() override;

private:
    void queueForValidation();
    bool updateSize();

    static constexpr double NOT_SET = -1;

    Point actualSize;
    Point naturalSize;
    Point fixedSize{NOT_SET, NOT_SET};
    Point minSize;
    Point maxSize{1e9, 1e9};
    Point minTouchSize;
    std::string styleName_;
    unsigned dirtyFlags = ~0u;
    bool isEnabled_ = true;
    bool isThemeApplied = false;
    bool isInitialized_ = false;
    bool isDrawing = false;
    bool isQueued = false;
};

/// Stores the new value of a property and marks the control with `flag`. Does nothing and returns false if
/// the value is the same. Most setters use this:
///     void setLabel(std::string text) { update(this, label, std::move(text), Flag::Data); }
template <class Owner, class T>
bool update(Owner* owner, T& property, T value, Flag flag) {
    if (property == value)
        return false;
    property = std::move(value);
    owner->invalidate(flag);
    return true;
}

}  // namespace kit
