#pragma once

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "game/config/ICfgData.h"

/// A design table that is read when it is first used, and kept for the whole run. A mistake in its file is
/// logged, and the table has what could be read.
template <class T>
class DataMgrSingleton : public ICfgData {
public:
    static T* Inst() {
        if (!*_inst) ManualReload();
        return *_inst;
    }
    static bool IsExist() { return *_inst; }
    /// Reads the file again into the same object.
    static void ManualReload() {
        if (!*_inst) *_inst = engine::Make<T>();
        (*_inst)->ReloadConfig();
    }
    void ReloadConfig() {
        engine::Contain([this] { LoadConfig(); });
    }

private:
    inline static engine::PerRun<engine::Ref<T>> _inst;
};
