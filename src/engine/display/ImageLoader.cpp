#include "engine/display/ImageLoader.h"

#include "engine/core/Background.h"
#include "engine/core/Mistakes.h"
#include "engine/display/Painter.h"
#include "engine/io/Files.h"
#include "engine/render/TexturePage.h"

namespace engine {

namespace {

// A downloaded file is newer than the file that was installed with the game. So look into the cache first.
Picture readPicture(const std::string& file) {
    for (const Folder* folder : {&Folder::cache(), &Folder::application()}) {
        if (Picture sizeOnly = Picture::loadSizeOnly(folder->locate(file)); !sizeOnly.isEmpty())
            return sizeOnly;
        if (auto bytes = folder->read(file))
            return Picture::decode(std::move(*bytes), file);
    }
    return {};
}

// The loaded textures that are still in use, by file name. So a list that creates its rows again need not
// load their pictures again.
std::unordered_map<std::string, Weak<Texture>>& sharedTextures() {
    static std::unordered_map<std::string, Weak<Texture>> textures;
    return textures;
}

Ref<Texture> shareTexture(const std::string& file, Picture& picture) {
    if (picture.isEmpty()) {
        reportMistake("there is no picture '" + file + "'");
        return nullptr;
    }
    // Another loader may have loaded the same file meanwhile.
    Weak<Texture>& shared = sharedTextures()[file];
    if (shared)
        return shared.lock();
    auto texture = make<Texture>(make<TexturePage>(std::move(picture), [file] { return readPicture(file); }));
    shared = texture;
    return texture;
}

}  // namespace

void ImageLoader::setSource(Ref<Texture> texture) {
    source.clear();
    ++loadNumber;
    finishLoading(std::move(texture));
}

void ImageLoader::setSource(std::string_view file) {
    if (source == file && !source.empty())
        return;
    source = file;
    const int thisLoad = ++loadNumber;
    const auto found = sharedTextures().find(source);
    if (source.empty() || (found != sharedTextures().end() && found->second)) {
        finishLoading(source.empty() ? nullptr : found->second.lock());
        return;
    }
    isLoading_ = true;
    texture_ = nullptr;
    requestDrawing();
    inBackground(
        this, [file = source] { return readPicture(file); },
        [this, thisLoad](Picture& picture) {
            if (loadNumber == thisLoad)
                finishLoading(shareTexture(source, picture));
        });
}

void ImageLoader::finishLoading(Ref<Texture> texture) {
    isLoading_ = false;
    texture_ = std::move(texture);
    requestDrawing();
    dispatch("complete");
}

void ImageLoader::setWidth(double width) {
    change(fixedSize.x, width);
}

void ImageLoader::setHeight(double height) {
    change(fixedSize.y, height);
}

Rect ImageLoader::contentBounds() const {
    if (!texture_)
        return {0, 0, fixedSize.x, fixedSize.y};
    return {0, 0, fixedSize.x > 0 ? fixedSize.x : texture_->width(),
            fixedSize.y > 0 ? fixedSize.y : texture_->height()};
}

void ImageLoader::render(Painter& painter) const {
    if (texture_)
        painter.drawImage(*texture_, {0, 0, texture_->width(), texture_->height()}, contentBounds());
}

}  // namespace engine
