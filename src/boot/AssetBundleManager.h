#pragma once

#include "boot/VDBundleInfo.h"
#include "engine/Engine.h"

#include <functional>
#include <vector>

/// Fetches the game's content when the program starts: first the configuration file, then every bundle that
/// is not in the cache. All bundles stay open, in the global state. What went wrong comes as a number below 0.
class AssetBundleManager : public Component {
public:
    enum CDN_TYPE { Korea, Taiwan, Global };
    static constexpr int32_t REQ_DELAY_THRESHOLD = 120; // seconds for one bundle, with all its attempts
    static constexpr int32_t NoRoom = -5;               // what went wrong: the disk is too full for the bundles
    static constexpr const char* BUNDLE_CTRL_FILE_NAME = "Android";
    static constexpr const char* SeenTitle = "GameUseServicePanel"; // a setting: 1 once the player has come there

    /// Of the present patch scene.
    static inline Ref<AssetBundleManager> instance;

    /// Where the content is, with a '/' at the end: the start options content.url and content.test.url, or
    /// .korea and .global behind them for the other servers. An address without a scheme is one of https.
    static std::string CDN_AddressString(int32_t type);
    static std::string CDN_Test_AddressString(int32_t type);
    static std::string mURL_02();

    /// Reads the versions and the locate server's address. Without the file the former ones stay.
    Routine DownloadConfigFile();
    /// Asks the player for consent, if he has never come to the title, then loads all bundles; 0 tells of success.
    /// Ends at once when the server has already been silent.
    void DownloadAssetBundles(std::function<void(int32_t)> onDownloadComplete);
    void StartBundleDownload();

    /// Adds the bundles that are packed with the program, which then need no download.
    void LoadStreamingBundleList();

    /// In the line below the logo; 0 for none.
    void ShowStatus(int32_t text);

    static void Describe(Description& d);

private:
    void Created() override { instance = this; }

    Routine DownloadBundleManifestFile();
    Routine DownloadBundleSizeFile();
    void ReadSizes(const std::string& text);
    int64_t MissingBytes(); // of the bundles that are not in the cache
    void CheckBundles();
    void StartToLoadBundles();
    Routine LoadBundles();
    Routine LoadTitle();
    void OpenPackedBundles();
    void ForgetOldBundles() const;
    void CleanupBundles();

    void InitProgress();
    void UpdateProgress(float rate);
    void OnError(int32_t errNo, const std::string& errString);

    Ref<SceneObject> ProgressParent, GoConnectText, RootUI;
    Ref<Label> ProgressByteLabel, TextLabel;
    Ref<ProgressBar> slider;

    std::function<void(int32_t)> _OnDownloadComplete;
    std::vector<VDBundleInfo> mAssetBundleList, mStreamingBundleList;
    bool mBundleLoadCompleted = false, serverIsSilent = false;
};
