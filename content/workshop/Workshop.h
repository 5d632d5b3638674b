// Makes files from recipes, and only what has changed.
#pragma once

#include <filesystem>
#include <functional>
#include <set>
#include <string>
#include <vector>

namespace workshop {

struct File {
    std::filesystem::path path;
    std::string bytes;
};

/// Makes files below one folder, on all cores, and only those whose recipe has changed since the last time.
/// Files that nobody orders any more are removed. Several builds may do so at once: the second one waits, and
/// finds the work done.
class Workshop {
public:
    /// Each craft keeps its own books in the folder.
    Workshop(std::filesystem::path folder, const std::string& craft);
    ~Workshop();

    /// `recipe` is everything that `make` depends on. Larger `effort` starts earlier.
    void order(const std::string& name, const std::string& recipe, double effort,
               std::function<std::vector<File>()> make);
    /// Returns how many orders were carried out. The first failure is thrown once all others are done.
    std::size_t work();
    /// For a subfolder that only this craft writes to: removes what none of its orders has made, such as
    /// files that were copied there without their records.
    void clearStrays(const std::filesystem::path& subfolder) const;

private:
    struct Order {
        std::filesystem::path record;
        std::string mark;
        double effort;
        std::function<std::vector<File>()> make;
    };

    bool isDone(const std::filesystem::path& record, const std::string& mark) const;
    void carryOut(const Order& order) const;
    /// Readers see the old file or the new one, never half of it.
    void write(const std::filesystem::path& path, const std::string& bytes) const;
    void removeForgotten() const;

    std::filesystem::path folder, books;
    std::vector<Order> orders;
    std::set<std::filesystem::path> records;
    int lock;
};

}  // namespace workshop
