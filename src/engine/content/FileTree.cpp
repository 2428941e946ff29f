/*
 * Gives a folder and a zip archive the same face: a sorted list of paths fixed at opening, and
 * reading by index into it. Open takes a directory as a Folder and maps anything else for Zip,
 * while Unpack hands Zip bytes from memory. The archive reads straight from those bytes, so a
 * shared keeper holds them as long as the tree lives.
 */
#include "engine/content/FileTree.h"

#include "engine/base/Failure.h"
#include "engine/base/Files.h"
#include "engine/content/MappedFile.h"

#include <filesystem>
#include <zip.h>

namespace engine {
namespace {

namespace fs = std::filesystem;

// In bytes, 256 MiB for one unpacked zip entry; Folder does not check it.
constexpr uint64_t LargestFile = 256 << 20;

class Folder : public FileTree {
public:
    explicit Folder(fs::path root) : root(std::move(root)) {
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(this->root))
            if (entry.is_regular_file())
                paths.push_back(entry.path().lexically_relative(this->root).generic_string());
        // Directories list their entries in no fixed order. Sorting makes the indices repeatable,
        // and with them which of two equal file names a Bundle prefers.
        std::sort(paths.begin(), paths.end());
    }

    std::string Read(size_t index) override {
        const std::string path = root / paths[index];
        if (std::optional<std::string> bytes = ReadFile(path))
            return std::move(*bytes);
        throw Failure(path + " cannot be read");
    }

private:
    fs::path root;
};

class Zip : public FileTree {
public:
    /// `keeper` holds the bytes.
    Zip(const std::string& name, std::string_view bytes, std::shared_ptr<const void> keeper)
        : keeper(std::move(keeper)) {
        if (bytes.empty()) // which the library takes for a zip file without files
            throw Failure(name + " is empty");
        zip_error_t error;
        zip_error_init(&error);
        // The 0 leaves ownership with the keeper: the library neither copies nor frees the bytes.
        zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, &error);
        archive = source ? zip_open_from_source(source, ZIP_RDONLY, &error) : nullptr;
        if (!archive) {
            // Copied before zip_error_fini, which may free the text. The source is still ours
            // after a failed open; a successful one hands it to the archive.
            std::string reason = zip_error_strerror(&error);
            zip_error_fini(&error);
            zip_source_free(source);
            throw Failure(name + ": " + reason);
        }
        // Sorts the names and keeps the first of duplicates. Both lists are then filled in step:
        // entries "b.png", "a/", "a/c.png" give the paths "a/c.png", "b.png" and the places 2, 0.
        std::map<std::string, zip_int64_t> places;
        for (zip_int64_t i = 0; i < zip_get_num_entries(archive, 0); ++i)
            if (const char* name = zip_get_name(archive, i, 0); name && *name && !std::string_view(name).ends_with('/'))
                places.emplace(name, i);
        for (const auto& [name, place] : places) {
            paths.push_back(name);
            entries.push_back(place);
        }
    }
    // Closes without writing. The keeper is a member and so outlives this call.
    ~Zip() override { zip_discard(archive); }

    std::string Read(size_t index) override {
        zip_stat_t facts;
        if (zip_stat_index(archive, entries[index], 0, &facts) != 0)
            Fail();
        if (facts.comp_method != ZIP_CM_STORE && facts.comp_method != ZIP_CM_DEFLATE)
            throw Failure("packed in a way that is not supported");
        // Deflate never shrinks below a thousandth, so a file that claims more lies about its size.
        if (facts.size > LargestFile || facts.size / 1100 > facts.comp_size)
            throw Failure("too large");

        std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> entry(zip_fopen_index(archive, entries[index], 0),
                                                                zip_fclose);
        if (!entry)
            Fail();
        std::string bytes(facts.size, '\0');
        zip_int64_t got = zip_fread(entry.get(), bytes.data(), bytes.size());
        char beyond; // the checksum is compared only at the end
        // Past the end, 0 means that the data stopped where it should and the checksum agreed; 1
        // is more data than claimed, -1 an error.
        if (got != zip_int64_t(bytes.size()) || zip_fread(entry.get(), &beyond, 1) != 0)
            throw Failure("damaged");
        return bytes;
    }

private:
    [[noreturn]] void Fail() { throw Failure(zip_error_strerror(zip_get_error(archive))); }

    std::shared_ptr<const void> keeper;
    zip_t* archive = nullptr;
    std::vector<zip_int64_t> entries; // the place in the archive of each path
};

} // namespace

std::unique_ptr<FileTree> FileTree::Open(const std::string& folderOrZip) {
    if (fs::is_directory(folderOrZip))
        return std::make_unique<Folder>(folderOrZip);
    const auto file = std::make_shared<MappedFile>(folderOrZip);
    return std::make_unique<Zip>(folderOrZip, file->Bytes(), file);
}

std::unique_ptr<FileTree> FileTree::Unpack(std::string zip) {
    // Moved to its final place before the view is taken, as moving a string can change where its
    // bytes lie.
    const auto kept = std::make_shared<const std::string>(std::move(zip));
    return std::make_unique<Zip>("the zip file", *kept, kept);
}

} // namespace engine
