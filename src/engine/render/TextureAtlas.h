// Many named pictures on one page.
#pragma once

#include "engine/io/Xml.h"
#include "engine/render/Texture.h"

namespace engine {

struct NamedTexture {
    std::string name;
    Ref<Texture> texture;
};

/// The order of frames and lists: without regard to letter case.
bool comesBefore(const NamedTexture& a, const NamedTexture& b);

/// Disposing it frees its page at once; whoever still shows one of its textures shows nothing from then on.
class TextureAtlas : public Object {
public:
    /// The description lists each "SubTexture" with its place on the page, and where borders were cut off,
    /// the frame that it had before. What does not lie on the page is left out, with a log line.
    TextureAtlas(Ref<TexturePage> page, const XmlDocument& description);

    /// The picture that belongs to a description.
    static std::string_view pictureName(const XmlDocument& description);

    /// Null, and no log line, when there is none.
    Texture* find(std::string_view name) const;
    /// In name order.
    std::vector<NamedTexture> startingWith(std::string_view prefix) const;
    const std::vector<NamedTexture>& all() const { return textures; }

protected:
    void onDispose() override;

private:
    Ref<Texture> read(const XmlElement& element) const;

    Ref<TexturePage> page;
    std::vector<NamedTexture> textures;
    std::unordered_map<std::string_view, Texture*> byName;
};

}  // namespace engine
