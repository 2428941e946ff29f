/*
 * Holds the message box's calls about buying gold: the question before a purchase, its result and
 * its failure, each in a plain and a Guerilla kind. All of them ignore their arguments and only
 * run NOT_BUILT.
 */
#include "ui/framework/popups/UIPopUpCommon.h"

#include "engine/base/Log.h"

void UIPopUpCommon::SetActiveBuyGoldMoneyPopup(int32_t, const Callback&, const Callback&) {
    NOT_BUILT();
}

void UIPopUpCommon::SetActiveGuerillaBuyGoldMoneyPopup(int32_t, const Callback&, const Callback&) {
    NOT_BUILT();
}

void UIPopUpCommon::SetActiveResultBuyGoldMoneyPopup(int32_t, int32_t, int32_t, const Callback&) {
    NOT_BUILT();
}

void UIPopUpCommon::SetActiveResultGuerillaBuyGoldMoneyPopup(int32_t, int32_t, int32_t, const Callback&) {
    NOT_BUILT();
}

void UIPopUpCommon::SetActiveFailBuyGoldMoneyPopup(int32_t, const Callback&) {
    NOT_BUILT();
}

void UIPopUpCommon::SetActiveFailGuerillaBuyGoldMoneyPopup(int32_t, const Callback&) {
    NOT_BUILT();
}
