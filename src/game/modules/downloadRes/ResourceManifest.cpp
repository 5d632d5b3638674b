/*
 * Reads the manifest and works out which paths to delete from the cache and which zips to
 * download; carrying out a plan is left to the caller. Names are checked while the text is parsed,
 * because both plans later build paths from them without another check. Both plans go through
 * updatedFolders(), so a pack is handled once for each folder of its section, and an atlas pack
 * therefore has two zips.
 */
#include "game/modules/downloadRes/ResourceManifest.h"

#include <algorithm>
#include <set>

#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "engine/io/Xml.h"
#include "game/manager/GameConfig.h"

namespace game::downloadRes {

using namespace engine;

namespace {

// Returns whether this name is safe. The game writes and deletes files with the names from the manifest, so a
// name must not lead out of the file's folder.
bool isSafeFile(std::string_view name) {
    if (isSafeName(name))
        return true;
    log("the manifest names a file outside its folder: " + std::string(name));
    return false;
}

Pack readPack(const XmlElement& element) {
    Pack pack;
    pack.version = Value(element.text("version")).toReal();
    // A refused name leaves out only this file, and the rest of the pack stays. A refused pack
    // name, in readSection(), leaves out the whole pack.
    for (const XmlElement& data : element.all("data"))
        if (isSafeFile(data.text("name")))
            pack.files.emplace_back(data.text("name"));
    return pack;
}

Section readSection(const XmlElement& root, std::string_view name) {
    Section section;
    for (const XmlElement& element : root.all(std::string(name) + "/pack"))
        if (isSafeFile(element.text("name")))
            section.insert_or_assign(std::string(element.text("name")), readPack(element));
    return section;
}

bool containsFile(const Pack& pack, const std::string& file) {
    return std::find(pack.files.begin(), pack.files.end(), file) != pack.files.end();
}

const Pack* findPack(const Section& section, const std::string& name) {
    const auto found = section.find(name);
    return found == section.end() ? nullptr : &found->second;
}

}  // namespace

ResourceManifest ResourceManifest::parse(const Bytes& text) {
    const XmlDocument document = XmlDocument::parse(text, "assets.xml");
    ResourceManifest manifest{readSection(document.root(), "dyload"), readSection(document.root(), "preload"),
                              readSection(document.root(), "dataXML")};
    // One section is enough, even an empty one. This separates a manifest without packs from a
    // text that is no manifest, since both give three empty maps.
    for (const char* section : {"dyload", "preload", "dataXML"})
        manifest.isReadable |= bool(document.root().first(section));
    return manifest;
}

const std::vector<SectionFolder>& sectionFolders() {
    static const std::vector<SectionFolder> folders{
        {&ResourceManifest::dyload, GameConfig::dyloadAtlasAtfUrl, ".atf"},
        {&ResourceManifest::dyload, GameConfig::dyloadAtlasXmlUrl, ".xml"},
        {&ResourceManifest::preload, GameConfig::preloadAtlasAtfUrl, ".atf"},
        {&ResourceManifest::preload, GameConfig::preloadAtlasXmlUrl, ".xml"},
        {&ResourceManifest::dataXml, GameConfig::dataXmlUrl, ".xml"},
    };
    return folders;
}

std::vector<SectionFolder> updatedFolders() {
    const auto& folders = sectionFolders();
    // Without isLoadRemoteResource, only the last entry is returned. The folder of dataXml must
    // therefore stay at the end of sectionFolders().
    return {GameConfig::isLoadRemoteResource ? folders.begin() : folders.end() - 1, folders.end()};
}

UpdatePlan planFirstInstall(const ResourceManifest& manifest) {
    UpdatePlan plan;
    for (const SectionFolder& folder : updatedFolders())
        for (std::string& file : Folder::cache().list(folder.folder))
            plan.deleteFiles.push_back(std::move(file));
    // A dyload pack adds two zips, one after the other, and a dataXml pack adds one. If
    // updatedFolders() holds no folder of the section, nothing is added.
    const auto addZips = [&](Section ResourceManifest::*section) {
        for (const auto& [name, pack] : manifest.*section)
            for (const SectionFolder& folder : updatedFolders())
                if (folder.section == section)
                    plan.missingFiles.push_back(folder.zipOf(name));
    };
    addZips(&ResourceManifest::dyload);
    addZips(&ResourceManifest::preload);
    addZips(&ResourceManifest::dataXml);
    return plan;
}

// The order of the steps matters: the loop over the remote packs reads the deletions collected so
// far, and only the end of the method removes those that are still needed. Example: a file moves
// from pack A to pack B. The remote A lacks it, so its path is marked for deletion. It is new in B
// and marked, so the zip of B is loaded. At last the mark is removed, because B lists the file.
UpdatePlan planUpdate(const ResourceManifest& local, const ResourceManifest& remote) {
    UpdatePlan plan;
    for (const SectionFolder& folder : updatedFolders()) {
        const Section &localSection = local.*folder.section, &remoteSection = remote.*folder.section;
        for (const auto& [name, pack] : localSection) {
            const Pack* remotePack = findPack(remoteSection, name);
            for (const std::string& file : pack.files)
                if (!remotePack || !containsFile(*remotePack, file))
                    plan.deleteFiles.push_back(folder.fileOf(file));
        }
        for (const auto& [name, pack] : remoteSection) {
            const Pack* localPack = findPack(localSection, name);
            // A pack that is unknown locally does not count as outdated; its files decide. A lower
            // version on the server does not cause a download by itself.
            const bool isOutdated = localPack && localPack->version < pack.version;
            // A file that has come from another pack may have changed on the way, so load it again.
            const auto isMissing = [&](const std::string& file) {
                const std::string path = folder.fileOf(file);
                const bool isNewInPack = !localPack || !containsFile(*localPack, file);
                return !Folder::cache().exists(path) ||
                       (isNewInPack && std::ranges::find(plan.deleteFiles, path) != plan.deleteFiles.end());
            };
            if (isOutdated || std::ranges::any_of(pack.files, isMissing))
                plan.missingFiles.push_back(folder.zipOf(name));
        }
    }
    // A file that has only moved from one pack to another must not be deleted.
    std::set<std::string> neededFiles;
    // This needs the files of all remote packs, so it runs after the loop above. Whole paths are
    // compared, which keeps the .atf and the .xml of the same name apart.
    for (const SectionFolder& folder : updatedFolders())
        for (const auto& [name, pack] : remote.*folder.section)
            for (const std::string& file : pack.files)
                neededFiles.insert(folder.fileOf(file));
    std::erase_if(plan.deleteFiles, [&](const std::string& path) { return neededFiles.contains(path); });
    return plan;
}

}  // namespace game::downloadRes
