// The manifest is the file "assets.xml". It lists all packs that the game can download, with their versions
// and files.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/Value.h"

namespace game::downloadRes {

struct Pack {
    double version = 0;
    /// The names of the files, without folder and extension.
    std::vector<std::string> files;
};

/// The packs of one section of the manifest, by their names.
using Section = std::map<std::string, Pack, std::less<>>;

struct ResourceManifest {
    Section dyload;
    Section preload;
    Section dataXml;
    /// False if the text was not a manifest. A manifest has at least one of the three sections, which may be
    /// empty.
    bool isReadable = false;

    static ResourceManifest parse(const engine::Bytes& text);
};

/// A folder of the cache, into which the packs of a section are unpacked.
struct SectionFolder {
    Section ResourceManifest::*section;
    std::string folder;
    std::string extension;

    std::string fileOf(std::string_view name) const { return folder + std::string(name) + extension; }
    std::string zipOf(std::string_view pack) const { return folder + std::string(pack) + ".zip"; }
};

/// Returns all five folders. The folders of the atlases come first.
const std::vector<SectionFolder>& sectionFolders();
/// Returns the folders that this build updates.
std::vector<SectionFolder> updatedFolders();

struct UpdatePlan {
    /// The paths of files in the cache that are no longer needed.
    std::vector<std::string> deleteFiles;
    /// The paths of the packs that must be downloaded, in this order.
    std::vector<std::string> missingFiles;
};

/// Plans the first download: all packs of the manifest that belong to updatedFolders(). The files that are
/// still in these folders are deleted.
UpdatePlan planFirstInstall(const ResourceManifest& manifest);
/// Plans an update. A pack is downloaded if the server has a newer version, or if one of its files is missing
/// in the cache. Files that the server's manifest no longer lists are deleted.
UpdatePlan planUpdate(const ResourceManifest& local, const ResourceManifest& remote);

}  // namespace game::downloadRes
