#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Cost.h"
#include "game/common/Dictionaries.h"
#include "game/config/ICfgData.h"

/// The list in which players find an avatar. The advanced ones are for VIPs; those of festivals are sold only
/// for a while.
enum class AvatarType { Free, Recommend, Advanced, Flag, Festival };

/// A face that players can wear. Its picture is "Avatar_" and the id.
struct AvatarInfo {
    engine::Text id;  // a whole number, by which the table has it
    AvatarType type = AvatarType::Free;
    int ord = 0;  // its place in the list
    Cost price = Cost::Free;
    bool requireVip = false;
    // When a festival's avatar is for sale, in seconds on the player's clock.
    int startAt = 0;
    int endAt = 0;

    bool IsOpenAt(double time) const {
        return type != AvatarType::Festival || (startAt <= time && time <= endAt);
    }
};

/// All avatars by their ids: AvatarData.asset.
class AvatarData : public engine::Asset {
public:
    engine::OrderedMap<engine::Text, AvatarInfo> Data;
};

/// Knows all avatars that there are.
class AvatarCfgData : public ICfgData {
public:
    /// None for an id that the table lacks.
    const AvatarInfo* Find(const engine::Text& id) const;

    Cost GetPrice(const engine::Text& id) const;
    std::vector<AvatarInfo> GetAllAvatarInfo() const;
    /// Those of festivals are missing before they are for sale.
    std::vector<AvatarInfo> GetAllAvatarInfo(AvatarType type) const;
    /// An id that the table lacks gets an entry: one of a festival that is over, for nothing. So whoever
    /// wears an avatar of a newer version keeps it.
    AvatarInfo GetAvatarInfo(const engine::Text& id) const;
    bool IsRequireVip(const engine::Text& id) const { return GetAvatarInfo(id).requireVip; }
    /// Whether it can be bought now.
    bool IsOpen(const engine::Text& id) const;

    void LoadConfig() override;

private:
    engine::Ref<AvatarData> _avatarData;
};
