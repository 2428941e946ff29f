#pragma once

#include "engine/base/Ref.h"

#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// Something loaded from a content file: a texture, an atlas, a clip, a sound, a text, a template. It
/// belongs to the source that loaded it and ends with it; references to it then test false.
class Asset : public Tracked {
public:
    virtual ~Asset() = default;
    /// The name of its file, without folder and ending.
    const std::string& AssetName() const { return assetName; }
    /// Whether anybody refers to it or to a part of it.
    virtual bool InUse() const { return References() > 0; }

private:
    friend class AssetSource;
    std::string assetName;
};

/// A set of content files: the packed resources, or one bundle.
///
/// A kind of asset is a class derived from Asset with
///     static constexpr std::string_view Endings = ".png .jpg"; // tried in this order when a name has none
///     static std::unique_ptr<Kind> Read(const std::string& name, std::string_view bytes, AssetSource& home);
/// where Read throws Failure when the bytes are no good: the file and the reason are logged, and the
/// asset is missing.
class AssetSource {
public:
    virtual ~AssetSource() = default;

    /// By name or path, without regard to letter case, with or without its ending. Loaded once, then shared.
    template <class Kind> Ref<Kind> Load(std::string_view name) {
        return static_cast<Kind*>(
            Find(name, Kind::Endings,
                 [](const std::string& file, std::string_view bytes, AssetSource& home) -> std::unique_ptr<Asset> {
                     return Kind::Read(file, bytes, home);
                 }));
    }

protected:
    using Reader = std::unique_ptr<Asset> (*)(const std::string& file, std::string_view bytes, AssetSource& home);
    virtual Asset* Find(std::string_view name, std::string_view endings, Reader reader) = 0;
    static void SetName(Asset& asset, std::string name) { asset.assetName = std::move(name); }
};

} // namespace engine
