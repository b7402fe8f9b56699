#include "game/Startup.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/audio/Sound.h"
#include "engine/render/RenderAssets.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scenes.h"
#include "game/boot/assets/ABManager.h"
#include "game/common/DontDestroy.h"
#include "game/common/TimeManager.h"
#include "game/player/net/Server.h"
#include "game/settings/LanguageManager.h"

using namespace engine;

namespace {

/// These live as long as the game, whatever scene is loaded.
void StartServices() {
    SceneObject* services = SceneObject::Create("Services");
    services->Add<DontDestroy>();
    services->Add<TimeManager>();
    services->Add<Server>();
}

}  // namespace

void Startup::Run(std::string_view scene) {
    Layers::SetNames({"Default", "GUI", "UI", "Weapon", "Water", "FightUnit", "Terrain", "Trail"});
    AddTemplateReaders();
    AddRenderReaders();
    Bundle::AddReader<Sound>("wav", [](const AssetSource& source) { return Sound::ReadWav(source.bytes); });
    GameFramework::ABManager::LoadAllInstalled();
    LanguageManager::DetectCurrentLanguage();
    LanguageManager::LoadLanguage();
    StartServices();
    Scenes::Load(scene);
}
