// The resource packs that clients download: zip files with the current tables, and a manifest that lists
// them.
#include <filesystem>

#include "engine/io/Compression.h"
#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr const char* TABLES = "assets/dataXML/";
constexpr std::size_t FILES_A_PACK = 16;

struct TablePack {
    std::string name;
    std::vector<std::string> files;
    /// A number that grows when a file of the pack changes.
    long version = 0;
};

// Returns the time of the last change in seconds. The offset makes the number positive, because the file
// system's clock counts from a day in the future.
long madeAt(const std::string& file) {
    std::error_code missing;
    const auto time = std::filesystem::last_write_time(Folder::application().locate(file), missing);
    return std::chrono::duration_cast<std::chrono::seconds>(time.time_since_epoch()).count() + (1L << 33);
}

std::vector<TablePack> packs() {
    std::vector<TablePack> all;
    for (const std::string& file : Folder::application().list(TABLES)) {
        if (all.empty() || all.back().files.size() == FILES_A_PACK)
            all.push_back({"tables" + std::to_string(all.size() + 1), {}});
        all.back().files.push_back(file);
        all.back().version = std::max(all.back().version, madeAt(file));
    }
    return all;
}

std::string baseName(const std::string& file) {
    return std::filesystem::path(file).stem().string();
}

std::string manifest() {
    std::string text = "<assets><dataXML xmlUrl=\"assets/dataXML/\">";
    for (const TablePack& pack : packs()) {
        text += "<pack name=\"" + pack.name + "\" version=\"" + std::to_string(pack.version) + "\">";
        for (const std::string& file : pack.files)
            text += "<data name=\"" + baseName(file) + "\"/>";
        text += "</pack>";
    }
    return text + "</dataXML></assets>";
}

WebAnswer zip(const std::string& name) {
    for (const TablePack& pack : packs()) {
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
    server.web.route("/*.zip", [](const WebRequest& request) { return zip(baseName(request.path)); });
}

}  // namespace localserver
