// A text on the screen. Its size is known at once, on stage or off.
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/text/TextFormat.h"

namespace engine {

class TextLayout;

/// Markup is a closed subset: font (color, size), u, b, a href='event:...', br and entities. It never fails;
/// what is left open is closed at the end, what is broken is shown as it stands.
class Text : public DisplayObject {
public:
    explicit Text(std::string_view text = {}, Ref<const TextFormat> format = nullptr);
    ~Text() override;

    const std::string& text() const { return content; }
    void setText(std::string_view text);
    const Ref<const TextFormat>& format() const { return look; }
    void setFormat(Ref<const TextFormat> format);
    /// Whether the text is markup; plain text shows every character as it is.
    void setMarkup(bool markup);
    /// Breaks lines at this width; 0 breaks only where the text does.
    double wrapWidth() const { return wrap; }
    void setWrapWidth(double width);

    /// As large as its lines. They are aligned with each other, so a centred text is placed by its centre.
    Rect contentBounds() const override;
    void render(Painter& painter) const override;
    /// The target of the link at a point in own coordinates, or the empty text.
    std::string linkAt(Point own) const;

    const TextLayout& layout() const;

private:
    void relayout();
    double glyphScale(double scale) const;

    std::string content;
    Ref<const TextFormat> look;
    bool markup = false;
    double wrap = 0;
    mutable double lastScale = 0;
    mutable std::unique_ptr<TextLayout> laidOut;
};

}  // namespace engine
