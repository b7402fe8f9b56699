/*
 * Flashes an image when a missile hits the player's unit. Enabling fetches the image, makes it
 * transparent and listens for hits. A hit that matches starts the flash, which rises in 0.2
 * seconds and sinks in 3.
 */
#include "game/battle/hud/MissileDamageEffect.h"

#include "engine/scene/Routine.h"
#include "engine/scene/Time.h"
#include "game/battle/net/Hit.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/common/Messenger.h"

using namespace engine;

void MissileDamageEffect::OnEnabled() {
    _image = Object()->Get<Image>();
    SetAlpha(0);
    Listen(MessengerName::MSG_UnitDecreaseHP, &MissileDamageEffect::OnUnitDecreaseHP);
}

void MissileDamageEffect::OnUnitDecreaseHP(const RoomTable& table) {
    const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    const Hit hit = Hit::Read(table);
    if (player && hit.ActorNr == player->ActorNr && hit.DamageSource == DamageSource::Missile) Enable();
}

void MissileDamageEffect::Enable() {
    // A second hit starts the flash again from 0; two routines at once would set the alpha against
    // each other.
    StopRoutines();
    StartRoutine(Flash());
}

Routine MissileDamageEffect::Flash() {
    constexpr float FadeIn = 0.2f, FadeOut = 3;
    for (float alpha = 0; alpha < 1; alpha += Time::UnscaledDelta() / FadeIn) {
        SetAlpha(alpha);
        co_await NextFrame();
    }
    for (float alpha = 1; alpha > 0; alpha -= Time::UnscaledDelta() / FadeOut) {
        SetAlpha(alpha);
        co_await NextFrame();
    }
    // The loop ends without showing a value of 0 or less, so the last faint trace is removed here.
    SetAlpha(0);
}

void MissileDamageEffect::SetAlpha(float alpha) {
    const Color& color = _image->Color();
    _image->SetColor({color.r, color.g, color.b, alpha});
}
