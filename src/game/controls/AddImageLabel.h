// A label that shows small pictures between its words. In its text, "#!g#" stands for the picture of gold,
// and "#!br#" begins a new row.
//
//     price->setText(std::to_string(item->price) + "#!" + item->currency + "#");
//
// The table addImageLabelMap and the list of currencies say which picture belongs to a key. A key without a
// picture is shown as text.
#pragma once

#include <optional>

#include "engine/display/Image.h"
#include "engine/text/TextFormat.h"
#include "game/base/View.h"

namespace game {

class CustomLabel;

/// Lays out text and pictures in rows. Setting a new text lays them out again before the next frame.
class AddImageLabel : public Control {
public:
    /// The layout styles. OVERLAP puts neighbouring pictures on top of each other, TILED puts them side by
    /// side. HORIZONTAL aligns the lower edges of the elements in a row, CENTER aligns their middles, but the
    /// first element of a row can stand lower.
    static constexpr const char* IMAGE_OVERLAP_AND_TEXT_CENTER = "image_overlap_and_text_center";
    static constexpr const char* IMAGE_OVERLAP_AND_TEXT_HORIZONTAL = "image_overlap_and_text_horizontal";
    static constexpr const char* IMAGE_TILED_AND_TEXT_CENTER = "image_tiled_and_text_center";
    static constexpr const char* IMAGE_TILED_AND_TEXT_HORIZONTAL = "image_tiled_and_text_horizontal";

    /// With `isCardText`, the keys are the names of textures in the atlas "cardParts".
    explicit AddImageLabel(std::string_view style = IMAGE_TILED_AND_TEXT_HORIZONTAL, bool isCardText = false);
    ~AddImageLabel() override;

    virtual const std::string& text() const { return text_; }
    /// Sets the text, which may contain markup. Set the format and the width first: if they change after the
    /// label was drawn, the same text is not laid out again.
    virtual void setText(std::string_view text);
    /// The format's leading is the gap between rows. If the label has a width of its own, a centred format
    /// centres each row.
    virtual void setTextFormat(Ref<const TextFormat> format);
    /// Sets the gap between neighbours in a row. With a negative gap, pictures of digits can overlap. If the
    /// text format centres the rows, there is no gap.
    virtual void setImageLetterSpacing(int pixels) { spacing = pixels; }
    /// Sets the width at which a new row begins. 0 removes this limit.
    void setWidth(double width) override;

protected:
    /// A picture, or a piece of text without pictures.
    using Element = Ref<DisplayObject>;
    using Row = std::vector<Element>;

    /// The area of an element that is already placed. The next element is placed relative to it.
    struct ElementBounds {
        Rect area;
        bool isPicture = false;

        ElementBounds() = default;
        explicit ElementBounds(const DisplayObject& element);
    };

    void draw() override;
    void onDispose() override;

    virtual void commitText();
    /// Returns the beginning of `piece` that fits into the rest of the row, or into a new row if the rest is
    /// too narrow. `length` is the estimated number of visible characters that fit.
    virtual std::string_view getNewHtmlStr(std::string_view piece, int length);
    /// The next five functions place `element` relative to `previous`, or at the beginning of a row if
    /// `previous` is null. imageOverLap and imageTiled set its x, textHeightCenter and textHeightHorizontal
    /// set its y, and setRowOneXandY sets both. The layout style decides which functions are used. `top` and
    /// `height` describe the row.
    virtual void setRowOneXandY(DisplayObject& element, const ElementBounds* previous, double top,
                                double height);
    virtual void imageOverLap(DisplayObject& element, const ElementBounds* previous);
    virtual void imageTiled(DisplayObject& element, const ElementBounds* previous);
    virtual void textHeightCenter(DisplayObject& element, const ElementBounds* previous, double top,
                                  double height);
    virtual void textHeightHorizontal(DisplayObject& element, const ElementBounds* previous, double top,
                                      double height);
    /// Places all elements of the row again, because the new element `taller` has made the row higher. The
    /// caller then adds `taller` to the row.
    virtual void changeRowAnyOneY(DisplayObject& taller);
    virtual bool isIcon(std::string_view key) const;
    virtual Ref<Image> getIcon(std::string_view key);
    virtual Ref<CustomLabel> getLabel(std::string_view text, double width = 0);
    /// Returns the average width of a visible character, in whole pixels.
    virtual int getAstrWidth(std::string_view text) const;
    /// Removes all words and pictures.
    virtual void removeArr();
    /// Centres each row, if the format is centred and the label has a width of its own.
    virtual void setTextAlign();

private:
    double wrapWidth() const;
    double remainingWidth(int characterWidth) const;
    int charactersThatFit(int characterWidth) const;
    double widthOf(std::string_view piece) const;
    void breakRow();
    void appendWords(std::string_view words, int characterWidth);
    void appendElement(const Element& element);
    void beginRow(DisplayObject& element);
    void joinRowAbove(const Element& picture);
    void updateNaturalSize();
    Ref<Texture> textureOf(std::string_view key) const;
    bool liesOver(const DisplayObject& element, const ElementBounds& previous) const;

    const bool isOverlapping;
    const bool isCentred;
    const bool isCardText;
    std::string text_;
    Ref<const TextFormat> format;
    int spacing = 0;

    Row elements;
    std::vector<Row> rows;
    // The following fields are only used during the layout.
    struct RowArea {
        double top = 0;
        double height = 0;
    };
    RowArea currentRow;
    RowArea rowAbove;
    std::optional<ElementBounds> previousElement;
    /// The tags that earlier pieces have opened and not closed.
    std::vector<std::string> openTags;
};

}  // namespace game
