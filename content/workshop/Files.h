// Whole files, and all files of a folder.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace workshop {

/// Everything in a folder and its folders, in a fixed order.
std::vector<std::filesystem::path> filesBelow(const std::filesystem::path& folder);
/// Nothing when there is no such file.
std::string contentOf(const std::filesystem::path& file);
/// All that is written in a folder: what a tool itself is made of.
std::string contentBelow(const std::filesystem::path& folder);

}  // namespace workshop
