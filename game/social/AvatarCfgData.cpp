/*
 * Looks up avatars by id in a table that LoadConfig takes from an asset, which has to happen
 * before any other call. Find and GetPrice leave the table as it is, while GetAvatarInfo, and
 * IsOpen through it, add an entry for an unknown id.
 */
#include "game/social/AvatarCfgData.h"

#include "game/common/DataAsset.h"
#include "game/common/Debugger.h"
#include "game/player/TimeManager.h"

using namespace engine;

const AvatarInfo* AvatarCfgData::Find(const Text& id) const {
    const auto found = _avatarData->Data.find(id);
    return found == _avatarData->Data.end() ? nullptr : &found->second;
}

Cost AvatarCfgData::GetPrice(const Text& id) const {
    const AvatarInfo* avatar = Find(id);
    if (!avatar) Debugger::Log("头像id有误! --> " + id);
    // An unknown id costs nothing and is only logged.
    return avatar ? avatar->price : Cost::Free;
}

std::vector<AvatarInfo> AvatarCfgData::GetAllAvatarInfo() const {
    std::vector<AvatarInfo> all;
    for (const auto& [id, avatar] : _avatarData->Data) all.push_back(avatar);
    return all;
}

std::vector<AvatarInfo> AvatarCfgData::GetAllAvatarInfo(AvatarType type) const {
    const double now = TimeManager::InstAC()->ClientTrustyNowTimeUnix();
    std::vector<AvatarInfo> all = GetAllAvatarInfo();
    std::erase_if(all, [&](const AvatarInfo& avatar) {
        // Only the start is checked. One for sale from 100 to 200 is missing at 50 but still
        // listed at 250, when IsOpen is already false.
        return avatar.type != type || (type == AvatarType::Festival && now < avatar.startAt);
    });
    return all;
}

AvatarInfo AvatarCfgData::GetAvatarInfo(const Text& id) const {
    if (const AvatarInfo* avatar = Find(id)) return *avatar;
    Log::Info("配置文件中没有的头像,id: " + id);
    // Both times stay 0, so it is never open now. The entry remains in the table, and later lists
    // of festival avatars contain it too.
    return _avatarData->Data[id] = {.id = id, .type = AvatarType::Festival, .ord = 999};
}

bool AvatarCfgData::IsOpen(const Text& id) const {
    return GetAvatarInfo(id).IsOpenAt(TimeManager::InstAC()->ClientTrustyNowTimeUnix());
}

void AvatarCfgData::LoadConfig() {
    _avatarData = FindDataAsset<AvatarData>("AvatarData");
    // The key is the authority for the id, so copies of an entry still know which one they are.
    for (auto& [id, avatar] : _avatarData->Data) avatar.id = id;
}
