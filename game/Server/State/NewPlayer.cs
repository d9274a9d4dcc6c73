/*
 * Builds the state of a fresh account from the player and village that the game data holds as a
 * starting point, giving both new ids that point at each other and starting their clocks at the
 * given time. Nothing is stored here; the caller gets the finished documents.
 */
using System.Security.Cryptography;

namespace Wrenfield.Dunmarrow.GameServer;

static class NewPlayer
{
    public static PlayerState Create(GameData data, long utcSeconds, int? seed)
    {
        var (player, village) = (data.Folder.ReadNewPlayer(), data.Folder.ReadNewVillage());
        var (playerId, villageId) = (new PlayerId(NewId()), new VillageId(NewId()));

        player._id = playerId.value;
        player.userName = UserNameOf(playerId);
        player.creationDate = (int)utcSeconds;
        player.mainVillageId = villageId;
        player.villageIds = [villageId.value];
        player.energy.timeSkip.rechargeStartTime = utcSeconds;

        village._id = villageId.value;
        village.ownerPlayerId = playerId;
        village.day!.dayStartUtcSeconds = (int)utcSeconds;

        // A given seed makes the player's random rolls repeatable; without one, it is drawn from 0
        // up to int.MaxValue - 1.
        var secrets = new ServerPlayer
        {
            randomSeed = seed ?? RandomNumberGenerator.GetInt32(int.MaxValue),
            // A prepared account can begin on a later day, and has won each night before it.
            stars = Enumerable.Range(0, village.day.number).ToDictionary(night => night, _ => 1),
        };
        return new(playerId, new(player), new(village), new(new PlayerViewSettings()), new(secrets));
    }

    /// <summary>
    /// Needs an id of at least six characters, since a shorter one makes the slice throw.
    /// </summary>
    public static string UserNameOf(PlayerId id) => $"Player{id.value[..6]}";

    static string NewId() => Guid.NewGuid().ToString("N");
}
