namespace Wrenfield.Dunmarrow.Diorama;

public static class DesertedVillages
{
    /// <summary>A deserted village is its own owner. The server knows its English name only.</summary>
    public static string NameOwner(PlayerId owner, string displayName) =>
        VillageTemplateRules.IsDeserted(owner) ? Localization.Translate(owner.value) : displayName;
}
