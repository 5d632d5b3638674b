#include "game/manager/Atlases.h"

#include "engine/core/Background.h"
#include "engine/core/Guard.h"
#include "engine/display/DisplayObject.h"
#include "engine/render/TexturePage.h"
#include "engine/time/Clock.h"
#include "game/manager/FreedMemory.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"

namespace game {

namespace {

// An atlas keeps its pixels for this time after its windows have closed. If a window opens again within this
// time, the pixels need not be read again.
constexpr double UNLOAD_DELAY_SECONDS = 1;

struct AtlasFiles {
    Picture picture;
    AssetContent description;
};

/// Returns a picture without pixels that is large enough for all textures of the atlas. The real picture
/// replaces it later.
Picture emptyPictureFor(const XmlDocument& description) {
    Picture picture;
    for (const XmlElement& element : description.root().all("SubTexture")) {
        picture.width = std::max(picture.width, element.integer("x") + element.integer("width"));
        picture.height = std::max(picture.height, element.integer("y") + element.integer("height"));
    }
    return picture;
}

/// An atlas that exists as long as at least one owner needs it. Raises "loaded" when its pixels have arrived,
/// or can't be read.
class SharedAtlas : public Object {
public:
    explicit SharedAtlas(const std::string& name)
        : name(name),
          pictureSource(GameConfig::getDyloadAtlasAtfUrl(name)),
          descriptionSource(GameConfig::getDyloadAtlasXmlUrl(name)),
          isPreloaded(ResourceManager::instance().getTextureAtlas(name)),
          isLoaded_(isPreloaded) {}

    ~SharedAtlas() override {
        if (isPreloaded)
            return;
        ResourceManager::instance().removeTextureAtlas(name);
        returnMemorySoon();
    }

    bool isLoaded() const { return isLoaded_; }

    void load() {
        if (isLoaded_ || std::exchange(isLoading, true))
            return;
        if (page)
            page->awaitPixels();
        inBackground(
            this,
            [pictureSource = pictureSource, descriptionSource = descriptionSource, isDescribed = bool(page)] {
                return AtlasFiles{readPicture(pictureSource),
                                  isDescribed ? AssetContent() : readAsset(descriptionSource)};
            },
            &SharedAtlas::onFilesRead);
    }

    /// Creates the textures. They draw nothing until the pixels have arrived.
    void createTextures() {
        if (!page && !isLoaded_)
            createTexturesFrom(readAsset(descriptionSource));
    }

    void addWindow(DisplayObject* window) {
        std::erase_if(windows, [](const Weak<DisplayObject>& known) { return !known; });
        windows.emplace_back(window);
        window->on("addedToStage", this, [this, window] { hideUntilLoaded(window); });
        window->on("removedFromStage", this, &SharedAtlas::unloadSoon);
        hideUntilLoaded(window);
        unloadSoon();
    }

    bool isAwaitedBy(const DisplayObject* window) const {
        return !isLoaded_ &&
               std::ranges::any_of(windows, [&](const auto& known) { return known.lock().get() == window; });
    }

private:
    void createTexturesFrom(const AssetContent& content) {
        const auto* document = std::get_if<XmlDocument>(&content);
        if (!document || page)
            return;
        runGuarded([&] {
            page = make<TexturePage>(emptyPictureFor(*document),
                                     [pictureSource = pictureSource] { return readPicture(pictureSource); });
            page->awaitPixels();
            ResourceManager::instance().addTextureAtlas(name, make<TextureAtlas>(page, *document));
        });
    }

    void onFilesRead(AtlasFiles& files) {
        isLoading = false;
        isLoaded_ = true;
        createTexturesFrom(files.description);
        if (page)
            page->fillPage(std::move(files.picture));
        dispatch("loaded");
        for (const Weak<DisplayObject>& window : windows)
            showIfComplete(window.lock());
    }

    // Reads the missing pixels, and makes the window invisible (alpha 0) until they have arrived. An
    // invisible window still receives touches, so the player can't press anything behind it in the meantime.
    void hideUntilLoaded(DisplayObject* window) {
        if (isLoaded_)
            return;
        if (window->alpha() == 1)
            window->setAlpha(0);
        load();
    }

    static void showIfComplete(const Ref<DisplayObject>& window);

    void unloadSoon() { after(UNLOAD_DELAY_SECONDS, this, &SharedAtlas::unloadIfUnseen); }

    void unloadIfUnseen() {
        // On a slow device, the window may have closed before its pixels arrive.
        if (isLoading)
            return unloadSoon();
        const auto isShown = [](const Weak<DisplayObject>& window) { return window && window->isOnStage(); };
        if (isPreloaded || !isLoaded_ || !page || std::ranges::any_of(windows, isShown))
            return;
        page->unload();
        isLoaded_ = false;
        returnMemorySoon();
    }

    const std::string name;
    const AssetSource pictureSource, descriptionSource;
    const bool isPreloaded;
    bool isLoaded_;
    bool isLoading = false;
    Ref<TexturePage> page;
    std::vector<Weak<DisplayObject>> windows;
};

std::map<std::string, Weak<SharedAtlas>>& allAtlases() {
    static std::map<std::string, Weak<SharedAtlas>> atlases;
    return atlases;
}

void SharedAtlas::showIfComplete(const Ref<DisplayObject>& window) {
    const auto isAwaited = [&](const auto& entry) {
        const Ref<SharedAtlas> atlas = entry.second.lock();
        return atlas && atlas->isAwaitedBy(window.get());
    };
    if (window && window->alpha() == 0 && std::ranges::none_of(allAtlases(), isAwaited))
        window->setAlpha(1);
}

std::string keepAliveEvent(const std::string& atlas) {
    return "atlas:" + atlas;
}

// Returns the atlas, and keeps it alive as long as `owner` exists. For this purpose, the owner gets a
// listener that holds a reference to the atlas and is never called.
Ref<SharedAtlas> shareWithOwner(const std::string& name, Object* owner) {
    Ref<SharedAtlas> atlas = allAtlases()[name].lock();
    if (!atlas)
        allAtlases()[name] = atlas = make<SharedAtlas>(name);
    if (!owner->isDisposed() && !owner->hasListener(keepAliveEvent(name)))
        owner->on(keepAliveEvent(name), owner, [atlas] {});
    return atlas;
}

}  // namespace

void Atlases::loadForWindow(DisplayObject* window, const std::string& name) {
    const Ref<SharedAtlas> atlas = shareWithOwner(name, window);
    atlas->createTextures();
    atlas->addWindow(window);
}

void Atlases::load(const std::vector<std::string>& names, Object* owner, Callback<> onLoaded) {
    const auto pendingCount = std::make_shared<int>(1);
    const auto onOneLoaded = [pendingCount, onLoaded] {
        if (--*pendingCount == 0)
            onLoaded();
    };
    for (const std::string& name : names)
        if (const Ref<SharedAtlas> atlas = shareWithOwner(name, owner); !atlas->isLoaded()) {
            ++*pendingCount;
            atlas->once("loaded", owner, onOneLoaded);
            atlas->load();
        }
    onOneLoaded();
}

void Atlases::release(const std::string& atlas, Object* owner) {
    owner->off(keepAliveEvent(atlas));
}

}  // namespace game
