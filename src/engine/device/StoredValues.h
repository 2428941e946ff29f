#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

/// Values by name that outlive the program. Every change is in the file before the call returns, and a
/// damaged file still gives all that can be read. Any text is a name.
class StoredValues {
public:
    /// Reads the file, if there is one.
    explicit StoredValues(std::string path);

    // A value that is missing, or of another type, gives the fallback.
    int32_t Int(std::string_view key, int32_t fallback = 0) const { return Get(key, fallback); }
    float Float(std::string_view key, float fallback = 0) const { return Get(key, fallback); }
    std::string Text(std::string_view key, std::string fallback = {}) const { return Get(key, std::move(fallback)); }
    bool Has(std::string_view key) const { return values.contains(key); }

    void Set(std::string_view key, int32_t value) { Put(key, value); }
    void Set(std::string_view key, float value) { Put(key, value); }
    void Set(std::string_view key, std::string_view value) { Put(key, std::string(value)); }
    void Set(std::string_view key, const char* value) { Put(key, std::string(value)); }
    void Delete(std::string_view key);

    const std::string& Path() const { return path; }

private:
    using Value = std::variant<int32_t, float, std::string>;

    template <class T> T Get(std::string_view key, T fallback) const {
        auto found = values.find(key);
        const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
        return value ? *value : fallback;
    }
    void Put(std::string_view key, Value value);
    void Read();
    void Write() const;

    std::string path;
    std::map<std::string, Value, std::less<>> values;
};

} // namespace engine
