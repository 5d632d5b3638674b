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
    void setPivot(double x, double y);
    /// Turns and grows round the own centre, without moving.
    void centrePivot();

    double alpha() const { return opacity; }
    void setAlpha(double alpha);
    /// Hit tests skip what is invisible or untouchable; alpha 0 still takes touches.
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
    /// The axis-aligned bounding box, in the parent's or in another object's coordinates.
    Rect bounds() const { return matrix().bounds(contentBounds()); }
    Rect boundsIn(const DisplayObject& other) const;
    /// What is shown, in own coordinates.
    virtual Rect contentBounds() const = 0;

    /// The innermost object at a point in own coordinates that takes touches, or null.
    virtual DisplayObject* hitTest(Point own);

    /// Draws in own coordinates.
    virtual void render(Painter& painter) const = 0;
    /// Its look has changed: the next frame is drawn, if this object is on the stage.
    void requestDrawing() const { drawingRequested = drawingRequested || isOnStage(); }
    /// The next frame is drawn in any case.
    static void requestFrame() { drawingRequested = true; }
    static bool takeDrawingRequest() { return std::exchange(drawingRequested, false); }

    /// Lays out at once what waits for the next frame, so that sizes can be read. Controls do.
    virtual void validate() {}

protected:
    Object* eventParent() const override;
    void onDispose() override;
    /// True for a point that this object itself covers; its children were asked before.
    virtual bool covers(Point own) const { return contentBounds().contains(own); }

    // When a tree comes below the stage or below a built control, all of it is skinned, then all is built,
    // parents first. On the stage all then enter, and hear "addedToStage".
    virtual void skin() {}
    virtual void buildOnce() {}
    virtual bool isBuilt() const { return false; }
    virtual void enterStage() {}

    /// Sets a property that affects the look, and asks for a frame if the value is new.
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
