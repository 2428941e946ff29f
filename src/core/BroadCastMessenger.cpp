/*
 * Holds the one bus that all static calls of BroadCastMessenger share.
 */
#include "core/BroadCastMessenger.h"

BroadCastMessengerInternal BroadCastMessenger::bus;
