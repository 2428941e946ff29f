#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {

struct TransferLimits {
    static inline double Patience = 10;
    uint64_t size = 64 << 20; // of the body, in bytes
    /// Seconds without a byte in either direction. All of it may take six times as long, and a second more for each
    /// kilobyte that comes: a server that only drips holds nobody up.
    double silence = Patience;
};

/// One request to a web server and its answer. It moves on whenever somebody asks whether it is done,
/// with frames or without, and is given up when nobody holds it any more. In a routine:
///
///     auto transfer = Get(url);
///     co_await Until(transfer);
///     if (transfer->Error().empty())
///         Read(transfer->Body());
class Transfer {
public:
    virtual ~Transfer() = default;

    virtual bool Done() = 0;
    /// Why there is no answer; empty while all is well. Any status but 2xx is an error.
    const std::string& Error() const { return error; }
    /// Whether the server has said nothing for so long, or so little, that it was given up.
    bool Silent() const { return silent; }
    const std::string& Body() const { return body; }
    /// The part of the body that has come, 0 to 1; 0 while its length is not known.
    float Progress() const { return progress; }

protected:
    std::string error, body;
    float progress = 0;
    bool silent = false;
};

std::shared_ptr<Transfer> Get(const std::string& url, TransferLimits limits = {});
/// The body goes to a file, which is replaced, and not into memory. One that is announced larger than the room on
/// the disk ends at once.
std::shared_ptr<Transfer> Download(const std::string& url, const std::string& file, TransferLimits limits = {});
std::shared_ptr<Transfer> PostForm(const std::string& url,
                                   const std::vector<std::pair<std::string, std::string>>& fields,
                                   TransferLimits limits = {});

} // namespace engine
