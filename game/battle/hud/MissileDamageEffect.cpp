#include "game/battle/hud/MissileDamageEffect.h"

#include "engine/scene/Routine.h"
#include "engine/scene/Time.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/common/Extensions.h"
#include "game/common/Messenger.h"

using namespace engine;

void MissileDamageEffect::OnEnabled() {
    _image = Object()->Get<Image>();
    SetAlpha(0);
    Listen(MessengerName::MSG_UnitDecreaseHP, &MissileDamageEffect::OnUnitDecreaseHP);
}

void MissileDamageEffect::OnUnitDecreaseHP(const RoomTable& hit) {
    const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    const bool isPlayer = player && Extensions::Get<int>(hit, CloudMsgKey::actorNr) == player->ActorNr;
    if (isPlayer && Extensions::Get<DamageSource>(hit, CloudMsgKey::damageSource) == DamageSource::Missile)
        Enable();
}

void MissileDamageEffect::Enable() {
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
    SetAlpha(0);
}

void MissileDamageEffect::SetAlpha(float alpha) {
    const Color& color = _image->Color();
    _image->SetColor({color.r, color.g, color.b, alpha});
}
