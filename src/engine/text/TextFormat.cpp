/*
 * Moves a set of options into a format object made for it.
 */
#include "engine/text/TextFormat.h"

namespace engine {

Ref<const TextFormat> format(FormatOptions options) {
    return make<TextFormat>(std::move(options));
}

}  // namespace engine
