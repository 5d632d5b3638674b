// A text with small pictures among its words: "#!g#" shows the picture of gold, "#!br#" begins a new row.
//
//     price->setText(std::to_string(item->price) + "#!" + item->currency + "#");
//
// Which picture a key stands for says a table. Any other key is shown as it is.
#pragma once

#include <optional>

#include "engine/display/Image.h"
#include "engine/text/TextFormat.h"
#include "game/base/View.h"

namespace game {

class CustomLabel;

class AddImageLabel : public Control {
public:
    /// Pictures that follow each other lie over each other, or side by side; in a row all stand on one line,
    /// or are centred.
    static constexpr const char* IMAGE_OVERLAP_AND_TEXT_CENTER = "image_overlap_and_text_center";
    static constexpr const char* IMAGE_OVERLAP_AND_TEXT_HORIZONTAL = "image_overlap_and_text_horizontal";
    static constexpr const char* IMAGE_TILED_AND_TEXT_CENTER = "image_tiled_and_text_center";
    static constexpr const char* IMAGE_TILED_AND_TEXT_HORIZONTAL = "image_tiled_and_text_horizontal";

    /// On a card the keys are the names of textures in "cardParts".
    explicit AddImageLabel(std::string_view style = IMAGE_TILED_AND_TEXT_HORIZONTAL, bool isCardText = false);
    ~AddImageLabel() override;

    virtual const std::string& text() const { return content; }
    /// Markup. It is laid out with the format and the width that are set by then: set those first.
    virtual void setText(std::string_view text);
    /// Its leading is the gap between rows. With a width of its own, a centred format centres each row.
    virtual void setTextFormat(Ref<const TextFormat> format);
    /// Before each picture and text; negative ones let digits overlap.
    virtual void setImageLetterSpacing(int pixels) { spacing = pixels; }
    /// Rows end at this width; 0 frees it again.
    void setWidth(double width) override;

protected:
    using Element = Ref<DisplayObject>;
    using Row = std::vector<Element>;

    /// What an element is placed after.
    struct Place {
        Rect area;
        bool isPicture = false;

        Place() = default;
        explicit Place(const DisplayObject& element);
    };

    void draw() override;
    void onDispose() override;

    virtual void commitText();
    /// Cuts off as many visible characters as fit into the rest of the row.
    virtual std::string_view getNewHtmlStr(std::string_view piece, int length);
    virtual void setRowOneXandY(DisplayObject& element, const Place* previous, double top, double height);
    virtual void imageOverLap(DisplayObject& element, const Place* previous);
    virtual void imageTiled(DisplayObject& element, const Place* previous);
    virtual void textHeightCenter(DisplayObject& element, const Place* previous, double top, double height);
    virtual void textHeightHorizontal(DisplayObject& element, const Place* previous, double top,
                                      double height);
    /// The row has become higher by an element that is about to join it.
    virtual void changeRowAnyOneY(DisplayObject& taller);
    virtual bool isIcon(std::string_view key) const;
    virtual Ref<Image> getIcon(std::string_view key);
    virtual Ref<CustomLabel> getLabel(std::string_view text, double width = 0);
    /// How wide a character of the text is on the whole, in whole pixels.
    virtual int getAstrWidth(std::string_view text) const;
    virtual void removeArr();
    virtual void setTextAlign();

private:
    double wrapWidth() const;
    double room(int characterWidth) const;
    int rowLength(int characterWidth) const;
    double widthOf(std::string_view piece) const;
    void breakRow();
    void appendWords(std::string_view words, int characterWidth);
    void append(const Element& element);
    void beginRow(DisplayObject& element);
    void joinRowAbove(const Element& picture);
    void measure();
    Ref<Texture> textureOf(std::string_view key) const;
    bool liesOver(const DisplayObject& element, const Place& previous) const;

    const bool isOverlapping;
    const bool isCentred;
    const bool isCardText;
    std::string content;
    Ref<const TextFormat> format;
    int spacing = 0;

    Row elements;
    std::vector<Row> rows;
    // While the text is laid out.
    struct Band {
        double top = 0;
        double height = 0;
    };
    Band row;
    Band rowAbove;
    std::optional<Place> previous;
    /// Opened by an earlier piece and not closed yet.
    std::vector<std::string> openTags;
};

}  // namespace game
