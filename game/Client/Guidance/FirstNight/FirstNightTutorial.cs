namespace Wrenfield.Dunmarrow.Diorama.FirstNight;

/// <summary>The ids of the nights that teach something.</summary>
public static class TutorialIds
{
    public static class NightId
    {
        public static DMShared.NightId FirstNight => NightRules.TutorialNight;
        public static DMShared.NightId CamoNight => new("json/nights/Night_006");
    }
}

/// <summary>Leads a new player through the night that his game begins with. A restart begins that night anew.</summary>
public sealed class FirstNightTutorial(ClientServices services) : IScriptedNight
{
    public Systems? TryStart(NightComponent night)
    {
        if (night.ID != TutorialIds.NightId.FirstNight)
            return null;

        var features = TutorialFeaturesFactory.Create(services);
        features.ActivateReactiveSystems();
        services.TutorialContext.CreateEntity().IsInitialize = true;
        return features;
    }
}
