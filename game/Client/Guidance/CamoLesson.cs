namespace Wrenfield.Dunmarrow.Diorama.FirstNight;

/// <summary>Stops the sixth night once, when its first camouflaged enemy can be shot at, until the player taps it.</summary>
public sealed class CamoLesson(ClientServices services) : IScriptedNight
{
    public Systems? TryStart(NightComponent night)
    {
        if (night.ID != TutorialIds.NightId.CamoNight || night.DifficultyIndex != 0)
            return null;

        var feature = CamoTutorialFeatureFactory.Create(services);
        feature.ActivateReactiveSystems();
        feature.Initialize();
        return feature;
    }
}
