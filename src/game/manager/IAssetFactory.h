// The interface through which the game gets its pictures, sounds, tables and texts.
//
//     assets->enqueue({GameConfig::getResourceUrl("nickname.xml")});
//     assets->loadQueue(this, &LanternModule::onLoaded);     // receives values from 0 to 1
#pragma once

#include "engine/io/Files.h"
#include "engine/io/Sound.h"
#include "engine/io/Xml.h"
#include "engine/render/TextureAtlas.h"
#include "engine/text/TextFormat.h"
#include "game/utils/Basics.h"

namespace game {

/// A file that shall be loaded, given by its path or its web address. The path of a folder stands for all
/// files in the folder.
struct AssetSource {
    /// Looks for a file in the cache folder, which contains newer files, and then in the application folder.
    /// Looks for a folder only in the application folder.
    AssetSource(std::string path) : path(std::move(path)) {}
    AssetSource(const char* path) : path(path) {}
    AssetSource(Folder folder, std::string path) : folder(std::move(folder)), path(std::move(path)) {}

    std::optional<Folder> folder;
    std::string path;
};

struct SoundTransform {
    /// From 0 to 1.
    double volume = 1;
    /// From -1 (only left) to 1 (only right).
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
    /// Loads all files that were added with enqueue() since the last call. `function` receives the progress,
    /// from 0 to 1; it receives 1 once, at the end. Several lists are loaded one after the other. If `owner`
    /// no longer exists, the loading stops.
    template <class Owner, class Function>
    void loadQueue(Owner* owner, Function function) {
        load(Callback<double>(owner, std::move(function)));
    }

    /// Returns a format for text whose letters are pictures. Equal formats are the same object, unless
    /// `isCacheable` is false.
    virtual Ref<const TextFormat> createBitmapFontTextFormat(double size = 24, Colour colour = 0xFFFFFF,
                                                             bool isCacheable = true) = 0;
    virtual Ref<const TextFormat> createTextFormat(double size = 24, Colour colour = 0xFFFFFF,
                                                   bool bold = false, Align align = Align::Left,
                                                   bool italic = false, bool underline = false,
                                                   double leading = 0, bool isCacheable = true) = 0;
    virtual Ref<const TextFormat> createCardBitmapFontTextFormat(double size = 24,
                                                                 Colour colour = 0xFFFFFF) = 0;

    /// Returns a texture, or null if there is none. If the atlas `atlasName` is loaded, only this atlas is
    /// searched; otherwise the single pictures first, and then all atlases.
    virtual Ref<Texture> getTexture(std::string_view name, std::string_view atlasName = {}) = 0;
    /// Returns all textures whose names begin with `prefix`, sorted by name. If `atlasName` is given, only
    /// this atlas is searched. `prefix` must have the same capital and small letters as the names.
    virtual std::vector<Ref<Texture>> getTextures(std::string_view prefix = {},
                                                  std::string_view atlasName = {}) = 0;
    virtual Ref<TextureAtlas> getTextureAtlas(std::string_view name) = 0;
    virtual Ref<Sound> getSound(std::string_view name) = 0;
    virtual XmlDocument getXml(std::string_view name) = 0;
    /// Returns null if there is no such sound.
    virtual Ref<PlayingSound> playSound(std::string_view name, double startTime = 0, int loops = 0,
                                        SoundTransform transform = {}) = 0;
    /// Returns the text for a key in the player's language, or "" if there is none.
    virtual std::string doGetLanguage(std::string_view key) = 0;

    /// `dispose` frees the memory at once. Objects on the screen that still use the texture then draw
    /// nothing.
    virtual void removeTexture(std::string_view name, bool dispose = true) = 0;
    virtual void removeTextureAtlas(std::string_view name, bool dispose = true) = 0;
    virtual void removeSound(std::string_view name) = 0;
    virtual void removeXml(std::string_view name) = 0;
    virtual void removeAllXml() = 0;

protected:
    virtual void load(Callback<double> onProgress) = 0;
};

}  // namespace game
