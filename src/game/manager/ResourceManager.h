// The AssetManager of the whole game. It also creates the text formats.
#pragma once

#include "game/manager/AssetManager.h"

namespace game {

class ResourceManager : public AssetManager {
public:
    /// Returns the only instance. The first call also makes it available to all features through hooks().
    static ResourceManager& instance();
    /// Returns the text for a key in the player's language, or "" if there is none.
    static std::string getLanguage(std::string_view key);
    /// The scale of effect animations and some pictures.
    static inline double TEXTURE_SCALE = 1;

    /// Loads the fonts whose letters are pictures, and sets TEXTURE_SCALE. Call this when the atlas
    /// "cardParts" has been loaded, because it contains the letters of some of these fonts.
    void initializeBitmapFont();

    Ref<const TextFormat> createBitmapFontTextFormat(double size = 24, Colour colour = 0xFFFFFF,
                                                     bool isCacheable = true) override;
    Ref<const TextFormat> createTextFormat(double size = 24, Colour colour = 0xFFFFFF, bool bold = false,
                                           Align align = Align::Left, bool italic = false,
                                           bool underline = false, double leading = 0,
                                           bool isCacheable = true) override;
    Ref<const TextFormat> createCardBitmapFontTextFormat(double size = 24, Colour colour = 0xFFFFFF) override;

private:
    void addShippedFont(const std::string& name);
    Ref<const TextFormat> sharedFormat(FormatOptions options);

    std::unordered_map<std::string, Ref<const TextFormat>> formats;
};

}  // namespace game
