/*
 * Makes the KindOf functions for the field types in ENGINE_COMMON_KINDS. Engine.h declares them
 * extern, so files that include it use these.
 */
#include "engine/Engine.h"

#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"

namespace engine {

#define ENGINE_MAKE_HERE(Type) template const FieldKind& KindOf<Type>();
ENGINE_COMMON_KINDS(ENGINE_MAKE_HERE)

} // namespace engine
