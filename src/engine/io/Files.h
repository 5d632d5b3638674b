// Reads and writes the files of one folder. Names are relative to the folder, such as
// "assets/sound/click.mp3".
#pragma once

#include <cstdio>
#include <optional>

#include "engine/core/Value.h"

namespace engine {

/// Returns true for a relative name without "..", backslashes and control characters. Names from zip files,
/// servers and lists must be checked with this, so that they can't lead out of a folder.
bool isSafeName(std::string_view name);

/// A folder with everything in it. Unsafe names and symbolic links are treated as missing files, so that
/// nothing outside the folder can be reached.
class Folder {
public:
    /// The folder in which the game is installed. Its files can't be changed.
    static Folder& application();
    /// The folder for everything that the program downloads or stores. Tests assign another Folder to it.
    static Folder& cache();

    enum class Access { Read, Write };
    Folder(std::string path, Access access);

    const std::string& path() const { return path_; }

    bool exists(std::string_view name) const;
    bool isFolder(std::string_view name) const;
    /// Returns the names of all files and folders in the folder `name`, in alphabetical order. Hidden files
    /// are left out. Each name begins with `name`, and so can be passed to the other functions.
    std::vector<std::string> list(std::string_view name = "") const;
    /// Returns nothing if the file does not exist or can't be read.
    std::optional<Bytes> read(std::string_view name) const;

    // These functions return false if they fail, and log the reason.
    /// Replaces the whole file. If that fails, the old file stays unchanged. Missing folders are created.
    bool write(std::string_view name, std::string_view content) const;
    bool write(std::string_view name, const Bytes& content) const;
    bool makeFolder(std::string_view name) const;
    /// Deletes a file, or a folder with everything in it. Also returns true if there is no file or folder
    /// with this name.
    bool remove(std::string_view name) const;

    /// Returns the path of a file on the disk. Returns "" if the name is unsafe or leads through a symbolic
    /// link.
    std::string locate(std::string_view name) const;

private:
    friend class FileWriter;
    std::string locateForWriting(std::string_view name) const;

    std::string path_;
    Access access;
};

/// Writes a file piece by piece. Until finish() is called, the data goes into a hidden temporary file.
class FileWriter {
public:
    FileWriter(const Folder& folder, std::string_view name);
    /// Deletes the temporary file if finish() was not called.
    ~FileWriter();
    FileWriter(const FileWriter&) = delete;
    FileWriter& operator=(const FileWriter&) = delete;

    bool write(const void* data, std::size_t size);
    /// Replaces the old file with the new one. Returns false and keeps the old file if anything failed.
    bool finish();

private:
    /// Deletes the temporary file, logs the last system error, and returns false.
    bool fail();

    std::string targetPath;
    std::string temporaryPath;
    std::FILE* file = nullptr;
};

}  // namespace engine
