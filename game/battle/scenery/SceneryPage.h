#pragma once

#include "engine/assets/Template.h"
#include "engine/render/Sprite.h"
#include "engine/script/LuaEnvironment.h"
#include "engine/ui/Label.h"
#include "game/battle/scenery/Fireworks.h"

/// A pilot in the scenery's list.
struct ShowPilot {
    engine::Text name;
    engine::Text plane;
    engine::Ref<engine::Sprite> icon;
};

/// The page over the scene "Scenery": it shows who plays, who flies, and buttons to set off fireworks and to
/// try a script.
class SceneryPage : public engine::Component {
public:
    engine::Ref<engine::Label> caption;
    engine::Ref<engine::Label> player;
    engine::Ref<engine::SceneObject> list;
    engine::Ref<engine::Template> row;
    engine::Ref<Fireworks> fireworks;
    engine::Ref<engine::TextAsset> script;
    std::vector<ShowPilot> pilots;

    void Start() override;
    void OnDestroyed() override;

    void OnTapFire() { fireworks->Explode(); }
    void OnTapScript();

    /// The sample script scenery.lua replaces this method.
    engine::Text Caption(int count) const;

private:
    void AddRow(const ShowPilot& pilot);
    void ShowPlayer();

    engine::Ref<engine::LuaEnvironment> _lua;
};
