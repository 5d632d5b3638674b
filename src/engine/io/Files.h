// Files below one folder, by relative names such as "assets/sound/click.mp3".
#pragma once

#include <cstdio>
#include <optional>

#include "engine/core/Value.h"

namespace engine {

/// Relative, without "..", backslashes and control characters. Names from packs, servers and lists need it.
bool isSafeName(std::string_view name);

/// No path traversal: unsafe names and symbolic links are treated as files that don't exist.
class Folder {
public:
    /// What came with the program; only read.
    static Folder& application();
    /// What the program downloads and remembers. Assign another folder to move either of them.
    static Folder& cache();

    enum class Access { Read, Write };
    Folder(std::string path, Access access);

    const std::string& path() const { return root; }

    bool exists(std::string_view name) const;
    bool isFolder(std::string_view name) const;
    /// The names of what a folder holds, in name order, ready to be used here again; hidden files are left
    /// out.
    std::vector<std::string> list(std::string_view name = "") const;
    /// Nothing when there is no such file.
    std::optional<Bytes> read(std::string_view name) const;

    // These log what goes wrong, and give false.
    /// Atomic: replaces the whole file or leaves it as it was. Missing folders are made.
    bool write(std::string_view name, std::string_view content) const;
    bool write(std::string_view name, const Bytes& content) const;
    bool makeFolder(std::string_view name) const;
    /// Deletes a file or a whole folder. A missing one counts as success.
    bool remove(std::string_view name) const;

    /// Where a name lies on the disk; empty when it would lead out of the folder.
    std::string locate(std::string_view name) const;

private:
    friend class FileWriter;
    std::string locateForWriting(std::string_view name) const;

    std::string root;
    Access access;
};

/// Writes a file piece by piece. It is renamed into place once it is complete.
class FileWriter {
public:
    FileWriter(const Folder& folder, std::string_view name);
    /// An unfinished file leaves nothing behind.
    ~FileWriter();
    FileWriter(const FileWriter&) = delete;
    FileWriter& operator=(const FileWriter&) = delete;

    bool write(const void* data, std::size_t size);
    bool finish();

private:
    bool fail();

    std::string target;
    std::string temporary;
    std::FILE* file = nullptr;
};

}  // namespace engine
