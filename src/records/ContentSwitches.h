#pragma once

/// Content that is open or closed for everybody, as far as it changes what records carry and copy.
/// Client and server must agree: a record that is 4 bytes longer moves all that follows it.
bool IsBattleFieldPartyOpen();
bool IsWeaponCostumeOpen();
bool IsGuildMarkOpen();
