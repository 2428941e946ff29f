// Marks that a zone's makers leave in it: who appears where. The server decides that; nothing here reads them.

#include "world/scripts/BossCenterZone.h"
#include "world/scripts/BossSpawnZone.h"
#include "world/scripts/EnemyCenterZone.h"
#include "world/scripts/EnemySpawnZone.h"
#include "world/scripts/GuardEnterZone.h"
#include "world/scripts/GuardSpawnZone.h"
#include "world/scripts/GuideSpawnZone.h"
#include "world/scripts/NPCSpawnZone.h"
#include "world/scripts/PortalSpawnZone.h"

#include "engine/scene/Description.h"

// Each name after Component has to be a member of the class and spelled as it is there, so a
// rename must reach both places.
DESCRIBE(BossCenterZone, Component, CubeColor, SpawnRadiusColor, CubeSize, SpawnRadius);
DESCRIBE(BossSpawnZone, Component, BossIndex, SpawnPos, SpawnCount, ReSpawnTime, BossSpawnCenter, SpawnRadius);
DESCRIBE(EnemyCenterZone, Component, EnemySpawnzone, CubeColor, SpawnRadiusColor, CubeSize, SpawnRadius, TempSpawnCount,
         randTempValue, randRadius, RandPos);
// Lists the same members as BossSpawnZone, except that MonsterIndex and EnemySpawnCenter take the
// place of BossIndex and BossSpawnCenter.
DESCRIBE(EnemySpawnZone, Component, MonsterIndex, SpawnPos, SpawnCount, ReSpawnTime, EnemySpawnCenter, SpawnRadius);
DESCRIBE(GuardEnterZone, Component, GuardSpawnzone, CubeColor, SpawnRadiusColor, CubeSize, SpawnRadius, TempSpawnCount,
         randTempValue, randRadius, RandPos);
// Takes its members in another order than EnemySpawnZone: SpawnRadius comes before the centre and
// ReSpawnTime last.
DESCRIBE(GuardSpawnZone, Component, Guard_Index, SpawnPos, SpawnCount, SpawnRadius, GuardSpawnCenter, ReSpawnTime);
DESCRIBE(GuideSpawnZone, Component, GizmoColor);
DESCRIBE(NPCSpawnZone, Component, NPC_Index, SpawnPos, Angle, CubeColor, CubeSize, SpawnRadius, DirectionLenth);
// From SpawnPos on, the list is that of NPCSpawnZone. DirectionLenth is how the member itself is
// spelled, so both lists keep it.
DESCRIBE(PortalSpawnZone, Component, To_Zone_Index, To_Zone_Portal_Index, Limit_Lv, Minimap_Icon, Portal_Index,
         SpawnPos, Angle, CubeColor, CubeSize, SpawnRadius, DirectionLenth);
