#pragma once

#include "engine/net/HttpRequest.h"
#include "game/common/MonoSingleton.h"
#include "game/player/net/RequestFile.h"

/// Carries requests to the game server, in one batch after the other. A batch that was not answered stays as
/// it is: the player can only try again, and all others wait.
class ServerHelper : public MonoSingleton<ServerHelper> {
public:
    /// The server is being asked just now.
    bool connecting = false;

    /// Sends them when nothing is under way, else as soon as that is answered. Then the file loses them.
    void InsertPrimaryQueue(const std::vector<std::string>& data, bool withMask, RequestFile* file);
    /// For the end of the game: what was just sent has a moment to arrive.
    void WaitBriefly() const;
    /// Forgets them all, also those under way.
    void Clear();

protected:
    void Construct() override {}
    void Release() override {}

private:
    /// It reads as none once it was forgotten.
    struct Batch : engine::Shared {
        Batch(engine::Text userId, RequestFile* file) : userId(std::move(userId)), file(file) {}
        void Forget() { MarkDestroyed(); }

        engine::Text userId;
        engine::Ref<RequestFile> file;
        std::vector<std::string> data;
        bool withMask = false;
    };

    void CheckPrimaryQuene();
    engine::Routine Connect(engine::Ref<Batch> batch);
    engine::Routine ConnectFailed(engine::Ref<Batch> batch);
    void AskToRetry(Batch* batch);
    void SetConnecting(bool isConnecting);
    void RefreshMask();

    engine::Ref<Batch> primaryQueue;  // what waits
    engine::Ref<Batch> running;
    engine::Ref<engine::HttpRequest> _request;
};
