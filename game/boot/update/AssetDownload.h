#pragma once

#include "game/boot/update/AssetStore.h"
#include "game/boot/update/UDownloader.h"

namespace GameFramework {

/// Downloads one file of an update to the temporary folder. After a failure, or when the file is damaged, it
/// tries again, after pauses that become longer.
class AssetDownload {
public:
    explicit AssetDownload(const AssetChange& change);

    /// Runs in every frame until the file is verified.
    void Update();
    bool IsVerified() const { return _isVerified; }
    /// Whether several tries in a row have received nothing new.
    bool IsHopeless() const { return _vainTries == MostVainTries; }

    // These are in bytes. Until something has come, the total is what the update service says.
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

    int64_t _receivedBefore = 0;  // received by the tries that failed; the next one continues after it
    int64_t _receiveSize = 0;
    int64_t _totalSize;
    float _downloadSpeed = 0;

    double _startTime = 0;  // of the next try
    int64_t _farthest = 0;  // the most that any try has received
    int _vainTries = 0;
    UDownloader _downloader;
};

}  // namespace GameFramework
