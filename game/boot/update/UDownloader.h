#pragma once

#include "engine/core/Callable.h"
#include "game/common/AsyncTask.h"

/// Downloads a file, and continues where an earlier run has ended. Its owner calls it in every frame.
class UDownloader {
public:
    // The first arguments of these callbacks are the address and the file.
    engine::Callable<void(const engine::Text& url, const engine::Text& savePath, float seconds)>
        OnDownloadCompleted;
    engine::Callable<void(const engine::Text& url, const engine::Text& savePath, const engine::Text& error)>
        OnDownloadFailed;
    /// Called when the size is known. The numbers count only what this download asks for; the speed is in
    /// bytes a second.
    engine::Callable<void(const engine::Text& url, int64_t receivedBytes, int64_t totalBytes, float speed)>
        OnDownloadProgress;

    UDownloader() = default;
    UDownloader(const UDownloader&) = delete;
    ~UDownloader() { Release(); }

    const engine::Text& Url() const { return _asyncTask.Url; }
    /// Starts a download. More bytes than the limit are an error.
    void DownloadAsync(const engine::Text& url, const engine::Text& savePath, bool fromTheBeginning = false,
                       int64_t largest = engine::HttpRequest::LargestFile);
    void Update();
    /// Ends the download; the file keeps what was received.
    void Release();

    /// A size as players read it, such as "2.50MB".
    static engine::Text GetShownSize(float size);

private:
    static constexpr float SampleInterval = 0.5f;

    void ReadState();
    void ReportProgress();
    void Finish();

    AsyncTask _asyncTask;
    float _downloadSpeed = 0;
    int64_t _lastReceivedBytes = 0;
    double _lastUpdateTime = -1;
};
