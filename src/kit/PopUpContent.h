// Shows a control as a modal pop-up, which closes when the player taps outside of it. Raises "close" whenever
// the pop-up has closed.
#pragma once

#include "kit/PopUps.h"

namespace kit {

class PopUpContentManager : public engine::Object {
public:
    /// Shows the content, or brings it to the front if it is already open. If other content is open, it
    /// closes first. `source` is the object that opens the content. When `source` leaves the stage, the
    /// pop-up closes too.
    void open(Control* content, DisplayObject* source = nullptr);
    void close();
    bool isOpen() const { return content != nullptr; }

    /// Sets the smallest distance between the content and the edges of the stage. Content without a fixed
    /// size is made smaller if necessary.
    void setMargin(double margin) { this->margin = margin; }

protected:
    /// Limits the content to the size of the stage without the margin, and centres it. An override can put it
    /// elsewhere.
    virtual void layout(Control& content, DisplayObject* source);
    void onDispose() override;

private:
    void onContentRemoved();

    double margin = 0;
    Ref<Control> content;
    // The content that was opened last. It is remembered because its taps must be watched only once.
    engine::Weak<Control> watchedContent;
};

}  // namespace kit
