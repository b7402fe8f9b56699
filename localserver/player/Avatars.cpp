/*
 * Works out which avatars a player has: those that the game gives him, and those listed in his own
 * values. Has decides for the other methods too, so Add doesn't list one again that he has, and
 * DrawNew leaves it out.
 */
#include "localserver/player/Avatars.h"

#include <algorithm>

#include "engine/maths/Random.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/GameEtcProfile.h"
#include "game/social/AvatarCfgData.h"
#include "game/social/AvatarProfile.h"

using namespace engine;

namespace {

constexpr const char* Key = "OwnAvatar";

}  // namespace

bool Avatars::Has(const Text& id) const {
    if (!CfgDataCollection::GetAvatarCfgData().Find(id)) return false;
    return AvatarProfile::IsGiven(id, _player.Get<GameEtcProfile>().IsUserCreateFromVersion160()) ||
           std::ranges::count(_player[Key].Items(), id, &Json::ToText) > 0;
}

void Avatars::Add(const Text& id) {
    if (!Has(id)) _player.Append(Key, id);
}

Text Avatars::DrawNew() const {
    std::vector<AvatarInfo> all = CfgDataCollection::GetAvatarCfgData().GetAllAvatarInfo();
    std::erase_if(all, [this](const AvatarInfo& avatar) {
        return avatar.type == AvatarType::Festival || avatar.requireVip || Has(avatar.id);
    });
    return all.empty() ? Text() : all[Random::Shared().Range(0, static_cast<int>(all.size()))].id;
}

void Avatars::Dress() {
    if (!_player.Avatar().IsEmpty()) return;
    const auto free = CfgDataCollection::GetAvatarCfgData().GetAllAvatarInfo(AvatarType::Free);
    // The id chooses, so the choice is the same whenever it is made: with 4 free avatars, player
    // 10 gets the one at index 10 % 4 = 2.
    _player.SetAvatar(free.at(static_cast<size_t>(_player.Id()) % free.size()).id);
}
