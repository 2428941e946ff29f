#include "ui/character/upgrade/UIChar_UseDescription.h"

#include "engine/base/Log.h"

void UIChar_UseDescription::SetUseDescription(const std::string&, const std::string&, const Callback&,
                                              const std::string&) {
    NOT_BUILT();
}
