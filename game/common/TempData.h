#pragma once

#include "game/common/SGData.h"

/// Values handed over from one scene to the next.
class TempData : public MonoSingletonAC<TempData> {
public:
    /// Stores a value. None removes the key.
    void Put(std::string_view key, engine::Boxed value);
    engine::Boxed Get(std::string_view key) const;
    /// Removes the value and returns it.
    engine::Boxed Pop(std::string_view key);
    bool Has(std::string_view key) const { return _dict.contains(key); }

protected:
    void Construct() override;
    void Release() override { _dict.clear(); }

private:
    SGData::Values _dict;
};
