/*
 * Prepares the program before the login scene. Created sets up the global object, options and
 * texts, and Started runs Patch, which loads the configuration, locates the servers and starts the
 * bundle download. The download reports to OnBundleDownloadComplete, which reads the data tables
 * and loads the next scene. A failure at the locate, download or data stage arrives as a number at
 * SetActiveErrorPopUp, which picks both the words and what the button does.
 */
#include "boot/S05_PATCH_LOGIC.h"

#include "boot/AssetBundleManager.h"
#include "core/Debug.h"
#include "core/OptionData.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDLocalization.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/device/Browser.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/CurrentCharacter.h"
#include "ui/economy/store/IAPManager.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopupOK.h"

using namespace engine;

namespace {

constexpr int32_t TooOld = 4;      // what the locate server says to a client that must be replaced
constexpr int32_t BadContent = -3; // what was downloaded cannot be used

/// What the message says. Without a reason it is the network's.
struct Words {
    int32_t title, what, button, reason = 0;
};

// The three sets are static, so the returned reference stays valid. Code 4 gives NewVersion,
// NoRoom its own set, and any other code NoConnection.
const Words& WordsFor(int32_t result) {
    static constexpr Words NewVersion{3_text, 4_text, 990001_text};
    static constexpr Words NoRoom{990133_text, 990134_text, 990130_text, 990135_text};
    static constexpr Words NoConnection{5_text, 6_text, 990130_text};
    return result == TooOld ? NewVersion : result == AssetBundleManager::NoRoom ? NoRoom : NoConnection;
}

} // namespace

void S05_PATCH_LOGIC::Created() {
    // Must come first, because the next line already uses the global object.
    S01_GLOBAL_OBJECT::ExplicitInit();
    Global().mPRESENT_SCENE_NUMBER = TitleScene;
    Network().Close();
    OptionData::Instance().Read();
    VDLocalization::Initialize();
}

void S05_PATCH_LOGIC::Started() {
    Run(Patch());
}

Routine S05_PATCH_LOGIC::Patch() {
    const Ref<AssetBundleManager> manager = AssetBundleManager::instance;
    co_await manager->DownloadConfigFile();
    co_await Network().AskForServers(false);
    // The routine ends here on success and the outcome comes through the callback, so the lines
    // below run only when locating failed.
    if (Network().mLocateResult == 0)
        co_return manager->DownloadAssetBundles([this](int32_t ret) { OnBundleDownloadComplete(ret); });
    manager->ShowStatus(0);
    SetActiveErrorPopUp(Network().mLocateResult);
}

void S05_PATCH_LOGIC::OnBundleDownloadComplete(int32_t ret) {
    if (ret == 0)
        try {
            LoadData();
            IAPManager::Instance().Initialize();
            LoadScene(StartOption("content.scene", "M02_LOGIN")); // developers go elsewhere
        } catch (const std::exception& failure) {
            // An exception becomes an error code, so broken content leads to a message and not to
            // a scene without its data.
            Debug::LogException(failure);
            ret = BadContent;
        }
    // Tested anew and not as an else, because the catch above may have changed ret from 0 to
    // BadContent.
    if (ret != 0)
        SetActiveErrorPopUp(ret);
}

// The order matters: the data object must exist before Data() is used, and the character slots are
// resized once the common tables are in.
void S05_PATCH_LOGIC::LoadData() {
    VDLocalization::RESetup();
    S03_DATA_OBJECT::ExplicitInit();
    Data().LoadCommonCsvData();
    Global().ResizeCharacterSlots();
}

void S05_PATCH_LOGIC::SetActiveErrorPopUp(int32_t resultIndex) {
    const Words& words = WordsFor(resultIndex);
    // A reason of 0 means the set has no text of its own, so the message is made from the result
    // code.
    const std::string reason =
        words.reason ? VDStringTable::Get(words.reason) : UtilitySetting::SetNetworkErrorMessage(resultIndex);
    UtilitySetting::SET_LABEL_FIXCOLOR(MsgPopUp->LBTitle, VDStringTable::Get(words.title));
    UtilitySetting::SET_LABEL_FIXCOLOR(MsgPopUp->LBDesc_B, VDStringTable::Get(words.what));
    UtilitySetting::SET_LABEL_FIXCOLOR(MsgPopUp->LBDesc_S, reason);
    UtilitySetting::SET_LABEL_FIXCOLOR(MsgPopUp->caption, VDStringTable::Get(words.button));
    // Only a client that is too old is sent to the download page. Every other failure restarts
    // from the logo scene.
    MsgPopUp->SetButtonOnClick(
        {this, resultIndex == TooOld ? &S05_PATCH_LOGIC::OpenMarket : &S05_PATCH_LOGIC::ReStart});
    MsgPopUp->Object().SetActive(true);
}

void S05_PATCH_LOGIC::ReStart() {
    LoadScene("M00_LOGO");
}

void S05_PATCH_LOGIC::OpenMarket() {
    OpenWebPage("page.download");
}

DESCRIBE(S05_PATCH_LOGIC, Component, MsgPopUp);
