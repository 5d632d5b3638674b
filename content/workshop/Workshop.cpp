/*
 * Keeps one record per order, with the recipe's hash and the paths made from it, and uses these
 * records to skip finished work and to find outdated files. The constructor locks the output
 * folder until the destructor runs. addOrder() queues an order if its record doesn't match, and
 * carryOutOrders() makes the queued ones in threads, then deletes what only unordered records
 * list. So add every order before carryOutOrders(), or the files of a late one are deleted.
 * removeUnorderedFiles() reads the records from disk and belongs after it.
 */
#include "content/workshop/Workshop.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <exception>
#include <fstream>
#include <mutex>
#include <set>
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

Workshop::Workshop(fs::path outputFolder, const std::string& category)
    : folder(std::move(outputFolder)), recordFolder(folder / ".made" / category) {
    fs::create_directories(recordFolder);
    // All categories share this lock file. flock() waits until the lock is free, even if another
    // Workshop in the same process holds it. O_CLOEXEC keeps programs started during the build
    // from inheriting the lock.
    lockFile = open((folder / ".made/lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0666);
    if (lockFile < 0 || flock(lockFile, LOCK_EX) != 0)
        throw std::runtime_error("could not lock " + folder.string());
}

Workshop::~Workshop() {
    close(lockFile);
}

bool Workshop::isUpToDate(const fs::path& record, const std::string& recipeHash) const {
    std::string content = contentOf(record);
    // A missing record reads as "", which never equals a hash in digits, so a new order counts as
    // changed.
    if (content.substr(0, content.find('\n')) != recipeHash)
        return false;
    std::vector<fs::path> files = filesOf(content);
    return std::all_of(files.begin(), files.end(),
                       [&](const fs::path& file) { return fs::exists(folder / file); });
}

void Workshop::addOrder(const std::string& name, const std::string& place, const std::string& recipe,
                        double effort, std::function<std::vector<File>()> makeFiles) {
    std::string recordName = name;
    // A slash would put the record into a subfolder: "a/b" is recorded as "a+b", and therefore
    // clashes with an order of that name.
    std::replace(recordName.begin(), recordName.end(), '/', '+');
    fs::path record = recordFolder / recordName;
    // Orders that are up to date are registered too, because removeOldFiles() deletes the files of
    // unregistered records.
    const auto [earlierOrder, isNew] = orderedRecords.emplace(record, place);
    if (!isNew)
        throw std::runtime_error(place + ": " + name + " is already in " + earlierOrder->second);
    std::string recipeHash = std::to_string(std::hash<std::string>()(recipe));
    if (!isUpToDate(record, recipeHash))
        orders.push_back({record, recipeHash, effort, std::move(makeFiles)});
}

void Workshop::carryOut(const Order& order) const {
    std::string record = order.recipeHash + '\n';
    for (const File& file : order.makeFiles()) {
        writeFile(folder / file.path, file.bytes);
        record += file.path.string() + '\n';
    }
    // The record comes last: if making or writing a file throws, the new hash is not stored, and
    // the next build tries again.
    writeFile(order.record, record);
}

std::size_t Workshop::carryOutOrders() {
    std::sort(orders.begin(), orders.end(),
              [](const Order& a, const Order& b) { return a.effort > b.effort; });
    std::atomic<std::size_t> next = 0;
    std::exception_ptr failure;
    std::mutex failureMutex;
    auto worker = [&] {
        for (std::size_t i; (i = next++) < orders.size();) {
            try {
                carryOut(orders[i]);
            } catch (...) {
                std::lock_guard guard(failureMutex);
                if (!failure)
                    failure = std::current_exception();
                // Ends the loop of every worker: with 10 orders, the next index taken is 10 or
                // more. Orders already begun still finish.
                next = orders.size();
            }
        }
    };
    std::vector<std::thread> workers;
    std::size_t cores = std::max(1u, std::thread::hardware_concurrency());
    for (std::size_t i = 0; i < std::min(cores, orders.size()); ++i)
        workers.emplace_back(worker);
    for (std::thread& thread : workers)
        thread.join();
    // An exception that left a thread would end the program, so the first one is kept and thrown
    // here, after all threads are joined. A failed build thus removes no old files.
    if (failure)
        std::rethrow_exception(failure);
    removeOldFiles();
    return orders.size();
}

void Workshop::removeOldFiles() const {
    std::set<fs::path> wanted;
    std::vector<fs::path> oldFiles;
    for (const fs::path& record : filesBelow(recordFolder)) {
        bool isOrdered = orderedRecords.count(record) > 0;
        for (const fs::path& file : filesOf(contentOf(record)))
            if (isOrdered)
                wanted.insert(file);
            else
                oldFiles.push_back(file);
        if (!isOrdered)
            fs::remove(record);
    }
    // Deleting waits until all records are read, since a file of a dropped order may now belong to
    // another order.
    for (const fs::path& file : oldFiles)
        if (!wanted.count(file))
            fs::remove(folder / file);
}

void Workshop::removeUnorderedFiles(const fs::path& subfolder) const {
    if (!fs::exists(folder / subfolder))
        return;
    std::set<fs::path> wanted;
    for (const auto& [record, place] : orderedRecords)
        for (const fs::path& file : filesOf(contentOf(record)))
            wanted.insert(folder / file);
    // Paths are compared by their spelling, so `subfolder` must be written as in the orders' file
    // paths. With "./icons", even wanted files below "icons" would not match.
    for (const fs::path& file : filesBelow(folder / subfolder))
        if (!wanted.count(file))
            fs::remove(file);
}

void Workshop::writeFile(const fs::path& path, const std::string& bytes) const {
    fs::path unfinished = path;
    unfinished += ".new";
    fs::create_directories(path.parent_path());
    std::ofstream stream(unfinished, std::ios::binary);
    stream.write(bytes.data(), std::streamsize(bytes.size()));
    // Closing flushes the last bytes, so that a full disk is noticed before the rename replaces
    // the old file.
    stream.close();
    if (!stream)
        throw std::runtime_error("could not write " + path.string());
    fs::rename(unfinished, path);
}

}  // namespace workshop
