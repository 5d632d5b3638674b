#include "game/manager/Atlases.h"

#include "engine/core/Background.h"
#include "engine/core/Guard.h"
#include "engine/core/Memory.h"
#include "engine/display/DisplayObject.h"
#include "engine/render/TexturePage.h"
#include "engine/time/Clock.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"

namespace game {

namespace {

// A window that is only raised, or closed and opened again, keeps its pixels.
constexpr double UNLOAD_DELAY = 1;

struct AtlasFiles {
    AssetContent picture, description;
};

/// One atlas, for as long as anybody holds it. Raises "loaded".
class SharedAtlas : public Object {
public:
    explicit SharedAtlas(const std::string& name)
        : name(name),
          picture(GameConfig::getDyloadAtlasAtfUrl(name)),
          description(GameConfig::getDyloadAtlasXmlUrl(name)),
          isPreloaded(ResourceManager::instance().getTextureAtlas(name)),
          loaded(isPreloaded) {}

    ~SharedAtlas() override {
        if (!isPreloaded)
            ResourceManager::instance().removeTextureAtlas(name);
    }

    bool isLoaded() const { return loaded; }

    void loadInBackground() {
        if (!loaded && !std::exchange(isLoading, true))
            inBackground(this, reader(), &SharedAtlas::store);
    }

    void loadNow() {
        if (loaded)
            return;
        AtlasFiles files = reader()();
        store(files);
    }

    void follow(DisplayObject* window) {
        std::erase_if(windows, [](const Weak<DisplayObject>& known) { return !known; });
        windows.emplace_back(window);
        window->on("removedFromStage", this, &SharedAtlas::unloadSoon);
        unloadSoon();
    }

private:
    std::function<AtlasFiles()> reader() const {
        return [picture = picture, description = description] {
            return AtlasFiles{readAsset(picture), readAsset(description)};
        };
    }

    void store(AtlasFiles& files) {
        if (std::exchange(loaded, true))
            return;
        if (const auto* document = std::get_if<XmlDocument>(&files.description))
            guarded([&] {
                ResourceManager::instance().add(picture, std::move(files.picture));
                ResourceManager::instance().addDescription(*document);
            });
        returnFreedMemory();
        dispatch("loaded");
    }

    void unloadSoon() { after(UNLOAD_DELAY, this, &SharedAtlas::unloadIfUnseen); }

    void unloadIfUnseen() {
        const auto isShown = [](const Weak<DisplayObject>& window) { return window && window->isOnStage(); };
        const Ref<TextureAtlas> atlas = ResourceManager::instance().getTextureAtlas(name);
        if (!isPreloaded && atlas && !atlas->all().empty() && std::ranges::none_of(windows, isShown))
            atlas->all().front().texture->page()->unload();
    }

    const std::string name;
    const AssetSource picture, description;
    const bool isPreloaded;
    bool loaded;
    bool isLoading = false;
    std::vector<Weak<DisplayObject>> windows;
};

std::string leaseOf(const std::string& atlas) {
    return "atlas:" + atlas;
}

// The owner's reference lies in a listener of its own that is never called: it goes when the owner does.
Ref<SharedAtlas> lease(const std::string& name, Object* owner) {
    static std::map<std::string, Weak<SharedAtlas>> known;
    Ref<SharedAtlas> atlas = known[name].lock();
    if (!atlas)
        known[name] = atlas = make<SharedAtlas>(name);
    if (!owner->isDisposed() && !owner->hasListener(leaseOf(name)))
        owner->on(leaseOf(name), owner, [atlas] {});
    return atlas;
}

}  // namespace

void Atlases::keepFor(DisplayObject* window, const std::string& name) {
    const Ref<SharedAtlas> atlas = lease(name, window);
    atlas->loadNow();
    atlas->follow(window);
}

void Atlases::load(const std::vector<std::string>& names, Object* owner, Callback<> onLoaded) {
    const auto awaited = std::make_shared<int>(1);
    const auto arrive = [awaited, onLoaded] {
        if (--*awaited == 0)
            onLoaded();
    };
    for (const std::string& name : names)
        if (const Ref<SharedAtlas> atlas = lease(name, owner); !atlas->isLoaded()) {
            ++*awaited;
            atlas->once("loaded", owner, arrive);
            atlas->loadInBackground();
        }
    arrive();
}

void Atlases::release(const std::string& atlas, Object* owner) {
    owner->off(leaseOf(atlas));
}

}  // namespace game
