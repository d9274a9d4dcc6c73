namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A night that can be neither lost nor won.</summary>
[Unlisted("DebugSystemsProvider makes it when a tester asks for it.")]
public sealed class NightTestingModeFeature : TestingModeFeature
{
    const float LeastMainBuildingHealth = 150;

    public NightTestingModeFeature(DioramaContexts contexts, INightSystemsProvider nightSystems)
        : base(contexts)
    {
        Whenever(
            CoreMatcher.AllOf(CoreMatcher.Health, CoreMatcher.BuildingTemplate, CoreMatcher.MainTarget),
            KeepStanding
        );
        OnceAfter(UI.CreateCollector(UIMatcher.UIGroup), () =>
            Show(
                false,
                UIType.AutoPlayButton,
                UIType.ConsumableDelayButton,
                UIType.MoveDelayButton,
                UIType.ToggleBarButton,
                UIType.ConsumableUIContent
            )
        );
        Whenever(CoreMatcher.Win, night => night.RemoveWin());
        Whenever(CoreMatcher.Defeat, night => night.RemoveDefeat());
        FireSkillsWhenReady();
        AtEnd(() =>
        {
            foreach (var holder in Core.GetGroup(CoreMatcher.NightSystems))
            {
                nightSystems.TearDown(holder.NightSystems.Systems);
                holder.IsDestroy = true;
            }
            ReturnToVillage();
            Core.NightEntity?.IsDestroy = true;
        });
    }

    static void KeepStanding(CoreEntity mainBuilding)
    {
        if (mainBuilding.Health.Value < LeastMainBuildingHealth)
            mainBuilding.ReplaceHealth(LeastMainBuildingHealth);
    }
}
