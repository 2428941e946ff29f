/*
 * Gives each kind of outside data a function that reads it and puts the result to use. Most kinds
 * go through the template Read, which offers the bytes as the single file of a bundle, loads it
 * and passes the asset to the Use overload for its type. Models, bundles, the network and records
 * have functions of their own. Many inputs may run in one process, so the functions that put
 * objects on the stage take them away again.
 */
#include "tests/fuzz/Readers.h"
#include "tests/fuzz/AnyMessages.h"
#include "tests/fuzz/AnyPlay.h"
#include "tests/fuzz/AnyTemplate.h"

#include "engine/base/Log.h"
#include "engine/content/Bundle.h"
#include "engine/content/Manifest.h"
#include "engine/content/TextAsset.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/VorbisReader.h"
#include "engine/space/Camera.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/Material.h"
#include "engine/space/MeshCollider.h"
#include "engine/space/MeshRenderer.h"
#include "engine/space/Space.h"
#include "engine/ui/Input.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/Wire.h"
#include "testworld/Listener.h"

#include <filesystem>
#include <fstream>

using namespace engine;

namespace {

// The bytes are a view, so the input has to outlive the bundle; Read hands out a copy, whatever
// the index.
struct OneFile : FileTree {
    OneFile(std::string name, std::string_view bytes) : bytes(bytes) { paths.push_back(std::move(name)); }
    std::string Read(size_t) override { return std::string(bytes); }
    std::string_view bytes;
};

// Taken by kinds with no closer overload. Overloads have to stand above the template Read: its
// lookup would not find later ones in this namespace, and the asset would quietly end here.
void Use(Asset&) {}

void Use(SoundClip& sound) {
    VorbisReader player(sound.Packed());
    for (int round = 0; round < 2; ++round, player.Rewind())
        for (float** stretch; player.Next(stretch) > 0;)
            ;
}

/// Shows it, draws a finger across it, types and goes back.
void Use(Template& original) {
    // Remembers the roots so that at the end just the newcomers are removed, whichever objects the
    // template has brought; otherwise they would meet the next input.
    const std::vector<Ref<SceneObject>> before = RootObjects();
    Ref<SceneObject> copy = Copy(original.Root(), {});
    const Vec2 size = ScreenSize();
    PutTouch(1, size * 0.4f, Touch::Began);
    RunFrame(0.1f);
    PutTouch(1, size * 0.6f, Touch::Moved);
    RunFrame(0.1f);
    PutTouch(1, size * 0.5f, Touch::Lifted);
    PutText("a");
    PutKey("back", true);
    PutKey("back", false);
    RunFrame(0.1f);
    for (const Ref<SceneObject>& root : RootObjects()) // some keep themselves across scenes
        if (std::ranges::find(before, root) == before.end())
            DestroyNow(root);
}

/// Plays it on two objects.
void Use(Clip& clip) {
    SceneObject& object = Create("a");
    Create("b").SetParent(object);
    ClipPlayer& player = object.Add<ClipPlayer>();
    player.Add(&clip, "clip");
    player.Play("clip");
    RunFrame(0.1f);
    player.Show("clip", 0.5f);
    RunFrame(0.1f);
    DestroyNow(object);
}

// Endings lists file endings with blanks between, and the first one names the file: ".x .y" gives
// "input.x", while Load asks for "input". With a single ending find gives npos, and substr takes
// the whole. If the Ref is empty, nothing is used.
template <class Kind> void Read(std::string_view bytes) {
    const std::string_view ending = Kind::Endings.substr(0, Kind::Endings.find(' '));
    Bundle bundle("fuzz", std::make_unique<OneFile>("input" + std::string(ending), bytes));
    if (Ref<Kind> asset = bundle.Load<Kind>("input"))
        Use(*asset);
}

/// Its tree is shown, moved by its clips and met by rays.
void ReadModel(std::string_view bytes) {
    Bundle bundle("fuzz", std::make_unique<OneFile>("input.glb", bytes));
    const Ref<SceneObject> model = Copy(bundle.Load<Template>("input"));
    if (!model)
        return;
    Create("camera", model).Add<Camera>();
    // Colliders come first, so that the ray and the sphere below have the model's shapes to meet.
    for (const Ref<MeshRenderer>& renderer : model->All<MeshRenderer>())
        renderer->Object().Add<MeshCollider>().SetShape(renderer->shape);
    CastRay({{0.1f, 5, 0.1f}, {0, -1, 0}});
    CastSphere({{-5, 1, 0}, {1, 0, 0}}, 0.5f);
    if (const Ref<ClipPlayer> player = model->Get<ClipPlayer>())
        for (const std::string& name : player->Names()) {
            // A fade takes 0.2 s but a frame 0.1 s, so the next clip starts in the middle of the
            // last fade.
            player->CrossFade(name, 0.2f);
            RunFrame(0.1f);
        }
    RunFrame(0.1f);
    DestroyNow(model);
}

/// A screen with a camera of its own, so that it is drawn when there are pictures.
void ReadScreen(std::string_view chance) {
    // The joined text is a temporary that lives until Read returns, which is as long as the bundle
    // needs its view.
    Read<Template>(
        R"({"Camera": {"flat": true, "clears": true}, "children": [{"ScreenRoot": {}, "Panel": {}, "children": [)" +
        AnyTemplate(chance) + "]}]}");
}

void ReadBundle(std::string_view bytes) {
    const std::filesystem::path file = std::filesystem::temp_directory_path() / ("fuzz" + std::to_string(getpid()));
    std::ofstream(file, std::ios::binary) << bytes;
    Guard("bundle", [&] {
        // The bundle ends with the lambda, before its file is removed.
        Bundle bundle("fuzz", FileTree::Open(file));
        for (const char* name : {"a", "b/c.txt", "bundles.manifest"})
            bundle.Load<TextAsset>(name);
    });
    std::filesystem::remove(file);
}

/// What a server sends, as it comes from the wire. Answers go to one that only listens.
void ReadStream(std::string_view bytes) {
    // Made with the first input and kept for the process; it takes what the client sends off the
    // wire until a read comes back empty.
    static testworld::Listener server(0, [](testworld::Connection& client) {
        while (!client.Read().empty())
            ;
    });
    S02_NETWORK_OBJECT& net = Network();
    net.Connect_2("127.0.0.1", server.Port()); // forgets what the last input left
    net.Receive({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
}

void ReadMessages(std::string_view chance) {
    ReadStream(AnyMessages(chance));
}

/// One record of a message. The first byte chooses its kind.
void ReadRecord(std::string_view bytes) {
    using Net = S02_NETWORK_OBJECT;
    // Lambdas bring the decoders to one signature, as the avatar's takes a second argument. The
    // order gives the first byte its meaning: with eleven entries, 12 leads to entry 1, so an
    // entry put in between changes what stored inputs read.
    static constexpr void (*Decoders[])(Net&, wire::WireReader&) = {
        [](Net& net, wire::WireReader& message) { net.PACKET_TO_G_MEMBER_INFO(message); },
        [](Net& net, wire::WireReader& message) { net.PACKET_TO_G_AVATAR_INFO(message, 0); },
        [](Net& net, wire::WireReader& message) { net.PACKET_TO_G_OBJECT_FOR_AVATAR(message); },
        [](Net& net, wire::WireReader& message) { net.PACKET_TO_G_OBJECT_FOR_MONSTER(message); },
        [](Net& net, wire::WireReader& message) { net.PACKET_TO_G_OBJECT_FOR_ITEM(message); },
        [](Net& net, wire::WireReader& message) { net.PACKET_TO_G_WORLD_INFO(message); },
        [](Net& net, wire::WireReader& message) { net.PACKET_TO_G_CASTLE_INFO(message); },
        [](Net& net, wire::WireReader& message) { net.PACKET_TO_G_PARTY_INFO(message); },
        [](Net& net, wire::WireReader& message) { net.PACKET_TO_G_GUILD_INFO(message); },
        [](Net& net, wire::WireReader& message) { net.PACKET_TO_G_RANK_INFO(message); },
        [](Net& net, wire::WireReader& message) { net.PACKET_TO_G_SHOP_GOLD_INFO(message); },
    };
    if (bytes.empty())
        return;
    // A Failure is an expected end; anything else thrown leaves this function.
    try {
        wire::WireReader message({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()}, 1);
        Decoders[uint8_t(bytes[0]) % std::size(Decoders)](Net::Instance(), message);
    } catch (const Failure&) {
        // The message was too short: the receive loop closes the connection.
    }
}

} // namespace

const std::map<std::string, void (*)(std::string_view bytes)>& Readers() {
    // The names are what KIND may be in mainFuzz.cpp. The map is built at the first call and lives
    // to the end of the program, so references to it stay good.
    static const std::map<std::string, void (*)(std::string_view)> readers{
        {"atlas", Read<Atlas>},     {"clip", Read<Clip>},         {"material", Read<Material>},
        {"model", ReadModel},       {"bundle", ReadBundle},       {"manifest", Read<Manifest>},
        {"sound", Read<SoundClip>}, {"template", Read<Template>}, {"screen", ReadScreen},
        {"text", Read<TextAsset>},  {"texture", Read<Texture>},   {"stream", ReadStream},
        {"messages", ReadMessages}, {"record", ReadRecord},       {"play", AnyPlay},
    };
    return readers;
}
