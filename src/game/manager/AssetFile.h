// One file on its way into the asset store.
#pragma once

#include <variant>

#include "engine/render/Picture.h"
#include "game/manager/IAssetFactory.h"

namespace game {

/// "assets/dataXML/card.xml" is called "card". Throws for what has no extension.
std::string assetName(std::string_view path);
/// In lower case, without the dot: "xml".
std::string assetExtension(std::string_view path);

/// Decoded when it is first heard.
struct SoundFile {
    Bytes bytes;
};
/// What a file turned out to hold: nothing, a picture, a sound, XML, JSON, or bytes of no known kind.
using AssetContent = std::variant<std::monostate, Picture, SoundFile, XmlDocument, Value, Bytes>;

/// Tells by the extension, and where that says little, by the first bytes. Any thread may call these.
AssetContent decodeAsset(Bytes bytes, const std::string& path);
AssetContent readAsset(const AssetSource& source);

}  // namespace game
