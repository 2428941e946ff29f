/*
 * Shows one item of the auction list with its status and, once it is over, the price and buyer.
 * Init gives the row its place, SetInfo fills it, and ChangeStatus then moves it on. A click
 * broadcasts the row's item.
 */
#include "ui/contents/raids/UI_Item_Raid_Auction.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UI_Item_Raid_Auction, Component, Img_ItemBg, Img_ItemIcon, Lb_ItemName, Lb_Status, GrpBuyPriceObj, Lb_BuyPrice,
         Lb_BuyName, Lb_Amount, SelectObj, OnClickItem);

void UI_Item_Raid_Auction::SetInfo(int32_t index, const ITEM_FACTOR& info, Status status) {
    if (index != myIndex)
        return;
    ItemInfo = info;
    SetItemInfo();
    ChangeStatus(status);
}

void UI_Item_Raid_Auction::SetItemInfo() {
    ShowItemFace(ItemInfo, Img_ItemIcon, Img_ItemBg, Lb_ItemName, Lb_Amount);
}

void UI_Item_Raid_Auction::ChangeStatus(Status status) {
    // Indexed by Status, for Wait, Process and Calculate only. Done is 3 and has no entry, so it
    // must be handled before the table is read.
    static const struct {
        int32_t word;
        Color color;
        bool offered;
    } looks[] = {{11098_text, Color::Bytes(190, 190, 190), false},
                 {11099_text, Color::Bytes(149, 255, 78), true},
                 {11100_text, Color::Bytes(201, 13, 157), true}};
    E_Status = status;
    const bool done = status == Status::Done;
    if (done)
        SET_LABEL_FIXCOLOR(Lb_Status, "");
    else
        SET_LABEL(Lb_Status, VDStringTable::Get(looks[int(status)].word), looks[int(status)].color);
    SET_ACTIVE_GAMEOBJECT(!done && looks[int(status)].offered, SelectObj);
    // The price group appears only with Done, so a price set earlier stays hidden until then.
    SET_ACTIVE_GAMEOBJECT(done, GrpBuyPriceObj);
}

void UI_Item_Raid_Auction::SetPriceInfo(int32_t price, const std::string& name) {
    SET_LABEL_FIXCOLOR(Lb_BuyPrice, std::to_string(price));
    SET_LABEL_FIXCOLOR(Lb_BuyName, name);
}

void UI_Item_Raid_Auction::OnClickItem() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_AUCTION_ITEM_CLICK, ItemInfo);
}
