// Stores all loaded pictures, sounds and tables under the names of their files, and all texts under their
// keys.
#pragma once

#include <deque>
#include <map>

#include "game/manager/AssetFile.h"

namespace game {

class LoadingRun;

class AssetManager : public IAssetFactory {
public:
    AssetManager();
    ~AssetManager() override;

    using IAssetFactory::enqueue;
    void enqueue(const std::vector<AssetSource>& assets) override;

    Ref<Texture> getTexture(std::string_view name, std::string_view atlasName = {}) override;
    std::vector<Ref<Texture>> getTextures(std::string_view prefix = {},
                                          std::string_view atlasName = {}) override;
    Ref<TextureAtlas> getTextureAtlas(std::string_view name) override;
    Ref<Sound> getSound(std::string_view name) override;
    XmlDocument getXml(std::string_view name) override;
    /// Returns the content of a JSON file.
    Value getObject(std::string_view name) const;
    /// Returns the bytes of a file that is none of the known kinds.
    Bytes getByteArray(std::string_view name) const;
    Ref<PlayingSound> playSound(std::string_view name, double startTime = 0, int loops = 0,
                                SoundTransform transform = {}) override;
    std::string doGetLanguage(std::string_view key) override;

    void removeTexture(std::string_view name, bool dispose = true) override;
    void removeTextureAtlas(std::string_view name, bool dispose = true) override;
    void removeSound(std::string_view name) override;
    void removeXml(std::string_view name) override;
    void removeAllXml() override;

    // Each of these functions replaces an older object of the same name.
    void addTexture(const std::string& name, Ref<Texture> texture);
    void addTextureAtlas(const std::string& name, Ref<TextureAtlas> atlas);
    void addSound(const std::string& name, Ref<Sound> sound);
    void addXml(const std::string& name, XmlDocument document);
    void addObject(const std::string& name, Value object);
    void addByteArray(const std::string& name, Bytes bytes);
    /// Adds texts. If a key has a text already, the older text is kept.
    void addLanguage(const XmlDocument& document);

    /// Stores the content of a file.
    void add(const AssetSource& source, AssetContent content);
    /// Reads a document that describes an atlas, a bitmap font or texts. The picture of an atlas or a font
    /// must have been stored before. Afterwards, getTexture() no longer finds the whole picture.
    void addDescription(const XmlDocument& document);

    /// Whether a message is logged when an object is replaced.
    bool verbose = false;

protected:
    void load(Callback<double> onProgress) override;
    void onDispose() override;

private:
    template <class T>
    using Table = std::map<std::string, T, std::less<>>;

    template <class T>
    void storeAsset(Table<T>& table, const std::string& name, T item, const char* kind);
    void enqueueFile(const Folder& folder, const std::string& path);
    void startNextRun();

    Table<Ref<Texture>> textures;
    Table<Ref<TextureAtlas>> atlases;
    Table<Ref<Sound>> sounds;
    Table<XmlDocument> documents;
    Table<Value> objects;
    Table<Bytes> byteArrays;
    Table<std::string> texts;

    std::vector<AssetSource> queuedAssets;
    std::deque<Ref<LoadingRun>> loadingRuns;
};

}  // namespace game
