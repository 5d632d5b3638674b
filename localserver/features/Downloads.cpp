// The resource packs that clients download: zip files with the current tables, and a manifest that lists
// them.
#include <chrono>
#include <filesystem>

#include "engine/io/Compression.h"
#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr const char* TABLES_FOLDER = "assets/dataXML/";
constexpr std::size_t FILES_PER_PACK = 16;

struct TablePack {
    std::string name;
    std::vector<std::string> files;
    /// A number that grows when a file of the pack changes.
    long version = 0;
};

// Returns the time of the file's last change, in seconds. The file system's times are negative today, and the
// offset makes them positive.
long lastChangeOf(const std::string& file) {
    std::error_code ignoredError;
    const auto time = std::filesystem::last_write_time(Folder::application().locate(file), ignoredError);
    return std::chrono::duration_cast<std::chrono::seconds>(time.time_since_epoch()).count() + (1L << 33);
}

std::vector<TablePack> tablePacks() {
    std::vector<TablePack> packs;
    for (const std::string& file : Folder::application().list(TABLES_FOLDER)) {
        if (packs.empty() || packs.back().files.size() == FILES_PER_PACK)
            packs.push_back({"tables" + std::to_string(packs.size() + 1), {}});
        packs.back().files.push_back(file);
        packs.back().version = std::max(packs.back().version, lastChangeOf(file));
    }
    return packs;
}

std::string baseName(const std::string& file) {
    return std::filesystem::path(file).stem().string();
}

std::string manifest() {
    std::string text = "<assets><dataXML xmlUrl=\"assets/dataXML/\">";
    for (const TablePack& pack : tablePacks()) {
        text += "<pack name=\"" + pack.name + "\" version=\"" + std::to_string(pack.version) + "\">";
        for (const std::string& file : pack.files)
            text += "<data name=\"" + baseName(file) + "\"/>";
        text += "</pack>";
    }
    return text + "</dataXML></assets>";
}

WebAnswer zipPack(const std::string& name) {
    for (const TablePack& pack : tablePacks()) {
        if (pack.name != name)
            continue;
        std::vector<ZipEntry> entries;
        for (const std::string& file : pack.files)
            entries.push_back({baseName(file) + ".xml", Folder::application().read(file).value_or(Bytes())});
        // The files are not compressed: the client is usually on the same computer, so sending them takes
        // less time than compressing them.
        const Bytes bytes = writeZip(entries, false);
        return {{bytes.begin(), bytes.end()}, 200, "application/zip"};
    }
    return {"", 404};
}

}  // namespace

void downloads(Server& server) {
    server.web.route("/*/assets/assets.xml", [](const WebRequest&) { return WebAnswer{manifest()}; });
    server.web.route("/*.zip", [](const WebRequest& request) { return zipPack(baseName(request.path)); });
}

}  // namespace localserver
