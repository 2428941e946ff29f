/*
 * Connects the servers of one world and gives them a single text console. The constructor gives
 * the locate server the game server's port, lets the game and zone servers share the accounts, and
 * routes two paths of the content server to the payments. StartOptions tells a client the
 * resulting addresses, and Steer slows the servers down or passes a command on to the zone. The
 * callbacks hold this, so a World must stay where it was made.
 */
#include "testworld/World.h"

#include "app/Arguments.h"
#include "engine/base/Failure.h"
#include "records/LOCATE_INFO.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

// Used both for the answers and for the addresses in StartOptions, so that the two cannot drift
// apart.
constexpr const char *Till = "mycard31", *PaymentScreen = "payment"; // paths

} // namespace

World::World(const std::string& packedContent, int port, std::string accountsFolder)
    : accounts(std::move(accountsFolder)), content(packedContent, port) {
    LOCATE_INFO server;
    server.mActiveState = 2; // open, and not crowded
    server.mServerNumber = Zone::WorldNumber;
    server.mServerIP = "127.0.0.1";
    // All members exist before this body runs, so the port can be asked for here.
    server.mServerPort = game.Port();
    server.mPlayerLimitNum = 100;
    locate.SetServers({server});
    accounts.Serve(game, zone, [this] { life.Keep(); });
    content.SetAnswer(Till, [this](const std::string& form) { return life.Payments().Authorise(form); });
    // The screen may report a payment only once Keep has succeeded. If it fails, TakeBack sets the
    // payment back to unsettled and the player reads that it was cancelled.
    const auto pay = [this](const std::string& form) {
        const std::string answer = life.Payments().Pay(form);
        return life.Keep() ? answer : life.Payments().TakeBack(form); // whatever ends the world, no money is forgotten
    };
    // The wait is passed as a function, not as a number, so it can follow a later change of the
    // outcome.
    content.SetAnswer(PaymentScreen, pay, [this] { return life.Payments().ScreenSeconds(); });
}

std::vector<std::string> World::StartOptions() const {
    const std::string pages = content.Url() + "Pages";
    // Live and test payments both lead to the same till, so it does not matter which of them a
    // client uses. The key belongs to this world's payments, so options from another run would not
    // sign correctly.
    return {"content.url=" + content.Url(),
            "page.forum=" + pages + "/Notice",
            "page.publisher=" + pages,
            "page.company=" + pages + "/Help#company",
            "page.community=" + pages + "/Notice",
            "page.service=" + pages + "/Help#service",
            "page.guide=" + pages + "/Help#guide",
            "page.probability=" + pages + "/Help#chances",
            "page.rules=" + pages + "/Help#rules",
            "page.events=" + pages + "/Help#events",
            "page.rating=" + pages + "/Help#rating",
            "page.terms=" + pages + "/Index/Service/Rule",
            "page.data=" + pages + "/Index/Service/Declaration",
            "locate.address=127.0.0.1",
            "locate.port=" + std::to_string(locate.Port()),
            "signin.google=google-player,player@example.com",
            "signin.facebook=facebook-player",
            "signin.apple=apple-player,player@example.com",
            "push.state=there",
            "analytics.state=there",
            "payment.live=" + content.Url() + Till,
            "payment.test=" + content.Url() + Till,
            "payment.screen=" + content.Url() + PaymentScreen,
            "payment.merchant=SHOP1",
            "payment.key=" + life.Payments().Key()};
}

std::string World::Steer(const std::string& line) try {
    // "delay 1 2" gives the name "delay" and the words " 1 2". Without a space the name is the
    // whole line and words is empty.
    const std::string name = line.substr(0, line.find(' ')), words = line.substr(name.size());
    // The comma runs the command first and then gives "ok"; a Failure on the way skips that and
    // becomes the answer instead.
    if (name == "delay")
        return Delay(app::Arguments("LEAST [MOST]", words)), "ok";
    if (name == "silence")
        return Silence(app::Arguments("SECONDS", words).Number(0)), "ok";
    if (name == "delay-message")
        return DelayMessage(app::Arguments("ID SECONDS", words)), "ok";
    // A name not known here goes to the zone with the whole line, not just the words.
    return name == "help" ? Help() : life.Steer(line);
} catch (const engine::Failure& failure) {
    return failure.what();
}

std::string World::Help() {
    return "delay LEAST [MOST]: all servers answer so many seconds later; "
           "silence SECONDS: nothing arrives in either direction for so long, then all of it; "
           "delay-message ID SECONDS: messages with that id come later; " +
           testworld::Help();
}

// With one number both limits are equal: "delay 2" means exactly from 2 to 2 seconds. The content
// server is not slowed, so downloads and payments go on as before.
void World::Delay(const app::Arguments& with) {
    const double least = with.Number(0), most = with.Has(1) ? with.Number(1) : least;
    locate.Delay(least, most);
    game.Delay(least, most);
    zone.Delay(least, most);
}

// As with Delay, the content server keeps answering.
void World::Silence(double seconds) {
    locate.Silence(seconds);
    game.Silence(seconds);
    zone.Silence(seconds);
}

void World::DelayMessage(const app::Arguments& with) {
    // Both get it, since the command does not say which server is meant, and an id can mean
    // different things to them. "delay-message 12 3" holds up id 12 by 3 seconds on each.
    for (GameServer* server : {&game, &zone})
        server->DelayMessage(int32_t(with.Number(0)), with.Number(1));
}

} // namespace testworld
