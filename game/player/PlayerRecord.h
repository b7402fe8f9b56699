#pragma once

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "engine/reflect/TypeInfo.h"
#include "game/common/SGData.h"
#include "game/common/Singleton.h"

/// Knows all records of the player, so that something can be done to all of them together.
class PlayerRecords {
public:
    struct Entry {
        const engine::TypeInfo* type;
        const std::type_info* content;     // the class of its fields
        void* (*contentOf)(void* record);  // its fields count from there
        void* (*find)();                   // none while nobody has used the record
        void (*forget)();
    };

    /// Registers a record. Each one calls this once, with the function that finds it, and names the base that
    /// has its fields if it has none of its own.
    template <class T, T* (*Find)(), class Content = T>
    static bool Add() {
        _all.push_back({&engine::TypeOf<T>(), &typeid(Content),
                        [](void* record) -> void* { return static_cast<Content*>(static_cast<T*>(record)); },
                        [] { return static_cast<void*>(Find()); },
                        [] {
                            if (T* record = Find()) *record = T();
                        }});
        return true;
    }
    static const std::vector<Entry>& All() { return _all; }
    /// Managers in the scene forget what they know of the player when this tells them.
    inline static engine::PerRun<engine::Event<>> Forgotten;
    /// Empties all records, so that the next player on this device inherits nothing.
    static void Forget() {
        for (const Entry& entry : _all) entry.forget();
        SGData::ForgetPlayer();
        Forgotten->InvokeContained();
    }

private:
    inline static std::vector<Entry> _all;
};

/// Base of managers whose content belongs to the player. They are replaced by new ones when another player
/// logs in. `Content` is the interface that has their fields, if they have none of their own.
template <class T, class Content = T>
class PlayerRecord : public Singleton<T> {
public:
    static T* Inst() {
        [[maybe_unused]] static const bool isKnown = PlayerRecords::Add<T, Find, Content>();
        return Singleton<T>::Inst();
    }

private:
    static T* Find() { return T::Exist() ? T::Inst() : nullptr; }
};
