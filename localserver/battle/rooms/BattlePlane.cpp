/*
 * Turns a player's wishes into a plane, and the plane into the values from which devices create
 * it. Of checks the wished codes against the player's record, replaces what he can't use, and
 * looks up level, equipment and stock itself. Parameters passes all this to the game's own
 * calculation and applies the two factors to the outcome.
 */
#include "localserver/battle/rooms/BattlePlane.h"

#include "engine/core/FindOr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/units/PropertyCfg.h"
#include "game/common/Extensions.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"
#include "localserver/Now.h"
#include "localserver/equipment/Boosts.h"
#include "localserver/equipment/Equipment.h"

using namespace engine;
using Photon::PlayerPropertyKey;

namespace {

/// The plane that the player has chosen. Where a category is asked for, he can borrow its first plane.
Text PlaneOf(const Player& player, const Text& wish, PlaneCategory needed) {
    const PlaneEtcInfoMgr& planes = *PlaneEtcInfoMgr::Inst();
    const bool isOwned = player.OwnsPlane(wish);
    // The substitute is the first plane in his record, so the record must have at least one.
    if (needed == PlaneCategory::None) return isOwned ? wish : player.Planes().at(0);
    const bool isSuitable = isOwned && planes.GetPlaneCategory(wish) == needed;
    return isSuitable ? wish : planes.GetBasicPlaneByPlaneCategory(needed);
}

// The type is compared as well as the stock: a missile's code wished for as the cannon gives the
// free cannon, and so does a cannon of which 0 are left.
Text WeaponOf(const Player& player, const Text& wish, WeaponType type, const Text& freeWeapon) {
    const bool isOwned = WeaponPropertyMgr::Inst()->GetWeaponType(wish) == type && player.Weapons(wish) > 0;
    return isOwned ? wish : freeWeapon;
}

}  // namespace

BattlePlane BattlePlane::Of(const Player& player, const RoomProperties& wishes, PlaneCategory needed) {
    const auto wish = [&](const char* key) { return Extensions::TryGet(wishes, key, Text("")); };
    BattlePlane plane;
    // The plane is settled first, since level, technologies and equipment are looked up by its
    // code. A wish that isn't set becomes an empty text and passes through the same checks.
    plane.Code = PlaneOf(player, wish(PlayerPropertyKey::Plane), needed);
    plane.Cannon = WeaponOf(player, wish(PlayerPropertyKey::Cannon), WeaponType::Cannon,
                            WeaponPropertyMgr::FreeCannon());
    plane.Missile = WeaponOf(player, wish(PlayerPropertyKey::Missile), WeaponType::Missile,
                             WeaponPropertyMgr::FreeMissile());
    plane.Level = player.PlaneLevel(plane.Code);
    plane.Technologies = player.Technologies(plane.Code);
    // The leading colons reach the global class, which the field of the same name hides here.
    plane.Equipment = ::Equipment::In(player, plane.Code);
    for (const Text& piece : plane.Equipment)
        if (::Equipment::IsStrengthened(player, plane.Code, piece)) plane.Strengthened.push_back(piece);
    plane.Boosts = ::Boosts::ActiveAt(player, Now());
    plane.Ammunition = StringIntDictionary{{plane.Cannon, player.Weapons(plane.Cannon)},
                                           {plane.Missile, player.Weapons(plane.Missile)}};
    return plane;
}

RoomTable BattlePlane::Parameters() const {
    constexpr int Endless = std::numeric_limits<int>::max();
    PlaneAttrCalc worth;
    worth.SetPlane(Code);
    worth.SetPlaneLevel(Level);
    worth.SetTech(Technologies);
    worth.SetEquipment(Equipment, Strengthened);
    worth.SetPremium(Boosts);
    // Free weapons never run out, nor does anything when Ammunition is none. Otherwise the stock
    // counts, and a weapon missing from it has 0: with 40 of the chosen cannon, the answer for it
    // is 40.
    const auto amountOf = [&](const Text& weapon) {
        const bool isFree =
            weapon == WeaponPropertyMgr::FreeCannon() || weapon == WeaponPropertyMgr::FreeMissile();
        return isFree || !Ammunition ? Endless : FindOr(*Ammunition, weapon, 0);
    };
    const PropertyCfg::Properties properties =
        PropertyCfg::ConfigPlane(worth, Missile, Cannon, {amountOf, true});
    // The factors come after levels, equipment and boosts, so they scale the finished values:
    // armour of 1000 with a factor of 0.8 becomes 800, and 1 changes nothing.
    properties.plane->OriginalHP *= ArmorFactor;
    properties.cannon->Damage *= DamageFactor;
    properties.missile->Damage *= DamageFactor;
    RoomTable parameters{{CloudMsgKey::unitCode, Code},
                         {CloudMsgKey::unitProperty, properties.plane},
                         {CloudMsgKey::cannonProperty, properties.cannon},
                         {CloudMsgKey::missileProperty, properties.missile}};
    // These keys are left out entirely when there is no such weapon, instead of holding an empty
    // value.
    if (properties.freeCannon) parameters[CloudMsgKey::freeCannonProperty] = properties.freeCannon;
    if (properties.freeMissile) parameters[CloudMsgKey::freeMissileProperty] = properties.freeMissile;
    return parameters;
}
