// Makes the files that were ordered, but only those whose recipe has changed since the last build.
#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <vector>

namespace workshop {

struct File {
    std::filesystem::path path;
    std::string bytes;
};

/// Makes files in one folder, on all processor cores. A file is made again only when its recipe has changed,
/// or when the file is missing. Files that are no longer ordered are removed. When two builds run at the same
/// time, the second one waits for the first, and then finds the files already made.
class Workshop {
public:
    /// `category` names the kind of files, such as "pictures". The workshop of each category keeps separate
    /// records, so it never removes the files of another category.
    Workshop(std::filesystem::path outputFolder, const std::string& category);
    ~Workshop();

    /// Adds an order for one or several files. `place` says where it is written, such as "icons.txt:2". Throws
    /// an error if another order has the same name. `recipe` is a text that changes whenever `makeFiles` would
    /// return something else. Orders with a larger `effort` start earlier, so that a long one does not start
    /// last.
    void addOrder(const std::string& name, const std::string& place, const std::string& recipe, double effort,
                  std::function<std::vector<File>()> makeFiles);
    /// Makes the files of all orders whose recipe has changed, and returns the number of these orders. If an
    /// order fails, begins no other order and throws its error.
    std::size_t carryOutOrders();
    /// Removes all files of a subfolder that no order of this category has made, such as files that were
    /// copied there by hand. Use it only for subfolders that no other category writes to.
    void removeUnorderedFiles(const std::filesystem::path& subfolder) const;

private:
    struct Order {
        std::filesystem::path record;
        std::string recipeHash;
        double effort;
        std::function<std::vector<File>()> makeFiles;
    };

    bool isUpToDate(const std::filesystem::path& record, const std::string& recipeHash) const;
    void carryOut(const Order& order) const;
    /// Writes a temporary file first and then renames it, so that a program that reads the file never sees
    /// half of it.
    void writeFile(const std::filesystem::path& path, const std::string& bytes) const;
    /// Removes the files of earlier builds that are no longer ordered.
    void removeOldFiles() const;

    std::filesystem::path folder, recordFolder;
    std::vector<Order> orders;
    /// The place of each order, by its record.
    std::map<std::filesystem::path, std::string> orderedRecords;
    int lockFile;
};

}  // namespace workshop
