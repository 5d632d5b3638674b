// Everything that has a place on the screen.
#pragma once

#include <optional>

#include "engine/core/Object.h"
#include "engine/display/Geometry.h"

namespace engine {

class Container;
class Filter;
class Painter;
class Stage;

class DisplayObject : public Object {
public:
    DisplayObject();
    ~DisplayObject() override;

    double x() const { return position.x; }
    double y() const { return position.y; }
    void setX(double x) { change(position.x, x); }
    void setY(double y) { change(position.y, y); }
    /// Moves to a place in the parent, and takes a size where one is given.
    void place(double x, double y);
    void place(double x, double y, double width, double height);

    /// As large as what is shown. Setting it stretches; controls and layers have a size of their own.
    virtual double width() const;
    virtual double height() const;
    virtual void setWidth(double width);
    virtual void setHeight(double height);

    /// A negative scale mirrors.
    double scaleX() const { return scaling.x; }
    double scaleY() const { return scaling.y; }
    void setScaleX(double scale) { change(scaling.x, scale); }
    void setScaleY(double scale) { change(scaling.y, scale); }
    double scale() const { return scaling.x; }
    void setScale(double scale);
    /// In degrees, clockwise.
    double rotation() const { return degrees; }
    void setRotation(double degrees);
    /// The point that stands at (x, y), and round which everything turns and grows.
    double pivotX() const { return pivot.x; }
    double pivotY() const { return pivot.y; }
    void setPivot(double x, double y);
    /// Turns and grows round the own centre, without moving.
    void centrePivot();

    double alpha() const { return opacity; }
    void setAlpha(double alpha);
    /// Only what is not visible or not touchable lets touches through; what is transparent takes them.
    bool isVisible() const { return visible; }
    void setVisible(bool visible);
    bool isTouchable() const { return touchable; }
    void setTouchable(bool touchable) { this->touchable = touchable; }
    const std::string& name() const { return ownName; }
    void setName(std::string_view name) { ownName = name; }

    Filter* filter() const { return ownFilter.get(); }
    void setFilter(Ref<Filter> filter);
    /// Shows only what lies inside, in own coordinates.
    const std::optional<Rect>& clip() const { return clipRect; }
    void setClip(std::optional<Rect> rect);

    Container* parent() const { return parentContainer; }
    /// The stage below which this lies, or null.
    Stage* stage() const;
    bool isOnStage() const { return stage(); }
    /// Takes it off its parent; it can be shown again.
    virtual void removeFromParent();

    Matrix matrix() const;
    Matrix matrixToStage() const;
    Point toStage(Point own) const { return matrixToStage() * own; }
    Point fromStage(Point point) const { return matrixToStage().inverse() * point; }
    Point convertTo(const DisplayObject& other, Point own) const { return other.fromStage(toStage(own)); }
    /// The upright rectangle around this object, in the parent's or in another object's coordinates.
    Rect bounds() const { return matrix().bounds(contentBounds()); }
    Rect boundsIn(const DisplayObject& other) const;
    /// What is shown, in own coordinates.
    virtual Rect contentBounds() const = 0;

    /// The innermost object at a point in own coordinates that takes touches, or null.
    virtual DisplayObject* hitTest(Point own);

    /// Draws in own coordinates.
    virtual void render(Painter& painter) const = 0;
    /// The next frame must be drawn.
    static void requestDrawing() { drawingRequested = true; }
    static bool takeDrawingRequest() { return std::exchange(drawingRequested, false); }

    /// Lays out at once what waits for the next frame, so that sizes can be read. Controls do.
    virtual void validate() {}

protected:
    Object* eventParent() const override;
    void onDispose() override;
    /// True for a point that this object itself covers; its children were asked before.
    virtual bool covers(Point own) const { return contentBounds().contains(own); }

    // Each time the object comes below the stage: first all of a tree are skinned, then all enter, parents
    // first, then everybody hears "addedToStage".
    virtual void skin() {}
    virtual void enterStage() {}

    /// For whatever changes the look.
    template <class T>
    void change(T& property, std::type_identity_t<T> value) {
        if (property == value)
            return;
        property = std::move(value);
        requestDrawing();
    }

private:
    friend class Container;
    friend class Painter;

    static bool drawingRequested;

    Container* parentContainer = nullptr;
    Point position;
    Point scaling{1, 1};
    Point pivot;
    double degrees = 0;
    // Kept beside the angle, since the matrix is asked for in every frame.
    double sine = 0;
    double cosine = 1;
    double opacity = 1;
    bool visible = true;
    bool touchable = true;
    std::optional<Rect> clipRect;
    Ref<Filter> ownFilter;
    std::string ownName;
};

}  // namespace engine
