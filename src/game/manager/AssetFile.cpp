/*
 * Turns a file of the game into typed content. readAsset() looks through the possible folders and
 * hands the bytes to decodeAsset(), which chooses a decoder by the extension and, where that is
 * not enough, by the first bytes. Missing files and files that cannot be decoded as a picture, XML
 * or JSON give an empty result instead of an exception. Only assetName() throws, if a path has no
 * usable extension. The functions keep no state of their own between calls.
 */
#include "game/manager/AssetFile.h"

#include <cctype>

#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"

namespace game {

namespace {

std::string_view withoutQuery(std::string_view path) {
    // Without a "?", find() returns npos and substr() keeps the whole path.
    return path.substr(0, path.find('?'));
}

/// Returns the folders in which the file may be. Newer files are in the first one.
std::vector<const Folder*> foldersOf(const AssetSource& source) {
    // A source with its own folder is looked up only there.
    if (source.folder)
        return {&*source.folder};
    return {&Folder::cache(), &Folder::application()};
}

// Skips spaces, line breaks, zero bytes and a UTF-16 byte order mark. Returns the next character, or 0 if
// there is none.
char firstCharacterOf(const Bytes& bytes) {
    for (std::size_t i = 0; i < bytes.size(); ++i) {
        // Covers both byte orders of the mark. Since zero bytes are skipped too, UTF-16 text works
        // without being converted: FF FE 7B 00 gives "{".
        const bool isByteOrderMark = i < 2 && bytes[i] >= 0xFE;
        if (!isByteOrderMark && bytes[i] != 0 && bytes[i] != '\n' && bytes[i] != '\r' && bytes[i] != ' ')
            return static_cast<char>(bytes[i]);
    }
    return 0;
}

bool beginsWith(const Bytes& bytes, std::string_view signature) {
    // The size must be checked first, because std::equal() reads as many bytes as the signature
    // has.
    return bytes.size() >= signature.size() &&
           std::equal(signature.begin(), signature.end(), bytes.begin(),
                      [](char a, auto b) { return static_cast<std::uint8_t>(a) == b; });
}

bool isPicture(const Bytes& bytes) {
    using namespace std::string_view_literals;
    const auto signatures = {"\xABKTX"sv, "\x89PNG"sv, "\xFF\xD8\xFF"sv, "GIF8"sv, "RIFF"sv};
    return std::any_of(signatures.begin(), signatures.end(),
                       [&](auto signature) { return beginsWith(bytes, signature); });
}

AssetContent decodePicture(Bytes bytes, const std::string& path) {
    Picture picture = Picture::decode(std::move(bytes), path);
    return picture.isEmpty() ? AssetContent() : AssetContent(std::move(picture));
}

AssetContent decodeXml(const Bytes& bytes, const std::string& path) {
    XmlDocument document = XmlDocument::parse(bytes, path);
    if (document)
        return document;
    log(assetName(path) + ".xml 出错了!!");
    return {};
}

AssetContent decodeJson(const Bytes& bytes, const std::string& path) {
    std::optional<Value> value = parseJson({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    if (value)
        return std::move(*value);
    log(path + " is no JSON");
    return {};
}

}  // namespace

std::string assetName(std::string_view path) {
    std::string name(withoutQuery(path));
    for (std::size_t at; (at = name.find("%20")) != std::string::npos;)
        name.replace(at, 3, " ");
    // Without a slash, npos + 1 is 0 and nothing is erased.
    name.erase(0, name.find_last_of("/\\") + 1);
    const std::size_t dot = name.rfind('.');
    // For "card.xml" this is 8 - 4 - 1 = 3. A name that ends with a dot gives 0 and is refused
    // below, like a name without a dot.
    const std::size_t extensionLength = dot == std::string::npos ? 0 : name.size() - dot - 1;
    if (extensionLength < 1 || extensionLength > 4)
        throw std::invalid_argument("Could not extract name from String '" + std::string(path) + "'");
    return name.substr(0, dot);
}

std::string assetExtension(std::string_view path) {
    path = withoutQuery(path);
    // Without a dot, npos + 1 is 0, so the whole path is returned as the extension.
    std::string extension(path.substr(std::min(path.size(), path.rfind('.') + 1)));
    std::transform(extension.begin(), extension.end(), extension.begin(),
                   [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
    return extension;
}

AssetContent decodeAsset(Bytes bytes, const std::string& path) {
    const std::string extension = assetExtension(path);
    if (extension == "xml")
        return decodeXml(bytes, path);
    if (extension == "mp3")
        return SoundFile{std::move(bytes)};
    // Files with these extensions may hold a picture, text or other bytes. A file with any other
    // extension that gets this far is decoded as a picture without a look at its content.
    const auto ambiguousExtensions = {"atf", "fnt", "json", "pex"};
    const bool isAmbiguous = std::find(ambiguousExtensions.begin(), ambiguousExtensions.end(), extension) !=
                             ambiguousExtensions.end();
    if (!isAmbiguous || isPicture(bytes))
        return decodePicture(std::move(bytes), path);
    const char first = firstCharacterOf(bytes);
    if (first == '{' || first == '[')
        return decodeJson(bytes, path);
    return first == '<' ? decodeXml(bytes, path) : AssetContent(std::move(bytes));
}

AssetContent readAsset(const AssetSource& source) {
    // The first folder that has the file decides. If its content cannot be decoded, the result is
    // empty and the next folder is not tried.
    for (const Folder* folder : foldersOf(source)) {
        if (Picture pictureWithoutPixels = Picture::loadSizeOnly(folder->locate(source.path));
            !pictureWithoutPixels.isEmpty())
            return pictureWithoutPixels;
        if (std::optional<Bytes> bytes = folder->read(source.path))
            return decodeAsset(std::move(*bytes), source.path);
    }
    log("IO error: there is no " + source.path);
    return {};
}

Picture readPicture(const AssetSource& source) {
    AssetContent content = readAsset(source);
    auto* picture = std::get_if<Picture>(&content);
    return picture ? std::move(*picture) : Picture();
}

}  // namespace game
