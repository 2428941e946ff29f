/*
 * Puts players, monsters, people, fallen items and zones on show one after another, and gathers
 * the complaints about models, motions and sounds that are logged meanwhile. The fixture's
 * constructor sets the stage and installs a log listener. Each showing method writes the label
 * `now` before it shows something, and Miss stores a complaint together with that label in one
 * set. The single test runs the showing methods, strikes out what the Intended patterns match, and
 * fails once for each entry that is left. Labels are part of the stored text, so a change to their
 * wording or commas can break a pattern.
 */
#include "actors/companions/VehicleActor.h"
#include "actors/effects/EffectObject.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/ItemActor.h"
#include "actors/world/NPCActor.h"
#include "assets/AssetLoad.h"
#include "core/Debug.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/ITEM_DATA.h"
#include "data/MONSTER_DATA.h"
#include "data/NPC_DATA.h"
#include "data/S15_GAME_DEF.h"
#include "data/SKILL_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Journal.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/AudioSource.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/EquipmentSlots.h"
#include "rules/ItemKinds.h"
#include "rules/MotionNames.h"
#include "rules/RidingAnimals.h"
#include "rules/Wearing.h"
#include "tests/testworld/Sources.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/Pack.h"
#include "testworld/zone/Bodies.h"
#include "testworld/zone/Wearing.h"
#include "world/InGameManager.h"

#include <regex>

using namespace testworld;
using engine::Ref;

namespace {

/// What is asked for in vain by design, and why.
constexpr struct {
    // `names` is a regular expression searched for anywhere in a stored complaint, label included;
    // `why` is printed only when the pattern matches nothing.
    const char *names, *why;
} Intended[] = {
    {R"(C_.*_(00[2-9]|035|043|049|050|10[0134]|109|110)\.ogg)",
     "who stands, sits or floats is silent; steps have sounds"},
    {R"(C_.*_(01[0-5]|039|04[1245678]|059|11[34])\.ogg)", "gestures are silent"},
    {R"(C_.*_(02[89]|03[0-24678]|115)\.ogg)", "of whoever is struck, the blow is heard"},
    {R"(C_.*_(05[2-4]|098)\.ogg)", "taking off and landing are heard, not the way between"},
    {R"(M_.*_00[2349]\.ogg)", "monsters are heard when they come, strike, are thrown back and fall"},
    {R"(M_0(1[567]|2[012])_00.\.ogg)", "what is built or grows is heard only when it breaks"},
    {R"(N_.*\.ogg)", "people are read, not heard"},
    {R"(A_00[34569].*look (1[567]|2[012]),)", "what is built or grows stands, whatever is done to it"},
    {R"(has no motion A_002 \(person 47[012],)", "boards greet nobody"},
    {R"(monster 101,)", "town guards live nowhere in this world"},
    {R"(Not Found : 319 )", "the second body of a boss whom this world fells in his first"},
};

/// Shows and plays all that a player can meet, as the program does it, and hears which models, motions and sounds it
/// asks for in vain.
class NothingIsMissingTest : public ZoneGuest {
protected:
    // The listener is installed last, so what is logged while the stage is being set does not
    // count as missing.
    NothingIsMissingTest() {
        // The range is the assignment itself, so the loop fills the nine places of the array that
        // play.Effects now holds; Quiet walks the same array.
        for (Ref<EffectObject>& effect : play.Effects = engine::Array<Ref<EffectObject>>(9))
            (effect = engine::Create("effect").Add<EffectObject>())->Initialize();
        // Pointers to the two members are walked, so that the loop sets `own` and `other`
        // themselves and not copies.
        for (Ref<PlayerActor>* player : {&own, &other}) {
            *player = engine::Create("player").Add<PlayerActor>();
            (*player)->Initialize();
        }
        play.Players = {own, other};
        Come(0);
        OpenServedBundles();
        Debug::developerConsoleVisible() = true;
        testing::internal::CaptureStderr(); // it also logs all that is there
        // A line with two of these phrases is reported twice, but under the same label, so the set
        // keeps it once.
        engine::SetLogListener([this](std::string_view line) {
            for (const char* complaint : {"Not Found", "there is no", "Failed to", "has no motion"})
                if (line.find(complaint) != std::string_view::npos)
                    Miss(line);
        });
    }
    // Ends the capture begun in the constructor and drops its text. Googletest allows only one
    // capture of stderr at a time, so it must not stay open.
    ~NothingIsMissingTest() override { testing::internal::GetCapturedStderr(); }

    // The same file missed under two labels makes two entries, while repeats under one label fall
    // together. A stored entry looks like "there is no motion X (action 2, weapon 1, mount 0,
    // skill 0)".
    void Miss(std::string_view name) { missing.insert(engine::Format("{0} ({1})", name, now)); }

    /// As a player downloads them, with what the list of stand-ins adds.
    static void OpenServedBundles() {
        const std::string served = testing::TempDir() + "/served";
        // Packs into a temporary folder first and opens from there, so the test sees the packed
        // bundles and not the loose sample files.
        Pack(SampleBundles().parent_path(), served);
        std::ifstream bundles(served + "/bundles.manifest");
        // The manifest is read as pairs of hash and name; the hash is read only to get to the name
        // behind it. The loop ends at the first pair that cannot be read in full.
        for (std::string hash, name; bundles >> hash >> name;)
            OpenBundle(name, engine::FileTree::Open(served + "/Android/" + name));
    }

    /// Men and women of all tribes.
    void AsEverybody(const std::function<void(G_AVATAR_INFO& who)>& visit) {
        // Three tribes and two genders make six visits.
        for (const int32_t tribe : {1, 2, 3})
            for (const int32_t gender : {1, 2}) {
                // Each visit gets a fresh copy, so a visitor may change `who` as it likes without
                // touching the next one or the zone's own character.
                G_AVATAR_INFO who = CopyOf(zone.character);
                who.mTribe = {tribe, 0};
                who.mGender = gender;
                visit(who);
            }
    }
    // Takes the former figure off, sets the new one and calls LoadModel until it answers true, so
    // that the loading still falls under the present label.
    void Show(const G_AVATAR_INFO& who) {
        other->Off();
        other->Set(1, 10, 20, AsSeen(who), false);
        while (!other->LoadModel()) {
        }
        Quiet();
    }
    // Ends effects and sounds after each showing, so that nothing of one thing runs on under the
    // label of the next.
    void Quiet() {
        for (const Ref<EffectObject>& effect : play.Effects)
            effect->Off();
        // One index serves both kinds of sound, so the UI effects are stopped for as many numbers
        // as m3D_SOUND has entries.
        for (int32_t i = 0; i < int32_t(Global().m3D_SOUND.size()); ++i) {
            Global().m3D_SOUND[i]->Stop();
            Global().STOP_UI_EFFECT_SOUND2(i);
        }
        engine::TakeJournal();
    }

    void OfThemselves();
    void OfWhatIsWorn(int32_t quality);
    void OfWhatPlayersDo();
    void OfMonsters();
    void OfPeople();
    void OfThingsThatFall();
    void OfPlaces();
    void OfWhatTheCodePlays();

    void Act(int32_t action, int32_t skill);
    // Qualities run from 0 to Grown + 1, so 5 is the one with the jewel.
    static constexpr int32_t Grown = 4; // the quality of a thing that can still get a jewel
    static ITEM_FACTOR Improved(int32_t number, int32_t quality);

    InGameManager& play = engine::Create("play").Add<InGameManager>();
    Ref<PlayerActor> own, other;
    std::string now; // what is being shown
    // Being a set, it drops repeats and gives the failures in sorted order.
    std::set<std::string> missing;
};

/// Faces, hair, and the costumes of whoever holds a castle.
void NothingIsMissingTest::OfThemselves() {
    constexpr int32_t faces = 4, master = 1, member = 2;
    AsEverybody([&](G_AVATAR_INFO& who) {
        // Face and head rise together from 1 to 4, which makes four looks and not sixteen pairs.
        for (who.mFace = who.mHead = 1; who.mFace <= faces; who.mHead = ++who.mFace) {
            now = engine::Format("face {0}", who.mFace);
            Show(who);
        }
        // The loop above leaves face and head at 5, beyond the last one, so both go back to 1
        // before the costumes are shown.
        who.mFace = who.mHead = who.mCastleCostumeState = 1;
        for (const int32_t role : {master, member}) {
            // The assignment inside the call sets the role and names it in the label at once; Show
            // must come after it.
            now = engine::Format("role {0}", who.mGuildMemberRole = role);
            Show(who);
        }
    });
}

/// In one quality after the other: of a player who comes again, the parts are kept.
void NothingIsMissingTest::OfWhatIsWorn(int32_t quality) {
    for (const auto& [number, item] : Data().mITEM_INFO) {
        // The tribe is stored one higher than it is counted here: 3 stands for tribe 2, and 1
        // gives 0, which the check below lets everybody wear.
        const int32_t slot = UtilitySetting::GetItemEquipmentSlotIndex(number), ofTribe = item.mEquipInfo[0] - 1;
        const WornAs kind = UtilitySetting::HowWorn(number);
        if (kind == WornAs::NotWorn || slot < 0)
            continue;
        // The quality is left out of the label, so a thing missing in all six qualities is
        // reported once. OfThingsThatFall uses the same wording, so its repeats fall together with
        // these.
        now = engine::Format("item {0}", number);
        AsEverybody([&](G_AVATAR_INFO& who) {
            if (ofTribe > 0 && ofTribe != who.mTribe[0])
                return;
            who.mCostumeViewState = 1;
            // What gives a weapon kind below 1 is shown with kind 1, the lowest that
            // OfWhatPlayersDo uses too.
            who.mWeapon = std::max(UtilitySetting::WeaponKind(number), 1);
            // Summoned only if the item shown is itself a soul animal; for other items the state
            // goes back to 0.
            who.mAnimalSummonState = kind == WornAs::SoulAnimal;
            // Both values of the second tribe field are shown, so an item for everybody is seen
            // twelve times in each quality, and one of a single tribe four times.
            for (who.mTribe[1] = 0; who.mTribe[1] <= 1; ++who.mTribe[1]) { // vagabonds have clothes of their own
                WornIn(who, slot) = Improved(number, quality);
                Show(who);
            }
        });
    }
}

/// Weapons shine more and more, and pets grow; at last they wear a jewel.
ITEM_FACTOR NothingIsMissingTest::Improved(int32_t number, int32_t quality) {
    constexpr int32_t best = 117;
    ITEM_FACTOR item;
    item.Initialize();
    item.mIndex = number;
    // Multiplied before it is divided, so the whole numbers spread over the range: qualities 0 to
    // 5 give 0, 23, 46, 70, 93 and 117.
    item.mImprove = best * quality / (Grown + 1);
    // Growth goes in quarters and is full at quality 4; min keeps quality 5 from going beyond it.
    // A maximum of 1000 gives 0, 250, 500, 750, 1000 and 1000.
    item.mExperience = Data().GetMaxPetExperience(number) / Grown * std::min(quality, Grown);
    // The comparison gives 1 at quality 5 alone and 0 below it.
    item.mSocketInfo[0] = quality > Grown;
    return item;
}

// Takes each character through three weapons, first mounted and then on foot. For each such figure
// the skills' motions come first, because they fill the set by which the second loop knows what to
// leave out.
void NothingIsMissingTest::OfWhatPlayersDo() {
    constexpr int32_t warhorse = 2611, last = 134;
    // Shared by all six characters and only added to: an action once found for a skill is not
    // tried without one by any later figure.
    std::set<int32_t> ofSkills; // nobody does these without one
    AsEverybody([&](G_AVATAR_INFO& who) {
        // The horse stays in its slot throughout; mAnimalSummonState alone decides whether it is
        // ridden.
        who.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL].mIndex = warhorse;
        for (who.mWeapon = 1; who.mWeapon <= 3; ++who.mWeapon)
            for (const int32_t rides : {1, 0}) {
                who.mAnimalSummonState = rides;
                Show(who);
                for (const auto& [skill, row] : Data().mSKILL_INFO)
                    if (const int32_t action = other->GetSkillMotionIndex(skill); action != 0) {
                        ofSkills.insert(action);
                        Act(action, skill);
                    }
                // Tries the numbers 1 to 134 and passes over those for which StepOf gives nothing.
                for (int32_t action = 1; action <= last; ++action)
                    if (PlayerActor::StepOf(action) && !ofSkills.contains(action))
                        Act(action, 0);
            }
    });
}

// Checks one action of the figure that Show has last set up, so Show must come before it. The clip
// is first asked for directly, then the action is played for the sake of its sounds and effects.
void NothingIsMissingTest::Act(int32_t action, int32_t skill) {
    const G_OBJECT_FOR_AVATAR& who = other->AvatarInfo;
    // On foot there is no vehicle actor, and the mount counts as 0.
    const int32_t mount = other->mVehicleActor ? other->mVehicleActor->VehicleType : 0;
    now = engine::Format("action {0}, weapon {1}, mount {2}, skill {3}", action, who.mWeapon, mount, skill);
    // Built from the same five values as the clip request below, so that a complaint names the
    // very motion that was asked for.
    const std::string name = GetMotionName(who.mTribe[0], who.mGender, action, who.mWeapon, mount);
    if (name.ends_with("_000"))
        return; // only on horseback
    if (!S03_DATA_OBJECT::GET_CHARACTER_ANIM_CLIP(who.mTribe[0], who.mGender, action, who.mWeapon, mount))
        Miss("there is no motion " + name);
    // Set before the action changes, as CHANGE_ACTION is not handed the skill.
    other->AvatarInfo.mG_ACTION_INFO.mSkillIndex = skill;
    other->CHANGE_ACTION(action, false, false, true, true, 0);
    // Nobody is struck here, so the sound of the blow is asked for by hand, with the number that
    // belongs to the action.
    Global().PLAY_3D_CHARACTER_HIT_SOUND(0, 0, 0, who.mTribe[0], who.mGender, who.mWeapon,
                                         S02_NETWORK_OBJECT::getEffectSoundLastValue(action));
    Quiet();
}

void NothingIsMissingTest::OfMonsters() {
    // The order of the values matters: the check below takes everything from isHeld upwards as
    // belonging either to bosses alone or to the others alone.
    constexpr int32_t isHeld = 9, marksPlaces = 551,
                      strikesPlaces = 552; // the last two are for bosses, whom nobody holds
    EnemyActor& monster = engine::Create("monster").Add<EnemyActor>();
    monster.Initialize();
    for (const auto& [number, kind] : Data().mMONSTER_INFO) {
        auto seen = Fresh<G_OBJECT_FOR_MONSTER>();
        seen.mIndex = number;
        for (const int32_t action : {1, 2, 3, 4, 5, 6, 7, isHeld, marksPlaces, strikesPlaces}) {
            // Skips when both sides agree. For a boss, 9 is skipped and 551 and 552 are played;
            // for any other monster, 9 is played and the last two are skipped. Actions 1 to 7 are
            // played by all.
            if (action >= isHeld && (action == isHeld) == Data().CHECK_BOSS_MONSTER(number))
                continue;
            // The Intended patterns lean on "look" and "monster" with the comma behind the number,
            // which keeps 101 from matching 1015.
            now = engine::Format("monster {0}, look {1}, action {2}", number, kind.m3DDataNumber, action);
            seen.mG_ACTION_INFO.mIndex = action;
            monster.Set(1, 10, 20, seen);
            monster.R_G_ACTION_INFO_OK(seen.mG_ACTION_INFO);
            // One actor serves all monsters, so it is taken off before the next action or kind is
            // set.
            monster.Off();
            Quiet();
        }
    }
}

void NothingIsMissingTest::OfPeople() {
    NPCActor& person = engine::Create("person").Add<NPCActor>();
    person.Initialize();
    for (const auto& [number, kind] : Data().mNPC_INFO) {
        auto seen = Fresh<G_OBJECT_FOR_NPC>();
        seen.mIndex = number;
        for (const int32_t action : {1, 2}) {
            // The pattern for the boards, persons 470 to 472, matches this wording up to the
            // comma.
            now = engine::Format("person {0}, action {1}", number, action);
            seen.mG_ACTION_INFO.mIndex = action;
            person.Set(1, 10, 20, seen);
            person.Off();
            Quiet();
        }
    }
}

// Goes through all items, also those that OfWhatIsWorn leaves out because they are not worn or
// have no slot.
void NothingIsMissingTest::OfThingsThatFall() {
    ItemActor& thing = engine::Create("thing").Add<ItemActor>();
    thing.Initialize();
    for (const auto& [number, item] : Data().mITEM_INFO) {
        auto seen = Fresh<G_OBJECT_FOR_ITEM>();
        seen.mITEM_FACTOR.mIndex = number;
        now = engine::Format("item {0}", number);
        thing.Set(1, 10, 20, seen);
        thing.Off();
        Quiet();
    }
}

void NothingIsMissingTest::OfPlaces() {
    for (const auto& [number, place] : Data().mZONE_INFO) {
        now = engine::Format("zone {0}", number);
        // A failed zone is known by the result and reported by hand; music that is missing is
        // noticed only through the log.
        if (!AssetLoad::ZoneLoad(place.mResourceIndex))
            Miss("there is no model of it");
        Global().PLAY_BGM_SOUND(place.mBGMIndex, true);
    }
}

/// The numbers of sounds stand in the calls that play them, or as 411_sound elsewhere.
void NothingIsMissingTest::OfWhatTheCodePlays() {
    // Reads the numbers out of the source text itself, so sounds are also asked for whose calls
    // none of the showings reach. The file's name serves as the label.
    for (const auto& [path, code] : Sources())
        for (const int32_t sound : NumbersIn(code, {"PLAY_UI_EFFECT_SOUND(", "PLAY_UI_EFFECT_SOUND2("}, "_sound")) {
            now = path.filename();
            AssetLoad::ExtraSound(sound);
        }
}

TEST_F(NothingIsMissingTest, OfAllThatAPlayerMeets) {
    OfThemselves();
    // The quality is the outer loop, so all items are gone through once before the next quality
    // begins.
    for (int32_t quality = 0; quality <= Grown + 1; ++quality)
        OfWhatIsWorn(quality);
    OfWhatPlayersDo();
    OfMonsters();
    OfPeople();
    OfThingsThatFall();
    OfPlaces();
    OfWhatTheCodePlays();
    for (const auto& [names, why] : Intended) {
        // The capture compiles the pattern once, when the lambda is made, and not again for each
        // name.
        const auto isMeant = [names = std::regex(names)](const std::string& name) {
            return std::regex_search(name, names);
        };
        // Each pattern must strike out at least one entry, so an excuse that is no longer needed
        // fails the test. Patterns work in turn on what is left: one whose entries an earlier
        // pattern has already taken counts 0 and fails too.
        EXPECT_GT(std::erase_if(missing, isMeant), 0u) << "nothing asks for " << names << " any more: " << why;
    }
    // One failure for each entry, so a single run shows all that is missing.
    for (const std::string& name : missing)
        ADD_FAILURE() << name;
}

} // namespace
