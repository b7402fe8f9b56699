#include "localserver/player/Avatars.h"

#include <algorithm>

#include "engine/maths/Random.h"
#include "game/config/CfgDataCollection.h"
#include "game/social/AvatarCfgData.h"
#include "game/social/AvatarProfile.h"

using namespace engine;

bool Avatars::Has(const Text& id) const {
    if (!CfgDataCollection::GetAvatarCfgData().Find(id)) return false;
    return AvatarProfile::IsGiven(id, _player.Number("GameEtc", "F160", 0) == 1) ||
           std::ranges::count(_player["OwnAvatar"].Items(), id, &Json::ToText) > 0;
}

void Avatars::Add(const Text& id) {
    if (Has(id)) return;
    Json owned = _player["OwnAvatar"];
    owned.Append(id);
    _player.Set("OwnAvatar", std::move(owned));
}

Text Avatars::DrawNew() const {
    std::vector<AvatarInfo> all = CfgDataCollection::GetAvatarCfgData().GetAllAvatarInfo();
    std::erase_if(all, [this](const AvatarInfo& avatar) {
        return avatar.type == AvatarType::Festival || avatar.requireVip || Has(avatar.id);
    });
    return all.empty() ? Text() : all[Random::Shared().Range(0, static_cast<int>(all.size()))].id;
}

void Avatars::Dress() {
    if (!_player["UserAvatar"].ToText().IsEmpty()) return;
    const auto free = CfgDataCollection::GetAvatarCfgData().GetAllAvatarInfo(AvatarType::Free);
    _player.Set("UserAvatar", free.at(static_cast<size_t>(_player.Number("id")) % free.size()).id);
}
