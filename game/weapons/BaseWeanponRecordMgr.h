#pragma once

#include "engine/data/Json.h"
#include "game/common/Dictionaries.h"
#include "game/weapons/WeaponPriceMgr.h"
#include "game/weapons/WeaponProperty.h"

/// The player's stock of one kind of weapon, and the one that his plane carries. Shots of a battle are
/// counted separately, since they are taken from the stock when it is over.
class BaseWeanponRecordMgr {
public:
    virtual ~BaseWeanponRecordMgr() = default;

    /// Reads a record such as {"M2": 60, "C2": 600}; weapons of other kinds are left out. Null empties the
    /// stock.
    void LoadWeapon(const engine::Json& amounts);
    /// Chooses the weapon that this device has stored as the player's choice, if he still has any.
    void LoadLocalActiveWeapon();
    /// Notes the stock at the beginning of a battle.
    void TakeSnapshot();

    // The free weapon never runs out, and in the tutorial no weapon does.

    int GetAmountLeft(const engine::Text& code) const;
    /// How many of them the present battle has fired.
    int GetConsumeWeaponAmount(const engine::Text& code) const;
    /// How many the present battle can still fire.
    int GetAmountLeftWithConsume(const engine::Text& code) const;
    /// Counts shots of the present battle.
    void ConsumeWeapon(const engine::Text& code, int cnt);
    /// The battle is over: takes its shots from the stock, as the server will.
    void TakeConsumed();

    /// The weapon that the player has chosen.
    engine::Text GetActiveWeapon() const;
    /// The weapon that a plane takes into a battle: the player's choice, or the free one when that is used
    /// up.
    engine::Text GetActiveWeaponTrim() const;
    bool IsFreeWeaponActive() const { return GetActiveWeaponTrim() == _kind.freeWeapon; }
    void SwitchWeapon(const engine::Text& code);

    /// Adds a purchase to the stock, and chooses that weapon. The caller has collected the price.
    void PurchaseWeapon(const engine::Text& code, const WeaponDiscountInfo* discount);

protected:
    struct Kind {
        ::WeaponType weaponType;
        engine::Text freeWeapon;
        engine::Text tutorialWeapon;
        engine::Text localProfileKey;
    };

    explicit BaseWeanponRecordMgr(Kind kind) : _kind(std::move(kind)), _activeWeapon(_kind.freeWeapon) {}

    virtual void BroadcastMsgAfterSwitch(const engine::Text& code) const = 0;
    virtual void BroadcastMsgAfterAmountUpdate() const = 0;

private:
    /// Whether the weapon can't be chosen, as in the tutorial's battle.
    static bool IsFixedWeapon();
    void FallBackToFreeWeapon();

    Kind _kind;
    engine::Text _activeWeapon;
    StringIntDictionary _weaponAmountLeft;
    StringIntDictionary _consumeWeaponAmount;
};
