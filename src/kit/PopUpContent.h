// Shows a control as a modal pop-up that goes when a tap begins and ends outside it. Raises "close" then, and
// after every other end.
#pragma once

#include "kit/PopUps.h"

namespace kit {

class PopUpContentManager : public engine::Object {
public:
    /// Opening what is open only raises it. `source` is what asked for it.
    void open(Control* content, DisplayObject* source = nullptr);
    void close();
    bool isOpen() const { return content != nullptr; }

    /// The content stays so far from the edges of the stage, and is made smaller where it must.
    void setMargin(double margin) { this->margin = margin; }

protected:
    /// Where the content stands; in the middle unless a tip knows better.
    virtual void layout(Control& content, DisplayObject* source);
    void onDispose() override;

private:
    void onLeft();

    double margin = 0;
    Ref<Control> content;
    // Watches each content once in its life.
    engine::Weak<Control> watched;
};

}  // namespace kit
