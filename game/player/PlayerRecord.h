#pragma once

#include "game/common/Singleton.h"

/// What is known of the player, in all its parts.
class PlayerRecords {
public:
    /// To be called once for each part, with what empties it.
    static bool Add(void (*forget)()) {
        _all.push_back(forget);
        return true;
    }
    /// The next player of this device must not inherit anything.
    static void Forget() {
        for (const auto forget : _all) forget();
    }

private:
    inline static std::vector<void (*)()> _all;
};

/// A manager of what belongs to the player: as new when another one logs in.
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
