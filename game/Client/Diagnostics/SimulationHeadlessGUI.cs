/*
 * Lets a bare debug interface follow a running simulation and push it along. OnUpdate reads the
 * core context, derives the phase name and the statistics, and assigns them to the bound views.
 * The button methods act either by creating a command entity or by changing the core state or
 * calling the cheats directly, and they start a shared cooldown that greys out the buttons. Two
 * small components at the end hold objects meant for debug or cheat builds.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows and drives the simulation without the game's interface.</summary>
public sealed class SimulationHeadlessGUI : DioramaBehaviour
{
    const float CooldownSeconds = 0.5f;

    public StringViews phase = new();
    public StringViews statistics = new();
    public BoolViews isDay = new();
    public BoolViews isBeforeSpawn = new();
    public BoolViews isInWave = new();
    public CanvasGroup? buttons;

    float cooldown;

    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;
    /// <summary>
    /// Also false while there is no core context or no AutoDefend component, so a toggle then asks
    /// for it to be switched on.
    /// </summary>
    static bool IsAutoDefending => Core is { HasAutoDefend: true, AutoDefend.Enabled: true };

    /// <summary>
    /// The first matching arm wins, so defeat hides a win, and both hide the wave. Without a night
    /// the answer is the day, a date alone, or an empty string. A night whose spawning has started
    /// and which counts 3 spawned waves gives "Night-Wave 3". OnUpdate compares these texts, so a
    /// renamed phase has to be changed there too.
    /// </summary>
    public static string PhaseOf(CoreContext core) =>
        core switch
        {
            { HasNight: false } => core.IsDay ? "Day"
            : core.HasDate ? "PreMorning"
            : "",
            { HasDefeat: true } => "Night-Defeat",
            { HasWin: true } => "Night-Win",
            { IsNightSpawningStart: false } => "Night-PreSpawn",
            { NightEntity: { HasTotalWavesSpawned: true } night } => $"Night-Wave {night.TotalWavesSpawned.Count}",
            _ => "Night",
        };

    public void StartSpawn() => NewCommand().IsStartNightSpawnCommand = true;

    public void ToggleAutoDefend() => NewCommand().AddAutoDefendCommand(!IsAutoDefending);

    // Without an advertisement service the server refuses what a film would bring, so the cheat does it.
    public void SkipTimeByAd()
    {
        cooldown = CooldownSeconds;
        Singletons.ClientCheats?.SkipTime(null);
    }

    public void WinNight()
    {
        cooldown = CooldownSeconds;
        // Writes the win straight into the core context instead of sending a command. PhaseOf then
        // reports "Night-Win", provided that a night exists and no defeat is set.
        Core.ReplaceWin(NightId.Empty, 0, NightTypes.None);
    }

    public void GodMode()
    {
        cooldown = CooldownSeconds;
        // Reaches the buildings that are in the group at this moment. One built later needs
        // another call.
        foreach (var building in Core.GetGroup(CoreMatcher.PlayerBuildingGroup))
            building.IsInvulnerable = true;
    }

    protected override void OnUpdate()
    {
        // Unscaled time lets the buttons recover even when the game is slowed or paused. Max stops
        // at exactly 0, which the comparison below relies on.
        cooldown = Math.Max(0, cooldown - Time.UnscaledDelta);
        buttons?.Interactable = cooldown == 0;

        var now = phase.Value = PhaseOf(Core);
        (isDay.Value, isBeforeSpawn.Value) = (now == "Day", now == "Night-PreSpawn");
        // A prefix test, because the wave number follows the name.
        isInWave.Value = now.StartsWith("Night-Wave", StringComparison.Ordinal);
        statistics.Value = string.Join('\n', Statistics(Core));
    }

    static IEnumerable<string> Statistics(CoreContext core)
    {
        var guards = CoreMatcher.AllOf(
            CoreMatcher.Survivor,
            CoreMatcher.AvailableForNight,
            CoreMatcher.StationedInSurvivorSpot
        );
        // Without a storage income the default leaves ammo and food at 0, and the filter below
        // drops lines that are not above 0.
        var goods = core.HasCurrentVillageStorageIncome ? core.CurrentVillageStorageIncome.Value.resource : default;
        (string Name, long Value)[] counts =
        [
            ("Remaining waves", core.GetGroup(CoreMatcher.DelayedWaveSpawn).count),
            ("Number of zombies", core.GetGroup(CoreMatcher.Unit).count),
            ("Available survivors", core.GetGroup(guards).count),
            ("Ammo", goods.ammo),
            ("Food", goods.food),
            ("Gold", core.PlayerCurrenciesEntity is { HasGold: true } wallet ? wallet.Gold.Amount : 0),
            ("Day", core.HasDate ? core.Date.Day : 0),
        ];
        var lines = counts.Where(count => count.Value > 0).Select(count => $"{count.Name}: {count.Value}");
        if (PhaseOf(core) is not "" and var phase)
            lines = lines.Append($"Phase: {phase}");
        return core.HasNight ? lines.Append($"AutoDefend: {IsAutoDefending}") : lines;
    }

    /// <summary>
    /// Starting the cooldown here covers the callers that send a command, while the other buttons
    /// set it themselves.
    /// </summary>
    CommandEntity NewCommand()
    {
        cooldown = CooldownSeconds;
        return DioramaContexts.SharedInstance.Contexts.command.CreateEntity();
    }
}

public sealed class ActivateForDebugOnly : DioramaBehaviour
{
    public SceneObject? target;

    protected override void OnWake()
    {
        // Only ever switches the target on, so it has to be inactive in the scene to stay hidden
        // elsewhere. A missing context counts as not debug.
        if (Singletons.InitializationContext?.build.Debug == true)
            target?.SetActive(true);
    }
}

/// <summary>Marks an object for builds with cheats, which switch it on.</summary>
public sealed class ActivateForCheatsOnly : DioramaBehaviour
{
    public SceneObject? target;
}
