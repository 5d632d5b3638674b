#include "content/workshop/Workshop.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <exception>
#include <fstream>
#include <mutex>
#include <sstream>
#include <stdexcept>
#include <thread>

#include "content/workshop/Files.h"

namespace workshop {

namespace fs = std::filesystem;

namespace {

// Returns the files that a record lists. The first line of a record is the hash of the recipe; each other
// line is the path of a file that was made from it.
std::vector<fs::path> filesOf(const std::string& record) {
    std::istringstream lines(record);
    std::string line;
    std::getline(lines, line);
    std::vector<fs::path> files;
    while (std::getline(lines, line))
        files.push_back(line);
    return files;
}

}  // namespace

Workshop::Workshop(fs::path place, const std::string& craft)
    : folder(std::move(place)), books(folder / ".made" / craft) {
    fs::create_directories(books);
    lock = open((folder / ".made/lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0666);
    if (lock < 0 || flock(lock, LOCK_EX) != 0)
        throw std::runtime_error("could not lock " + folder.string());
}

Workshop::~Workshop() {
    close(lock);
}

bool Workshop::isDone(const fs::path& record, const std::string& mark) const {
    std::string known = contentOf(record);
    if (known.substr(0, known.find('\n')) != mark)
        return false;
    std::vector<fs::path> files = filesOf(known);
    return std::all_of(files.begin(), files.end(),
                       [&](const fs::path& file) { return fs::exists(folder / file); });
}

void Workshop::order(const std::string& name, const std::string& recipe, double effort,
                     std::function<std::vector<File>()> make) {
    std::string flat = name;
    std::replace(flat.begin(), flat.end(), '/', '+');
    fs::path record = books / flat;
    records.insert(record);
    std::string mark = std::to_string(std::hash<std::string>()(recipe));
    if (!isDone(record, mark))
        orders.push_back({record, mark, effort, std::move(make)});
}

void Workshop::carryOut(const Order& order) const {
    std::string record = order.mark + '\n';
    for (const File& file : order.make()) {
        write(folder / file.path, file.bytes);
        record += file.path.string() + '\n';
    }
    write(order.record, record);
}

std::size_t Workshop::work() {
    std::sort(orders.begin(), orders.end(),
              [](const Order& a, const Order& b) { return a.effort > b.effort; });
    std::atomic<std::size_t> next = 0;
    std::exception_ptr failure;
    std::mutex failing;
    auto worker = [&] {
        for (std::size_t i; (i = next++) < orders.size();) {
            try {
                carryOut(orders[i]);
            } catch (...) {
                std::lock_guard guard(failing);
                if (!failure)
                    failure = std::current_exception();
            }
        }
    };
    std::vector<std::thread> workers;
    std::size_t cores = std::max(1u, std::thread::hardware_concurrency());
    for (std::size_t i = 0; i < std::min(cores, orders.size()); ++i)
        workers.emplace_back(worker);
    for (std::thread& thread : workers)
        thread.join();
    if (failure)
        std::rethrow_exception(failure);
    removeForgotten();
    return orders.size();
}

void Workshop::removeForgotten() const {
    std::set<fs::path> wanted;
    std::vector<fs::path> forgotten;
    for (const fs::path& record : filesBelow(books)) {
        bool isOrdered = records.count(record) > 0;
        for (const fs::path& file : filesOf(contentOf(record)))
            if (isOrdered)
                wanted.insert(file);
            else
                forgotten.push_back(file);
        if (!isOrdered)
            fs::remove(record);
    }
    for (const fs::path& file : forgotten)
        if (!wanted.count(file))
            fs::remove(folder / file);
}

void Workshop::clearStrays(const fs::path& subfolder) const {
    if (!fs::exists(folder / subfolder))
        return;
    std::set<fs::path> wanted;
    for (const fs::path& record : records)
        for (const fs::path& file : filesOf(contentOf(record)))
            wanted.insert(folder / file);
    for (const fs::path& file : filesBelow(folder / subfolder))
        if (!wanted.count(file))
            fs::remove(file);
}

void Workshop::write(const fs::path& path, const std::string& bytes) const {
    fs::path unfinished = path;
    unfinished += ".new";
    fs::create_directories(path.parent_path());
    std::ofstream stream(unfinished, std::ios::binary);
    stream.write(bytes.data(), std::streamsize(bytes.size()));
    stream.close();
    if (!stream)
        throw std::runtime_error("could not write " + path.string());
    fs::rename(unfinished, path);
}

}  // namespace workshop
