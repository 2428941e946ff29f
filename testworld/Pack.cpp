#include "testworld/Pack.h"

#include "engine/base/Failure.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "engine/content/Hash128.h"
#include "engine/content/MappedFile.h"
#include "testworld/PlainTemplate.h"

#include <filesystem>
#include <fstream>
#include <sstream>
#include <zip.h>

namespace testworld {
namespace {

namespace fs = std::filesystem;
using engine::Failure;
using engine::Hash128;

/// The names that the client asks for.
constexpr const char* Platform = "Android";
constexpr const char* SizeList = "BundleSize";
constexpr const char* Configuration = "app_cfg.txt";
constexpr const char* ScreenBundle = "uiprefab";

/// Leaves a file alone that has this text already.
void Update(const fs::path& file, const std::string& text) {
    // A missing file yields no text at all, which differs even from an empty one, so it gets
    // written.
    if (engine::ReadFile(file) == text)
        return;
    std::ofstream written(file, std::ios::binary); // there is no need to wait for the disk: packing can be repeated
    if (!(written << text).flush())
        throw Failure(file.string() + " cannot be written");
}

/// What goes into a zip file: each path in it, and the file on disk.
using Files = std::map<std::string, fs::path>;

// The keys are relative to the folder, with forward slashes, as paths in a zip file are. A missing
// folder counts as an empty one.
Files FilesIn(const fs::path& folder) {
    Files files;
    if (!fs::exists(folder))
        return files;
    for (auto entry = fs::recursive_directory_iterator(folder); entry != fs::recursive_directory_iterator(); ++entry) {
        // A folder whose name starts with a dot is not entered either, so nothing below it is
        // packed.
        if (entry->path().filename().string().starts_with('.'))
            entry.disable_recursion_pending();
        else if (entry->is_regular_file())
            files[entry->path().lexically_relative(folder).generic_string()] = entry->path();
    }
    return files;
}

/// Changes whenever one of the files does.
std::string StateOf(const Files& files) {
    // Takes path, size and time of change instead of the contents, which would all have to be
    // read. The map is sorted, so the same files give the same text whatever order the disk lists
    // them in.
    std::ostringstream state;
    for (const auto& [path, file] : files)
        state << path << '\n'
              << fs::file_size(file) << ' ' << fs::last_write_time(file).time_since_epoch().count() << '\n';
    return Hash128::Of(state.str()).Text();
}

void WriteZip(const fs::path& target, const Files& files) {
    int code = 0;
    zip_t* zip = zip_open(target.c_str(), ZIP_CREATE | ZIP_TRUNCATE, &code);
    bool good = zip;
    for (auto file = files.begin(); good && file != files.end(); ++file) {
        // This only notes the file; its bytes are read in zip_close, so the files must stay in
        // place until then.
        zip_source_t* source = zip_source_file(zip, file->second.c_str(), 0, -1);
        zip_int64_t place = source ? zip_file_add(zip, file->first.c_str(), source, ZIP_FL_ENC_UTF_8) : -1;
        // Pictures and sounds are compressed as they are.
        bool compressed = std::set<std::string>{".png", ".jpg", ".ogg"}.contains(file->second.extension());
        // With the disk's own times in it, a zip of unchanged contents could get other bytes, and
        // so another hash in the manifest.
        good = place >= 0 && zip_set_file_compression(zip, place, compressed ? ZIP_CM_STORE : ZIP_CM_DEFLATE, 0) == 0 &&
               zip_file_set_dostime(zip, place, 0, 1 << 5 | 1, 0) == 0; // the first day that zip files know
    }
    // The zip is written here. When that fails the handle remains open, which is why it is
    // discarded below.
    if (good && zip_close(zip) == 0)
        return;
    std::string reason = zip ? zip_strerror(zip) : "cannot be written";
    if (zip)
        zip_discard(zip);
    throw Failure(target.string() + ": " + reason);
}

/// Writes bundles that changed, and remembers what they were made from.
class Packer {
public:
    explicit Packer(const fs::path& target) : target(target) {
        fs::create_directories(target / Platform);
        std::ifstream list(target / StateList);
        // The state comes first because it has no blanks; the rest of the line is the file, which
        // may have some.
        for (std::string state, file; list >> state && std::getline(list >> std::ws, file);)
            known[file] = state;
    }

    void Zip(const std::string& file, const Files& files) {
        std::string state = StateOf(files);
        states[file] = state;
        // A file not known yet gets an empty state here, which equals no hash, so it is packed.
        // One that was deleted from the target is packed again too.
        if (known[file] != state || !fs::exists(target / file))
            WriteZip(target / file, files);
    }

    /// Ends the work: what the last time made and this time did not is removed.
    void Finish() {
        std::string list;
        for (const auto& [file, state] : states)
            list += state + " " + file + "\n";
        // A bundle whose content has gone was not zipped in this run, has no new state, and loses
        // its file here.
        for (const auto& [file, state] : known)
            if (!states.contains(file))
                fs::remove(target / file);
        // Written at the very end: a run that fails earlier leaves the old states, and the next
        // one compares with those.
        Update(target / StateList, list);
    }

private:
    static constexpr const char* StateList = "packed.txt";
    fs::path target;
    std::map<std::string, std::string> known, states; // by file
};

/// "E_{001,003}.ogg" as "E_001.ogg" and "E_003.ogg". $1 stands for what the first braces gave, $2 for the second.
std::vector<std::string> Names(const std::string& pattern, int place = 1) {
    // Without a complete pair of braces the end is npos, and the pattern is its own single name.
    // This also ends the recursion.
    const size_t begin = pattern.find('{'), end = pattern.find('}', begin);
    if (end == pattern.npos)
        return {pattern};
    std::vector<std::string> names;
    for (const std::string& choice : engine::Split(pattern.substr(begin + 1, end - begin - 1), ',')) {
        // The choice is put in for its $ number before the rest is expanded: "{a,b}/$1_{1,2}"
        // becomes "a" with "/a_{1,2}", then "a/a_1", "a/a_2", "b/b_1" and "b/b_2".
        const std::string behind = engine::Replace(pattern.substr(end + 1), "$" + std::to_string(place), choice);
        for (const std::string& rest : Names(behind, place + 1))
            names.push_back(pattern.substr(0, begin) + choice + rest);
    }
    return names;
}

/// What the list of stand-ins puts into each bundle.
std::map<std::string, Files> StandIns(const fs::path& content) {
    std::map<std::string, Files> bundles;
    std::ifstream list(content / "stand-ins.txt");
    for (std::string file, pattern; list >> file >> pattern;)
        for (const std::string& name : Names(pattern)) {
            // What stands before the first slash names the bundle, the rest is the path within it:
            // "voices/x/E_001.ogg" goes into "voices" as "x/E_001.ogg".
            const size_t slash = name.find('/');
            bundles[name.substr(0, slash)][name.substr(slash + 1)] = content / file;
        }
    return bundles;
}

std::set<std::string> BundleNames(const fs::path& folder, const std::map<std::string, Files>& standIns) {
    // Always present, even without a folder, since plain screens may be all that it holds.
    std::set<std::string> names{ScreenBundle};
    for (const auto& [name, files] : standIns)
        names.insert(name);
    if (fs::exists(folder))
        for (const fs::directory_entry& entry : fs::directory_iterator(folder))
            if (entry.is_directory())
                names.insert(entry.path().filename());
    // Files with these names are written into the same folder as the bundles and would overwrite
    // one another.
    for (const char* taken : {Platform, SizeList, Configuration})
        if (names.contains(taken))
            throw Failure(std::string(taken) + ": no bundle can have this name");
    return names;
}

/// Screens without a file of their own get a plain one, made from what their classes say of themselves.
void AddPlainTemplates(Files& files, const Files& resources, const fs::path& folder) {
    fs::create_directories(folder);
    for (const engine::ClassInfo* info : DescribedClasses()) {
        const std::string name = info->name + ".prefab";
        if (files.contains(name) || resources.contains(std::string(ScreenBundle) + "/" + name))
            continue;
        // An unchanged screen keeps its time of change through Update, so it does not cause the
        // bundle to be packed again.
        Update(folder / name, PlainTemplate(*info));
        files[name] = folder / name;
    }
}

} // namespace

void Pack(const std::string& content, const std::string& target) {
    fs::path from(content), served = fs::path(target) / Platform;
    if (!fs::is_directory(from))
        throw Failure(content + ": no such folder");
    Packer packer(target);
    const Files resources = FilesIn(from / "resources");
    if (!resources.empty())
        packer.Zip("resources.zip", resources);

    std::string manifest, sizes = "name,size\n";
    std::map<std::string, Files> standIns = StandIns(from);
    for (const std::string& name : BundleNames(from / "bundles", standIns)) {
        fs::path file = served / name;
        Files files = FilesIn(from / "bundles" / name);
        if (name == ScreenBundle)
            AddPlainTemplates(files, resources, fs::path(target) / "plain");
        files.merge(standIns[name]); // all others go before
        if (files.empty())
            continue;
        packer.Zip(fs::path(Platform) / name, files);
        // Hash and size are those of the zip file as served, so they are taken after Zip, whether
        // it wrote the file or left it.
        manifest += Hash128::Of(engine::MappedFile(file).Bytes()).Text() + " " + name + "\n";
        sizes += name + "," + std::to_string(fs::file_size(file)) + "\n";
    }
    Update(fs::path(target) / "bundles.manifest", manifest);
    // The manifest must be on disk by now, because Zip looks at its size and time.
    packer.Zip(fs::path(Platform) / Platform, {{"bundles.manifest", fs::path(target) / "bundles.manifest"}});
    Update(served / SizeList, sizes);
    if (std::optional<std::string> configuration = engine::ReadFile(from / Configuration))
        Update(served / Configuration, *configuration);
    for (const auto& [name, file] : FilesIn(from / "pages")) {
        const fs::path page = fs::path(target) / "Pages" / name;
        fs::create_directories(page.parent_path());
        Update(page, engine::ReadFile(file).value());
    }
    // Has to follow the last Zip, as a file not zipped by now would be removed.
    packer.Finish();
}

} // namespace testworld
