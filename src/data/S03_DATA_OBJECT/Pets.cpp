#include "data/S03_DATA_OBJECT.h"

int32_t S03_DATA_OBJECT::GetMaxPetExperience(int32_t tItemIndex) const {
    constexpr int32_t million = 1'000'000;
    switch (tItemIndex) {
    case 1002:
    case 1005:
    case 1017:
    case 1018:
        return 40 * million;
    case 1006:
    case 1007:
    case 1008:
    case 1009:
    case 1058:
        return 80 * million;
    case 1012:
    case 1013:
    case 1014:
    case 1015:
    case 1026:
        return 160 * million;
    case 1016:
        return 320 * million;
    case 1081:
    case 1082:
    case 1083:
        return 640 * million;
    }
    return 0;
}
