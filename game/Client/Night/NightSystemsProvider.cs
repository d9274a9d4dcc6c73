namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A night that brings systems of its own, as a tutorial does.</summary>
public interface IScriptedNight
{
    /// <summary>
    /// Returns the systems of a night that is scripted here, active and ready to run; null for any other night.
    /// </summary>
    Systems? TryStart(NightComponent night);
}

/// <summary>The first scripted night that knows the night has it; otherwise a beginner's first two get a safety net.</summary>
public sealed class NightSystemsProvider(CoreContext core, params IScriptedNight[] scriptedNights)
    : INightSystemsProvider
{
    public Systems? CreateFor(NightComponent nightComponent)
    {
        foreach (var scripted in scriptedNights)
        {
            if (scripted.TryStart(nightComponent) is { } systems)
                return systems;
        }
        if (nightComponent.NightIndex is not (0 or 1))
            return null;

        var feature = new FirstNightFeature(core);
        feature.ActivateReactiveSystems();
        return feature;
    }

    public void TearDown(Systems? systems)
    {
        systems?.DeactivateReactiveSystems();
        systems?.TearDown();
    }
}
