// A picture that may come late.
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/render/Texture.h"

namespace engine {

/// Shows a texture, or a picture file from the cache or the application's folder. Until the file is there,
/// and when there is none, the picture is empty. As large as its picture, unless it was given a size of its
/// own. Raises "complete" when the source is settled, whether there was a picture or not.
class ImageLoader : public DisplayObject {
public:
    ImageLoader() = default;
    explicit ImageLoader(std::string_view file) { setSource(file); }

    /// Each new source replaces the last, also one that is still on its way.
    void setSource(Ref<Texture> texture);
    void setSource(std::string_view file);
    void setSource(const char* file) { setSource(std::string_view(file)); }

    Texture* texture() const { return shown.get(); }
    bool isLoading() const { return loading; }

    void setWidth(double width) override;
    void setHeight(double height) override;
    Rect contentBounds() const override;
    void render(Painter& painter) const override;

private:
    void settle(Ref<Texture> texture);

    std::string source;
    Ref<Texture> shown;
    // 0 where the picture's own counts.
    Point wanted;
    int run = 0;
    bool loading = false;
};

}  // namespace engine
