/*
 * Looks up pictures in a texture atlas and answers a missing atlas with an empty list or null
 * instead of an error. Callers have to test the result, as ParticleLayer::emit() does.
 */
#include "game/controls/fighters/OptionalTextures.h"

#include "game/manager/ResourceManager.h"

namespace game {

std::vector<Ref<Texture>> framesOf(std::string_view atlas, std::string_view prefix) {
    std::vector<Ref<Texture>> frames;
    if (const Ref<TextureAtlas> loaded = ResourceManager::instance().getTextureAtlas(atlas))
        for (NamedTexture& named : loaded->startingWith(prefix))
            frames.push_back(std::move(named.texture));
    return frames;
}

Ref<Texture> optionalTexture(std::string_view atlas, std::string_view name) {
    const Ref<TextureAtlas> loaded = ResourceManager::instance().getTextureAtlas(atlas);
    return loaded ? loaded->find(name) : nullptr;
}

}  // namespace game
