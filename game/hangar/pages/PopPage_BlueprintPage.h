#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "game/hangar/pages/BlueprintItem.h"
#include "game/ui/pages/AbstractMode.h"

class PopPage_BlueprintPageModel : public AbstractMode {
public:
    UIBinding::Collection<BlueprintItem> OwnPlane;
    UIBinding::Collection<BlueprintItem> NoOwnedPlane;  // planes of which he only has blueprints
    UIBinding::BoolProperty HasOthers;
    UIBinding::BoolProperty IsNewcomer;  // he has so few planes that there is room to explain blueprints
    UIBinding::Property<engine::Text> Title;
    UIBinding::FloatProperty Alpha = 1;

    void OnCreated() override;
};

/// Shows how many blueprints the player has of each plane. The one in the hangar is marked.
class PopPage_BlueprintPage : public PageWith<PopPage_BlueprintPageModel> {
public:
    engine::Ref<engine::SceneObject> circle;  // a busy sign that turns until the list is complete
    engine::Ref<engine::Image> highlight;
    engine::Ref<engine::ScrollView> scroll;

protected:
    void OnCreate() override;
    void OnBringIn() override;

private:
    using Items = UIBinding::Collection<BlueprintItem>;

    void AnalyzeDisplayPlanes();
    engine::Routine Refresh();
    void RefreshLists();
    void RefreshItems(const std::vector<engine::Text>& planes, bool isOwned);
    void BindPlaneInfo(int place, const engine::Text& planeCode, bool isOwned);
    void TryFocus();

    void OnUpgradePlaneSuccess(engine::Text planeCode);
    void OnPlanesChanged();
    void OnPurchasePlaneSuccess(engine::Text) { OnPlanesChanged(); }

    std::vector<engine::Text> ownedPlanes;
    std::vector<engine::Text> notOwnedPlanes;
    int highlightIndex = 0;
    bool IsInit = false;
};
