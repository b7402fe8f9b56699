#pragma once

#include "engine/system/Files.h"
#include "game/common/Identifys.h"
#include "game/common/RecordFields.h"
#include "localserver/player/CopiedFile.h"

/// What one of the small services beside the game server knows of a player, in a file of his own.
template <HasFields Record>
class ServiceAccount {
public:
    ServiceAccount(const std::string& folder, const engine::Text& player) {
        Identifys::CheckUserId(player);  // a file has this name
        _path = folder + "/" + player.Str() + ".json";
        if (engine::Files::Exists(_path)) _stored = CopiedFile::Read(_path);
        _record = ReadRecord<Record>(_stored);
    }

    /// Whether nothing was ever saved.
    bool IsNew() const { return _stored.Size() == 0; }
    Record& operator*() { return _record; }
    Record* operator->() { return &_record; }

    /// Writes the file if anything has changed.
    void Save() const {
        if (const engine::Json now = WriteRecord(_record); now != _stored)
            CopiedFile::Write(_path, now.Write(true));
    }

private:
    std::string _path;
    engine::Json _stored = engine::Json::Object();
    Record _record;
};
