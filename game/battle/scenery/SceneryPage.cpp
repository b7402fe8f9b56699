#include "game/battle/scenery/SceneryPage.h"

#include "engine/data/Format.h"
#include "engine/scene/Instantiate.h"
#include "engine/ui/Image.h"

using namespace engine;

void SceneryPage::Start() {
    for (const ShowPilot& pilot : pilots) AddRow(pilot);
    caption->SetText(Caption(static_cast<int>(pilots.size())));
}

void SceneryPage::OnDestroyed() {
    if (_lua) _lua->Unload();
}

void SceneryPage::AddRow(const ShowPilot& pilot) {
    SceneObject* added = Instantiate(row->root, list);
    added->Find("Icon")->Need<Image>()->SetSprite(pilot.icon);
    added->Find("Name")->Need<Label>()->SetText(pilot.name);
    added->Find("Value")->Need<Label>()->SetText(pilot.plane);
}

Text SceneryPage::Caption(int count) const { return Format("{0} pilots in the air", count); }

void SceneryPage::OnTapScript() {
    if (!_lua) {
        _lua = Make<LuaEnvironment>();
        _lua->Expose([](const ClassInfo&) { return true; });
    }
    _lua->Run(script->text, "scenery");
    caption->SetText(Caption(static_cast<int>(pilots.size())));
}
