namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The emojis that a visitor can leave in a village.</summary>
public sealed class VillageReactionMenu : EmptyMenu<VillageReactionMenuArgs>;
