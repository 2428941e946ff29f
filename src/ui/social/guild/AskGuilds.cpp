/*
 * Queues guild searches and hands each asker the complete answer. AskGuilds gives its queries to
 * the scene's GuildSearches, where SendNext moves the front question from waiting to sent. The
 * result message then prepares found, the item messages fill it, and Finish delivers it and sends
 * the next. Whatever arrives is credited to sent, so that stays set until its answer is complete
 * or given up.
 */
#include "ui/social/guild/AskGuilds.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/GuildMembers.h"

#include <algorithm>
#include <optional>

namespace {

constexpr float SecondsToGather = 5; // the next guild, after the server has said how many there are

struct Question {
    GuildQuery query;
    PCallback<FoundGuilds> answer;

    // Alive comes first because the owner is dereferenced after it. The cast holds because the
    // AskGuilds templates accept only owners derived from Component.
    bool IsHeard() const { return answer.Alive() && static_cast<const Component*>(answer.Owner())->Running(); }
};

/// Answers do not say what they answer: so one question is out at a time.
class GuildSearches : public Component {
public:
    void Ask(std::vector<GuildQuery> queries, const PCallback<FoundGuilds>& answer) {
        // This must precede the push, or the new questions would be dropped with the old ones.
        Forget(answer);
        for (GuildQuery& query : queries)
            waiting.push_back({std::move(query), answer});
        Cover();
        SendNext();
    }

private:
    void Shown() override {
        using Id = BCMsgID;
        BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SEARCH_RESULT, this, &GuildSearches::BeginToGather);
        BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SEARCH_RESULT_ITEM, this, &GuildSearches::Gather);
    }
    void Hidden() override { BroadCastMessenger::RemoveListeners(this); }

    void Frame() override {
        if (std::erase_if(waiting, [](const Question& question) { return !question.IsHeard(); }))
            Cover();
        SendNext();
    }

    void ForgetWaiting(const Listener& asker) {
        std::erase_if(waiting, [&](const Question& question) { return question.answer == asker; });
    }
    void Forget(const Listener& asker) {
        ForgetWaiting(asker);
        // Only the callback is emptied. The question stays sent, so that its late answer is not
        // taken for that of the next one.
        if (sent && sent->answer == asker)
            sent->answer = {};
    }

    void Cover() {
        const auto wants = [](const Question& question) { return question.query.covers; };
        // The exchange keeps the old value in before, so a change from true to false is still
        // broadcast once and uncovers the window.
        const bool before = std::exchange(covers, (sent && wants(*sent)) || std::ranges::any_of(waiting, wants));
        if (covers || before) // otherwise it may be covered for somebody else
            BroadCastMessenger::Broadcast(BCMsgID::UI_GUILD_LOCK, covers);
    }

    void SendNext() {
        if (sent || waiting.empty() || Network().mWaitForPacketResult)
            return;
        const GuildQuery& query = waiting.front().query;
        // If the request is not sent, the question keeps its place and Frame tries again.
        if (Network().T_GUILD_SEARCH(query.name, query.sort, query.first) != 1)
            return;
        sent = std::move(waiting.front());
        waiting.erase(waiting.begin());
        CallLater(&GuildSearches::GiveUp, S02_NETWORK_OBJECT::LongestWait);
    }

    void BeginToGather(int32_t result, int32_t count) {
        if (!sent)
            return;
        found = {.query = sent->query, .failed = result != 0, .count = count};
        FinishOrAwaitNext();
    }
    void Gather(const G_GUILD_INFO& guild) {
        // found is failed by default, so stray records are ignored while nothing is being
        // gathered, and sent is not dereferenced when empty.
        if (found.failed)
            return;
        found.guilds.push_back(guild);
        FinishOrAwaitNext();
    }
    void FinishOrAwaitNext() {
        // With 12 guilds and first at 11, 12 - 11 + 1 = 2 records are to come, fewer than a full
        // page. A first of 0 counts as 1, and a count of 0 finishes at once.
        const int32_t toCome = found.count - std::max(sent->query.first, 1) + 1;
        if (found.failed || int32_t(found.guilds.size()) >= std::min(toCome, UtilitySetting::GUILD_SEARCH_COUNT))
            return Finish();
        // Each record restarts the wait and the first message also ends GiveUp's timer. If records
        // stop coming, the asker gets those that did arrive.
        CancelCalls();
        CallLater(&GuildSearches::Finish, SecondsToGather);
    }
    /// While the request is still out, the answer may come.
    void GiveUp() {
        constexpr float again = 1;
        if (Network().mWaitForPacketResult)
            return CallLater(&GuildSearches::GiveUp, again);
        // The asker's other questions go too. found is untouched here, so Finish reports it as
        // failed.
        ForgetWaiting(sent->answer);
        Finish();
    }

    void Finish() {
        CancelCalls();
        // sent and found are emptied before the callback runs, because the callback may call
        // AskGuilds again and start a new search at once.
        const Question question = *std::exchange(sent, std::nullopt);
        const FoundGuilds all = std::exchange(found, {});
        Cover();
        if (question.IsHeard())
            question.answer.Call(all);
        SendNext();
    }

    std::optional<Question> sent;
    std::vector<Question> waiting;
    bool covers = false;
    FoundGuilds found; // failed until the answer to what was sent begins
};

} // namespace

const G_GUILD_INFO* FoundGuilds::Named(const std::string& name) const {
    // The pointer leads into guilds, so it is valid only as long as this result lives unchanged.
    const auto guild = std::ranges::find(guilds, name, &G_GUILD_INFO::mGuildName);
    return guild == guilds.end() ? nullptr : &*guild;
}

std::vector<GuildQuery> ForEachGuild(std::span<const std::string> names, const GuildQuery& query) {
    std::vector<GuildQuery> queries;
    // An empty name would ask for all guilds, so unused places in a list are skipped.
    for (const std::string& name : names)
        if (!name.empty())
            queries.emplace_back(query).name = name;
    return queries;
}

void AskGuilds(std::vector<GuildQuery> queries, const PCallback<FoundGuilds>& answer) {
    engine::OfScene<GuildSearches>("GuildSearches").Ask(std::move(queries), answer);
}
