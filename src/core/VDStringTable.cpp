/*
 * Keeps the texts in one map that the lookups read and the loaders refill. Init and RESetup empty
 * it and choose a file through Add, whose Load hands each row to Set.
 */
#include "core/VDStringTable.h"

#include "assets/AssetLoad.h"
#include "core/OptionData.h"
#include "core/TextLines.h"
#include "core/VDLocalization.h"
#include "engine/content/Resources.h"
#include "engine/content/TextAsset.h"
#include "engine/ui/TextLayout.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"

using namespace engine;

namespace {

constexpr int32_t FirstOwn = 990000; // the program's texts, which no server's tables have

std::unordered_map<int32_t, std::string>& StrDic() {
    static std::unordered_map<int32_t, std::string> texts;
    return texts;
}

std::string Known(int32_t id) {
    auto found = StrDic().find(id);
    return found == StrDic().end() ? std::to_string(id) + "_!S" : found->second;
}

/// Takes over the file of the chosen language, or else the English one.
void Add(const std::function<Ref<TextAsset>(const std::string& suffix)>& find) {
    // Returns at the first file found, so the two languages never mix; with neither, the table
    // stays as the caller left it.
    for (int32_t language : {OptionData::Instance().OptionSetting.GetLangugae(), 10})
        if (Ref<TextAsset> table = find(VDLocalization::LangIDToExt(language)))
            return VDStringTable::Load(*table);
}

} // namespace

std::string VDStringTable::Get(int32_t id) {
    return id < 1 ? "InvalidID - " + std::to_string(id) : Known(id);
}

std::string VDStringTable::GetNicknameReplaceString(int32_t id) {
    // Goes past the check in Get, so 0 gives 0_!S here and not the InvalidID text.
    return Replace(Known(id), "[UserName]", AsWritten(UtilitySetting::GET_CURRENT_AVATAR().mAvatarName));
}

int32_t VDStringTable::GetKey(std::string_view text) {
    // The map has no order, so among numbers with equal texts any one may come back.
    for (const auto& [id, known] : StrDic())
        if (known == text)
            return id;
    return 0;
}

void VDStringTable::Set(int32_t id, std::string text) {
    if (id >= 1)
        StrDic()[id] = std::move(text);
}

void VDStringTable::Init() {
    StrDic().clear();
    Add([](const std::string& suffix) {
        return Resources().Load<TextAsset>("Localization/StringTable/def_str_table_" + suffix);
    });
}

void VDStringTable::RESetup() {
    Init();
    // Of the texts that Init has just read, 989999 goes and 990000 stays; a downloaded row can
    // still replace one that stayed.
    std::erase_if(StrDic(), [](const auto& text) { return text.first < FirstOwn; });
    Add([](const std::string& suffix) { return AssetLoad::LoadLanguageBundle("str_table_" + suffix); });
}

void VDStringTable::Load(const TextAsset& table) {
    // A key that is no number becomes 0, which Set ignores.
    for (const TextRow& row : TextRows(table.Text()))
        Set(ParseInt(row.key, 0), Replace(Replace(Trim(row.rest), "\"", ""), "\\n", "\n"));
}
