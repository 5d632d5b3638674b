/*
 * Builds texts, textures and controls from names, styles and options. Texts, formats and textures
 * come from ResourceManager, while the functions for controls return new objects that the caller
 * still has to add to a parent. The label() overloads build on each other: a size and a colour
 * become FontOptions, the options become a text format, and the format is set on a label without a
 * style. paragraph() takes such a finished label and turns on markup and wrapping.
 */
#include "game/controls/Create.h"

#include "engine/text/Characters.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"
#include "game/utils/HtmlTranslator.h"

namespace game {

std::string text(std::string_view key, std::vector<Value> values) {
    // Line breaks are converted before the values go in, so the conversion does not touch the
    // inserted values.
    return engine::withValues(engine::withLineBreaks(ResourceManager::getLanguage(key)), values);
}

// The words go in unchanged, so calls can be nested. The result needs a label with markup turned
// on, such as one from paragraph().
std::string coloured(std::string_view colour, std::string_view words) {
    return "<font color='" + std::string(colour) + "'>" + std::string(words) + "</font>";
}

std::string coloured(Colour colour, std::string_view words) {
    return HtmlTranslator::toFormat(words, static_cast<int>(colour));
}

Ref<const TextFormat> textFormat(int size, Colour colour, bool bold, Align align) {
    return ResourceManager::instance().createTextFormat(size, colour, bold, align);
}

Ref<Texture> texture(std::string_view name, std::string_view atlas) {
    return ResourceManager::instance().getTexture(name, atlas);
}

std::vector<Ref<Texture>> textures(std::string_view prefix, std::string_view atlas) {
    return ResourceManager::instance().getTextures(prefix, atlas);
}

Ref<CustomButton> button(std::string_view style, std::string_view label) {
    auto button = make<CustomButton>(style);
    button->setLabel(label);
    return button;
}

Ref<CustomButton> pictureButton(std::string_view up, std::string_view down, std::string_view disabled,
                                std::string_view atlas) {
    auto button = make<CustomButton>();
    // An empty name gives an empty skin without a texture lookup, which is why `down` and
    // `disabled` can be left out.
    const auto skin = [&](std::string_view name) {
        return name.empty() ? Skin() : Skin(texture(name, atlas));
    };
    button->setSkins(skin(up), skin(down), skin(disabled));
    return button;
}

Ref<CustomLabel> label(std::string_view style, std::string_view text) {
    auto label = make<CustomLabel>(style);
    label->setText(text);
    return label;
}

Ref<CustomLabel> label(int size, Colour colour, std::string_view text) {
    // The cast is required, because braces do not allow an int variable to be narrowed to the
    // double field.
    return label(FontOptions{.size = double(size), .colour = colour}, text);
}

Ref<CustomLabel> label(const FontOptions& options, std::string_view text) {
    return label(ResourceManager::instance().createTextFormat(options.size, options.colour, options.bold,
                                                              options.align, false, false, options.leading),
                 text);
}

namespace {

// Shared by both paragraph() overloads, so that they differ only in how the label gets its font.
Ref<CustomLabel> withWrapping(Ref<CustomLabel> label) {
    label->setMarkup(true);
    label->setWrap(true);
    return label;
}

}  // namespace

Ref<CustomLabel> paragraph(std::string_view style, std::string_view text) {
    return withWrapping(label(style, text));
}

Ref<CustomLabel> paragraph(const FontOptions& options, std::string_view text) {
    return withWrapping(label(options, text));
}

Ref<CustomLabel> label(Ref<const TextFormat> format, std::string_view text) {
    // From here on the variable hides the label() functions, so no other overload can be called by
    // its plain name in this body.
    auto label = make<CustomLabel>();
    label->setFormat(std::move(format));
    label->setText(text);
    return label;
}

Ref<Panel> panel(std::string_view style) {
    return make<Panel>(style);
}

Ref<Image> picture(std::string_view name, std::string_view atlas) {
    return make<Image>(texture(name, atlas));
}

Ref<NineSlice> picture(std::string_view name, std::string_view atlas, Rect grid) {
    return make<NineSlice>(texture(name, atlas), grid);
}

Ref<NineSlice> parchment() {
    // The 20 x 20 pixels that start at (12, 12) stretch, while the corners outside them keep their
    // size.
    return picture("parchment", "sceneIcons", {12, 12, 20, 20});
}

Ref<ImageLoader> pictureFile(std::string_view name) {
    return make<ImageLoader>(GameConfig::getResourceUrl(name));
}

Ref<TiledImage> tiles(std::string_view name, std::string_view atlas) {
    const auto tile = texture(name, atlas);
    // The size is that of one tile. If there is no texture, it is 0 x 0, and nothing is read
    // through the null reference.
    return make<TiledImage>(tile, tile ? tile->width() : 0, tile ? tile->height() : 0);
}

Ref<FrameClip> frameClip(std::string_view prefix, std::string_view atlas, double fps) {
    return make<FrameClip>(textures(prefix, atlas), fps);
}

}  // namespace game
