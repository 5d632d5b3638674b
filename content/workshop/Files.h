// Functions that read whole files, and list all files of a folder.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace workshop {

/// Returns all files in a folder and in its subfolders, sorted by path.
std::vector<std::filesystem::path> filesBelow(const std::filesystem::path& folder);
/// Returns "" when the file does not exist.
std::string contentOf(const std::filesystem::path& file);
/// Returns the contents of all files in a folder and in its subfolders, one after the other. With the source
/// code of a tool, this shows whether the tool has changed.
std::string contentBelow(const std::filesystem::path& folder);

}  // namespace workshop
