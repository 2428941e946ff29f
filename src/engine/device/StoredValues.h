#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

/// Values by name that outlive the program. Every change is on the disk before the call returns, which takes
/// its time: never change one with every step of a drag. A damaged file still gives all that can be read. Any
/// text is a name. Several programs may share the file: each changes only what it sets.
class StoredValues {
public:
    /// Reads the file, if there is one.
    explicit StoredValues(std::string path);

    // A value that is missing, or of another type, gives the fallback.
    int32_t Int(std::string_view key, int32_t fallback = 0) const { return Get(key, fallback); }
    float Float(std::string_view key, float fallback = 0) const { return Get(key, fallback); }
    std::string Text(std::string_view key, std::string fallback = {}) const { return Get(key, std::move(fallback)); }
    bool Has(std::string_view key) const { return values.contains(key); }

    // Each tells whether the value is stored. Until the program ends it holds anyway, and is tried again with the
    // next change.
    bool Set(std::string_view key, int32_t value) { return Change(key, value); }
    bool Set(std::string_view key, float value) { return Change(key, value); }
    bool Set(std::string_view key, std::string_view value) { return Change(key, std::string(value)); }
    bool Set(std::string_view key, const char* value) { return Change(key, std::string(value)); }
    bool Delete(std::string_view key) { return Change(key, {}); }

    /// Takes over what other programs have changed since.
    void Refresh();

    /// Changes made while one of these lives are written together when it ends.
    class Together {
    public:
        explicit Together(StoredValues& store) : store(store) { ++store.held; }
        ~Together() {
            if (--store.held == 0)
                store.Save();
        }
        Together(const Together&) = delete;
        Together& operator=(const Together&) = delete;

    private:
        StoredValues& store;
    };

    const std::string& Path() const { return path; }

private:
    using Value = std::variant<int32_t, float, std::string>;
    using Values = std::map<std::string, Value, std::less<>>;

    template <class T> T Get(std::string_view key, T fallback) const {
        auto found = values.find(key);
        const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
        return value ? *value : fallback;
    }
    bool Change(std::string_view key, std::optional<Value> value);
    bool Save();
    bool Read();
    void TakeUnsaved();
    bool Write() const;

    std::string path;
    Values values;
    std::map<std::string, std::optional<Value>, std::less<>> unsaved; // nothing: deleted
    int held = 0;
};

} // namespace engine
