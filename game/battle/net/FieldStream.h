#pragma once

#include "engine/maths/Vector3.h"
#include "game/battle/net/Protocol.h"

namespace Photon {

/// Writes or reads the fields of a record. One function lists them for both directions:
///
///     stream(coord.position, coord.angle);
class FieldStream {
public:
    explicit FieldStream(Bytes& target) : _target(&target) {}
    explicit FieldStream(ByteView& source) : _source(&source) {}

    bool IsWriting() const { return _target; }

    template <class... Fields>
    void operator()(Fields&... fields) {
        (Pass(fields), ...);
    }
    /// Passes a list of unknown length, at the end of its record.
    void Rest(std::vector<float>& list);
    /// Skips bytes at the end of a record that have no meaning.
    void Reserve(int count);

private:
    template <class T>
    void Pass(T& field) {
        if constexpr (std::is_enum_v<T>) {
            auto number = static_cast<std::underlying_type_t<T>>(field);
            Pass(number);
            field = static_cast<T>(number);
        } else if constexpr (std::is_same_v<T, engine::Vector3>) {
            operator()(field.x, field.y, field.z);
        } else if (IsWriting()) {
            Protocol::Serialize(field, *_target);
        } else {
            Protocol::Deserialize(field, *_source);
        }
    }

    Bytes* _target = nullptr;
    ByteView* _source = nullptr;
};

}  // namespace Photon
