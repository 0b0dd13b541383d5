#pragma once

#include "display/Matrix.h"
#include "runtime/SharedObject.h"
#include "runtime/Signal.h"

class Container;
class Renderer;
class Stage;
class TouchEvent;

// Something that can stand on the stage. Its position says where its pivot lies in the parent; the pivot is given
// in its own units. Angles are radians, clockwise; negative scales mirror.
class DisplayObject : public SharedObject {
public:
    virtual double x() const { return _x; }
    virtual void setX(double x);
    virtual double y() const { return _y; }
    virtual void setY(double y);
    void setPosition(double x, double y);

    double pivotX() const { return _pivotX; }
    void setPivotX(double pivotX);
    double pivotY() const { return _pivotY; }
    void setPivotY(double pivotY);

    double scaleX() const { return _scaleX; }
    void setScaleX(double scaleX);
    double scaleY() const { return _scaleY; }
    void setScaleY(double scaleY);
    double scale() const { return _scaleX; }
    void setScale(double scale);

    double rotation() const { return _rotation; }
    void setRotation(double rotation);

    // The extent in the parent. Writing it scales the object; what has no extent keeps none.
    virtual double width() const;
    virtual void setWidth(double width);
    virtual double height() const;
    virtual void setHeight(double height);

    // Multiplied down the tree. Curves may leave 0 to 1 on their way; what is drawn does not.
    double alpha() const { return _alpha; }
    void setAlpha(double alpha) { _alpha = alpha; }

    // What is hidden is not touched either.
    bool visible() const { return _visible; }
    void setVisible(bool visible) { _visible = visible; }

    // Touches fall through to what lies below.
    bool touchable() const { return _touchable; }
    void setTouchable(bool touchable) { _touchable = touchable; }

    bool handCursor() const { return _handCursor; }
    void setHandCursor(bool handCursor) { _handCursor = handCursor; }

    Container* parent() const { return _parent; }
    Stage* stage() const { return _stage; }
    // What leaves is disposed with all that it contains, unless it is to come back.
    void removeFromParent(bool dispose = true);
    // Whether this is the object or one of its ancestors.
    bool contains(const DisplayObject& object) const;

    // From the own coordinates to those of the parent, of the stage, or of any object of the same tree.
    const Matrix& transform() const;
    Matrix transformToStage() const;
    Matrix transformTo(const DisplayObject& space) const;
    Point localToGlobal(Point point) const { return transformToStage().apply(point); }
    Point globalToLocal(Point point) const { return transformToStage().inverse().apply(point); }

    // The upright rectangle, in the coordinates of `space`, around the object and all that it contains.
    Rectangle boundsIn(const DisplayObject& space) const { return boundsAfter(transformTo(space)); }
    // The same after any transform.
    virtual Rectangle boundsAfter(const Matrix& transform) const = 0;

    // The topmost touchable object at a point in the own coordinates.
    virtual DisplayObject* hitTest(Point point) = 0;

    // Touches of the object and of what it contains.
    Signal<TouchEvent&>& touchSignal() { return events().touch; }
    // A control was used.
    Signal<>& triggeredSignal() { return events().triggered; }
    Signal<>& addedToStageSignal() { return events().addedToStage; }
    Signal<>& removedFromStageSignal() { return events().removedFromStage; }
    // Each frame while the object is on the stage, with the seconds since the last one.
    Signal<double>& frameSignal();

    // For the renderer: draws the object, whose own transform and alpha are part of the arguments.
    virtual void render(Renderer& renderer, const Matrix& transform, double alpha) const = 0;

protected:
    void onDispose() override;

private:
    friend class Container;
    friend class Stage;

    struct Events {
        Signal<TouchEvent&> touch;
        Signal<> triggered;
        Signal<> addedToStage;
        Signal<> removedFromStage;
        Signal<double> frame;
    };
    Events& events();
    void clock_advancedHandler(double seconds);

    void transformChanged() { _transformValid = false; }
    // Puts the object and all that it contains on a stage or takes them off, and lists whom to tell.
    virtual void setStage(Stage* stage, std::vector<std::shared_ptr<DisplayObject>>& listeners);

    double _x = 0;
    double _y = 0;
    double _pivotX = 0;
    double _pivotY = 0;
    double _scaleX = 1;
    double _scaleY = 1;
    double _rotation = 0;
    double _alpha = 1;
    mutable Matrix _transform;
    mutable bool _transformValid = true;
    bool _visible = true;
    bool _touchable = true;
    bool _handCursor = false;
    Container* _parent = nullptr;
    Stage* _stage = nullptr;
    std::unique_ptr<Events> _events; // most objects have no listeners
};
