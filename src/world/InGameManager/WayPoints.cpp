/*
 * Fills the global way point table and the weights between the points from a zone's CSV text,
 * going by mZONE_NUMBER. The points must be loaded first, as their count gives both sides of the
 * weight table. WayPointReader cuts the text into values for both loaders. A missing asset counts
 * as success, and false comes from a malformed point list.
 */
#include "assets/AssetLoad.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/content/TextAsset.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

constexpr int32_t MostWayPoints = 498;

/// Values between commas and line ends.
class WayPointReader {
public:
    // The text stops at its first NUL; without one, find gives npos and substr keeps it all. The
    // reader holds views only, so the text must outlive it.
    explicit WayPointReader(std::string_view text) : text(text.substr(0, text.find('\0'))) {}

    enum Ending : int32_t { Value, BrokenLine, End }; // a line ends with CR LF, a value with that or a comma
    std::string_view value;

    /// The next value; at the text's end there is none, though characters may stand before it.
    Ending GET_ONE_VALUE_FORM_CSV() {
        const size_t end = text.find_first_of(",\r", place);
        // In "1,2,3" the 3 is not returned, and value still holds the 2.
        if (end == text.npos) {
            place = text.size();
            return End;
        }
        value = text.substr(place, end - place);
        place = end + 1;
        if (text[end] == ',')
            return Value;
        if (place == text.size() || text[place] != '\n')
            return BrokenLine;
        ++place;
        return Value;
    }
    float Number() const { return ParseFloat(value); }

private:
    std::string_view text;
    size_t place = 0;
};

} // namespace

bool InGameManager::LOAD_WAY_POINT_INFO_FROM_CSV() {
    S01_GLOBAL_OBJECT& global = Global();
    int32_t& count = global.mWAY_POINT_INFO_NUM;
    count = 0;
    const Ref<TextAsset> list = AssetLoad::CSVLoad(
        Format(S00_APP_DEF::ASSET_BUNDLE_MODE ? "Z{0:D3}_GUIDE" : "GUIDE/Z{0:D3}_GUIDE", global.mZONE_NUMBER));
    if (!list)
        return true;
    WayPointReader reader(list->Text());
    for (int32_t title = 0; title < 4; ++title)
        if (reader.GET_ONE_VALUE_FORM_CSV() != reader.Value)
            return false;
    while (true) {
        const WayPointReader::Ending ending = reader.GET_ONE_VALUE_FORM_CSV();
        if (ending == reader.BrokenLine)
            return false;
        // The end of the text is regular here, before a row. A full table also ends the reading,
        // before index 498 could be written.
        if (ending == reader.End || count == MostWayPoints)
            return true;
        global.mWAY_POINT_INFO(count, 0) = reader.Number();
        for (const int32_t axis : {1, 2}) {
            if (reader.GET_ONE_VALUE_FORM_CSV() != reader.Value)
                return false;
            global.mWAY_POINT_INFO(count, axis) = reader.Number();
        }
        // The fourth value is read to reach the next row and then dropped.
        if (reader.GET_ONE_VALUE_FORM_CSV() != reader.Value)
            return false;
        // Raised after a whole row, so a row that breaks off is not counted, while those before it
        // stay.
        ++count;
    }
}

bool InGameManager::LOAD_WAY_POINT_DATA_FROM_CSV() {
    S01_GLOBAL_OBJECT& global = Global();
    const Ref<TextAsset> weights = AssetLoad::CSVLoad(Format("waypointData_{0}", global.mZONE_NUMBER));
    if (!weights)
        return true;
    WayPointReader reader(weights->Text());
    std::optional<float> weight; // the last one read, which fills what the text leaves open
    const auto next = [&] {
        // Empty values are skipped. With three points and "5,7," the first two pairs get 5 and 7,
        // and the other seven get 7.
        while (reader.GET_ONE_VALUE_FORM_CSV() != reader.End)
            if (!reader.value.empty()) {
                weight = reader.Number();
                return;
            }
    };
    for (int32_t from = 0; from < global.mWAY_POINT_INFO_NUM; ++from)
        for (int32_t to = 0; to < global.mWAY_POINT_INFO_NUM; ++to) {
            next();
            if (!weight)
                return true;
            global.mWAY_WEIGHT_INFO(from, to) = *weight;
        }
    return true;
}
