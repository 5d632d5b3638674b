// One part, one line. A window reads like its picture: what it is, its style and text, where it stands, what
// a tap does.
//
//     add(panel("panel_three"), 40, 60, 400, 300);
//     add(label("font24_bold", text("lantern_title")), 60, 80);
//     add(picture("silver-icon", "sceneIcons"), 60, 300);
//     price = add(label("font20"), 95, 300);
//     addCentred(label({.size = 18, .colour = 0xFF6040, .bold = true}, text("lantern_hint")), 350);
//     buy = add(button("blue48", text("buy")), 300, 380, 120, 60)->onTap(this, &LanternView::onBuy);
#pragma once

#include "engine/display/Image.h"
#include "engine/display/ImageLoader.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"

namespace game {

/// What the game says under a key, with {0}, {1}, ... replaced.
std::string text(std::string_view key, std::vector<Value> values);
template <class... Values>
std::string text(std::string_view key, const Values&... values) {
    return text(key, std::vector<Value>{Value(values)...});
}
/// Words in a colour, for labels with markup: coloured("#FF7100", skill->name)
std::string coloured(std::string_view colour, std::string_view words);
std::string coloured(Colour colour, std::string_view words);

/// In the game's font. Equal ones are the same object.
Ref<const TextFormat> textFormat(int size, Colour colour, bool bold = false, Align align = Align::Left);

/// A texture by name: from one atlas, else from anywhere. Null when there is none.
Ref<Texture> texture(std::string_view name, std::string_view atlas = {});
std::vector<Ref<Texture>> textures(std::string_view prefix, std::string_view atlas = {});

Ref<CustomButton> button(std::string_view style, std::string_view label = {});
/// A button that is a picture, with others for pressed and disabled.
Ref<CustomButton> pictureButton(std::string_view up, std::string_view down = {},
                                std::string_view disabled = {}, std::string_view atlas = {});

/// A text of its own look, in the game's font.
struct FontLook {
    double size = 24;
    Colour colour = 0xFFFFFF;
    bool bold = false;
    Align align = Align::Left;
    /// Added between lines.
    double leading = 0;
};

/// Shows or hides several parts at once: setAllVisible(!card.isSkill, damageIcon, damage);
template <class... Parts>
void setAllVisible(bool isVisible, const Parts&... parts) {
    (parts->setVisible(isVisible), ...);
}

/// By one of the theme's styles, such as "font24_bold".
Ref<CustomLabel> label(std::string_view style, std::string_view text = {});
Ref<CustomLabel> label(int size, Colour colour, std::string_view text = {});
/// label({.size = 18, .colour = 0xFFE9A8, .bold = true}, "等级")
Ref<CustomLabel> label(const FontLook& look, std::string_view text = {});
/// Text with markup that wraps in its width: add(paragraph("font20", text("corps_rules")), 60, 100, 450)
Ref<CustomLabel> paragraph(std::string_view style, std::string_view text = {});
Ref<CustomLabel> paragraph(const FontLook& look, std::string_view text = {});
Ref<CustomLabel> label(Ref<const TextFormat> format, std::string_view text = {});

Ref<Panel> panel(std::string_view style);
Ref<Image> picture(std::string_view name, std::string_view atlas = {});
/// Stretches by a grid in pixels of the texture.
Ref<NineSlice> picture(std::string_view name, std::string_view atlas, Rect grid);
/// A light sheet for dark writing, which is hard to read on the leather of pop-ups.
Ref<NineSlice> parchment();
/// A picture file of the resources folder.
Ref<ImageLoader> pictureFile(std::string_view name);
Ref<TiledImage> tiles(std::string_view name, std::string_view atlas = {});
/// Frames in the order of their names, playing.
Ref<FrameClip> frameClip(std::string_view prefix, std::string_view atlas, double fps);

}  // namespace game
