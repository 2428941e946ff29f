/*
 * Hands each caller the same record, made on the first call.
 */
#include "rules/LastItemUse.h"

ItemUse& LastItemUse() {
    static ItemUse last;
    return last;
}
