/*
 * Binds TitledMenu to HUD_RaidArgs and adds no behaviour of its own.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class HUD_Raid : TitledMenu<HUD_RaidArgs>;
