#include "game/manager/AssetFile.h"

#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"

namespace game {

namespace {

std::string_view withoutQuery(std::string_view path) {
    return path.substr(0, path.find('?'));
}

/// Returns the folders in which the file may be. Newer files are in the first one.
std::vector<const Folder*> foldersOf(const AssetSource& source) {
    if (source.folder)
        return {&*source.folder};
    return {&Folder::cache(), &Folder::application()};
}

// Returns the first character that is not white space and does not belong to a byte order mark; 0 if there is
// none.
char firstMeaningful(const Bytes& bytes) {
    for (std::size_t i = 0; i < bytes.size(); ++i) {
        const bool isMark = i < 2 && bytes[i] >= 0xFE;
        if (!isMark && bytes[i] != 0 && bytes[i] != '\n' && bytes[i] != '\r' && bytes[i] != ' ')
            return static_cast<char>(bytes[i]);
    }
    return 0;
}

bool beginsWith(const Bytes& bytes, std::string_view mark) {
    return bytes.size() >= mark.size() &&
           std::equal(mark.begin(), mark.end(), bytes.begin(),
                      [](char a, auto b) { return static_cast<std::uint8_t>(a) == b; });
}

bool isPicture(const Bytes& bytes) {
    using namespace std::string_view_literals;
    const auto marks = {"\xABKTX"sv, "\x89PNG"sv, "\xFF\xD8\xFF"sv, "GIF8"sv, "RIFF"sv};
    return std::any_of(marks.begin(), marks.end(), [&](auto mark) { return beginsWith(bytes, mark); });
}

AssetContent pictureOf(Bytes bytes, const std::string& path) {
    Picture picture = Picture::decode(std::move(bytes), path);
    return picture.isEmpty() ? AssetContent() : AssetContent(std::move(picture));
}

AssetContent xmlOf(const Bytes& bytes, const std::string& path) {
    XmlDocument document = XmlDocument::parse(bytes, path);
    if (document)
        return document;
    log(assetName(path) + ".xml 出错了!!");
    return {};
}

AssetContent objectOf(const Bytes& bytes, const std::string& path) {
    std::optional<Value> object = parseJson({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    if (object)
        return std::move(*object);
    log(path + " is no JSON");
    return {};
}

}  // namespace

std::string assetName(std::string_view path) {
    std::string name(withoutQuery(path));
    for (std::size_t at; (at = name.find("%20")) != std::string::npos;)
        name.replace(at, 3, " ");
    name.erase(0, name.find_last_of("/\\") + 1);
    const std::size_t dot = name.rfind('.');
    const std::size_t letters = dot == std::string::npos ? 0 : name.size() - dot - 1;
    if (letters < 1 || letters > 4)
        throw std::invalid_argument("Could not extract name from String '" + std::string(path) + "'");
    return name.substr(0, dot);
}

std::string assetExtension(std::string_view path) {
    path = withoutQuery(path);
    std::string extension(path.substr(std::min(path.size(), path.rfind('.') + 1)));
    std::transform(extension.begin(), extension.end(), extension.begin(),
                   [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
    return extension;
}

AssetContent decodeAsset(Bytes bytes, const std::string& path) {
    const std::string extension = assetExtension(path);
    if (extension == "xml")
        return xmlOf(bytes, path);
    if (extension == "mp3")
        return SoundFile{std::move(bytes)};
    const auto blocks = {"atf", "fnt", "json", "pex"};
    const bool isBlock = std::find(blocks.begin(), blocks.end(), extension) != blocks.end();
    if (!isBlock || isPicture(bytes))
        return pictureOf(std::move(bytes), path);
    const char first = firstMeaningful(bytes);
    if (first == '{' || first == '[')
        return objectOf(bytes, path);
    return first == '<' ? xmlOf(bytes, path) : AssetContent(std::move(bytes));
}

AssetContent readAsset(const AssetSource& source) {
    for (const Folder* folder : foldersOf(source)) {
        if (Picture unseen = Picture::unseen(folder->locate(source.path)); !unseen.isEmpty())
            return unseen;
        if (std::optional<Bytes> bytes = folder->read(source.path))
            return decodeAsset(std::move(*bytes), source.path);
    }
    log("IO error: there is no " + source.path);
    return {};
}

}  // namespace game
