namespace Wrenfield.Dunmarrow.GameServer;

sealed record PlayerState(
    PlayerId Id,
    Document<PlayerConfig> Account,
    Document<VillageConfig> Village,
    Document<PlayerViewSettings> Settings,
    Document<ServerPlayer> Private
);

/// <summary>What only the server knows of a player.</summary>
sealed class ServerPlayer
{
    public int randomSeed;
    public int randomCount;
}
