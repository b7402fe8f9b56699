#pragma once

#include "engine/ui/ScrollView.h"
#include "game/config/PlaneCategory.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// A plane that the player can choose.
class PlaneChooseItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> PlaneIcon;
    UIBinding::Property<engine::Text> PlaneLevel;
    UIBinding::BoolProperty Selected;

    engine::Text planeCode;
};

/// Asks which plane of a category the player takes to an event. The event's page hears "ConfirmChoosePlane".
class PopPage_ChoosePlane : public AbstractPage {
public:
    struct Params {
        engine::Text from = "";  // the name of the event's page
        PlaneCategory cat = PlaneCategory::None;
        engine::Text mode = "";   // the name of the event
        engine::Text plane = "";  // the player's last choice
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::BoolProperty Selected;
    UIBinding::Property<engine::Text> PlaneIcon;
    UIBinding::Property<engine::Text> PlaneShortName;
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> Class;
    UIBinding::Property<engine::Text> Type;
    UIBinding::Property<engine::Text> Level;
    UIBinding::Property<engine::Text> Tip;
    UIBinding::Collection<PlaneChooseItem> PlaneList;

    engine::Ref<engine::ScrollView> scroll;

    const engine::Text& CurPlaneCode() const { return _curPlaneCode; }  // for scripts

    void OnTapConfirm();
    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void Refresh();
    std::vector<engine::Text> Candidates();
    void PlaneList_OnItemSelect(UIBinding::ItemContext* item);

    engine::Text _curPlaneCode = "";
    engine::Text fromPage = "";
    PlaneCategory targetCat = PlaneCategory::None;
};
