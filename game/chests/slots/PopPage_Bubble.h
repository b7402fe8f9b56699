#pragma once

#include "engine/ui/GroupOpacity.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/chests/slots/ChestPreview.h"
#include "game/ui/pages/AbstractMode.h"
#include "game/ui/pages/BubblePlace.h"

/// A line of the bubble: what is in the chest, and how much. What it lacks has none.
class Infobar : public UIBinding::ItemContext {
public:
    using ValueFunc = engine::Callable<engine::Text()>;

    UIBinding::BoolProperty Active;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Key;
    UIBinding::Property<engine::Text> Value;
    UIBinding::Vector3Property LocalScale;

    // The function writes the value in another way.
    void SetUp(const IntValueRange& range, const engine::Text& key, const engine::Text& icon,
               const ValueFunc& valueFunc = {});
    void SetUp(int amount, const engine::Text& key, const engine::Text& icon,
               const ValueFunc& valueFunc = {});

private:
    void Set(const engine::Text& key, const engine::Text& icon, const engine::Text& value);
};

class PopPage_Chest_BubbleModel : public AbstractMode {
public:
    UIBinding::Collection<Infobar> BubbleInfoItemList;  // gold, chips, blueprints
    UIBinding::Collection<LeastBpItem> BlueprintItem;
    UIBinding::BoolProperty BpActive;

    void SetUp(int chestId, int leagueLevel);
};

/// What is in a chest, beside the element that was tapped. The next press closes it, wherever it is.
class PopPage_Bubble : public PageWith<PopPage_Chest_BubbleModel> {
public:
    struct Params {
        int BubbleType = 1;
        Direction Dir = Direction::Auto;
        int ChestId = 0;
        int LeagueLevel = 0;
        engine::Vector2 Offset;
        Direction FillDir = Direction::Top;
    };

    engine::Ref<engine::Rectangle> rect;  // the bubble stays within it
    engine::Ref<engine::Rectangle> layout;
    engine::Ref<engine::Rectangle> arrow;
    engine::Ref<engine::GroupOpacity> canvasG;

    void LateUpdate() override;

protected:
    void OnCreate() override { canvasG->SetOpacity(0); }
    void OnRefresh() override;
    void OnDismiss() override { StopRoutines(); }
    void OnFinishDismiss() override;

private:
    engine::Routine AfterRefresh(Params told);
    void Place(const Params& told);

    engine::Ref<engine::SceneObject> lastBubbleGo;  // the element that it belongs to
};
