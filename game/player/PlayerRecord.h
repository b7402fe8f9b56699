#pragma once

#include "game/common/SGData.h"
#include "game/common/Singleton.h"

/// Knows all records of the player, so that they can be emptied together.
class PlayerRecords {
public:
    /// Registers a record. Each one calls this once, with the function that empties it.
    static bool Add(void (*forget)()) {
        _all.push_back(forget);
        return true;
    }
    /// Empties all records, so that the next player on this device inherits nothing.
    static void Forget() {
        for (const auto forget : _all) forget();
        SGData::ForgetPlayer();
    }

private:
    inline static std::vector<void (*)()> _all;
};

/// Base of managers whose content belongs to the player. They are replaced by new ones when another player
/// logs in.
template <class T>
class PlayerRecord : public Singleton<T> {
public:
    static T* Inst() {
        [[maybe_unused]] static const bool isKnown = PlayerRecords::Add([] {
            if (T::Exist()) *T::Inst() = T();
        });
        return Singleton<T>::Inst();
    }
};
