namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An endless raid on the own village, with units and consumables that never run out.</summary>
[Unlisted("DebugSystemsProvider makes it when a tester asks for it.")]
public sealed class UnitsSpawnTestingModeFeature : TestingModeFeature
{
    const int ConsumableStock = 10;

    static readonly UIType[] dayGroups =
    [
        UIType.Harvestables,
        UIType.GatherableResource,
        UIType.BuildingConstruction,
        UIType.BuildingUpgrade,
        UIType.GatherResource,
        UIType.HudDay,
        UIType.SurvivorPanelButton,
    ];

    public UnitsSpawnTestingModeFeature(DioramaContexts contexts)
        : base(contexts)
    {
        var survivors = CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.ActiveSurvivor);

        AtStart(Begin);
        FireSkillsWhenReady();
        Whenever(CoreMatcher.AllOf(CoreMatcher.CurrentAvailableCount, CoreMatcher.SpawnableUnit), KeepOneUnit);
        Whenever(CoreMatcher.RaidStarted, raid => raid.RaidStarted.RaidEndUtcSeconds = int.MaxValue);
        AtEnd(End);
        OnceAfter(UI.CreateCollector(UIMatcher.UIGroup), () =>
            Show(false, UIType.HudRaidLeaderboard, UIType.HudRaidBottomRight, UIType.HudRaidHideRaidOnEnd)
        );
        Whenever(CoreMatcher.AutoDefend, DefendAsAtNight);
        OnceAfter(Core.CreateCollector(CoreMatcher.Combat), () =>
            ForAll(CoreMatcher.Building, building => building.IsSelectable = false)
        );
        OnceAfter(Core.CreateCollector(CoreMatcher.TestUnitSpawn), () => ForAll(CoreMatcher.Consumable, Offer));
        OnceAfter(UI.CreateCollector(UIMatcher.ConsumableUI), () => ForAll(CoreMatcher.Consumable, Restock));
        Whenever(CoreMatcher.AllOf(CoreMatcher.Consumable, CoreMatcher.ConsumableAmount), Restock);
        Whenever(CoreMatcher.StationedInSurvivorSpot, SkipMoveDelay);
        OnceAfter(Commands.CreateCollector(CommandMatcher.SpawnConsumable), () =>
            ForAll(CoreMatcher.Consumable, SkipCooldown)
        );
        OnceAfter(Core.CreateCollector(CoreMatcher.TestUnitSpawn), () => ForAll(survivors, StartAdrenaline));
        EachTick(survivors, GainAdrenaline);
    }

    static void KeepOneUnit(CoreEntity unit)
    {
        if (unit.CurrentAvailableCount.Value < 1)
            unit.ReplaceCurrentAvailableCount(1);
    }

    static void Restock(CoreEntity consumable)
    {
        if (consumable is not { HasConsumableAmount: true, ConsumableAmount.Value: ConsumableStock })
            consumable.ReplaceConsumableAmount(ConsumableStock);
    }

    void ForAll(IMatcher<CoreEntity> matcher, Action<CoreEntity> rule)
    {
        foreach (var entity in Core.GetGroup(matcher))
            rule(entity);
    }

    void Begin()
    {
        Core.IsTestUnitSpawn = true;
        UI.ReplaceIgnoreCoreMoveDelay(false);
        UI.ReplaceIgnoreConsumableDelay(false);
        Show(false, dayGroups);
    }

    void End()
    {
        Show(true, dayGroups);
        ReturnToVillage();
        if (Core.HasRaid)
            Commands.CreateEntity().IsCloseRaidCommand = true;
        Core.IsTestUnitSpawn = false;
        ForAll(CoreMatcher.Consumable, consumable => UI.TryGetEntityWithConsumableUI(consumable.id)?.IsDestroy = true);
        UI.RemoveIgnoreConsumableDelay();
        UI.RemoveIgnoreCoreMoveDelay();
    }

    void DefendAsAtNight(CoreEntity defence)
    {
        if (defence.AutoDefend.Enabled)
            defence.TuneAutoDefence(Meta.Balance.GetMisc().autoDefendAIBalanceValues);
    }

    void Offer(CoreEntity consumable)
    {
        if (UI.TryGetEntityWithConsumableUI(consumable.id) is null)
            UI.CreateEntity().AddConsumableUI(consumable.id);
    }

    void SkipMoveDelay(CoreEntity survivor)
    {
        if (UI.IgnoreCoreMoveDelay.Value)
            survivor.ReplaceMoveDelay(0);
    }

    void SkipCooldown(CoreEntity consumable)
    {
        if (UI.IgnoreConsumableDelay.Value && consumable.Consumable.Cooldown > 0)
            consumable.ReplaceCurrentCooldown(0);
    }

    bool HasSkill(CoreEntity survivor) =>
        survivor.HasAdrenalineRecoveryRate && Meta.AccountOf(survivor) is { IsSurvivorSkillUnlocked: true };

    void StartAdrenaline(CoreEntity survivor)
    {
        if (HasSkill(survivor))
            SetAdrenaline(survivor, 0);
    }

    void GainAdrenaline(CoreEntity survivor)
    {
        if (
            survivor
                is {
                    IsKnockedout: false,
                    HasSurvivorSkillDuration: false,
                    HasAdrenalineCurrent: true,
                    HasAdrenalineNextRecoverTick: true
                }
            && HasSkill(survivor)
            && survivor.AdrenalineCurrent.Value < survivor.AdrenalineMax.Value
            && Core.Tick.CurrentTick >= survivor.AdrenalineNextRecoverTick.Value
        )
            SetAdrenaline(
                survivor,
                survivor.AdrenalineCurrent.Value
                    + survivor.AdrenalinePassiveGain.Value
                    + (survivor.IsEngage ? survivor.AdrenalineActiveGain.Value : 0)
            );
    }

    void SetAdrenaline(CoreEntity survivor, float value)
    {
        survivor.ReplaceAdrenalineCurrent(value);
        survivor.ReplaceAdrenalineNextRecoverTick(
            Core.Tick.CurrentTick + Convert.ToInt32(survivor.AdrenalineRecoveryRate.Value)
        );
    }
}
