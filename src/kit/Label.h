// A line or a paragraph of text that measures itself.
//
// Without a format it is written in the theme's. A format that names a bitmap font writes in that.
#pragma once

#include "engine/text/TextFormat.h"
#include "kit/Control.h"

namespace engine {
class Text;
}

namespace kit {

using engine::Align;
using engine::TextFormat;

/// As large as its text, unless it is given a size; then the text is aligned in its width.
class Label : public Control {
public:
    explicit Label(std::string_view text = {}, Ref<const TextFormat> format = nullptr);
    ~Label() override;

    const std::string& text() const { return content; }
    void setText(std::string_view text);
    const Ref<const TextFormat>& format() const { return look; }
    void setFormat(Ref<const TextFormat> format);
    /// Whether the text is markup; plain text shows every character as it is.
    void setMarkup(bool markup);
    /// Breaks lines at the width it was given.
    void setWrap(bool wrap);

protected:
    void draw() override;

private:
    std::string content;
    Ref<const TextFormat> look;
    bool markup = false;
    bool wrapping = false;
    Ref<engine::Text> shown;
};

}  // namespace kit
