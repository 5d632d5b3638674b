#pragma once

#include <algorithm>

#include "engine/display/Image.h"

/// Returns whether the object shows this texture, itself or in one of its parts.
inline bool containsPicture(const engine::DisplayObject& object,
                            const engine::Ref<engine::Texture>& picture) {
    const auto* image = dynamic_cast<const engine::Image*>(&object);
    const auto* group = dynamic_cast<const engine::Container*>(&object);
    return (image && image->texture() == picture) ||
           (group && std::ranges::any_of(group->children(),
                                         [&](const auto& part) { return containsPicture(*part, picture); }));
}
