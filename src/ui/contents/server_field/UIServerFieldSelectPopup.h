#pragma once

#include "data/SERVER_FIELD_TELEPORT_INFO.h"
#include "ui/framework/popups/UISubPopupBase.h"

class UIServerFieldSelectItem;
class UIServerFieldSelectMapPoint;

/// Lets the player choose where to go in the fields that all servers share. A list and a map of each zone say the same.
class UIServerFieldSelectPopup : public UISubPopupBase {
public:
    Ref<ScrollView> m_Scrollview;
    Ref<WrappingRows> m_WrapContent;
    Ref<SceneObject> m_objItem;     // the first row, and the pattern of the others
    Ref<SceneObject> m_objMapPoint; // likewise
    Ref<SceneObject> m_objLeftButton, m_objRightButton;
    Ref<Picture> m_mapTexture;

    Array<SERVER_FIELD_TELEPORT_INFO> m_arrItemInfo; // place i has point i + 1
    Array<int32_t> m_arrZoneIndex;                   // a page of the map each
    int32_t m_nCurrentZoneIndex = 0;                 // the page that shows
    Array<Ref<UIServerFieldSelectMapPoint>> m_arrMapPoint;
    int32_t m_nSelected = 0; // the chosen point; 0 for none
    int32_t m_nTotalCount = 0;
    float m_fItemHeight = 64;

    void Init();
    /// Where a place of a zone lies on the map, from its middle.
    Vec3 GetMapPointPosition(int32_t zoneNumber, float fPosX, float fPosY) const;

    void OnClickScrollItem(const Ref<UIServerFieldSelectItem>& item);
    void OnClickMapPoint(const Ref<UIServerFieldSelectMapPoint>& mapPoint);
    void OnClickMapLeft();
    void OnClickMapRight();
    void OnClickedMove();
    void OnClickedCloseBtn() { Close(); }

    static void Describe(Description& d);

private:
    void Hidden() override;
    void InitData();
    void InitScrollView();
    void InitMapPoint();
    void UpdateItem(SceneObject& row, int32_t nRealIndex);
    void Select(int32_t point);
    void ShowPage(int32_t page);
    void ButtonVisible();
    void MapPointVisible();
    const SERVER_FIELD_TELEPORT_INFO* Chosen() const;
    bool CanGo() const; // or tells why not
    void OnClickOk();
    void OnClickCancel();
};
