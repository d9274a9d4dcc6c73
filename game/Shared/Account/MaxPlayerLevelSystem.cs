/*
 * Marks the loaded player as max level once the level value reaches the last index of the
 * balance's level array.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

sealed class MaxPlayerLevelSystem(MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.Level, MetaMatcher.LoadedPlayer))
{
    protected override void ExecuteOnEach(MetaEntity entity)
    {
        // With 50 entries the last index is 49, so levels 49 and up set the flag and 48 does not.
        if (entity.Level.Value >= context.Balance.GetPlayerLevels().level.Length - 1)
            entity.IsMaxLevel = true;
    }
}
