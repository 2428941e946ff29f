#pragma once

struct ITEM_FACTOR;

/// What the box gave that was opened last. Its things arrive one by one; then comes the answer to its use.
namespace BoxContent {

void Add(const ITEM_FACTOR& gained);
/// Tells the player, unless the character's window is open, which shows it in its own way. False when there is nothing
/// to tell. Either way the next box begins anew.
bool Tell();
void Forget();

} // namespace BoxContent
