/*
 * Loads the files of the game and keeps them in one table per kind, under their names without
 * folder and extension. Files are collected in a queue; load() turns the queue into a run, and the
 * runs work one after another. add() stores decoded content, and addDescription() then joins the
 * description of an atlas or a font with its picture, which must already be in the texture table.
 * Looking up an unknown name gives an empty value, and for textures, sounds and texts it may also
 * be reported as a mistake.
 */
#include "game/manager/AssetManager.h"

#include <set>

#include "engine/core/Log.h"
#include "engine/core/Mistakes.h"
#include "engine/io/Files.h"
#include "engine/io/Http.h"
#include "engine/render/TextureAtlas.h"
#include "engine/render/TexturePage.h"
#include "engine/text/BitmapFont.h"
#include "game/manager/LoadingRun.h"

namespace game {

namespace {

// Returns a copy of the entry. For an unknown name it returns a default value, such as a null
// reference or an empty string, so callers need no separate check whether the name exists.
template <class Table>
auto find(const Table& table, std::string_view name) {
    const auto found = table.find(name);
    return found == table.end() ? typename Table::mapped_type() : found->second;
}

// Does nothing if the name is unknown.
template <class Table>
void erase(Table& table, std::string_view name) {
    if (const auto found = table.find(name); found != table.end())
        table.erase(found);
}

bool canBeLoaded(std::string_view path) {
    static const std::set<std::string, std::less<>> loadableExtensions{"png", "jpg", "jpeg", "gif", "atf",
                                                                       "mp3", "xml", "fnt",  "pex", "json"};
    // The extension is in lower case here, so "CARD.PNG" is accepted too.
    return loadableExtensions.contains(assetExtension(path));
}

// The texts that were built together with the program. Language files that were made for another version may
// lack some of them.
const std::map<std::string, std::string, std::less<>>& builtTexts() {
    // The files are read at the first call only, and the result is kept until the program ends. If
    // a key occurs twice, emplace() keeps the first text. A file that cannot be read counts as an
    // empty document.
    static const auto texts = [] {
        std::map<std::string, std::string, std::less<>> found;
        for (const std::string& file : Folder::application().list("assets/embed/language"))
            for (const XmlElement& entry :
                 XmlDocument::parse(Folder::application().read(file).value_or(Bytes()), file)
                     .root()
                     .all("language"))
                found.emplace(entry.text("key"), entry.text("value"));
        return found;
    }();
    return texts;
}

void reportMissingTexture(std::string_view name, std::string_view atlas) {
    reportMistake("There is no texture " + std::string(atlas) + (atlas.empty() ? "" : ": ") +
                  std::string(name));
}

// The GPU may lose its memory. Then the picture is read from its file again, unless it came from the web.
Ref<TexturePage> createPage(const AssetSource& source, Picture picture) {
    // The function holds its own copy of the source, because the page may need it long after the
    // caller's source is gone.
    const auto page = isWebAddress(source.path)
                          ? make<TexturePage>(std::move(picture))
                          : make<TexturePage>(std::move(picture), [source] { return readPicture(source); });
    page->prepare();
    return page;
}

}  // namespace

AssetManager::AssetManager() = default;

AssetManager::~AssetManager() = default;

void AssetManager::enqueue(const std::vector<AssetSource>& assets) {
    for (const AssetSource& asset : assets) {
        // A source with a folder is looked up there, and a path that is a folder of the
        // application adds all loadable files in it. Any other path is queued unchecked, so a
        // missing file is noticed only when it is read.
        if (asset.folder)
            enqueueFile(*asset.folder, asset.path);
        else if (Folder::application().isFolder(asset.path))
            enqueueFile(Folder::application(), asset.path);
        // Check the name now: a path without a name throws an exception, which must not happen while files
        // are being loaded.
        else if (!assetName(asset.path).empty())
            queuedAssets.push_back(asset);
    }
}

// Calls itself for each entry of a folder, so files in nested folders are queued as well. Missing
// and unsupported files are only logged and do not stop the others.
void AssetManager::enqueueFile(const Folder& folder, const std::string& path) {
    if (!folder.exists(path))
        return log("File or directory not found: '" + folder.path() + '/' + path + "'");
    if (folder.isFolder(path)) {
        for (const std::string& inner : folder.list(path))
            enqueueFile(folder, inner);
    } else if (canBeLoaded(path)) {
        queuedAssets.emplace_back(folder, path);
    } else {
        log("Ignoring unsupported file '" + path + "'");
    }
}

void AssetManager::load(Callback<double> onProgress) {
    if (queuedAssets.empty())
        return onProgress(1);
    // Taking the queue out leaves it empty, so files that are added from now on belong to the next
    // call of load().
    const auto run = make<LoadingRun>(this, std::exchange(queuedAssets, {}), std::move(onProgress));
    run->once("complete", this, [this] {
        // Only the run at the front is ever started, so the run that has just finished is the one
        // removed here.
        loadingRuns.pop_front();
        startNextRun();
    });
    loadingRuns.push_back(run);
    // If there are other runs, the new one must wait: with two calls in a row, the first finds a
    // size of 1 and starts, the second finds 2 and is started by the "complete" handler of the
    // first.
    if (loadingRuns.size() == 1)
        startNextRun();
}

void AssetManager::startNextRun() {
    // The additional reference keeps the run alive during start(). If it completes in there, the
    // handler removes it from the list while its own method is still running.
    if (!loadingRuns.empty())
        Ref<LoadingRun>(loadingRuns.front())->start();
}

// Stores the content in the table for its kind. Empty content, from a missing or damaged file,
// matches no branch and is dropped. Throws an exception if the path has no usable name.
void AssetManager::add(const AssetSource& source, AssetContent content) {
    const std::string name = assetName(source.path);
    if (auto* picture = std::get_if<Picture>(&content))
        addTexture(name, make<Texture>(createPage(source, std::move(*picture))));
    else if (auto* sound = std::get_if<SoundFile>(&content))
        addSound(name, make<Sound>(std::move(sound->bytes), name));
    else if (auto* document = std::get_if<XmlDocument>(&content))
        addXml(name, std::move(*document));
    else if (auto* object = std::get_if<Value>(&content))
        addObject(name, std::move(*object));
    else if (auto* bytes = std::get_if<Bytes>(&content))
        addByteArray(name, std::move(*bytes));
}

// The name of the root element decides: "language" holds texts, "TextureAtlas" an atlas, and
// everything else is taken for a bitmap font. A font is named after the picture of its first page,
// not after its own file.
void AssetManager::addDescription(const XmlDocument& document) {
    const XmlElement root = document.root();
    if (root.name() == "language")
        return addLanguage(document);
    const bool isAtlas = root.name() == "TextureAtlas";
    const std::string name =
        assetName(isAtlas ? TextureAtlas::pictureName(document) : root.first("pages/page").text("file"));
    // The picture must have been added before its description. Otherwise the description is only
    // logged and lost.
    const Ref<Texture> picture = find(textures, name);
    if (!picture)
        return log("There is no picture for " + name);
    if (isAtlas) {
        addTextureAtlas(name, make<TextureAtlas>(picture->page(), document));
    } else {
        log("Adding bitmap font '" + name + "'");
        BitmapFont::registerFont(name, make<BitmapFont>(document, picture));
    }
    // The atlas or the font has taken over the picture. Only the entry in the table goes; the page
    // must not be disposed, because it is still in use.
    removeTexture(name, false);
}

template <class T>
void AssetManager::storeAsset(Table<T>& table, const std::string& name, T item, const char* kind) {
    // insert_or_assign() returns false as its second value if the name was taken. The new item
    // replaces the old one in any case; `verbose` only controls the message.
    if (!table.insert_or_assign(name, std::move(item)).second && verbose)
        log(std::string("Warning: name was already in use; the previous ") + kind + " will be replaced.");
}

void AssetManager::addTexture(const std::string& name, Ref<Texture> texture) {
    storeAsset(textures, name, std::move(texture), "texture");
}

void AssetManager::addTextureAtlas(const std::string& name, Ref<TextureAtlas> atlas) {
    storeAsset(atlases, name, std::move(atlas), "atlas");
}

void AssetManager::addSound(const std::string& name, Ref<Sound> sound) {
    storeAsset(sounds, name, std::move(sound), "sound");
}

void AssetManager::addXml(const std::string& name, XmlDocument document) {
    storeAsset(documents, name, std::move(document), "XML");
}

void AssetManager::addObject(const std::string& name, Value object) {
    storeAsset(objects, name, std::move(object), "object");
}

void AssetManager::addByteArray(const std::string& name, Bytes bytes) {
    storeAsset(byteArrays, name, std::move(bytes), "byte array");
}

void AssetManager::addLanguage(const XmlDocument& document) {
    for (const XmlElement& entry : document.root().all("language")) {
        // The first text for a key wins. A repeated key is logged only if its text differs.
        const auto [known, isNew] = texts.emplace(entry.text("key"), entry.text("value"));
        if (!isNew && known->second != entry.text("value"))
            log("Duplicate language key:" + known->first);
    }
}

// If the atlas is known, only that atlas is searched. With an empty or unknown atlas name, the
// single textures come first and then all atlases, until one has the name. Returns null, after a
// report, if nothing is found.
Ref<Texture> AssetManager::getTexture(std::string_view name, std::string_view atlasName) {
    Ref<Texture> texture;
    if (const Ref<TextureAtlas> atlas = find(atlases, atlasName))
        texture = atlas->find(name);
    else if (!(texture = find(textures, name)))
        for (auto other = atlases.begin(); other != atlases.end() && !texture; ++other)
            texture = other->second->find(name);
    if (!texture)
        reportMissingTexture(name, atlasName);
    return texture;
}

std::vector<Ref<Texture>> AssetManager::getTextures(std::string_view prefix, std::string_view atlasName) {
    std::vector<NamedTexture> found;
    const auto addTexturesOf = [&](const Ref<TextureAtlas>& atlas) {
        const std::vector<NamedTexture> matches = atlas->startingWith(prefix);
        found.insert(found.end(), matches.begin(), matches.end());
    };
    // Unlike in getTexture(), an atlas name that is not empty but unknown finds nothing here; the
    // other textures are searched only if the name is empty.
    if (const Ref<TextureAtlas> atlas = find(atlases, atlasName)) {
        addTexturesOf(atlas);
    } else if (atlasName.empty()) {
        for (const auto& [name, texture] : textures)
            if (name.starts_with(prefix))
                found.push_back({name, texture});
        for (const auto& [name, otherAtlas] : atlases)
            addTexturesOf(otherAtlas);
        // The matches come from several tables, so they must be put into a common order. The sort
        // is stable: among equal names, a single texture stays ahead of those from atlases.
        std::stable_sort(found.begin(), found.end(), comesBefore);
    }
    if (found.empty())
        reportMissingTexture(std::string(prefix) + '*', atlasName);
    // This local list hides the table of the same name from here on.
    std::vector<Ref<Texture>> textures;
    for (NamedTexture& named : found)
        textures.push_back(std::move(named.texture));
    return textures;
}

Ref<TextureAtlas> AssetManager::getTextureAtlas(std::string_view name) {
    return find(atlases, name);
}

Ref<Sound> AssetManager::getSound(std::string_view name) {
    return find(sounds, name);
}

XmlDocument AssetManager::getXml(std::string_view name) {
    return find(documents, name);
}

Value AssetManager::getObject(std::string_view name) const {
    return find(objects, name);
}

Bytes AssetManager::getByteArray(std::string_view name) const {
    return find(byteArrays, name);
}

Ref<PlayingSound> AssetManager::playSound(std::string_view name, double startTime, int loops,
                                          SoundTransform transform) {
    const Ref<Sound> sound = getSound(name);
    // No sound is reported as missing before the first sounds have been loaded.
    if (!sound && !sounds.empty())
        reportMistake("There is no sound " + std::string(name));
    return sound ? sound->play({startTime, loops, transform.volume, transform.balance}) : nullptr;
}

std::string AssetManager::doGetLanguage(std::string_view key) {
    // No text is missing before the first texts have been loaded.
    if (texts.empty() || key.empty() || texts.contains(key))
        return find(texts, key);
    // The loaded texts lack this key, so the built-in ones are used. It is a mistake only if they
    // lack it too; the result is then an empty string.
    if (!builtTexts().contains(key))
        reportMistake("There is no text " + std::string(key));
    return find(builtTexts(), key);
}

// With `dispose`, the whole page is released, not just this texture. Pass false if something else
// still draws from the page, as addDescription() does.
void AssetManager::removeTexture(std::string_view name, bool dispose) {
    const Ref<Texture> texture = find(textures, name);
    erase(textures, name);
    if (texture && dispose)
        texture->page()->dispose();
}

void AssetManager::removeTextureAtlas(std::string_view name, bool dispose) {
    const Ref<TextureAtlas> atlas = find(atlases, name);
    erase(atlases, name);
    if (atlas && dispose)
        atlas->dispose();
}

void AssetManager::removeSound(std::string_view name) {
    erase(sounds, name);
}

void AssetManager::removeXml(std::string_view name) {
    erase(documents, name);
}

void AssetManager::removeAllXml() {
    documents.clear();
}

void AssetManager::onDispose() {
    // Stop the runs before the tables are emptied.
    for (const Ref<LoadingRun>& run : loadingRuns)
        run->dispose();
    // Each call removes the first entry, so the loop ends. The name is copied because the call
    // erases the entry that owns it.
    while (!textures.empty())
        removeTexture(std::string(textures.begin()->first));
    while (!atlases.empty())
        removeTextureAtlas(std::string(atlases.begin()->first));
    IAssetFactory::onDispose();
}

}  // namespace game
