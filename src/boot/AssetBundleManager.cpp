/*
 * Brings the game's bundles from the content server into the global map of open bundles.
 * DownloadConfigFile reads versions and addresses on its own; DownloadAssetBundles then leads
 * through consent, manifest, size list and a check of cache and disk to LoadBundles, which opens
 * one bundle after another. These steps share two lists, one of the server's bundles and one of
 * those packed with the program. A download that fails ends in OnError, which passes a negative
 * number to the stored callback, while a finished one passes 0.
 */
#include "boot/AssetBundleManager.h"

#include "assets/AssetLoad.h"
#include "boot/S16_APP_CONFIG.h"
#include "core/CoroutineUtils.h"
#include "core/Debug.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDCSV.h"
#include "core/VDINI.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/content/BundleCache.h"
#include "engine/content/Http.h"
#include "engine/content/Manifest.h"
#include "engine/content/Resources.h"
#include "engine/device/Settings.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/framework/Widgets.h"
#include "ui/menu/events/UIBundleDownloadPopup.h"

#include <algorithm>

using namespace engine;

namespace {

// The type picks the ending of the option's name: for "content.url", 0 reads "content.url.korea",
// 1 reads "content.url" and 2 reads "content.url.global". A type outside 0 to 2 gives an empty
// string.
std::string Address(const std::string& option, int32_t type) {
    constexpr const char* Servers[] = {".korea", "", ".global"};
    if (type < 0 || type >= int32_t(std::size(Servers)))
        return {};
    const std::string address = StartOption(option + Servers[type]);
    return address.empty() || address.find("://") != address.npos ? address : "https://" + address;
}

} // namespace

std::string AssetBundleManager::CDN_AddressString(int32_t type) {
    return Address("content.url", type);
}

std::string AssetBundleManager::CDN_Test_AddressString(int32_t type) {
    return Address("content.test.url", type);
}

// Takes the test address when the live one is switched off or not set. The folder name is appended
// directly, so the address has to end in '/' itself.
std::string AssetBundleManager::mURL_02() {
    const std::string live = S00_APP_DEF::CDN_LIVE_ADDRESS_CHECK ? CDN_AddressString(Taiwan) : "";
    return (live.empty() ? CDN_Test_AddressString(Taiwan) : live) + BUNDLE_CTRL_FILE_NAME + "/";
}

// The configuration file

Routine AssetBundleManager::DownloadConfigFile() {
    ShowStatus(1);
    const std::shared_ptr<Transfer> transfer = Get(mURL_02() + "app_cfg.txt");
    co_await Until(transfer);
    // Noted before the error return below, because DownloadAssetBundles looks at it later to give
    // up without another request.
    serverIsSilent = transfer->Silent();
    if (!transfer->Error().empty()) {
        Debug::LogErrorFormat("AssetBundleManager> ERROR({0}) {1}", -1, transfer->Error());
        co_return;
    }
    VDINI file;
    file.Load(transfer->Body());
    S16_APP_CONFIG::APP_VER = ParseInt(file.GetVal("app_info", "ver"), 0);
    S16_APP_CONFIG::SetBUNDLE_VER(ParseInt(file.GetVal("bundle_Info", "ver"), 0));
    const std::string name = file.GetVal("LocateDNS_Info", "Info"), address = file.GetVal("LocateIP_Info", "Info");
    if (name.empty() && address.empty())
        co_return; // a file that names no server at all leaves those that are known
    // One of the two is enough, and both are replaced together. A file with only an IP address
    // thus clears the former domain, so that old and new values are not mixed.
    S00_APP_DEF::mLocateDomain = name;
    S00_APP_DEF::mIPAddress = address;
}

// The list of bundles

void AssetBundleManager::DownloadAssetBundles(std::function<void(int32_t)> onDownloadComplete) {
    _OnDownloadComplete = std::move(onDownloadComplete);
    CleanupBundles();
    // Ends what an earlier call may still have under way, so that two downloads do not fill the
    // same lists.
    StopRoutines();
    // Without bundles there is nothing to fetch, and the callback gets the result of
    // GetLocateInfo_2 in place of this class's own numbers.
    if (!S00_APP_DEF::ASSET_BUNDLE_MODE)
        return _OnDownloadComplete(Network().GetLocateInfo_2());
    if (serverIsSilent)
        return OnError(-1, "the content server says nothing");
    if (Settings().Int(SeenTitle) == 1)
        return StartBundleDownload();
    ShowStatus(0);
    // The download pauses here until StartBundleDownload is called, which GameUseServicePanel does
    // through the static instance once the player has agreed.
    Copy(AssetLoad::LoadResource<Template>("TITLE/GameUseAgreePanel"), RootUI);
}

void AssetBundleManager::StartBundleDownload() {
    ShowStatus(1);
    mAssetBundleList.clear();
    mStreamingBundleList.clear();
    mBundleLoadCompleted = false;
    Run(DownloadBundleManifestFile());
}

Routine AssetBundleManager::DownloadBundleManifestFile() {
    const std::shared_ptr<BundleRequest> request =
        RequestBundle(BUNDLE_CTRL_FILE_NAME, mURL_02() + BUNDLE_CTRL_FILE_NAME);
    co_await Until(request);
    const std::unique_ptr<Bundle> bundle = request->Take();
    const Ref<Manifest> manifest = bundle ? bundle->Load<Manifest>("bundles") : Ref<Manifest>();
    if (!manifest) {
        OnError(-1, bundle ? "there is no manifest" : request->Error());
        co_return;
    }
    // Names and hashes are copied, since the control bundle belongs to this routine and goes away
    // with it.
    for (const Manifest::Entry& entry : manifest->Entries())
        mAssetBundleList.push_back({entry.name, entry.hash});
    co_await DownloadBundleSizeFile();
}

Routine AssetBundleManager::DownloadBundleSizeFile() {
    const std::shared_ptr<Transfer> transfer = Get(mURL_02() + "BundleSize");
    co_await Until(transfer);
    if (!transfer->Error().empty()) {
        OnError(-1, transfer->Error());
        co_return;
    }
    ReadSizes(transfer->Body());
    ShowStatus(0);
    CheckBundles();
}

// Expects a name and a size in each row. A name that the manifest lacks only causes a warning, but
// a row that is too short makes at() throw and ends the reading: if row 3 fails, the sizes from
// rows 0 to 2 stay. The row counter stands outside the try block so that the log can tell where it
// stopped.
void AssetBundleManager::ReadSizes(const std::string& text) {
    VDCSV list;
    list.Load(text);
    size_t row = 0;
    try {
        for (; row < list.Rows.size(); ++row) {
            const std::vector<std::string>& cells = list.Rows[row];
            const auto bundle = std::ranges::find(mAssetBundleList, cells.at(0), &VDBundleInfo::BundleName);
            if (bundle != mAssetBundleList.end())
                bundle->BundleSize = ParseInt(cells.at(1));
            else
                Debug::LogWarning(Format("DownloadBundleSizeFile> BundleInfo({0}) not found!!", cells[0]));
        }
    } catch (const std::exception& failure) {
        Debug::LogErrorFormat("DownloadBundleSizeFile> ERROR({0})!! {1}", row, failure.what());
    }
}

// Also refreshes the Cached mark of each bundle on the way. With bundles of 300 and 500 bytes, of
// which the first is cached, the result is 500. StartToLoadBundles asks again after a failure, so
// what has reached the cache by then no longer counts.
int64_t AssetBundleManager::MissingBytes() {
    int64_t size = 0;
    for (VDBundleInfo& bundle : mAssetBundleList) {
        bundle.Cached = BundleCached(mURL_02() + bundle.BundleName, bundle.BundleHash);
        size += bundle.Cached ? 0 : bundle.BundleSize;
    }
    return size;
}

void AssetBundleManager::CheckBundles() {
    const int64_t size = MissingBytes();
    // With no bytes to fetch the player is not asked, yet the loading still runs, because cached
    // bundles have to be opened too.
    if (size == 0)
        return StartToLoadBundles();
    if (!RoomForBundles(size))
        return OnError(NoRoom, "");
    const Ref<SceneObject> popup = Copy(AssetLoad::LoadResource<Template>("TITLE/BundleDownloadPopup"), RootUI);
    // The popup gets the number of bytes and the method to go on with; nothing is loaded from here
    // until it calls that.
    popup->Get<UIBundleDownloadPopup>()->Open(size, {this, &AssetBundleManager::StartToLoadBundles});
}

// The bundles

void AssetBundleManager::StartToLoadBundles() {
    mBundleLoadCompleted = false;
    CoroutineUtils::StartThrowingCoroutine(*this, LoadBundles(), [this](const std::exception* failure) {
        if (failure)
            Debug::LogErrorFormat("AssetBundleManager.StartToLoadBundles> ERROR! - {0}", failure->what());
        else
            Debug::Log("AssetBundleManager.StartToLoadBundles> Success!");
        // The flag decides, not the exception: one thrown after the bundles are open is only
        // logged. Otherwise -4 means that the routine ended early without an exception, NoRoom
        // that the disk cannot take what is still missing, and -3 any other failure.
        if (!mBundleLoadCompleted)
            OnError(!failure ? -4 : RoomForBundles(MissingBytes()) ? -3 : NoRoom, "");
    });
}

Routine AssetBundleManager::LoadBundles() {
    constexpr double betweenUpdates = 0.03;
    InitProgress();
    co_await NextFrame();

    // Starting 0.03 below zero lets the first bundle pass the test below at any clock time above
    // 0, so the bar moves at once. Later updates come at least 0.03 seconds apart.
    double updated = -betweenUpdates;
    // Packed bundles count in the total although the loop below does not open them: with 8 from
    // the server and 2 packed, it ends at 80% and the rest follows in one step.
    const size_t total = mAssetBundleList.size() + mStreamingBundleList.size();
    for (size_t i = 0; i < mAssetBundleList.size(); ++i) {
        if (RealTime() - updated > betweenUpdates) {
            UpdateProgress(float(i + 1) / float(total));
            updated = RealTime();
        }
        // A copy, so that the values stay good across the waits below, whatever happens to the
        // list.
        const VDBundleInfo info = mAssetBundleList[i];
        const double began = RealTime();
        // Tries once a second until the bundle is there. The limits are looked at only after a
        // failed attempt: more than 120 seconds since the first one, or too little room on the
        // disk, throws and so ends the whole loading.
        for (;;) {
            const std::shared_ptr<BundleRequest> request =
                RequestBundle(info.BundleName, mURL_02() + info.BundleName, info.BundleHash, uint64_t(info.BundleSize));
            if (!request->Done()) // one from the cache costs no frame
                co_await Until(request);
            if (std::unique_ptr<Bundle> bundle = request->Take()) {
                ::Global().New_AssetBundles[info.BundleName] = std::move(bundle);
                break;
            }
            if (RealTime() - began > REQ_DELAY_THRESHOLD || !RoomForBundles(info.BundleSize))
                throw Failure(info.BundleName + " keeps failing: " + request->Error());
            co_await RealSeconds(1);
        }
    }
    // The server's bundles are all open by now, so they win over packed ones of the same name, and
    // the cache can drop what the list no longer names.
    OpenPackedBundles();
    ForgetOldBundles();

    // Set before the waits and the callback, so that a later exception does not report an error on
    // top of the success.
    mBundleLoadCompleted = true;
    UpdateProgress(1);
    // Not awaited: the screens load during the pauses that follow, which last 1.5 seconds
    // together.
    Run(LoadTitle());
    co_await Seconds(1);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, ProgressParent);
    ShowStatus(2);
    co_await Seconds(0.5);
    _OnDownloadComplete(0);
}

/// What the title needs in its first frame, while the player has to wait anyway.
Routine AssetBundleManager::LoadTitle() {
    for (const char* screen :
         {"CharacterSelectBG_Obj", "BGPanel", "LOGINPanel", "TITLEPanel", "CHARSELECTPanel", "COMMONPanel"}) {
        // One screen a frame, so that the display can be drawn between two of them.
        co_await NextFrame();
        AssetLoad::UIPrefabLoad(screen);
    }
}

// Keeps pairs of address and hash, so an older copy of a bundle under another hash is not on the
// list. The addresses have to be built just as LoadBundles builds them, or the current bundles
// would not match.
void AssetBundleManager::ForgetOldBundles() const {
    std::vector<std::pair<std::string, Hash128>> listed;
    for (const VDBundleInfo& bundle : mAssetBundleList)
        listed.emplace_back(mURL_02() + bundle.BundleName, bundle.BundleHash);
    KeepOnlyBundles(listed);
}

// The map owns the bundles, so this destroys them all. Until they are opened again, AssetLoad
// finds assets only among the resources.
void AssetBundleManager::CleanupBundles() {
    ::Global().New_AssetBundles.clear();
}

// Bundles that come with the program

void AssetBundleManager::LoadStreamingBundleList() {
    // Belongs after the manifest has filled mAssetBundleList and before the loading starts:
    // StartBundleDownload empties both lists, and the comparison below needs both.
    const std::unique_ptr<Bundle> packed = OpenPackedBundle(BUNDLE_CTRL_FILE_NAME);
    const Ref<Manifest> manifest = packed ? packed->Load<Manifest>("bundles") : Ref<Manifest>();
    if (!manifest)
        return;
    for (const Manifest::Entry& entry : manifest->Entries())
        mStreamingBundleList.push_back({entry.name, entry.hash, 0, true});
    // In this state the server's list is dropped, which leaves only packed bundles and nothing to
    // download.
    if (S16_APP_CONFIG::Check_APP_INSPECTION()) {
        mAssetBundleList.clear();
        return;
    }
    // Of two that differ the server's is the newer one.
    std::erase_if(mAssetBundleList, [&](const VDBundleInfo& bundle) {
        // A name in both lists stays in just one: with equal hashes the download is dropped, with
        // different ones the packed bundle. Names found in one list only are kept. Erasing from
        // the packed list is allowed here, since erase_if walks the other one.
        const auto same = std::ranges::find(mStreamingBundleList, bundle.BundleName, &VDBundleInfo::BundleName);
        if (same == mStreamingBundleList.end())
            return false;
        if (same->BundleHash == bundle.BundleHash)
            return true;
        mStreamingBundleList.erase(same);
        return false;
    });
}

void AssetBundleManager::OpenPackedBundles() {
    auto& open = ::Global().New_AssetBundles;
    for (const VDBundleInfo& info : mStreamingBundleList) {
        // A name that is already open keeps its bundle. One that cannot be opened is logged and
        // passed over, without failing the load.
        if (open.contains(info.BundleName))
            continue;
        if (std::unique_ptr<Bundle> bundle = OpenPackedBundle(info.BundleName))
            open[info.BundleName] = std::move(bundle);
        else
            Debug::LogErrorFormat("AssetBundleManager.LoadBundles> Failed to LoadFromFile({0})!!", info.BundleName);
    }
}

// What the player sees of it

void AssetBundleManager::ShowStatus(int32_t text) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(text != 0, GoConnectText);
    if (text != 0)
        UtilitySetting::SET_LABEL_FIXCOLOR(TextLabel, VDStringTable::Get(text));
}

void AssetBundleManager::InitProgress() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, ProgressParent);
    UpdateProgress(0);
}

// The rate runs from 0 to 1 and the percentage is cut off, not rounded: 0.456 shows as 45%.
void AssetBundleManager::UpdateProgress(float rate) {
    if (slider)
        slider->SetValue(rate);
    UtilitySetting::SET_LABEL_FIXCOLOR(ProgressByteLabel, Format("{0}%", int32_t(rate * 100)));
}

// Hides the status line and the bar before the callback, which may start a new download; hiding
// them afterwards would wipe out what that one shows.
void AssetBundleManager::OnError(int32_t errNo, const std::string& errString) {
    Debug::LogErrorFormat("AssetBundleManager> ERROR({0}) {1}", errNo, errString);
    ShowStatus(0);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, ProgressParent);
    if (_OnDownloadComplete)
        _OnDownloadComplete(errNo);
}

DESCRIBE(AssetBundleManager, Component, ProgressParent, GoConnectText, RootUI, ProgressByteLabel, TextLabel, slider);
