/*
 * Runs HTTP requests and downloads with libcurl on one background thread. Get, Post and Download
 * set up a Transfer completely, and the constructor of HttpRequest then hands it to Transfers,
 * whose thread drives it and records the result. The request and the thread share the Transfer, so
 * either may let go of it first. The thread sets done last, and the getters for status, body and
 * error look at these only after that. Abort merely sets a flag, which the callbacks of the thread
 * notice.
 */
#include "engine/net/HttpRequest.h"

#include <curl/curl.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <filesystem>
#include <mutex>
#include <thread>

#include "engine/core/Error.h"
#include "engine/system/Encoding.h"
#include "engine/system/Files.h"
#include "engine/system/System.h"
#include "engine/threads/Underway.h"

namespace engine {

struct HttpRequest::Transfer {
    CURL* curl = curl_easy_init();
    curl_slist* headers = nullptr;
    FILE* file = nullptr;
    int64_t kept = 0;              // how many bytes of the file came earlier
    int64_t left = LongestAnswer;  // how many more are allowed
    // Held while bytes are stored, so that Abort returns only when no write is going on.
    std::mutex receiving;
    std::string body;
    char error[CURL_ERROR_SIZE] = "";
    int status = 0;
    CURLcode result = CURLE_OK;
    std::atomic<bool> aborted = false;
    // Counts the bytes of this transfer alone, without those in kept.
    std::atomic<int64_t> received = 0;
    std::atomic<int64_t> total = 0;
    std::atomic<bool> done = false;  // the other thread writes the fields above until this is set

    // The handle goes first, because libcurl does not copy the list of headers but uses it until
    // then.
    ~Transfer() {
        curl_easy_cleanup(curl);
        curl_slist_free_all(headers);
        if (file) std::fclose(file);
    }
};

namespace {

constexpr int PartOfFile = 206;
constexpr int NothingBeyondEnd = 416;

// 0 when no answer has come.
int StatusOf(const HttpRequest::Transfer& transfer) {
    long status = 0;
    curl_easy_getinfo(transfer.curl, CURLINFO_RESPONSE_CODE, &status);
    return static_cast<int>(status);
}

/// In milliseconds: an abort does not wake the thread, which looks for it this often.
constexpr int AbortDelay = 100;
constexpr int Idle = 60000;

/// Runs all transfers on one thread.
class Transfers {
public:
    // The thread starts with the first request.
    static Transfers& Running() {
        static Transfers transfers;
        return transfers;
    }

    // Can be called from any thread. Begin is matched by the End in Finish.
    void Add(std::shared_ptr<HttpRequest::Transfer> transfer) {
        Underway::Begin();
        {
            std::lock_guard lock(_mutex);
            _added.push_back(std::move(transfer));
        }
        // The thread may be in a poll of up to a minute. A wakeup that comes just before the poll
        // is not lost: the poll then returns at once.
        curl_multi_wakeup(_multi);
    }

private:
    Transfers() : _multi(curl_multi_init()), _thread([this](std::stop_token stop) { Work(stop); }) {}
    // The handles are removed only after the thread has ended, since a multi handle must not be
    // used by two threads at once.
    ~Transfers() {
        _thread.request_stop();
        curl_multi_wakeup(_multi);
        _thread.join();
        for (const auto& transfer : _running) curl_multi_remove_handle(_multi, transfer->curl);
        curl_multi_cleanup(_multi);
    }

    void Work(std::stop_token stop) {
        while (!stop.stop_requested()) {
            TakeAdded();
            int running = 0;
            curl_multi_perform(_multi, &running);
            Finish();
            // Progress is called from curl_multi_perform, so while transfers run the poll must end
            // often enough for an abort to be seen.
            curl_multi_poll(_multi, nullptr, 0, _running.empty() ? Idle : AbortDelay, nullptr);
        }
    }

    // The lock is for _added, which other threads fill. _running needs none: the thread alone uses
    // it, and the destructor only after the join.
    void TakeAdded() {
        std::lock_guard lock(_mutex);
        for (auto& transfer : _added) {
            curl_multi_add_handle(_multi, transfer->curl);
            _running.push_back(std::move(transfer));
        }
        _added.clear();
    }

    void Finish() {
        int left = 0;
        while (const CURLMsg* message = curl_multi_info_read(_multi, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            // Both values are read before the handle is removed, as the message does not outlive
            // that.
            CURL* curl = message->easy_handle;
            const CURLcode result = message->data.result;
            curl_multi_remove_handle(_multi, curl);
            const auto found = std::find_if(_running.begin(), _running.end(),
                                            [=](auto& each) { return each->curl == curl; });
            // A copy, which keeps the transfer alive after the erase even when its request is
            // already gone.
            const auto transfer = *found;
            _running.erase(found);
            Finish(*transfer, result);
        }
    }

    static void Finish(HttpRequest::Transfer& transfer, CURLcode result) {
        transfer.status = StatusOf(transfer);
        // A file of 500 bytes that is complete leads to a request from byte 500 on, which the
        // server refuses with 416. libcurl calls that an error, but nothing was missing.
        const bool hadAll = transfer.kept > 0 && transfer.status == NothingBeyondEnd;
        transfer.result = hadAll ? CURLE_OK : result;
        // The file is closed before done is set, so whoever sees the request done can open or move
        // it. A failure to close counts as a failed write.
        const bool isWritten = !transfer.file || std::fclose(std::exchange(transfer.file, nullptr)) == 0;
        if (!isWritten && transfer.result == CURLE_OK) transfer.result = CURLE_WRITE_ERROR;
        // Must stay behind all other writes to the transfer: from here on other threads read the
        // fields without a lock.
        transfer.done = true;
        Underway::End();
    }

    CURLM* _multi;
    std::mutex _mutex;
    std::vector<std::shared_ptr<HttpRequest::Transfer>> _added;
    std::vector<std::shared_ptr<HttpRequest::Transfer>> _running;
    std::jthread _thread;  // last, so that it ends first: it uses all of the above
};

/// Empties the file when the whole comes, and not the missing part. False when that fails.
bool MakeRoom(HttpRequest::Transfer& transfer) {
    if (transfer.kept == 0 || StatusOf(transfer) == PartOfFile) return true;
    // The old bytes no longer count towards the limit. With a limit of 1000 and 300 kept, left
    // goes from 700 back to 1000. As kept becomes 0, this happens only once.
    transfer.left += std::exchange(transfer.kept, 0);
    return ftruncate(fileno(transfer.file), 0) == 0;
}

// Called by libcurl with each part of the answer. A return value other than count ends the
// transfer with a write error.
size_t Receive(char* bytes, size_t, size_t count, void* data) {
    auto& transfer = *static_cast<HttpRequest::Transfer*>(data);
    std::lock_guard lock(transfer.receiving);
    if (transfer.aborted || !MakeRoom(transfer)) return 0;
    transfer.left -= static_cast<int64_t>(count);
    // left stays negative, by which ErrorText recognizes this case.
    if (transfer.left < 0) return 0;
    if (!transfer.file)
        transfer.body.append(bytes, count);
    else if (std::fwrite(bytes, 1, count, transfer.file) != count)
        return 0;
    transfer.received += static_cast<int64_t>(count);
    return count;
}

// Any value but 0 makes libcurl end the transfer. It is called even while no bytes arrive, so a
// silent server does not hold up an abort.
int Progress(void* data, curl_off_t total, curl_off_t, curl_off_t, curl_off_t) {
    auto& transfer = *static_cast<HttpRequest::Transfer*>(data);
    transfer.total = total;
    return transfer.aborted ? 1 : 0;
}

// Sets what all requests have in common. libcurl copies the strings, but keeps the plain pointers
// to the transfer and its error buffer, so the transfer must live as long as its handle.
std::shared_ptr<HttpRequest::Transfer> Prepare(const std::string& address, float timeout) {
    auto transfer = std::make_shared<HttpRequest::Transfer>();
    CURL* curl = transfer->curl;
    curl_easy_setopt(curl, CURLOPT_URL, address.c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    // A request that was sent over a safe connection must not be redirected to an unsafe one.
    const bool isSafe = address.starts_with("https:");
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, isSafe ? "https" : "http,https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 10L);
    // A proxy of the network can't reach servers on this machine.
    if (System::IsOwnAddress(address)) curl_easy_setopt(curl, CURLOPT_NOPROXY, "*");
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    // Otherwise a name server that does not answer would exceed the time limit.
    curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L);
    // 1.5 seconds become 1500; 0 means no limit.
    curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, static_cast<long>(timeout * 1000));
    curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, transfer->error);
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, Receive);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, transfer.get());
    // Without this libcurl would not call Progress.
    curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, Progress);
    curl_easy_setopt(curl, CURLOPT_XFERINFODATA, transfer.get());
    return transfer;
}

// The fields a = 1 and b = 2 become a=1&b=2.
std::string WriteForm(const HttpRequest::Fields& fields) {
    std::string form;
    for (const auto& [name, value] : fields)
        form += (form.empty() ? "" : "&") + ToUrl(name) + "=" + ToUrl(value);
    return form;
}

}  // namespace

// The thread may begin at once, so all options must be set before this.
HttpRequest::HttpRequest(std::shared_ptr<Transfer> transfer) : _transfer(std::move(transfer)) {
    Transfers::Running().Add(_transfer);
}
// The transfer itself lives on until the thread has finished with it.
HttpRequest::~HttpRequest() { Abort(); }

Ref<HttpRequest> HttpRequest::Get(const std::string& address, float timeout) {
    return Ref<HttpRequest>::Adopt(new HttpRequest(Prepare(address, timeout)));
}

Ref<HttpRequest> HttpRequest::Post(const std::string& address, std::string body,
                                   const std::string& contentType, float timeout) {
    const auto transfer = Prepare(address, timeout);
    transfer->headers = curl_slist_append(nullptr, ("Content-Type: " + contentType).c_str());
    curl_easy_setopt(transfer->curl, CURLOPT_HTTPHEADER, transfer->headers);
    // The size must be set before the body: otherwise libcurl would measure it up to the first
    // zero byte. It copies the body, which ends with this function.
    curl_easy_setopt(transfer->curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body.size()));
    curl_easy_setopt(transfer->curl, CURLOPT_COPYPOSTFIELDS, body.data());
    return Ref<HttpRequest>::Adopt(new HttpRequest(transfer));
}
Ref<HttpRequest> HttpRequest::PostForm(const std::string& address, const Fields& fields, float timeout) {
    return Post(address, WriteForm(fields), "application/x-www-form-urlencoded", timeout);
}
Ref<HttpRequest> HttpRequest::PostJson(const std::string& address, const std::string& json, float timeout) {
    return Post(address, json, "application/json", timeout);
}

Ref<HttpRequest> HttpRequest::Download(const std::string& address, const std::string& file,
                                       bool fromBeginning, int64_t largest) {
    Files::MakeFolder(std::filesystem::path(file).parent_path());
    // No limit for the whole time, since a large file may take long; the limits on silence below
    // replace it.
    const auto transfer = Prepare(address, 0);
    transfer->file = std::fopen(file.c_str(), fromBeginning ? "wb" : "ab");
    if (!transfer->file) throw Error(file + " cannot be written");
    // Without a buffer, so that the next request continues after the last received byte.
    std::setvbuf(transfer->file, nullptr, _IONBF, 0);
    // 0 for a file that was emptied or is new, and then no range is requested.
    transfer->kept = std::ftell(transfer->file);
    transfer->left = largest - transfer->kept;
    CURL* curl = transfer->curl;
    if (transfer->kept > 0)
        curl_easy_setopt(curl, CURLOPT_RANGE, (std::to_string(transfer->kept) + "-").c_str());
    // Keeps the text of an error page, as for 404, out of the file.
    curl_easy_setopt(curl, CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, static_cast<long>(LongestSilence));
    curl_easy_setopt(curl, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(curl, CURLOPT_LOW_SPEED_TIME, static_cast<long>(LongestSilence));
    return Ref<HttpRequest>::Adopt(new HttpRequest(transfer));
}

bool HttpRequest::IsDone() const { return _transfer->done; }

// Waits for a write that is going on; later ones see the flag and store nothing.
void HttpRequest::Abort() {
    std::lock_guard lock(_transfer->receiving);
    _transfer->aborted = true;
}

int HttpRequest::Status() const { return IsDone() ? _transfer->status : 0; }

const std::string& HttpRequest::Body() const {
    static const std::string none;
    return IsDone() ? _transfer->body : none;
}

// An abort that came too late leaves the result as it was, so a complete answer gives no error.
// The two cases of our own come before the texts of libcurl, which knows them only as a callback
// that failed.
Text HttpRequest::ErrorText() const {
    if (!IsDone() || _transfer->result == CURLE_OK) return nullptr;
    if (_transfer->aborted) return "aborted";
    if (_transfer->left < 0) return "more came than allowed";
    return *_transfer->error ? _transfer->error : curl_easy_strerror(_transfer->result);
}

int64_t HttpRequest::ReceivedBytes() const { return _transfer->received; }
int64_t HttpRequest::TotalBytes() const { return _transfer->total; }

}  // namespace engine
