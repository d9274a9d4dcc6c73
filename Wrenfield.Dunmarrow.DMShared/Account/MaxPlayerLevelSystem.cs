/*
 * Flags a loaded player's entity as max level once its level reaches the last index of the
 * balance's level table.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

sealed class MaxPlayerLevelSystem(MetaContext meta) : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.AllOf(MetaMatcher.Level, MetaMatcher.LoadedPlayer);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(MetaEntity entity)
    {
        // With 50 table entries, level 49 or higher qualifies.
        if (entity.Level.Value >= context.Balance.GetPlayerLevels().level.Length - 1)
            entity.IsMaxLevel = true;
    }
}
