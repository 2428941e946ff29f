#pragma once

#include "engine/Engine.h"
#include "engine/scene/Callback.h"

class UIController;
class UISoulAnimalTrainer;
struct ITEM_DATA;

/// Lets the player choose which kind of egg he puts into a nest.
class UISoulAnimalSelectionPop : public Component {
public:
    Array<Ref<SceneObject>> eggInfos; // a row a kind
    Ref<Grid> grid;
    Array<Ref<Label>> _itemTitles, _remainCounts;
    Array<Ref<Sprite>> _itemSprites;

    /// The callbacks answer the question that follows the choice.
    void Open(const Ref<UISoulAnimalTrainer>& uISoulAnimalTrainer, const Ref<UIController>& uiController,
              const Callback& onConfirmCallback, const Callback& onCancelCallback);
    void OnClick_Select(); // the button of a row
    void OnClick_Close();

    static void Describe(Description& d);

private:
    void SetInfo(int32_t index, const ITEM_DATA& data);

    Ref<UISoulAnimalTrainer> _uISoulAnimalTrainer;
    Ref<UIController> _uiController;
    Callback OnConfirmCallback, OnCancelCallback;
};
