// Where the game's pictures, sounds, tables and texts come from.
//
//     assets->enqueue({GameConfig::getResourceUrl("nickname.xml")});
//     assets->loadQueue(this, &LanternModule::onLoaded);     // hears 0 to 1, and 1 exactly once
#pragma once

#include "engine/io/Files.h"
#include "engine/io/Sound.h"
#include "engine/io/Xml.h"
#include "engine/render/TextureAtlas.h"
#include "engine/text/TextFormat.h"
#include "game/base/Basics.h"

namespace game {

/// A file, a folder with all that is in it, or a web address.
struct AssetSource {
    /// A path is looked for in the cache folder, where newer files lie, then in the application folder.
    AssetSource(std::string path) : path(std::move(path)) {}
    AssetSource(const char* path) : path(path) {}
    AssetSource(Folder folder, std::string path) : folder(std::move(folder)), path(std::move(path)) {}

    std::optional<Folder> folder;
    std::string path;
};

struct SoundTransform {
    /// From 0 to 1.
    double volume = 1;
    /// From -1, all to the left, to 1.
    double balance = 0;
};

class IAssetFactory : public Object {
public:
    virtual void enqueue(const std::vector<AssetSource>& assets) = 0;
    template <class Text>
    requires std::is_same_v<Text, std::string>
    void enqueue(const std::vector<Text>& paths) {
        enqueue(std::vector<AssetSource>(paths.begin(), paths.end()));
    }
    void enqueue(const Folder& folder, std::string path) {
        enqueue(std::vector{AssetSource(folder, std::move(path))});
    }
    /// Loads all that was queued since the last call. One run follows the other; a run whose owner is gone
    /// ends.
    template <class Owner, class Function>
    void loadQueue(Owner* owner, Function function) {
        load(Callback<double>(owner, std::move(function)));
    }

    /// In pictured letters. Equal ones are the same object, unless told otherwise.
    virtual Ref<const TextFormat> createBitmapFontTextFormat(double size = 24, Colour colour = 0xFFFFFF,
                                                             bool isCacheable = true) = 0;
    virtual Ref<const TextFormat> createTextFormat(double size = 24, Colour colour = 0xFFFFFF,
                                                   bool bold = false, Align align = Align::Left,
                                                   bool italic = false, bool underline = false,
                                                   double leading = 0, bool isCacheable = true) = 0;
    virtual Ref<const TextFormat> createCardBitmapFontTextFormat(double size = 24,
                                                                 Colour colour = 0xFFFFFF) = 0;

    /// From that atlas if it is loaded; else a loose one, else from any atlas. Null when there is none.
    virtual Ref<Texture> getTexture(std::string_view name, std::string_view atlasName = {}) = 0;
    /// In name order, without regard to letter case.
    virtual std::vector<Ref<Texture>> getTextures(std::string_view prefix = {},
                                                  std::string_view atlasName = {}) = 0;
    virtual Ref<TextureAtlas> getTextureAtlas(std::string_view name) = 0;
    virtual Ref<Sound> getSound(std::string_view name) = 0;
    virtual XmlDocument getXml(std::string_view name) = 0;
    /// Null when there is no such sound.
    virtual Ref<PlayingSound> playSound(std::string_view name, double startTime = 0, int loops = 0,
                                        SoundTransform transform = {}) = 0;
    /// Empty when the key has no text.
    virtual std::string doGetLanguage(std::string_view key) = 0;

    /// Disposing frees the memory at once; whoever still shows it shows nothing from then on.
    virtual void removeTexture(std::string_view name, bool dispose = true) = 0;
    virtual void removeTextureAtlas(std::string_view name, bool dispose = true) = 0;
    virtual void removeSound(std::string_view name) = 0;
    virtual void removeXml(std::string_view name) = 0;
    virtual void removeAllXml() = 0;

protected:
    virtual void load(Callback<double> onProgress) = 0;
};

}  // namespace game
