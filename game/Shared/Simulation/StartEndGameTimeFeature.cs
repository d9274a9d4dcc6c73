/*
 * Counts down, in game time, the seconds each meta window has left.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(typeof(UpdateRemainingSecondsSystem))]
public sealed partial class StartEndGameTimeFeature : Feature;

public sealed class UpdateRemainingSecondsSystem(MetaContext meta, CoreContext core) : IExecuteSystem
{
    readonly IGroup<MetaEntity> windows = meta.GetGroup(MetaMatcher.StartEndGameTime);

    public void Execute()
    {
        // Without a game time, or while time is frozen, the last counts stay as they are.
        if (!core.HasGameTime || core.IsFreezeTime)
            return;

        foreach (var window in windows)
        {
            // An end at 100 gives 20 at second 80 and 0 at 130; an unchanged count isn't written
            // again.
            var left = Math.Max(window.StartEndGameTime.EndGameTime.seconds - core.GameTime.Value.seconds, 0);
            if (!window.HasRemainingSeconds || window.RemainingSeconds.Value != left)
                window.ReplaceRemainingSeconds(left);
        }
    }
}
