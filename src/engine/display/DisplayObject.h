// The base class of everything that is drawn on the screen.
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
    /// Sets the position in the parent, and also the size if one is given.
    void place(double x, double y);
    void place(double x, double y, double width, double height);

    /// The size of the bounding box in the parent's coordinates. Setting it scales the object. Some
    /// subclasses, such as controls, have a size of their own instead, and are not scaled.
    virtual double width() const;
    virtual double height() const;
    virtual void setWidth(double width);
    virtual void setHeight(double height);

    /// A negative scale mirrors the object.
    double scaleX() const { return scaling.x; }
    double scaleY() const { return scaling.y; }
    void setScaleX(double scale) { change(scaling.x, scale); }
    void setScaleY(double scale) { change(scaling.y, scale); }
    double scale() const { return scaling.x; }
    void setScale(double scale);
    /// The angle in degrees, clockwise.
    double rotation() const { return rotation_; }
    void setRotation(double degrees);
    /// The pivot is the point of this object that lies at (x, y) in the parent. The object rotates and grows
    /// around it.
    void setPivot(double x, double y);
    /// Puts the pivot at the centre of the object, without moving the object on the screen.
    void centrePivot();

    double alpha() const { return alpha_; }
    void setAlpha(double alpha);
    /// If an object is invisible or untouchable, neither the object nor anything inside it receives touches.
    /// An object with alpha 0 still receives them.
    bool isVisible() const { return isVisible_; }
    void setVisible(bool visible);
    bool isTouchable() const { return isTouchable_; }
    void setTouchable(bool touchable) { this->isTouchable_ = touchable; }
    const std::string& name() const { return name_; }
    void setName(std::string_view name) { name_ = name; }

    Filter* filter() const { return filter_.get(); }
    void setFilter(Ref<Filter> filter);
    /// Only the part inside this rectangle is visible and receives touches. The rectangle is in local
    /// coordinates.
    const std::optional<Rect>& clip() const { return clip_; }
    void setClip(std::optional<Rect> rect);

    Container* parent() const { return parent_; }
    /// Returns the stage that this object is on, or null.
    Stage* stage() const;
    bool isOnStage() const { return stage(); }
    /// Removes this object without disposing it, so that it can be added to a container again.
    virtual void removeFromParent();

    Matrix matrix() const;
    Matrix matrixToStage() const;
    Point toStage(Point local) const { return matrixToStage() * local; }
    Point fromStage(Point point) const { return matrixToStage().inverse() * point; }
    Point convertTo(const DisplayObject& other, Point local) const { return other.fromStage(toStage(local)); }
    /// Returns the axis-aligned bounding box, in the coordinates of the parent or of another object.
    Rect bounds() const { return matrix().bounds(contentBounds()); }
    Rect boundsIn(const DisplayObject& other) const;
    /// The rectangle that the content covers, in local coordinates.
    virtual Rect contentBounds() const = 0;

    /// Returns the innermost object that receives a touch at this point, or null. The point is in local
    /// coordinates.
    virtual DisplayObject* hitTest(Point local);

    /// Draws the content, in local coordinates.
    virtual void render(Painter& painter) const = 0;
    /// Call this after a visible change. Then the next frame is drawn, if this object is on the stage.
    void requestDrawing() const { isDrawingRequested = isDrawingRequested || isOnStage(); }
    /// Makes the program draw the next frame in any case.
    static void requestFrame() { isDrawingRequested = true; }
    /// Returns whether the next frame must be drawn, and resets this request.
    static bool takeDrawingRequest() { return std::exchange(isDrawingRequested, false); }

    /// Controls are laid out just before the next frame. This function does it at once, so that the sizes can
    /// be read.
    virtual void validate() {}

protected:
    Object* eventParent() const override;
    void onDispose() override;
    /// Returns whether this object receives a touch at this point if none of its children does.
    virtual bool covers(Point local) const { return contentBounds().contains(local); }

    // When an object is added somewhere, these functions are called for it and for everything inside it. Each
    // function is called for all of these objects, parents first, before the next function follows:
    // - on the stage: applyTheme(), then enterStage(). After that, the objects raise "addedToStage".
    // - in a control that is built but not on the stage: applyTheme(), then buildOnce()
    virtual void applyTheme() {}
    virtual void buildOnce() {}
    virtual bool isBuilt() const { return false; }
    virtual void enterStage() {}

    /// Sets a property that affects the picture. If the value is new, the next frame is drawn.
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

    static bool isDrawingRequested;

    Container* parent_ = nullptr;
    Point position;
    Point scaling{1, 1};
    Point pivot;
    double rotation_ = 0;
    // The sine and cosine of the rotation. They are stored because matrix() needs them in every frame.
    double sine = 0;
    double cosine = 1;
    double alpha_ = 1;
    bool isVisible_ = true;
    bool isTouchable_ = true;
    std::optional<Rect> clip_;
    Ref<Filter> filter_;
    std::string name_;
};

}  // namespace engine
