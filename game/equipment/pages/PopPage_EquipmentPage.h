#pragma once

#include "engine/ui/GroupOpacity.h"
#include "game/equipment/pages/PartsItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/PopPageModel.h"

class PopPage_EquipmentPageModel : public UIBinding::PopPageModel3 {
public:
    enum Tab { Create = 1, Install, Storage };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Collection<PartsItem> PartsItemList;
    UIBinding::Property<engine::Text> RepositoryStatus;  // how full the storage is, such as "12/60"

    // The bubble of the part that was tapped last.
    CostType PartType = CostType::none;
    UIBinding::BoolProperty BubbleActive;
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Des;
    UIBinding::BoolProperty ButtonActive;  // whether the player can exchange the part

    void OnCreated() override;
    void ClickButton(int index) override;

    void RefreshOwnParts();
    void RefreshStorage();
    void ShowBubble(CostType part);
    void SetBubbleDeActive();
    void OnTapExchange();
    void Exchange(CostType part);
};

/// The laboratory, a tab of the workshop: here the player has equipment made of parts, and puts it into his
/// planes. Above its own tabs it shows how many of each part he has.
class PopPage_EquipmentPage : public PageWith<PopPage_EquipmentPageModel> {
public:
    struct Params {
        int Index = PopPage_EquipmentPageModel::Create;
    };

    engine::Ref<engine::Rectangle> rectTransform;  // the bubble
    engine::Ref<engine::GroupOpacity> canvasGroup;
    engine::Vector3 bubbleOffset{0, -40, 0};

    /// Says that the storage is full, and offers to open it. The title says what can't be done because of
    /// that.
    static void ShowStorageFull(const char* title);

    void LateUpdate() override;

protected:
    void OnRefresh() override;
    void OnCreate() override;
    void OnBringIn() override;
    void OnDismiss() override;
    void OnFinishDismiss() override;

private:
    void TapPage();
    void OnPartsItemClick(PartsItem* item);
    engine::Routine ShowContent();

    engine::Ref<engine::SceneObject> lastBubbleGo;  // the element whose tap has opened the bubble
    double enterPageTime = 0;
    double pageTotalDisplayTime = 0;
};
