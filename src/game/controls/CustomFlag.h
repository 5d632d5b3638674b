// The badge: a red dot in the corner of a button or tab behind which something is new.
//
//     flag = CustomFlag::show(mailButton, 60, 0);
//     flag->setData(unread ? "!" : "");
#pragma once

#include "game/base/View.h"

namespace game {

class CustomFlag : public Control {
public:
    CustomFlag();

    /// Creates a badge at (x, y + 5) in the parent. If the parent is hidden, call doShow() later to add the
    /// badge.
    static Ref<CustomFlag> show(Container* parent, int x = 0, int y = 0, std::string_view data = "");
    /// Adds a badge to the upper right corner of `button` if `isNew` is true, otherwise removes it. `badge`
    /// is the caller's variable that holds the badge between two calls.
    static void setBadge(Ref<CustomFlag>& badge, Control& button, bool isNew);

    /// Any text shows the dot, the empty text hides it. The text itself is not shown.
    void setData(std::string_view data);
    void setXpos(int x);
    void setYpos(int y);
    void setParent(Container* parent) { flagParent = parent; }
    /// Adds the badge to the parent from setParent().
    void doShow();
    /// Disposes the badge.
    void remove();

protected:
    void initialize() override;
    void draw() override;
    void onDispose() override;

private:
    std::string data;
    int dotX = 0;
    int dotY = 0;
    Weak<Container> flagParent;
    Ref<DisplayObject> dot;
};

}  // namespace game
