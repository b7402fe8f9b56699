#pragma once

#include "engine/net/HttpRequest.h"
#include "engine/scene/Time.h"

enum class AsyncTaskState { None, Prepare, DownLoading, Failed, Complete };

/// The state of a download. The downloader fills it in.
struct AsyncTask {
    engine::Text Url;
    engine::Text SavePath;
    AsyncTaskState State = AsyncTaskState::None;
    engine::Ref<engine::HttpRequest> Request;  // its answer has the received bytes
    engine::Text Exception;                    // why the download ended early
    double StartTime = engine::Time::SinceStart();

    /// Ends the download; the bytes received so far stay.
    void Release() {
        if (Request) Request->Abort();
        Request = nullptr;
    }
};
