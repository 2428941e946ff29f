#pragma once

#include "core/SELECT_ITEM_DATA.h"
#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

class ItemInfoSlot;

enum class EXTENSION_TYPE : int32_t { None, COMBINED_COSTUME };

/// Folds out beside an item and tells what a combined costume adds.
class UIExtensionStastic : public Component {
public:
    Ref<SceneObject> detailDescriptionPanel; // folds out
    Ref<ScrollView> infoScrollView;
    Ref<Sprite> toogleSpr;
    Ref<ItemInfoSlot> itemInfoSlot;
    int32_t descriptionType = -1; // the kind of the block; -1 until it is known
    EXTENSION_TYPE mExtensionType = EXTENSION_TYPE::None;

    void Initilize(int32_t type, EXTENSION_TYPE extensionType);
    void SetDepth(int32_t depth);
    /// What else is told about the item, in such blocks: while this one is folded out, it takes that list's lower end.
    void StandBelow(const Ref<Panel>& facts, const Ref<SceneObject>& block);
    // The item, or the slot that it is in: one takes the other's place.
    void SetSelectItemFactor(const ITEM_FACTOR& selectInfo);
    void SetSelectItemdData(const SELECT_ITEM_DATA& selectInfo);
    void OnClickShowDetail();
    void ShowDetailDescription();
    void DisableDescriptionPanel();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override { FitFacts(false); }
    void refresh_ToogleSpr(bool open);
    void FitFacts(bool open);
    void LayBelowFacts(float height);

    Ref<Panel> facts;
    engine::Vec4 wholeFacts{0}; // their region

    ITEM_FACTOR selecItemFactor;
    SELECT_ITEM_DATA selecItemdata{-1, false};
};
