/*
 * Runs one download at a time by polling its request. DownloadAsync drops the previous task and
 * starts a request; each Update then reads the request's state, reports progress once the size is
 * known, and hands a finished or failed task to its callback. The callbacks are called from
 * Update, so nothing is reported unless the owner keeps calling it.
 */
#include "game/boot/update/UDownloader.h"

#include "engine/data/Format.h"

using namespace engine;

void UDownloader::DownloadAsync(const Text& url, const Text& savePath, bool fromTheBeginning,
                                int64_t largest) {
    Release();
    _asyncTask = {.Url = url, .SavePath = savePath, .State = AsyncTaskState::Prepare};
    _downloadSpeed = 0;
    _lastReceivedBytes = 0;
    _lastUpdateTime = -1;
    try {
        _asyncTask.Request = HttpRequest::Download(url, savePath, fromTheBeginning, largest);
    } catch (const std::exception& error) {
        // A request that cannot start is only noted here. The next Update reports it, so the
        // caller gets this failure the same way as later ones.
        _asyncTask.Exception = error.what();
        _asyncTask.State = AsyncTaskState::Failed;
    }
}

void UDownloader::Update() {
    ReadState();
    // This also runs in the frame in which the request ends, so the last progress comes before the
    // completion.
    if (_asyncTask.Request && _asyncTask.Request->TotalBytes() > 0) ReportProgress();
    // The comparison depends on the order of the values in AsyncTaskState.
    if (_asyncTask.State > AsyncTaskState::DownLoading) Finish();
}

void UDownloader::ReadState() {
    const auto& request = _asyncTask.Request;
    if (request && request->IsDone()) {
        _asyncTask.Exception = request->ErrorText();
        _asyncTask.State = _asyncTask.Exception.IsNone() ? AsyncTaskState::Complete : AsyncTaskState::Failed;
    } else if (request && request->TotalBytes() > 0) {
        _asyncTask.State = AsyncTaskState::DownLoading;
    }
}

void UDownloader::ReportProgress() {
    const int64_t received = _asyncTask.Request->ReceivedBytes();
    const double now = Time::SinceStart();
    // The initial time of -1 lets the first sample be taken at once. Later, 300,000 new bytes in a
    // sample give 600,000 bytes a second; between samples the old speed is reported.
    if (now > _lastUpdateTime + SampleInterval) {
        _downloadSpeed = static_cast<float>(received - _lastReceivedBytes) / SampleInterval;
        _lastReceivedBytes = received;
        _lastUpdateTime = now;
    }
    if (OnDownloadProgress)
        OnDownloadProgress(_asyncTask.Url, received, _asyncTask.Request->TotalBytes(), _downloadSpeed);
}

void UDownloader::Finish() {
    const AsyncTask task = _asyncTask;  // a listener may start the next download
    // This comes before the callbacks, since it would otherwise end a download that a listener has
    // just started. The state None keeps the next Update from reporting this task again.
    Release();
    _asyncTask.State = AsyncTaskState::None;
    const auto seconds = static_cast<float>(Time::SinceStart() - task.StartTime);
    if (task.State == AsyncTaskState::Failed && OnDownloadFailed)
        OnDownloadFailed(task.Url, task.SavePath, task.Exception);
    else if (task.State == AsyncTaskState::Complete && OnDownloadCompleted)
        OnDownloadCompleted(task.Url, task.SavePath, seconds);
}

void UDownloader::Release() { _asyncTask.Release(); }

Text UDownloader::GetShownSize(float size) {
    // The limits themselves belong to the smaller unit: 1,000 is shown as "1000B" and 1,500 as
    // "1.50KB".
    if (size > 1'000'000) return Format("{0:0.00}MB", size / 1'000'000);
    if (size > 1'000) return Format("{0:0.00}KB", size / 1'000);
    return Format("{0:F0}B", size);
}
