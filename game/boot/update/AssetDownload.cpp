#include "game/boot/update/AssetDownload.h"

#include <algorithm>
#include <limits>

#include "engine/core/Log.h"
#include "engine/system/Files.h"
#include "game/boot/update/FileHashUtils.h"

using namespace engine;

namespace GameFramework {
namespace {

constexpr double Never = std::numeric_limits<double>::infinity();
constexpr int LongestPause = 8;

}  // namespace

AssetDownload::AssetDownload(const AssetChange& change)
    : _change(change), _savePath(AssetStore::DownloadPath(change.Key)), _totalSize(change.Size) {
    _downloader.OnDownloadProgress = [this](const Text&, int64_t received, int64_t total, float speed) {
        DownloadProgress(received, total, speed);
    };
    _downloader.OnDownloadCompleted = [this](const Text&, const Text&, float) { DownloadCompleted(); };
    _downloader.OnDownloadFailed = [this](const Text&, const Text&, const Text& error) {
        DownloadFailed(error);
    };
}

void AssetDownload::Update() {
    if (Time::SinceStart() >= _startTime) {
        _startTime = Never;
        const int64_t largest = HttpRequest::LargestFile;
        _downloader.DownloadAsync(_change.Url, _savePath, false,
                                  _change.Size > 0 ? std::min(_change.Size, largest) : largest);
    }
    _downloader.Update();
}

void AssetDownload::DownloadProgress(int64_t receiveSize, int64_t totalSize, float speed) {
    _receiveSize = _receivedBefore + receiveSize;
    _totalSize = _receivedBefore + totalSize;
    _downloadSpeed = speed;
}

void AssetDownload::DownloadCompleted() {
    _downloadSpeed = 0;
    _isVerified = FileHashUtils::IsSame(FileHashUtils::MD5File(_savePath), _change.Md5);
    if (_isVerified) return;
    Log::Error("file corrupted " + _change.Url + "\n" + _savePath);
    Files::Delete(_savePath);
    ReDownloadAsset();
    _receiveSize = _receivedBefore = 0;
}

void AssetDownload::DownloadFailed(const Text& error) {
    Log::Error(_change.Url + ": " + error);
    ReDownloadAsset();
}

void AssetDownload::ReDownloadAsset() {
    _downloadSpeed = 0;
    _receivedBefore = _receiveSize;
    _vainTries = _receiveSize > _farthest ? 0 : _vainTries + 1;
    _farthest = std::max(_farthest, _receiveSize);
    _startTime = Time::SinceStart() + std::min(1 << _vainTries, LongestPause);
}

}  // namespace GameFramework
