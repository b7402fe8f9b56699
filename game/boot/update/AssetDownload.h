#pragma once

#include "game/boot/update/AssetStore.h"
#include "game/boot/update/UDownloader.h"

namespace GameFramework {

/// One file of an update on its way to the temporary folder. What fails or comes damaged is fetched again,
/// after a pause that grows as long as that does not help.
class AssetDownload {
public:
    explicit AssetDownload(const AssetChange& change);

    /// Every frame, until the file is verified.
    void Update();
    bool IsVerified() const { return _isVerified; }
    /// Several tries in a row got no further than those before them.
    bool IsHopeless() const { return _vainTries == MostVainTries; }

    // In bytes. A total of 0 is not known yet.
    int64_t ReceiveSize() const { return _receiveSize; }
    int64_t TotalSize() const { return _totalSize; }
    float DownloadSpeed() const { return _downloadSpeed; }

private:
    static constexpr int MostVainTries = 5;

    void DownloadProgress(int64_t receiveSize, int64_t totalSize, float speed);
    void DownloadCompleted();
    void DownloadFailed(const engine::Text& error);
    void ReDownloadAsset();

    const AssetChange _change;
    const engine::Text _savePath;
    bool _isVerified = false;

    int64_t _receivedBefore = 0;  // by tries that failed; the next one goes on after it
    int64_t _receiveSize = 0;
    int64_t _totalSize = 0;
    float _downloadSpeed = 0;

    double _startTime = 0;  // of the next try
    int64_t _farthest = 0;  // that any try got
    int _vainTries = 0;
    UDownloader _downloader;
};

}  // namespace GameFramework
