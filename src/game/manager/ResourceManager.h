// The one store of the game's assets, with its fonts.
#pragma once

#include "game/manager/AssetManager.h"

namespace game {

class ResourceManager : public AssetManager {
public:
    /// From the first call on, the store serves all modules.
    static ResourceManager& instance();
    /// The player's text for a key; empty when there is none.
    static std::string getLanguage(std::string_view key);
    /// Effect clips and some images are scaled by it.
    static inline double TEXTURE_SCALE = 1;

    /// Called when the atlas "cardParts" is loaded: it holds the letters.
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
    Ref<const TextFormat> shared(FormatOptions options);

    std::unordered_map<std::string, Ref<const TextFormat>> formats;
};

}  // namespace game
