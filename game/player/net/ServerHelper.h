#pragma once

#include "engine/net/HttpRequest.h"
#include "game/common/MonoSingleton.h"
#include "game/player/LaterDeeds.h"
#include "game/player/net/RequestFile.h"

/// Sends requests to the game server, one batch after another. When a batch was not answered, the player has
/// to try again with the same one, and all others wait.
class ServerHelper : public MonoSingleton<ServerHelper> {
public:
    /// The status with which a server refuses what was meant for another one.
    static constexpr int OtherServer = 410;

    /// Whether a batch is being sent now.
    bool connecting = false;

    /// Lets the player tap nothing until his request is answered, unless he has to try an earlier one again.
    void ShowMask();
    /// Sends requests immediately, or when the present batch is answered. After their answer they are removed
    /// from the file. Everything that the player has done until now belongs to them.
    void InsertPrimaryQueue(const std::vector<std::string>& data, bool withMask, RequestFile* file);
    /// Waits a moment for the requests that were just sent, when the game ends.
    void WaitBriefly() const;
    /// Forgets all requests, also those that are being sent.
    void Clear();
    /// Lets an answer change the player's records. What he has done since the batch was put together stays
    /// done.
    void KeepDeedsThrough(const std::function<void()>& import);

protected:
    void Construct() override {}

private:
    /// A reference to a batch is none when the batch was forgotten.
    struct Batch : engine::Shared {
        Batch(engine::Text userId, engine::Text host, RequestFile* file)
            : userId(std::move(userId)), host(std::move(host)), file(file) {}
        void Forget() { MarkDestroyed(); }

        engine::Text userId, host;
        engine::Ref<RequestFile> file;
        std::vector<std::string> data;
        engine::Ref<LaterDeeds> later;
        bool withMask = false;
    };

    void CheckPrimaryQuene();
    engine::Routine Connect(engine::Ref<Batch> batch);
    engine::Routine ConnectFailed(engine::Ref<Batch> batch);
    void AskToRetry(Batch* batch);
    void SetConnecting(bool isConnecting);
    void RefreshMask();

    engine::Ref<Batch> primaryQueue;  // the requests that wait
    engine::Ref<Batch> running;
    engine::Ref<engine::HttpRequest> _request;
    /// Whether the server has had the device's secret since the login. It is told again each time, since it
    /// may have lost the player's records or never got this one.
    bool _hasToldSecret = false;
};
