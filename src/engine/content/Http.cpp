/*
 * Moves HTTP transfers along in short steps on libcurl's multi interface instead of waiting for
 * the network. Get, Download and PostForm build a CurlTransfer, which Started enters into the
 * shared multi handle; after that it advances when Done is asked of it or of another transfer,
 * since a step serves them together. Within a step libcurl hands bytes to Receive and counts to
 * Watch, and finished transfers get their End. There is no lock, so transfers belong to one
 * thread.
 */
#include "engine/content/Http.h"

#include "engine/base/Encoding.h"

#include <chrono>
#include <curl/curl.h>
#include <filesystem>
#include <fstream>

namespace engine {
namespace {

using Clock = std::chrono::steady_clock; // the frame clocks may run at any speed

/// The most that transfers take of one frame.
constexpr auto LongestStep = std::chrono::milliseconds(5);

constexpr double SlowestRate = 1000; // bytes a second

/// All transfers under way. They share connections.
class Transfers {
public:
    static Transfers& Instance() {
        static auto& instance = *new Transfers; // transfers may end after static objects have
        return instance;
    }

    CURLM* Multi() const { return multi; }
    void Step();

private:
    Transfers() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = curl_multi_init();
    }

    CURLM* multi;
};

// libcurl holds pointers to this object and its error buffer, so it must not move while the handle
// lives.
class CurlTransfer : public Transfer {
public:
    CurlTransfer(const std::string& url, TransferLimits limits, const std::string& path = {})
        : limits(limits), curl(curl_easy_init()) {
        if (!path.empty()) {
            std::error_code none;
            std::filesystem::remove(path, none); // whoever still has the old one open keeps it
            file.open(path, std::ios::binary);
            folder = std::filesystem::path(path).parent_path();
            toFile = true;
        }
        Set(CURLOPT_URL, url.c_str());
        Set(CURLOPT_PRIVATE, this);
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        // Redirects are held to the same schemes, so an answer cannot lead to a local file.
        Set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        if (url.starts_with("http://127."))
            Set(CURLOPT_PROXY, ""); // whatever the surroundings say: this machine needs none to reach itself
        Set(CURLOPT_FOLLOWLOCATION, 1L);
        Set(CURLOPT_MAXREDIRS, 5L);
        Set(CURLOPT_BUFFERSIZE, 64L << 10);
        Set(CURLOPT_ERRORBUFFER, reason);
        Set(CURLOPT_WRITEFUNCTION, &CurlTransfer::Receive);
        Set(CURLOPT_WRITEDATA, this);
        Set(CURLOPT_XFERINFOFUNCTION, &CurlTransfer::Watch);
        Set(CURLOPT_XFERINFODATA, this);
        // Progress calls are off by default. Without them lastMove would stay at the start, and
        // long transfers would pass for silent.
        Set(CURLOPT_NOPROGRESS, 0L);
    }

    ~CurlTransfer() override {
        // A handle has to leave the multi handle before its cleanup. This also cancels a transfer
        // still under way; after GiveUp it does nothing more.
        curl_multi_remove_handle(Transfers::Instance().Multi(), curl);
        curl_easy_cleanup(curl);
    }

    // libcurl copies the text, so the caller's string may go at once. Setting it also turns the
    // request into a POST.
    void SetForm(const std::string& form) { Set(CURLOPT_COPYPOSTFIELDS, form.c_str()); }

    void Start() { curl_multi_add_handle(Transfers::Instance().Multi(), curl); }

    bool Done() override {
        // Steps first, so that bytes which waited while nobody asked renew lastMove before the
        // silence is judged.
        if (!done)
            Transfers::Instance().Step();
        if (!done && Since(lastMove) > limits.silence)
            GiveUp("the server has gone silent");
        // With a silence of 30 s, a transfer gets 180 s plus one for each 1000 bytes moved: after
        // 1,000,000 bytes it may have taken 1180 s.
        if (!done && Since(began) > 6 * limits.silence + double(moved) / SlowestRate)
            GiveUp("the server is too slow");
        return done;
    }

    void End(CURLcode result) {
        long status = 0;
        // To libcurl a 404 is a success, hence the look at the status: 404 / 100 is 4, not 2.
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
        // Closing flushes, so a late write error, like a failed opening, shows in the test of the
        // stream below.
        file.close();
        if (result != CURLE_OK)
            Fail(*reason ? reason : curl_easy_strerror(result));
        else if (status / 100 != 2)
            Fail("the server answers with status " + std::to_string(status));
        else if (toFile && !file)
            Fail("the file cannot be written");
        else
            progress = 1;
        done = true;
    }

private:
    template <class Value> void Set(CURLoption option, Value value) { curl_easy_setopt(curl, option, value); }

    static double Since(Clock::time_point then) { return std::chrono::duration<double>(Clock::now() - then).count(); }

    void GiveUp(const std::string& why) {
        // Keeps later steps from delivering bytes or calling End. libcurl refuses this within its
        // callbacks, so Receive and Watch must stop a transfer by their return values.
        curl_multi_remove_handle(Transfers::Instance().Multi(), curl);
        silent = true;
        Fail(why);
    }

    void Fail(const std::string& why) {
        // The first reason stays: "the answer is too large" is not replaced by the general write
        // error that libcurl reports afterwards.
        if (error.empty())
            error = why;
        done = true;
    }

    // Returning less than count makes libcurl abort. Failed writes to the file are not noticed
    // here but in End.
    static size_t Receive(const char* bytes, size_t, size_t count, CurlTransfer* self) {
        self->received += count;
        if (self->received > self->limits.size) {
            self->error = "the answer is too large";
            return 0;
        }
        if (self->toFile)
            self->file.write(bytes, count);
        else
            self->body.append(bytes, count);
        return count;
    }

    static int Watch(CurlTransfer* self, curl_off_t length, curl_off_t got, curl_off_t, curl_off_t sent) {
        // Sent bytes count too, so a long upload is not taken for silence.
        if (got + sent != self->moved) {
            self->moved = got + sent;
            self->lastMove = Clock::now();
        }
        if (length > 0)
            self->progress = float(got) / length;
        // Anything but 0 aborts the transfer.
        return self->toFile && !self->HasRoomFor(uint64_t(length));
    }

    /// Asked once, when the length is known.
    bool HasRoomFor(uint64_t length) {
        // The order matters: while the length is still 0, measured stays unset, and the one look
        // at the disk is saved for a known length.
        if (length == 0 || std::exchange(measured, true))
            return true;
        std::error_code unknown;
        const std::filesystem::space_info room = std::filesystem::space(folder, unknown);
        if (unknown || length <= room.available)
            return true;
        error = "there is no room for it on the disk";
        return false;
    }

    TransferLimits limits;
    CURL* curl;
    char reason[CURL_ERROR_SIZE] = "";
    std::ofstream file;
    std::filesystem::path folder;
    bool toFile = false, measured = false, done = false;
    // What Receive was given, held against limits.size; moved is libcurl's count in both
    // directions and serves the time limits.
    uint64_t received = 0;
    curl_off_t moved = 0;
    // Must stand before lastMove, which is initialized from it.
    const Clock::time_point began = Clock::now();
    Clock::time_point lastMove = began;
};

void Transfers::Step() {
    Clock::time_point start = Clock::now();
    int running = 0, ready = 0;
    do {
        curl_multi_perform(multi, &running);
        int left = 0;
        while (CURLMsg* message = curl_multi_info_read(multi, &left)) {
            CurlTransfer* transfer = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
            transfer->End(message->data.result);
        }
        // With a timeout of 0 this only tells whether a socket is ready. The time is checked
        // between rounds, so one round can overrun it.
        curl_multi_wait(multi, nullptr, 0, 0, &ready);
    } while (ready > 0 && Clock::now() - start < LongestStep);
}

std::shared_ptr<Transfer> Started(std::shared_ptr<CurlTransfer> transfer) {
    transfer->Start();
    Transfers::Instance().Step();
    return transfer;
}

} // namespace

std::shared_ptr<Transfer> Get(const std::string& url, TransferLimits limits) {
    return Started(std::make_shared<CurlTransfer>(url, limits));
}

std::shared_ptr<Transfer> Download(const std::string& url, const std::string& file, TransferLimits limits) {
    return Started(std::make_shared<CurlTransfer>(url, limits, file));
}

std::shared_ptr<Transfer> PostForm(const std::string& url,
                                   const std::vector<std::pair<std::string, std::string>>& fields,
                                   TransferLimits limits) {
    std::string form;
    // Yields "a=1&b=2"; encoding keeps a '&' or '=' inside a value from splitting the form.
    for (const auto& [name, value] : fields)
        form += (form.empty() ? "" : "&") + PercentEncode(name) + "=" + PercentEncode(value);
    auto transfer = std::make_shared<CurlTransfer>(url, limits);
    transfer->SetForm(form);
    return Started(transfer);
}

} // namespace engine
