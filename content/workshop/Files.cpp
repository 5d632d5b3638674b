/*
 * Lists the regular files below a folder and reads whole files as raw bytes, so that a folder's
 * content can be compared as one string.
 */
#include "content/workshop/Files.h"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace workshop {

std::vector<std::filesystem::path> filesBelow(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.is_regular_file())
            files.push_back(entry.path());
    // A directory iterator gives no fixed order, so unsorted paths could yield different text for
    // an unchanged folder.
    std::sort(files.begin(), files.end());
    return files;
}

std::string contentOf(const std::filesystem::path& file) {
    std::ostringstream content;
    content << std::ifstream(file, std::ios::binary).rdbuf();
    return content.str();
}

std::string contentBelow(const std::filesystem::path& folder) {
    std::string all;
    for (const std::filesystem::path& file : filesBelow(folder))
        all += contentOf(file);
    return all;
}

}  // namespace workshop
