/*
 * Searches a display object and then its descendants, depth first, until an image or image loader
 * has the given texture.
 */
#pragma once

#include <algorithm>

#include "engine/display/Image.h"
#include "engine/display/ImageLoader.h"

/// Returns whether the object shows this texture, itself or in one of its parts.
inline bool containsPicture(const engine::DisplayObject& object,
                            const engine::Ref<engine::Texture>& picture) {
    // A cast to the wrong kind gives null, so the null test must come before the call of
    // texture().
    const auto shows = [&]<class Kind>(const Kind* image) { return image && image->texture() == picture; };
    const auto* group = dynamic_cast<const engine::Container*>(&object);
    return shows(dynamic_cast<const engine::Image*>(&object)) ||
           shows(dynamic_cast<const engine::ImageLoader*>(&object)) ||
           (group && std::ranges::any_of(group->children(),
                                         [&](const auto& part) { return containsPicture(*part, picture); }));
}
