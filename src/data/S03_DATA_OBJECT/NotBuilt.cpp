/*
 * Holds getters for animal and pet bonuses whose bodies consist of NOT_BUILT() alone. The
 * parameters have no names because nothing reads them. There is no return statement either, so
 * NOT_BUILT() itself has to leave the function: running off the end of one that returns float is
 * undefined behaviour in C++.
 */
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"

float S03_DATA_OBJECT::GetAnimalLifeUpFixedValue(int32_t, int32_t, int32_t, int32_t) const {
    NOT_BUILT();
}

float S03_DATA_OBJECT::GetAnimalAttackPowerUpFixedValue(int32_t, int32_t, int32_t, int32_t) const {
    NOT_BUILT();
}

float S03_DATA_OBJECT::GetAnimalDefensePowerUpFixedValue(int32_t, int32_t, int32_t, int32_t) const {
    NOT_BUILT();
}

float S03_DATA_OBJECT::GetAnimalElementAttackPowerUpFixedValue(int32_t, int32_t, int32_t, int32_t) const {
    NOT_BUILT();
}

float S03_DATA_OBJECT::GetAnimalElementDefensePowerUpFixedValue(int32_t, int32_t, int32_t, int32_t) const {
    NOT_BUILT();
}

float S03_DATA_OBJECT::GetPetAttackPowerUp(int32_t, int32_t) const {
    NOT_BUILT();
}

float S03_DATA_OBJECT::GetPetDefensePowerUp(int32_t, int32_t) const {
    NOT_BUILT();
}

float S03_DATA_OBJECT::GetPetLifeUp(int32_t, int32_t) const {
    NOT_BUILT();
}

float S03_DATA_OBJECT::GetPetManaUp(int32_t, int32_t) const {
    NOT_BUILT();
}

float S03_DATA_OBJECT::GetPetJewelAttackUp(int32_t, int32_t) const {
    NOT_BUILT();
}

float S03_DATA_OBJECT::GetPetJewelDefenseUp(int32_t, int32_t) const {
    NOT_BUILT();
}

float S03_DATA_OBJECT::GetPetJewelLifeUp(int32_t, int32_t) const {
    NOT_BUILT();
}

float S03_DATA_OBJECT::GetPetJewelManaUp(int32_t, int32_t) const {
    NOT_BUILT();
}
