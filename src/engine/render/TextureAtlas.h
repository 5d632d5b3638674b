// A large picture that contains many small pictures with names.
#pragma once

#include "engine/io/Xml.h"
#include "engine/render/Texture.h"

namespace engine {

struct NamedTexture {
    std::string name;
    Ref<Texture> texture;
};

/// Returns whether `a` comes before `b` in the order of their names. Upper and lower case matter only if the
/// names are otherwise the same. The frames of an animation are in this order.
bool comesBefore(const NamedTexture& a, const NamedTexture& b);

/// The textures of one page, which can be found by their names. When the atlas is disposed, its page is
/// disposed too, and textures that are still in use draw nothing.
class TextureAtlas : public Object {
public:
    /// The description lists each texture as a "SubTexture" with its position on the page. If its transparent
    /// borders were cut off, the description also contains the untrimmed size. Textures that don't lie on the
    /// page are left out, with a log line.
    TextureAtlas(Ref<TexturePage> page, const XmlDocument& description);

    /// Returns the file name of the picture that belongs to a description.
    static std::string_view pictureName(const XmlDocument& description);

    /// Returns null, without a log line, if there is no texture with this name.
    Texture* find(std::string_view name) const;
    /// Returns all textures whose names begin with `prefix`, sorted by name.
    std::vector<NamedTexture> startingWith(std::string_view prefix) const;
    const std::vector<NamedTexture>& allTextures() const { return allTextures_; }

protected:
    void onDispose() override;

private:
    Ref<Texture> readTexture(const XmlElement& element) const;

    Ref<TexturePage> page;
    std::vector<NamedTexture> allTextures_;
    std::unordered_map<std::string_view, Texture*> byName;
};

}  // namespace engine
