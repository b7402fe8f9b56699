#pragma once

#include "engine/data/Json.h"
#include "game/common/Dictionaries.h"
#include "game/weapons/WeaponPriceMgr.h"
#include "game/weapons/WeaponProperty.h"

/// What the player has of one kind of weapon, and which one his plane carries. What a battle fires is counted
/// apart from the stock: the server takes it away when the battle is over.
class BaseWeanponRecordMgr {
public:
    virtual ~BaseWeanponRecordMgr() = default;

    /// {"M2": 60, "C2": 600}; other kinds are left out. Null empties the stock.
    void LoadWeapon(const engine::Json& amounts);
    /// Takes the one that this device remembers as the player's choice, if he still has any.
    void LoadLocalActiveWeapon();
    /// A battle begins.
    void TakeSnapshot();

    // The free weapon never runs out, nor does any in the tutorial.

    int GetAmountLeft(const engine::Text& code) const;
    /// What the battle has fired of it.
    int GetConsumeWeaponAmount(const engine::Text& code) const;
    /// What the battle can still fire.
    int GetAmountLeftWithConsume(const engine::Text& code) const;
    /// The battle has fired so many.
    void ConsumeWeapon(const engine::Text& code, int cnt);

    /// The player's choice.
    engine::Text GetActiveWeapon() const;
    /// The one that a plane takes into the battle: the free one when the player's choice is used up.
    engine::Text GetActiveWeaponTrim() const;
    void SwitchWeapon(const engine::Text& code);

    /// He has it at once, and carries it. The price has been paid.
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
    /// The tutorial's battle decides what is flown.
    static bool IsFixedWeapon();
    void FallBackToFreeWeapon();

    Kind _kind;
    engine::Text _activeWeapon;
    StringIntDictionary _weaponAmountLeft;
    StringIntDictionary _consumeWeaponAmount;
};
