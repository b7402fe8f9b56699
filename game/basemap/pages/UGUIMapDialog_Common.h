#pragma once

#include "game/common/Cost.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractBubble.h"

/// A reward of the mission: its picture and amount.
class MapRewardItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Icon;
    UIBinding::IntProperty Amount;
};

/// The bubble beside an enemy's base: it shows the mission and the button that starts it. Its template is
/// "MapDialog_Common".
class UGUIMapDialog_Common : public AbstractBubble {
public:
    struct Params {
        engine::Text title = "";
        engine::Text icon = "";
        engine::Text level = "";
        engine::Text goal = "";
        engine::Text terrain = "";
        std::vector<Cost> reward;
        engine::Text btnTxt = nullptr;  // by default "Attack"
        engine::Callable<void()> btnHandle;
        bool tweenOnDismiss = true;
        // The place and size of the tapped base. Without them no bubble appears.
        engine::Vector3 pos;
        engine::Vector2 size;
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Level;
    UIBinding::Property<engine::Text> Goal;
    UIBinding::Property<engine::Text> Terrain;
    UIBinding::Collection<MapRewardItem> Rewards;
    UIBinding::Property<engine::Text> BtnTxt;

    void OnTapAttackBtn();

protected:
    void OnBringIn() override;
    void OnRefreshInFact() override;

private:
    void ShowRewards(const std::vector<Cost>& rewards);

    engine::Callable<void()> onTapBtnCallback;
};
