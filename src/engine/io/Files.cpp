#include "engine/io/Files.h"

#include <SDL.h>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <cstring>
#include <filesystem>

#include "engine/core/Log.h"

namespace engine {

namespace fs = std::filesystem;

namespace {

std::string textFromSdl(char* text) {
    const std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

// Returns the folder in which the system wants a program to store its data. If this folder can't be written, for
// instance because the user has no home, returns a folder beside the assets.
std::string dataFolder() {
    const std::string folder = textFromSdl(SDL_GetPrefPath("", "CardGame"));
    return access(folder.c_str(), W_OK) == 0 ? folder : Folder::application().path() + "/CardGame";
}

// Logs what failed and why. Always returns false, so that a caller can return the result.
bool logFailure(const std::string& action, const std::string& reason) {
    log("Can't " + action + ": " + reason);
    return false;
}

// This part of a file's name marks a temporary file. The process id and a number follow.
constexpr const char* TEMPORARY_MARK = ".part";

/// An open file or folder. It is closed at the end, which also ends its lock.
class OpenFile {
public:
    explicit OpenFile(const fs::path& path) : file(open(path.c_str(), O_RDONLY | O_CLOEXEC)) {}
    ~OpenFile() {
        if (file >= 0)
            close(file);
    }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;

    /// `mode` is LOCK_EX, or LOCK_EX | LOCK_NB if the function must not wait. Returns false if it fails.
    bool lock(int mode) const { return flock(file, mode) == 0; }

private:
    const int file;
};

// Deletes the temporary files of programs that were killed while they wrote. All others are locked.
void deleteOldTemporaryFiles(const fs::path& folder) {
    std::error_code error;
    for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error)) {
        const std::string name = entry->path().filename().string();
        if (name.starts_with('.') && name.find(TEMPORARY_MARK) != std::string::npos &&
            OpenFile(entry->path()).lock(LOCK_EX | LOCK_NB))
            std::remove(entry->path().c_str());
    }
}

}  // namespace

bool isSafeName(std::string_view name) {
    if (name.starts_with('/') || name.find('\\') != std::string_view::npos)
        return false;
    if (std::any_of(name.begin(), name.end(), [](unsigned char c) { return c < ' '; }))
        return false;
    for (std::size_t start = 0; start <= name.size();) {
        const std::size_t end = std::min(name.find('/', start), name.size());
        if (name.substr(start, end - start) == "..")
            return false;
        start = end + 1;
    }
    return true;
}

// These two objects are never destroyed, because other threads still use them while the program ends.
Folder& Folder::application() {
    // The program file is in a folder beside the assets, so go up by one folder.
    static Folder& folder = *new Folder(textFromSdl(SDL_GetBasePath()) + "..", Access::Read);
    return folder;
}

Folder& Folder::cache() {
    static Folder& folder = *new Folder(dataFolder(), Access::Write);
    return folder;
}

Folder::Folder(std::string path, Access access)
    : path_(fs::path(std::move(path)).lexically_normal().string()), access(access) {
    if (path_.size() > 1 && path_.ends_with('/'))
        path_.pop_back();
}

std::string Folder::locate(std::string_view name) const {
    if (!isSafeName(name))
        return {};
    fs::path path = path_;
    for (const fs::path& part : fs::path(name)) {
        path /= part;
        std::error_code ignored;
        if (fs::is_symlink(fs::symlink_status(path, ignored)))
            return {};
    }
    return path.string();
}

std::string Folder::locateForWriting(std::string_view name) const {
    if (access == Access::Read || name.empty())
        return {};
    return locate(name);
}

bool Folder::exists(std::string_view name) const {
    const std::string path = locate(name);
    std::error_code ignored;
    return !path.empty() && fs::exists(path, ignored);
}

bool Folder::isFolder(std::string_view name) const {
    const std::string path = locate(name);
    std::error_code ignored;
    return !path.empty() && fs::is_directory(path, ignored);
}

std::vector<std::string> Folder::list(std::string_view name) const {
    std::vector<std::string> names;
    std::string prefix(name);
    if (!prefix.empty() && !prefix.ends_with('/'))
        prefix += '/';
    std::error_code error;
    if (isFolder(name))
        for (fs::directory_iterator entry(locate(name), error), end; !error && entry != end;
             entry.increment(error))
            if (const std::string file = entry->path().filename().string(); !file.starts_with('.'))
                names.push_back(prefix + file);
    std::sort(names.begin(), names.end());
    return names;
}

std::optional<Bytes> Folder::read(std::string_view name) const {
    const std::string path = locate(name);
    std::error_code error;
    if (path.empty() || !fs::is_regular_file(path, error))
        return std::nullopt;
    const std::unique_ptr<std::FILE, int (*)(std::FILE*)> file(std::fopen(path.c_str(), "rb"), std::fclose);
    if (!file)
        return std::nullopt;
    Bytes content(fs::file_size(path, error));
    if (error || std::fread(content.data(), 1, content.size(), file.get()) != content.size())
        return std::nullopt;
    return content;
}

bool Folder::write(std::string_view name, std::string_view content) const {
    FileWriter writer(*this, name);
    return writer.write(content.data(), content.size()) && writer.finish();
}

bool Folder::write(std::string_view name, const Bytes& content) const {
    return write(name, std::string_view(reinterpret_cast<const char*>(content.data()), content.size()));
}

bool Folder::makeFolder(std::string_view name) const {
    const std::string path = locateForWriting(name);
    if (path.empty())
        return logFailure("make folder " + std::string(name), "no place for it");
    std::error_code error;
    fs::create_directories(path, error);
    return !error || logFailure("make folder " + path, error.message());
}

bool Folder::remove(std::string_view name) const {
    const std::string path = locateForWriting(name);
    if (path.empty())
        return logFailure("delete " + std::string(name), "no such place");
    std::error_code error;
    fs::remove_all(path, error);
    return !error || logFailure("delete " + path, error.message());
}

FileWriter::FileWriter(const Folder& folder, std::string_view name)
    : targetPath(folder.locateForWriting(name)) {
    if (targetPath.empty()) {
        logFailure("write " + std::string(name), "no place for it");
        return;
    }
    const fs::path path = targetPath, parent = path.parent_path();
    std::error_code ignored;
    fs::create_directories(parent, ignored);
    // While the folder is locked, no other program can delete the new file before it is locked too.
    const OpenFile openFolder(parent);
    openFolder.lock(LOCK_EX);
    deleteOldTemporaryFiles(parent);
    // The name begins with a dot, which hides the file, and is different for each writer.
    static std::atomic<int> writerCount = 0;
    temporaryPath = parent / ("." + path.filename().string() + TEMPORARY_MARK + std::to_string(getpid()) +
                              "-" + std::to_string(++writerCount));
    file = std::fopen(temporaryPath.c_str(), "wbx");
    if (!file)
        fail();
    else
        flock(fileno(file), LOCK_EX);
}

FileWriter::~FileWriter() {
    if (!file)
        return;
    std::fclose(file);
    std::remove(temporaryPath.c_str());
}

bool FileWriter::write(const void* data, std::size_t size) {
    if (!file)
        return false;
    return size == 0 || std::fwrite(data, 1, size, file) == size || fail();
}

bool FileWriter::finish() {
    if (!file)
        return false;
    // Make sure that the content is on the disk before the file gets its name. Otherwise the file could be
    // empty after a power failure. Close it last, because this ends its lock.
    if (std::fflush(file) != 0 || fsync(fileno(file)) != 0 ||
        std::rename(temporaryPath.c_str(), targetPath.c_str()) != 0)
        return fail();
    std::fclose(std::exchange(file, nullptr));
    return true;
}

bool FileWriter::fail() {
    const std::string reason = std::strerror(errno);
    if (file)
        std::fclose(std::exchange(file, nullptr));
    std::remove(temporaryPath.c_str());
    return logFailure("write " + targetPath, reason);
}

}  // namespace engine
