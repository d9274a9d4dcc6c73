namespace Wrenfield.Dunmarrow.Diorama;

public interface ISurvivorSlotService
{
    /// <summary>
    /// Whether the player can add a slot for a survivor, by building a first cellar or upgrading one.
    /// </summary>
    bool CanAddSurvivorSlot(CoreContext coreContext);
}

public sealed class SurvivorSlotService : ISurvivorSlotService
{
    public bool CanAddSurvivorSlot(CoreContext coreContext)
    {
        var cellars = coreContext.GetEntitiesWithBuildingTemplate(BuildingClass.Cellar);
        return cellars.Count == 0
            || cellars.Any(cellar => cellar is { IsBuilding: true, HasUpgrade: false, HasNextUpgrade: true });
    }
}

public interface IPlayerProgressService
{
    bool FinishedTutorialSteps();
    bool ActiveTutorialQuests();
}

public sealed class PlayerProgressService(TutorialContext tutorial, MetaContext meta) : IPlayerProgressService
{
    public bool FinishedTutorialSteps() =>
        tutorial is { HasGuideStep: false, HasTutorialStep: false, IsTutorial: false, HasGuideStepStartup: false };

    public bool ActiveTutorialQuests() => meta.GetGroup(MetaMatcher.ActiveTutorialQuest).count > 0;
}

public static class UpgradeBuildingHelper
{
    public static UpgradeBuildingInfoComponent? TryGetActiveUpgradeBuildingInfo(UIContext uiContext) =>
        uiContext.HasUpgradeBuildingUI
        && uiContext.TryGetEntityWithId(uiContext.UpgradeBuildingUI.UpgradeBuildingInfoEntityId)
            is { HasUpgradeBuildingInfo: true } info
            ? info.UpgradeBuildingInfo
            : null;

    /// <summary>Whether a building that stands is being upgraded, rather than a new one placed.</summary>
    public static bool IsBuildingUpgradeUIState(UIContext uiContext) =>
        TryGetActiveUpgradeBuildingInfo(uiContext)?.OptionalBuildingId.IsEmpty() == false;
}
