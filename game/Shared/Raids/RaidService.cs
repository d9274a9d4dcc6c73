using Wrenfield.Dunmarrow.DMShared.Core;

namespace Wrenfield.Dunmarrow.DMShared;

public interface IRaidService
{
    int DetermineStarsEarned(CoreContext coreContext, float destructionRatio);
    bool AllUnitsDeployed();
    bool AllUnitsDead();
    bool AllUnitsDeployedAndDead();
}

public sealed class RaidService(CoreContext core) : IRaidService
{
    readonly IGroup<CoreEntity> livingUnits = core.GetGroup(Waves.LivingUnits);
    readonly IGroup<CoreEntity> kinds = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.SpawnableUnit, CoreMatcher.CurrentAvailableCount)
    );

    // The main building counts as destroyed when it is dead as well as when it is gone: in the tick in which its ruin
    // appears, it is still there.
    public int DetermineStarsEarned(CoreContext coreContext, float destructionRatio) =>
        RaidRules.GetStars(coreContext.MainTargetEntity is null or { IsDead: true }, destructionRatio);

    public bool AllUnitsDeployed()
    {
        foreach (var kind in kinds)
        {
            if (kind.CurrentAvailableCount.Value > 0)
                return false;
        }

        return true;
    }

    public bool AllUnitsDead() => livingUnits.count == 0;

    public bool AllUnitsDeployedAndDead() => AllUnitsDeployed() && AllUnitsDead();
}

static class RaidEnding
{
    /// <summary>One star makes it a success.</summary>
    public static void EndRaid(this CoreEntity raid) =>
        raid.AddRaidEnd(raid is { HasRaidStarsEarned: true, RaidStarsEarned.Value: > 0 });
}
