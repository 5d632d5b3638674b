// Shows a text. Its size can be read at once, even if it is not on the stage.
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/text/TextFormat.h"

namespace engine {

class TextLayout;

/// If markup is switched on, the text may contain the tags font (with color and size), u, b, a (with
/// href='event:...') and br, and entities such as "&lt;". Other tags are left out. See readMarkup().
class Text : public DisplayObject {
public:
    explicit Text(std::string_view text = {}, Ref<const TextFormat> format = nullptr);
    ~Text() override;

    const std::string& text() const { return text_; }
    void setText(std::string_view text);
    const Ref<const TextFormat>& format() const { return format_; }
    void setFormat(Ref<const TextFormat> format);
    /// True if the text contains markup. Without markup, every character is shown as it is.
    void setMarkup(bool markup);
    /// Lines that are longer than this width are wrapped. With 0, a new line begins only at a line break of
    /// the text.
    double wrapWidth() const { return wrapWidth_; }
    void setWrapWidth(double width);

    /// The rectangle around all lines. It can be narrower than the wrap width, so use this rectangle, not the
    /// wrap width, to centre a text.
    Rect contentBounds() const override;
    void render(Painter& painter) const override;
    /// Returns the target of the link at this point in local coordinates, or "".
    std::string linkAt(Point local) const;

    const TextLayout& layout() const;

private:
    void discardLayout();
    double chooseGlyphScale(double scale) const;

    std::string text_;
    Ref<const TextFormat> format_;
    bool hasMarkup = false;
    double wrapWidth_ = 0;
    mutable double lastScale = 0;
    mutable std::unique_ptr<TextLayout> layout_;
};

}  // namespace engine
