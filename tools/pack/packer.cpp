/*
 * Gathers a folder's files under lower-case names and writes a header, a table of names, offsets
 * and sizes, and then the contents. Table and contents walk the same sorted map, which makes the
 * offsets fit. The archive grows under a second name and replaces the old one only when it is
 * complete.
 */
#include "tools/pack/packer.h"

#include <cstdint>
#include <fstream>
#include <map>

namespace fs = std::filesystem;

// Four bytes, lowest first. Higher bits are lost, so WriteArchive refuses offsets beyond them.
static void PutNumber(std::ostream& out, uint64_t number) {
    for (int shift = 0; shift < 32; shift += 8) out.put(char(number >> shift));
}

// Member name -> file. The engine knows its files by lower-case names.
static std::string FindMembers(const fs::path& folder, const fs::path& archive,
                               std::map<std::string, fs::path>* members) {
    std::error_code failed;
    for (fs::recursive_directory_iterator next(folder, failed), end; next != end; next.increment(failed)) {
        const fs::path&   file = next->path();
        const std::string own = file.filename().string();
        if (next->is_directory()) {
            if (own == ".svn" || own == ".cvs") next.disable_recursion_pending();
            continue;
        }
        std::error_code ignored;
        // Fails while there is no archive yet; the file then counts as a different one.
        if (fs::equivalent(file, archive, ignored)) continue; // packed in place before
        std::string name = file.lexically_relative(folder).generic_string();
        // Found anywhere in the name, so a leftover ".qkp.new" is refused too.
        if (own.find(".qkp") != std::string::npos)
            return name + ": an archive cannot stand inside another one";
        // The table keeps the length in one byte.
        if (name.size() > 255) return name + ": the name is longer than 255 bytes";
        for (char& c : name)
            if (c >= 'A' && c <= 'Z') c = char(c - 'A' + 'a');
        if (!members->emplace(name, file).second)
            return name + ": two files differ only in upper and lower case";
    }
    return failed ? folder.string() + ": " + failed.message() : std::string();
}

static std::string WriteArchive(const std::map<std::string, fs::path>& members, const fs::path& archive) {
    // The header has 4 + 4 bytes, an entry 1 for the length, the name and 4 + 4. A lone "a.txt"
    // thus starts at 8 + 9 + 5 = 22.
    uint64_t offset = 8;
    for (const auto& [name, file] : members) offset += 9 + name.size();

    std::ofstream out(archive, std::ios::binary);
    out << "QKPK";
    PutNumber(out, members.size());
    for (const auto& [name, file] : members) {
        const uint64_t size = fs::file_size(file);
        out.put(char(name.size())) << name;
        PutNumber(out, offset);
        PutNumber(out, size);
        offset += size;
        if (offset > UINT32_MAX) return "more than 4 GiB do not fit into one archive";
    }
    for (const auto& [name, file] : members)
        if (fs::file_size(file) > 0 && !(out << std::ifstream(file, std::ios::binary).rdbuf()))
            return file.string() + ": cannot be copied";
    // Sizes were read before the contents, so a different total means the table no longer fits.
    if (uint64_t(out.tellp()) != offset) return "a file changed while it was packed";
    // Closing writes the rest of the buffer, whose failure the next line reports.
    out.close();
    return out ? std::string() : archive.string() + ": cannot be written";
}

std::string PackFolder(const fs::path& folder, const fs::path& archive) {
    std::map<std::string, fs::path> members;
    std::string                     error = FindMembers(folder, archive, &members);
    if (!error.empty()) return error;

    const fs::path  beside = archive.string() + ".new";
    std::error_code failed;
    error = WriteArchive(members, beside);
    if (error.empty()) fs::rename(beside, archive, failed);
    if (failed) error = archive.string() + ": " + failed.message();
    // The reason is already in error, so the result of the removal is not looked at.
    if (!error.empty()) fs::remove(beside, failed);
    return error;
}
