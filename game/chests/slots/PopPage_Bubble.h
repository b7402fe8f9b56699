#pragma once

#include "engine/ui/GroupOpacity.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/chests/slots/ChestPreview.h"
#include "game/ui/pages/AbstractMode.h"
#include "game/ui/pages/BubblePlace.h"

/// A line of the bubble: a kind of content and its amount. A kind that the chest lacks has no line.
class Infobar : public UIBinding::ItemContext {
public:
    using ValueFunc = engine::Callable<engine::Text()>;

    UIBinding::BoolProperty Active;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Key;
    UIBinding::Property<engine::Text> Value;
    UIBinding::Vector3Property LocalScale;

    // `function` writes the amount in a way of its own.
    void SetUp(const IntValueRange& range, const engine::Text& key, const engine::Text& icon,
               const ValueFunc& valueFunc = {});
    void SetUp(int amount, const engine::Text& key, const engine::Text& icon,
               const ValueFunc& valueFunc = {});

private:
    void Set(const engine::Text& key, const engine::Text& icon, const engine::Text& value);
};

class PopPage_Chest_BubbleModel : public AbstractMode {
public:
    UIBinding::Collection<Infobar> BubbleInfoItemList;  // gold, chips and blueprints
    UIBinding::Collection<LeastBpItem> BlueprintItem;
    UIBinding::BoolProperty BpActive;

    void SetUp(int chestId, int leagueLevel);
};

/// A bubble with the content of a chest, beside the element that was tapped. The next press anywhere closes
/// it.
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

    engine::Ref<engine::Rectangle> rect;  // the area in which the bubble stays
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

    engine::Ref<engine::SceneObject> lastBubbleGo;  // the element that the bubble belongs to
};
