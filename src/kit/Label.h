// A text of one or more lines.
//
// The theme sets the look when the label is built (see Control.h). This can replace a format that was set
// earlier.
#pragma once

#include "engine/text/TextFormat.h"
#include "kit/Control.h"

namespace engine {
class Text;
}

namespace kit {

using engine::Align;
using engine::TextFormat;

/// A label is as large as its text. If a width was set, the text is aligned within this width. A text that is
/// wider than the label is squeezed: give a label the width of its place if names or numbers can be long.
class Label : public Control {
public:
    explicit Label(std::string_view text = {}, Ref<const TextFormat> format = nullptr);
    ~Label() override;

    const std::string& text() const { return text_; }
    void setText(std::string_view text);
    const Ref<const TextFormat>& format() const { return format_; }
    void setFormat(Ref<const TextFormat> format);
    /// Sets whether the text is markup. Otherwise it is shown exactly as it is written.
    void setMarkup(bool markup);
    /// Sets whether lines are broken at the width that was set.
    void setWrap(bool wrap);

protected:
    void draw() override;

private:
    std::string text_;
    Ref<const TextFormat> format_;
    bool hasMarkup = false;
    bool isWrapped = false;
    Ref<engine::Text> textObject;
};

}  // namespace kit
