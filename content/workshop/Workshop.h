#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

namespace workshop {

// Makes files below one folder, on all cores, and only those whose recipe has changed since the last time.
// Several builds may do so at once: the second one waits, and finds the work done.
class Workshop {
public:
    explicit Workshop(std::filesystem::path folder);
    ~Workshop();

    // `recipe` is everything that `make` depends on. Larger `effort` starts earlier.
    void order(const std::string& name, const std::string& recipe, double effort, std::function<void()> make);
    // Returns how many orders were carried out. The first failure is thrown once all others are done.
    std::size_t work();

    // Readers see the old file or the new one, never half of it.
    void write(const std::filesystem::path& file, const std::string& bytes) const;

private:
    struct Order {
        std::string name, mark;
        double effort;
        std::function<void()> make;
    };

    std::filesystem::path markFile(const std::string& name) const;

    std::filesystem::path _folder;
    std::vector<Order> _orders;
    int _lock;
};

}  // namespace workshop
