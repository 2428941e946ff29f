/*
 * Checks the preview that shows a riding animal as a model with its saddle and glow. It takes an
 * animal either as an item or as a slot number, loads the model as its child and keeps in Cache
 * what it shows. Asking for the same animal again only changes its equipment, while another animal
 * replaces the model. When nothing can be shown the preview hides itself.
 */
#include "ui/menu/companions/AnimalCam.h"
#include "actors/companions/VehicleActor.h"
#include "engine/scene/Stage.h"
#include "rules/RidingAnimals.h"
#include "tests/ui/items/SampleBag.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

class AnimalCamTest : public SampleBag {
protected:
    // The tribe is set before a model loads, because a full set brings the saddle of the rider.
    AnimalCamTest() { own.mTribe[0] = 2; }
    // The order is helmet, saddle, gloves; a 0 leaves that socket empty.
    ITEM_FACTOR Animal(int32_t item, std::array<int32_t, 3> equipment = {}) {
        ITEM_FACTOR animal = Thing(item);
        for (int32_t socket = 0; socket < 3; ++socket)
            animal.mSocketInfo[socket] = equipment[size_t(socket)];
        return animal;
    }
    std::string Carries() const { return preview.Cache.saddle ? preview.Cache.saddle->Name() : ""; }

    static constexpr int32_t Colt = 2601, Horse = 2611, WithoutModel = 2612;
    AnimalCam& preview = Create("preview").Add<AnimalCam>();
};

TEST_F(AnimalCamTest, AMountWearsTheSaddleOfItsRiderOnceItIsFullyEquipped) {
    // The gloves are missing, so the animal keeps its own saddle. With the third piece added
    // below, the rider's replaces it.
    preview.SetActive(true, Animal(Horse, {HELMET_BASE_INDEX, SADDLE_BASE_INDEX, 0}));
    const Ref<SceneObject> model = preview.Object().Child(0);
    EXPECT_EQ(Carries(), "B_001_G_002_02");
    preview.LoadModel(Animal(Horse, {HELMET_BASE_INDEX, SADDLE_BASE_INDEX, GLOVE_BASE_INDEX + 6}));
    EXPECT_EQ(Carries(), "02_01_02");
    // The steps are 0, 0 and 6, so the lowest is 0 and there is no glow. With 6, 7 and 6 the
    // lowest is 6, which lights "glow 6".
    EXPECT_FALSE(model->Find("glow 6")->Active()) << "the plainest piece counts";
    preview.LoadModel(Animal(Horse, {HELMET_BASE_INDEX + 6, SADDLE_BASE_INDEX + 7, GLOVE_BASE_INDEX + 6}));
    EXPECT_TRUE(model->Find("glow 6")->Active());
    EXPECT_EQ(preview.Object().Child(0), model) << "it stays while the same animal shows";
}

TEST_F(AnimalCamTest, OneAnimalShowsAtATime) {
    preview.SetActive(true, Animal(Colt));
    EXPECT_FALSE(preview.Cache.isVehicle);
    preview.SetActive(true, Animal(WithoutModel));
    EXPECT_FALSE(preview.Object().Active());
    preview.SetActive(true, Animal(Colt)); // its model went with the other's attempt
    EXPECT_TRUE(preview.Object().Active());
    // Counted at once, without a frame in between: the former model may not linger beside the new
    // one.
    EXPECT_EQ(preview.Object().ChildCount(), 1);

    own.mEquipInfo[7] = Animal(Horse);
    Put(0, Colt);
    preview.SetActive(true, 0);
    EXPECT_EQ(preview.Cache.animalIndex, Colt);
    // A slot of -1 means the animal worn in place 7; from 0 on it is a slot of the bag.
    preview.SetActive(true, -1);
    EXPECT_EQ(preview.Cache.animalIndex, Horse);
    EXPECT_EQ(preview.Object().ChildCount(), 1);
    preview.SetActive(true, 1);
    EXPECT_FALSE(preview.Object().Active()) << "an empty slot";
}

} // namespace
