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
    UIBinding::Property<engine::Text> RepositoryStatus;  // how full the storage is: "12/60"

    // The bubble of the part that was tapped.
    CostType PartType = CostType::none;
    UIBinding::BoolProperty BubbleActive;
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Des;
    UIBinding::BoolProperty ButtonActive;  // he can exchange it

    void OnCreated() override;
    void ClickButton(int index) override;

    void RefreshOwnParts();
    void RefreshStorage();
    void ShowBubble(CostType part);
    void SetBubbleDeActive();
    void OnTapExchange();
    void Exchange(CostType part);
};

/// The laboratory: a tab of the workshop where parts become equipment and find their way into the plane.
/// Above its own tabs stands what the player has of each part.
class PopPage_EquipmentPage : public PageWith<PopPage_EquipmentPageModel> {
public:
    struct Params {
        int Index = PopPage_EquipmentPageModel::Create;
    };

    engine::Ref<engine::Rectangle> rectTransform;  // the bubble
    engine::Ref<engine::GroupOpacity> canvasGroup;
    engine::Vector3 bubbleOffset{0, -40, 0};

    /// Says that the storage is full, below a title that says what cannot be done, and shows the way there.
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

    engine::Ref<engine::SceneObject> lastBubbleGo;  // what opened the bubble
    double enterPageTime = 0;
    double pageTotalDisplayTime = 0;
};
