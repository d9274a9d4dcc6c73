namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The stars and the loot of a raid.</summary>
public static class RaidRules
{
    /// <summary>Of the buildings that count for the win. A village without any can't be destroyed.</summary>
    public static float GetDestroyRate(int standing, int total) => total > 0 ? 1 - (float)standing / total : 0;

    /// <summary>One for the main building, one for half the village, one for all of it.</summary>
    public static int GetStars(bool isMainBuildingDown, float destroyRate) =>
        (isMainBuildingDown ? 1 : 0) + (destroyRate >= 0.5f ? 1 : 0) + (destroyRate >= 1 ? 1 : 0);

    /// <summary>A building gives up its loot as it loses health.</summary>
    public static ResourceConfig GetRemainingLoot(ResourceConfig startLoot, float health, float maxHealth) =>
        health > 0 && maxHealth > 0 ? startLoot * Maths.Clamp01(health / maxHealth) : ResourceConfig.Empty;

    /// <summary>What the attacker owns with his loot. The rest doesn't fit into his stores.</summary>
    public static ResourceConfig AddLoot(ResourceConfig owned, ResourceConfig loot, ResourceConfig storage) =>
        ResourceConfig.Min(owned + loot, storage);
}
