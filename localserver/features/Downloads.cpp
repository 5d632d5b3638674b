// The resource packs that clients download: zip files with the current tables, and a manifest that lists
// them.
#include <filesystem>
#include <sstream>

#include "engine/io/Compression.h"
#include "engine/io/Digest.h"
#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr const char* TABLES_FOLDER = "assets/dataXML/";
constexpr std::size_t FILES_PER_PACK = 16;
/// This file contains the version of the tables that were offered last on this computer, and their digest.
constexpr const char* LAST_OFFER_FILE = "offeredTables";

struct TablePack {
    std::string name;
    std::vector<std::string> files;
};

std::vector<TablePack> tablePacks() {
    std::vector<TablePack> packs;
    for (const std::string& file : Folder::application().list(TABLES_FOLDER)) {
        if (packs.empty() || packs.back().files.size() == FILES_PER_PACK)
            packs.push_back({"tables" + std::to_string(packs.size() + 1), {}});
        packs.back().files.push_back(file);
    }
    return packs;
}

std::string digestOfTables() {
    std::string tables;
    for (const std::string& file : Folder::application().list(TABLES_FOLDER)) {
        const Bytes content = Folder::application().read(file).value_or(Bytes());
        tables.append(file).append(content.begin(), content.end());
    }
    return md5(tables);
}

// Returns the version of all packs. Clients only download packs with a higher version than their own, and all
// copies of the game on this computer share the downloaded tables. So the version must grow whenever the
// tables differ from those that were offered last, perhaps by another copy.
std::int64_t tablesVersion() {
    const Bytes lastOffer = Folder::cache().read(LAST_OFFER_FILE).value_or(Bytes());
    std::istringstream lastOfferText({lastOffer.begin(), lastOffer.end()});
    std::int64_t lastVersion = 0;
    std::string lastDigest;
    lastOfferText >> lastVersion >> lastDigest;
    const std::string digest = digestOfTables();
    if (digest == lastDigest)
        return lastVersion;
    // Use milliseconds, because older servers have offered higher numbers than the seconds since 1970.
    const auto now = static_cast<std::int64_t>(RealTime::unixSeconds() * 1000);
    const std::int64_t version = std::max(now, lastVersion + 1);
    Folder::cache().write(LAST_OFFER_FILE, std::to_string(version) + " " + digest);
    return version;
}

std::string baseName(const std::string& file) {
    return std::filesystem::path(file).stem().string();
}

std::string manifest() {
    const std::string version = std::to_string(tablesVersion());
    std::string text = "<assets><dataXML xmlUrl=\"assets/dataXML/\">";
    for (const TablePack& pack : tablePacks()) {
        text += "<pack name=\"" + pack.name + "\" version=\"" + version + "\">";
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
