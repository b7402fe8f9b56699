/*
 * Fills the list with one row per pilot at the start, and writes the player's line then and again
 * after each profile update. A tap on the script button runs the script and writes the caption
 * anew.
 */
#include "game/battle/scenery/SceneryPage.h"

#include "engine/data/Format.h"
#include "engine/scene/Instantiate.h"
#include "engine/ui/Image.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void SceneryPage::Start() {
    for (const ShowPilot& pilot : pilots) AddRow(pilot);
    caption->SetText(Caption(static_cast<int>(pilots.size())));
    PageMgr::SetUIParent(Object());
    ShowPlayer();
    // The message tells of later changes only, so the line above shows the player for the first
    // time.
    Listen(MessengerName::MSG_UserProfileUpdate, &SceneryPage::ShowPlayer);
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

void SceneryPage::ShowPlayer() {
    const UserProfile& profile = *UserProfile::Inst();
    player->SetText(Format("{0}, level {1}: {2:N0} gold, {3:N0} diamonds", profile.UserAlias, profile.Level(),
                           profile.Gold(), profile.Diamond()));
}

Text SceneryPage::Caption(int count) const { return Format("{0} pilots in the air", count); }

void SceneryPage::OnTapScript() {
    if (!_lua) {
        // Made at the first tap and kept for later ones, until OnDestroyed unloads it.
        _lua = Make<LuaEnvironment>();
        _lua->Expose([](const ClassInfo&) { return true; });
    }
    _lua->Run(script->text, "scenery");
    // The script may have replaced Caption, so the text is asked for again.
    caption->SetText(Caption(static_cast<int>(pilots.size())));
}
