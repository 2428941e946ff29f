#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

#include <string>

/// Something that is auctioned after a raid, in the list of all.
class UI_Item_Raid_Auction : public Component {
public:
    enum class Status : int32_t { Wait, Process, Calculate, Done }; // under the hammer, sold, over

    Ref<Sprite> Img_ItemBg, Img_ItemIcon;
    Ref<Label> Lb_ItemName, Lb_Status, Lb_BuyPrice, Lb_BuyName, Lb_Amount;
    Ref<SceneObject> GrpBuyPriceObj, SelectObj;
    Status E_Status = Status::Wait;
    int32_t myIndex = 0; // its place in the list
    ITEM_FACTOR ItemInfo;

    void Init(int32_t index) { myIndex = index; }
    /// Only for its own place.
    void SetInfo(int32_t index, const ITEM_FACTOR& info, Status status);
    void ChangeStatus(Status status);
    void SetPriceInfo(int32_t price, const std::string& name);
    void OnClickItem();

    static void Describe(Description& d);

private:
    void SetItemInfo();
};
