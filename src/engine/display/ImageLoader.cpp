#include "engine/display/ImageLoader.h"

#include "engine/core/Background.h"
#include "engine/core/Slip.h"
#include "engine/display/Painter.h"
#include "engine/io/Files.h"
#include "engine/render/TexturePage.h"

namespace engine {

namespace {

// A downloaded file is newer than the file that was installed with the game. So look into the cache first.
Picture read(const std::string& file) {
    for (const Folder* folder : {&Folder::cache(), &Folder::application()}) {
        if (Picture unseen = Picture::unseen(folder->locate(file)); !unseen.isEmpty())
            return unseen;
        if (auto bytes = folder->read(file))
            return Picture::decode(std::move(*bytes), file);
    }
    return {};
}

// The loaded textures that are still in use, by file name. A list creates its rows again and again: this way
// it need not load their pictures each time.
std::unordered_map<std::string, Weak<Texture>>& known() {
    static std::unordered_map<std::string, Weak<Texture>> textures;
    return textures;
}

Ref<Texture> keep(const std::string& file, Picture& picture) {
    if (picture.isEmpty()) {
        slip("there is no picture '" + file + "'");
        return nullptr;
    }
    // Another loader may have loaded the same file meanwhile.
    Weak<Texture>& shared = known()[file];
    if (shared)
        return shared.lock();
    auto texture = make<Texture>(make<TexturePage>(std::move(picture), [file] { return read(file); }));
    shared = texture;
    return texture;
}

}  // namespace

void ImageLoader::setSource(Ref<Texture> texture) {
    source.clear();
    ++run;
    settle(std::move(texture));
}

void ImageLoader::setSource(std::string_view file) {
    if (source == file && !source.empty())
        return;
    source = file;
    const int thisRun = ++run;
    const auto found = known().find(source);
    if (source.empty() || (found != known().end() && found->second)) {
        settle(source.empty() ? nullptr : found->second.lock());
        return;
    }
    loading = true;
    shown = nullptr;
    requestDrawing();
    inBackground(
        this, [file = source] { return read(file); },
        [this, thisRun](Picture& picture) {
            if (run == thisRun)
                settle(keep(source, picture));
        });
}

void ImageLoader::settle(Ref<Texture> texture) {
    loading = false;
    shown = std::move(texture);
    requestDrawing();
    dispatch("complete");
}

void ImageLoader::setWidth(double width) {
    change(wanted.x, width);
}

void ImageLoader::setHeight(double height) {
    change(wanted.y, height);
}

Rect ImageLoader::contentBounds() const {
    if (!shown)
        return {0, 0, wanted.x, wanted.y};
    return {0, 0, wanted.x > 0 ? wanted.x : shown->width(), wanted.y > 0 ? wanted.y : shown->height()};
}

void ImageLoader::render(Painter& painter) const {
    if (shown)
        painter.image(*shown, {0, 0, shown->width(), shown->height()}, contentBounds());
}

}  // namespace engine
