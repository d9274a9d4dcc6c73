namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Survivors as workers: who is free, how good they are, and letting them go.</summary>
static class Builders
{
    public static CoreEntity? Find(CoreContext core, SurvivorId id) =>
        id != SurvivorId.Empty && core.TryGetEntityWithSurvivor(id) is { IsDestroy: false } survivor ? survivor : null;

    /// <summary>A job names its survivor a tick before the status follows, so both are asked.</summary>
    public static bool IsFree(CoreContext core, SurvivorId id) =>
        Find(core, id) is { } survivor
        && (!survivor.HasSurvivorStatus || survivor.SurvivorStatus.Value == SurvivorStatusType.Available)
        && core.TryGetEntityWithAssignedSurvivor(id) is null;

    // The stats of a new survivor arrive two ticks after the survivor.
    public static float GetSpeed(CoreEntity? survivor) =>
        survivor is { HasBuildSpeed: true } ? survivor.BuildSpeed.Value : 0;

    public static float GetResourceEfficiency(CoreEntity? survivor) =>
        survivor is { HasBuildResourceEfficiency: true } ? survivor.BuildResourceEfficiency.Value : 0;

    /// <summary>Frees whoever works at the building. A paused job has nobody.</summary>
    public static void Release(CoreContext core, CoreEntity building)
    {
        if (!building.HasAssignedSurvivor)
            return;

        if (core.TryGetEntityWithSurvivor(building.AssignedSurvivor.SurvivorId) is { } survivor)
            Dismiss(survivor);
        building.RemoveAssignedSurvivor();
    }

    /// <summary>Takes the survivor off its job, which then waits for another. False when it has none.</summary>
    public static bool Withdraw(CoreContext core, CoreEntity survivor)
    {
        if (Job.Of(survivor) is not { } job)
            return false;

        if (core.TryGetEntityWithId(job.GetWorkplace(survivor)) is { HasAssignedSurvivor: true } building)
            building.RemoveAssignedSurvivor();
        job.Dismiss(survivor);
        return true;
    }

    public static void Dismiss(CoreEntity survivor)
    {
        // A job that ends in its first tick has set the status, but not linked the survivor yet.
        if (Job.Of(survivor) is { } job)
            job.Dismiss(survivor);
        else if (survivor.SurvivorStatus.Value == SurvivorStatusType.Building)
            survivor.ReplaceSurvivorStatus(SurvivorStatusType.Available);
    }
}
