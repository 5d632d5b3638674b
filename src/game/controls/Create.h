// Functions that create one part of a screen in one line. Each line of a window then says what the part is,
// its style and text, its position, and what a tap does.
//
//     add(panel("panel_three"), 40, 60, 400, 300);
//     add(label("font24_bold", text("lantern_title")), 60, 80);
//     add(picture("silver-icon", "sceneIcons"), 60, 300);
//     price = add(label("font20"), 95, 300);
//     addCentred(label({.size = 18, .colour = 0xFF6040, .bold = true}, text("lantern_hint")), 350);
//     btnBuy = add(button("blue48", text("buy")), 300, 380, 120, 60)->onTap(this, &LanternView::onBuy);
#pragma once

#include "engine/display/Image.h"
#include "engine/display/ImageLoader.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"

namespace game {

/// Returns the language text for a key. {0}, {1}, ... in the text are replaced by `values`.
std::string text(std::string_view key, std::vector<Value> values);
template <class... Values>
std::string text(std::string_view key, const Values&... values) {
    return text(key, std::vector<Value>{Value(values)...});
}
/// Returns markup that shows `words` in a colour: coloured("#FF7100", skill->name)
std::string coloured(std::string_view colour, std::string_view words);
std::string coloured(Colour colour, std::string_view words);

/// Returns a text format with the game's font. Calls with the same arguments return the same object.
Ref<const TextFormat> textFormat(int size, Colour colour, bool bold = false, Align align = Align::Left);

/// Returns a texture by name, or null if there is none. If `atlas` is loaded, only that atlas is searched,
/// otherwise all.
Ref<Texture> texture(std::string_view name, std::string_view atlas = {});
/// Returns all textures whose names begin with `prefix`, sorted by name. With an `atlas`, only that atlas is
/// searched.
std::vector<Ref<Texture>> textures(std::string_view prefix, std::string_view atlas = {});

/// A button with one of the theme's styles, such as "blue48".
Ref<CustomButton> button(std::string_view style, std::string_view label = {});
/// A button that consists of a picture, with optional pictures for the pressed and the disabled state.
Ref<CustomButton> pictureButton(std::string_view up, std::string_view down = {},
                                std::string_view disabled = {}, std::string_view atlas = {});

/// The options of a text in the game's font, for texts that do not use a style of the theme.
struct FontOptions {
    double size = 24;
    Colour colour = 0xFFFFFF;
    bool bold = false;
    Align align = Align::Left;
    /// The extra space between lines, in pixels.
    double leading = 0;
};

/// Shows or hides several parts at once: setAllVisible(!card.isSkill, damageIcon, damage);
template <class... Parts>
void setAllVisible(bool isVisible, const Parts&... parts) {
    (parts->setVisible(isVisible), ...);
}

/// Creates a label, either with one of the theme's styles, such as "font24_bold", or with a size and a
/// colour.
Ref<CustomLabel> label(std::string_view style, std::string_view text = {});
Ref<CustomLabel> label(int size, Colour colour, std::string_view text = {});
/// A label with its own options: label({.size = 18, .colour = 0xFFE9A8, .bold = true}, "等级")
Ref<CustomLabel> label(const FontOptions& options, std::string_view text = {});
/// A text with markup that wraps at its width: add(paragraph("font20", text("corps_rules")), 60, 100, 450)
Ref<CustomLabel> paragraph(std::string_view style, std::string_view text = {});
Ref<CustomLabel> paragraph(const FontOptions& options, std::string_view text = {});
/// A label with this text format.
Ref<CustomLabel> label(Ref<const TextFormat> format, std::string_view text = {});

Ref<Panel> panel(std::string_view style);
Ref<Image> picture(std::string_view name, std::string_view atlas = {});
/// A picture that can be stretched. `grid` is its stretchable middle part, in pixels of the texture.
Ref<NineSlice> picture(std::string_view name, std::string_view atlas, Rect grid);
/// A light sheet for dark text. Dark text would be hard to read on the brown background of pop-ups.
Ref<NineSlice> parchment();
/// A picture that is loaded from a file in the resources folder.
Ref<ImageLoader> pictureFile(std::string_view name);
/// A picture that repeats its texture to fill its size. At first it shows the texture once.
Ref<TiledImage> tiles(std::string_view name, std::string_view atlas = {});
/// An animation of all textures whose names begin with `prefix`, in the order of their names. It moves when
/// its motion() is added to a clock.
Ref<FrameClip> frameClip(std::string_view prefix, std::string_view atlas, double fps);

}  // namespace game
