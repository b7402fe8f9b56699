/*
 * Brings the game up in a fixed order: asset readers, first resources, service components, then a
 * scene. Run opens the first scene without reading tables or scripts, while Open loads all
 * installed bundles and calls ReadAssets before its scene. A machine given to UseServersOf is only
 * stored; ReadAssets applies it through FindServers.
 */
#include "game/Startup.h"

#include "engine/assets/Template.h"
#include "engine/audio/Sound.h"
#include "engine/core/PerRun.h"
#include "engine/render/RenderAssets.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scenes.h"
#include "game/audio/AudioManager.h"
#include "game/audio/BGMController.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonParams.h"
#include "game/boot/AppSettings.h"
#include "game/boot/console/CLILuaDebug.h"
#include "game/chat/AVChatManager.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/chat/AVParams.h"
#include "game/common/DontDestroy.h"
#include "game/common/Invoker.h"
#include "game/common/LanguageManager.h"
#include "game/common/TempData.h"
#include "game/common/assets/ABManager.h"
#include "game/player/PlayerProfilePool.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Server.h"
#include "game/player/net/ServerConfig.h"
#include "game/scripts/LuaEnvManager.h"

using namespace engine;

namespace {

PerRun<Text> serverMachine;  // none unless it differs from that in the assets

// Points game server, rooms and chat at the same machine. Without one, their settings stay as they
// are.
void FindServers() {
    if (serverMachine->IsNone()) return;
    ServerConfig::SetMachine(*serverMachine);
    // Replaces the whole list, so no other address remains to choose from.
    PhotonParams::Inst().AvailableAddress = {*serverMachine};
    AVParams::Inst().RealtimeServer = *serverMachine;
}

/// These components live as long as the game, whatever scene is loaded.
void StartServices() {
    SceneObject* services = SceneObject::Create("Services");
    services->Add<DontDestroy>();
    services->Add<AppSettings>()->TargetFrameRate = 60;
    services->Add<TimeManager>();
    services->Add<Server>();
    services->Add<LuaEnvManager>();
    services->Add<CLILuaDebug>();
    SceneObject::Create("GameRoomMgr")->Add<Photon::GameRoomMgr>();
    SceneObject::Create("TempData")->Add<TempData>();
    SceneObject::Create("Invoker")->Add<KTools::Invoker>();
    SceneObject::Create("PlayerProfilePool")->Add<PlayerProfilePool>();
    SceneObject::Create("AVChatManager")->Add<AVChatManager>();
    SceneObject::Create("AVChatMessageHandler")->Add<AVChatMessageHandler>();
    // These two are children of Services, the object that carries DontDestroy.
    SceneObject::Create("Sounds", services)->Add<AudioManager>();
    SceneObject::Create("Music", services)->Add<BGMController>();
}

}  // namespace

void Startup::PrepareEngine() {
    Layers::SetNames(
        {"Default", "GUI", "UI", "Weapon", "Water", "FightUnit", "Terrain", "Trail", "Map", "Roof"});
    // The readers are registered before LoadResources, so that the kinds of assets are known when
    // the first bundles are read.
    AddTemplateReaders();
    AddRenderReaders();
    Bundle::AddReader<Sound>("ogg", [](const AssetSource& source) { return Sound::ReadOgg(source.Kept()); });
    GameFramework::ABManager::LoadResources();
    LanguageManager::DetectCurrentLanguage();
}

void Startup::Run() {
    PrepareEngine();
    StartServices();
    Scenes::Load("Level0");
}

void Startup::Open(std::string_view scene) {
    PrepareEngine();
    GameFramework::ABManager::LoadAllInstalled();
    // Comes before ReadAssets, which reaches the script environment through LuaEnvManager::Inst(),
    // a component added here.
    StartServices();
    ReadAssets();
    Scenes::Load(scene);
}

// Takes effect at the next ReadAssets; a call after that leaves the addresses in use unchanged
// until assets are read again.
void Startup::UseServersOf(const Text& machine) { *serverMachine = machine; }
const Text& Startup::Host() { return *serverMachine; }

/// Reads the scripts first, since they can change how the rest is read.
void Startup::ReadAssets(bool withScripts) {
    if (withScripts) LuaEnvManager::Inst()->LoadMainSctipt();
    // Runs after the scripts, so that an address set by them gives way to the chosen machine.
    FindServers();
    LanguageManager::LoadLanguage();
    Contain(&UnitsAudioHelper::LoadAudioConfigData);
}
