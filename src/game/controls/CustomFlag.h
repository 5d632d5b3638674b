// The red dot in the corner of a button or tab that has news.
//
//     flag = CustomFlag::show(mailButton, 60, 0);
//     flag->setData(unread ? "!" : "");
#pragma once

#include "game/base/View.h"

namespace game {

class CustomFlag : public Control {
public:
    CustomFlag();

    /// Put on the parent at once, unless that is hidden.
    static Ref<CustomFlag> show(Container* parent, int x = 0, int y = 0, std::string_view data = "");
    /// Puts a dot into the upper right corner of a button that has news, and takes it away when it has none.
    static void mark(Ref<CustomFlag>& dot, Control& button, bool hasNews);

    /// Any text shows the dot, the empty one hides it. The text itself is not shown.
    void setData(std::string_view data);
    void setXpos(int x);
    void setYpos(int y);
    void setParent(Container* parent) { home = parent; }
    void doShow();
    /// Ends the flag.
    void remove();

protected:
    void initialize() override;
    void draw() override;
    void onDispose() override;

private:
    std::string data;
    int dotX = 0;
    int dotY = 0;
    Weak<Container> home;
    Ref<DisplayObject> dot;
};

}  // namespace game
