// The list of all downloadable packs with their versions and files, "assets.xml".
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/Value.h"

namespace game::downloadRes {

struct Pack {
    double version = 0;
    /// Base names, without folder and ending.
    std::vector<std::string> files;
};

/// Packs by name.
using Section = std::map<std::string, Pack, std::less<>>;

struct ResourceManifest {
    Section dyload;
    Section preload;
    Section dataXml;
    /// False when the text was no manifest: one has at least one of the sections, which may be empty.
    bool isReadable = false;

    static ResourceManifest parse(const engine::Bytes& text);
};

/// One folder of the cache that packs are unpacked into.
struct SectionFolder {
    Section ResourceManifest::*section;
    std::string folder;
    std::string extension;

    std::string fileOf(std::string_view name) const { return folder + std::string(name) + extension; }
    std::string zipOf(std::string_view pack) const { return folder + std::string(pack) + ".zip"; }
};

/// All five folders; those of the atlases come first.
const std::vector<SectionFolder>& sectionFolders();
/// Those that this build keeps up to date.
std::vector<SectionFolder> updatedFolders();

struct UpdatePlan {
    /// Files in the cache that the server no longer lists.
    std::vector<std::string> deleteFiles;
    /// Packs to download, in order.
    std::vector<std::string> missingFiles;
};

/// Everything a manifest lists; whatever lies in the cache goes.
UpdatePlan planFirstInstall(const ResourceManifest& manifest);
/// What has changed since the local manifest, or is missing.
UpdatePlan planUpdate(const ResourceManifest& local, const ResourceManifest& remote);

}  // namespace game::downloadRes
