// Reads and decodes the files of the game: pictures, sounds, tables and so on.
#pragma once

#include <variant>

#include "engine/render/Picture.h"
#include "game/manager/IAssetFactory.h"

namespace game {

/// Returns the name under which a file is stored: "card" for "assets/dataXML/card.xml". Throws an exception
/// if the path has no extension, or one with more than four letters.
std::string assetName(std::string_view path);
/// Returns the extension in lower case and without the dot, such as "xml".
std::string assetExtension(std::string_view path);

/// A sound file that has not been decoded. Sounds are decoded when they are played for the first time.
struct SoundFile {
    Bytes bytes;
};
/// What a file contains: nothing (if it is missing or damaged), a picture, a sound, an XML document, a JSON
/// value, or other bytes.
using AssetContent = std::variant<std::monostate, Picture, SoundFile, XmlDocument, Value, Bytes>;

/// Decodes the content of a file. The extension of the path tells the kind of the content; if it allows
/// several kinds, the first bytes decide. Can be called on any thread.
AssetContent decodeAsset(Bytes bytes, const std::string& path);
/// Reads and decodes a file. A returned picture may still lack its pixels (see Picture::loadSizeOnly()). Can
/// be called on any thread.
AssetContent readAsset(const AssetSource& source);
/// Like readAsset(), but returns an empty picture if the file is missing or contains something else.
Picture readPicture(const AssetSource& source);

}  // namespace game
