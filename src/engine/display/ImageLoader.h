// Shows a picture that is loaded in the background.
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/render/Texture.h"

namespace engine {

/// Shows a texture, or a picture file from the cache or from the application's folder. Until the file is
/// loaded, nothing is shown. Raises "complete" when loading has ended, even if there is no such file. If the
/// picture is already in memory, this happens before setSource() returns.
class ImageLoader : public DisplayObject {
public:
    ImageLoader() = default;
    explicit ImageLoader(std::string_view file) { setSource(file); }

    /// A new source replaces the old one, even if the old one is still being loaded.
    void setSource(Ref<Texture> texture);
    void setSource(std::string_view file);
    void setSource(const char* file) { setSource(std::string_view(file)); }

    Texture* texture() const { return texture_.get(); }
    bool isLoading() const { return isLoading_; }

    void setWidth(double width) override;
    void setHeight(double height) override;
    Rect contentBounds() const override;
    void render(Painter& painter) const override;

private:
    void finishLoading(Ref<Texture> texture);

    std::string source;
    Ref<Texture> texture_;
    // The width and height that were set. 0 stands for the width or height of the picture.
    Point fixedSize;
    /// Counts the calls of setSource(), so that the result of an older call is ignored.
    int loadNumber = 0;
    bool isLoading_ = false;
};

}  // namespace engine
