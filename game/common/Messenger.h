#pragma once

#include <unordered_map>

#include "engine/core/Error.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "engine/reflect/Conversion.h"
#include "game/common/GameEvent.h"
#include "game/common/MessengerExtensions.h"

enum class MessengerMode { DontRequireListener, RequireListener };

namespace Messegers {

template <class... Payload>
using Callback = engine::Callable<void(Payload...)>;

/// The type in which a value is sent: texts of every form as Text, pointers as references.
template <class T>
struct SentAs {
    using Type = std::conditional_t<engine::PlainText<T>, engine::Text, T>;
};
template <class T>
struct SentAs<T*> {
    using Type =
        std::conditional_t<std::is_same_v<std::remove_const_t<T>, char>, engine::Text, engine::Ref<T>>;
};
template <class T>
using Sent = typename SentAs<std::decay_t<T>>::Type;

/// Whether the values have exactly the types that the event carries.
template <class Event, class... Params>
constexpr bool Fit = false;
template <class... Payload, class... Params>
    requires(sizeof...(Payload) == sizeof...(Params))
constexpr bool Fit<GameEvent<Payload...>, Params...> = (std::is_same_v<Sent<Payload>, Sent<Params>> && ...);

template <class... Payload>
class Listener : public Callback<Sent<Payload>...> {
public:
    template <class T, class Base, class... Params>
        requires Fit<GameEvent<Payload...>, Params...>
    Listener(T* target, void (Base::*method)(Params...)) : Callback<Sent<Payload>...>(target, method) {}
};

}  // namespace Messegers

/// The listeners of one event name.
class MessengerEntry {
public:
    virtual ~MessengerEntry() = default;
    virtual bool IsEmpty() const = 0;
    /// Sends an event of a script: the values take the types that the listeners expect.
    virtual void Broadcast(std::vector<engine::Boxed> payload) const = 0;
};

/// Sends events from any part of the game to any other. MessengerName declares them, and values of other
/// types than in the declaration don't compile.
///
///     Messenger::Broadcast(MessengerName::MSG_ChangePlane, planeCode);
///
/// Components and pages hear them with `Listen(MessengerName::MSG_ChangePlane, &HangarPage::OnChangePlane)`.
class Messenger : public MessengerExtensions {
public:
    class ListenerException : public engine::Error {
        using Error::Error;
    };
    class BroadcastException : public engine::Error {
        using Error::Error;
    };
    using Table =
        std::unordered_map<std::string, std::unique_ptr<MessengerEntry>, engine::TextHash, std::equal_to<>>;

    // For what is no component, or stops before it ends.
    template <class... Payload, class T, class Method>
    static void AddListener(GameEvent<Payload...> event, T* target, Method method) {
        event.Add({target, method});
    }
    template <class... Payload, class T, class Method>
    static void RemoveListener(GameEvent<Payload...> event, T* target, Method method) {
        event.Remove({target, method});
    }
    /// Removes all listeners of the event.
    static void ClearListener(std::string_view event);

    /// Calls all listeners before it returns. An error in one of them ends that, and reaches the sender.
    template <class... Payload, class... Values>
        requires Messegers::Fit<GameEvent<Payload...>, Values...>
    static void Broadcast(GameEvent<Payload...> event, const Values&... payload) {
        Send<Messegers::Sent<Payload>...>(event.name, MessengerMode::DontRequireListener, payload...);
    }
    template <class... Payload, class... Values>
        requires Messegers::Fit<GameEvent<Payload...>, Values...>
    static void BroadcastRequired(GameEvent<Payload...> event, const Values&... payload) {
        Send<Messegers::Sent<Payload>...>(event.name, MessengerMode::RequireListener, payload...);
    }

    static Table& EventTable() { return *_table; }

private:
    template <class... Payload>
    friend struct GameEvent;
    template <class... Payload>
    class Entry;

    static MessengerEntry* Find(std::string_view event);
    static MessengerEntry& FindForRemoval(std::string_view event);
    static void Erase(std::string_view event);
    [[noreturn]] static void ThrowOtherListeners(std::string_view event, std::string_view doing,
                                                 std::string_view done);
    [[noreturn]] static void ThrowDifferent(std::string_view event);
    [[noreturn]] static void ThrowUnheard(std::string_view event);

    template <class... Payload>
    static void Add(std::string_view event, Messegers::Callback<Payload...> listener);
    template <class... Payload>
    static void Remove(std::string_view event, const Messegers::Callback<Payload...>& listener);
    template <class... Payload>
    static void Send(std::string_view event, MessengerMode mode, Payload... payload);

    inline static engine::PerRun<Table> _table;
};

template <class... Payload>
class Messenger::Entry : public MessengerEntry {
public:
    bool IsEmpty() const override { return listeners.IsEmpty(); }

    void Broadcast(std::vector<engine::Boxed> payload) const override {
        if (payload.size() != sizeof...(Payload))
            throw BroadcastException("a script sends another number of values");
        BroadcastEach(payload, std::index_sequence_for<Payload...>());
    }

    engine::Event<Payload...> listeners;

private:
    template <size_t... I>
    void BroadcastEach(const std::vector<engine::Boxed>& payload, std::index_sequence<I...>) const {
        listeners.Invoke(Read<Payload>(payload[I])...);
    }

    template <class T>
    static T Read(const engine::Boxed& box) {
        return engine::Converted(box, engine::TypeOf<T>()).template As<T>();
    }
};

template <class... Payload>
void Messenger::Add(std::string_view event, Messegers::Callback<Payload...> listener) {
    MessengerEntry* known = Find(event);
    if (!known) known = ((*_table)[std::string(event)] = std::make_unique<Entry<Payload...>>()).get();
    auto* entry = dynamic_cast<Entry<Payload...>*>(known);
    if (!entry) ThrowOtherListeners(event, "add", "added");
    entry->listeners.Add(std::move(listener));
}

template <class... Payload>
void Messenger::Remove(std::string_view event, const Messegers::Callback<Payload...>& listener) {
    auto* entry = dynamic_cast<Entry<Payload...>*>(&FindForRemoval(event));
    if (!entry) ThrowOtherListeners(event, "remove", "removed");
    entry->listeners.Remove(listener);
    if (entry->IsEmpty()) Erase(event);
}

template <class... Payload>
void GameEvent<Payload...>::Add(const Messegers::Listener<Payload...>& listener) const {
    Messenger::Add<Messegers::Sent<Payload>...>(name, listener);
}
template <class... Payload>
void GameEvent<Payload...>::Remove(const Messegers::Listener<Payload...>& listener) const {
    Messenger::Remove<Messegers::Sent<Payload>...>(name, listener);
}

template <class... Payload>
void Messenger::Send(std::string_view event, MessengerMode mode, Payload... payload) {
    const MessengerEntry* known = Find(event);
    const bool isForScripts = ScriptsHear(event);
    if (!known && !isForScripts && mode == MessengerMode::RequireListener) ThrowUnheard(event);
    if (known) {
        const auto* entry = dynamic_cast<const Entry<Payload...>*>(known);
        if (!entry) ThrowDifferent(event);
        // A listener may remove the last listener of the event, and with it the entry.
        const auto listeners = entry->listeners;
        listeners.Invoke(payload...);
    }
    if (isForScripts) TellScripts(event, {engine::Boxed(payload)...});
}
