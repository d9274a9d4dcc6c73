using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[TypedId("Building #")]
public readonly partial record struct BuildingId(int value);

[TypedId("ClanApplication #")]
public readonly partial record struct ClanApplicationId(string value);

[TypedId("ClanChatMessage #")]
public readonly partial record struct ClanChatMessageId(string value);

[TypedId("Clan #")]
public readonly partial record struct ClanId(string value);

[TypedId("ClanInvitation #")]
public readonly partial record struct ClanInvitationId(string value);

[TypedId("ConsumableSlot #")]
public readonly partial record struct ConsumableSlotId(int value);

[TypedId("League #")]
public readonly partial record struct LeagueId(string value);

[TypedId("Mail #")]
public readonly partial record struct MailId(string value);

[TypedId("Map #")]
public readonly partial record struct MapId(string value);

[TypedId("Mission #")]
public readonly partial record struct MissionId(int value);

[TypedId("Night #")]
public readonly partial record struct NightId(string value);

[TypedId("Player #")]
public readonly partial record struct PlayerId(string value);

[TypedId("Quest #")]
public readonly partial record struct QuestId(int value);

[TypedId("Raid #")]
public readonly partial record struct RaidId(string value);

[TypedId("SpawnArea #")]
public readonly partial record struct SpawnAreaId(string value);

[TypedId("Survivor #")]
public readonly partial record struct SurvivorId(int value);

[TypedId("")]
public readonly partial record struct TemplateId(string value);

[TypedId("UnitGroup #")]
public readonly partial record struct UnitGroupId(string value);

[TypedId("Village #")]
public readonly partial record struct VillageId(string value);

[TypedId("Weapon #")]
public readonly partial record struct WeaponId(int value);
