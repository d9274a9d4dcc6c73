namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(SetTrophiesRatingInfoOnPlayerTrophiesRatingSystem))]
public sealed partial class TrophiesRatingFeature : Feature;

/// <summary>Tells the interface who carries the player's trophies. After a visit that is another entity than before.</summary>
public sealed class SetTrophiesRatingInfoOnPlayerTrophiesRatingSystem(CoreContext core, UIContext ui)
    : ReactiveSystem<CoreEntity>(core.CreateCollector(CoreMatcher.PlayerTrophiesRating.Added()))
{
    protected override bool Filter(CoreEntity entity) =>
        entity.HasPlayerTrophiesRating && (!ui.HasTrophiesRatingInfo || ui.TrophiesRatingInfo.EntityId != entity.id);

    protected override void Execute(List<CoreEntity> entities) => ui.ReplaceTrophiesRatingInfo(entities[^1].id);
}
