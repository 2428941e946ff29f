#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/framework/UIObj.h"

#include <string>
#include <vector>

class UI_Item_Raid_Auction;
class UI_Popup_Raid_Detail_Info;

/// The auction of what a raid's bosses have left, one item after the other. The server runs it; one of two views shows:
/// a message before and after it, and the auction itself from its first item on. It follows the auction while it is
/// closed, too: who closes the message is there when the first item comes.
class UI_Popup_Raid_Auction : public UIObj {
public:
    static constexpr float MaxBidTime = 30; // seconds for each bid
    static constexpr int32_t MinimumBidPrice = 100;

    Ref<SceneObject> Obj_Auction, Obj_Msg;
    Ref<UI_Popup_Raid_Detail_Info> Detail_Info;
    Ref<Label> Lb_ItemName, Lb_Type, Lb_Grade, Lb_Level, Lb_Tribe, Lb_Amount, Lb_MaxPrice, Lb_CurBidder, Lb_MyPrice,
        Lb_MyCurGold, Lb_RemainTime, AuctionMsg;
    Ref<Sprite> Img_ItemBg, Img_ItemIcon, Img_GradeSmog, Img_Gradient;
    Ref<ProgressBar> RemainGuage;
    Ref<Grid> ItemList;
    Ref<SceneObject> BlockOkBtn;     // after a pass, until the next item
    Ref<SceneObject> Obj_InputBlock; // between two items: the next one, or the end, takes it away

    int32_t CurMaxPrice = MinimumBidPrice, MyPrice = MinimumBidPrice;
    int32_t CurItemIndex = 0;
    std::string CurBidderName; // empty until somebody bids
    std::vector<ITEM_FACTOR> ItemInfoList;
    std::vector<Ref<UI_Item_Raid_Auction>> UIItemInfoList; // in the same order

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void DeActivateUI() override;
    void Init();

    void OnClickUpPrice();
    void OnClickOK();
    void OnClickCancel();
    void OnClickChat();
    void OnClickClose(); // during the auction, for good

    static void Describe(Description& d);

private:
    void Created() override;
    void Destroyed() override;

    void OnServer_ReceiveItemInfo(ITEM_FACTOR item);
    void OnServer_ReceiveItemInfo_End();
    void OnServer_Auction_Start(ITEM_FACTOR item, std::string name, int32_t price, int32_t remainTime);
    void OnServer_Bid_Timer(ITEM_FACTOR item, std::string name, int32_t price, int32_t remainTime);
    void OnServer_Bid(ITEM_FACTOR item, std::string name, int32_t price, int32_t remainTime);
    void OnServer_Auction_ReStart(ITEM_FACTOR item, std::string name, int32_t price, int32_t remainTime,
                                  int32_t reason);
    void OnServer_Auction_Cancel(ITEM_FACTOR item, std::string name, int32_t price, int32_t remainTime);
    void OnServer_Auction_Success(ITEM_FACTOR item, std::string name, int32_t price, int32_t remainTime);
    void OnServer_Auction_End();
    void OnOpenItemInfo(ITEM_FACTOR item);

    bool IsOffering() const { return CurItemIndex < int32_t(UIItemInfoList.size()); }
    void CreateItemList(const std::vector<ITEM_FACTOR>& list);
    void ForgetItems();
    void ShowMessage(int32_t text);
    void BeginBids();
    void ShowGold();
    void SetCurItemInfo(const ITEM_FACTOR& info);
    void SetRemainTimeGuage(int32_t time);
    void SetMyPrice(int32_t price);
    void ChangeMaxBidInfo(int32_t price, const std::string& name);
    void EndItem(int32_t price, const std::string& name, bool sold);
    int32_t RaisedPrice() const;
    void FollowPrice();
    int32_t BidRefusal() const;

    bool hasLeft = false; // this auction
    double followed = -1; // when the own price has last followed the highest bid
};
