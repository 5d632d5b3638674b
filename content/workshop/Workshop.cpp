#include "Workshop.h"

#include "Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <exception>
#include <fstream>
#include <mutex>
#include <stdexcept>
#include <thread>

namespace workshop {

Workshop::Workshop(std::filesystem::path folder) : _folder(std::move(folder)) {
    std::filesystem::create_directories(_folder / ".made");
    _lock = open((_folder / ".made/lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0666);
    if (_lock < 0 || flock(_lock, LOCK_EX) != 0)
        throw std::runtime_error("could not lock " + _folder.string());
}

Workshop::~Workshop() {
    close(_lock);
}

std::filesystem::path Workshop::markFile(const std::string& name) const {
    std::string flat = name;
    std::replace(flat.begin(), flat.end(), '/', '+');
    return std::filesystem::path(".made") / flat;
}

void Workshop::order(const std::string& name, const std::string& recipe, double effort,
                     std::function<void()> make) {
    std::string mark = std::to_string(std::hash<std::string>()(recipe));
    if (contentOf(_folder / markFile(name)) != mark)
        _orders.push_back({name, mark, effort, std::move(make)});
}

std::size_t Workshop::work() {
    std::sort(_orders.begin(), _orders.end(),
              [](const Order& a, const Order& b) { return a.effort > b.effort; });
    std::atomic<std::size_t> next = 0;
    std::exception_ptr failure;
    std::mutex failing;
    auto worker = [&] {
        for (std::size_t i; (i = next++) < _orders.size();) {
            try {
                _orders[i].make();
                write(markFile(_orders[i].name), _orders[i].mark);
            } catch (...) {
                std::lock_guard guard(failing);
                if (!failure)
                    failure = std::current_exception();
            }
        }
    };
    std::vector<std::thread> workers;
    std::size_t cores = std::max(1u, std::thread::hardware_concurrency());
    for (std::size_t i = 0; i < std::min(cores, _orders.size()); ++i)
        workers.emplace_back(worker);
    for (std::thread& thread : workers)
        thread.join();
    if (failure)
        std::rethrow_exception(failure);
    return _orders.size();
}

void Workshop::write(const std::filesystem::path& file, const std::string& bytes) const {
    std::filesystem::path path = _folder / file, unfinished = path;
    unfinished += ".new";
    std::filesystem::create_directories(path.parent_path());
    std::ofstream stream(unfinished, std::ios::binary);
    stream.write(bytes.data(), std::streamsize(bytes.size()));
    stream.close();
    if (!stream)
        throw std::runtime_error("could not write " + path.string());
    std::filesystem::rename(unfinished, path);
}

}  // namespace workshop
