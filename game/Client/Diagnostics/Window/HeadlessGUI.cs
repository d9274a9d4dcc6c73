using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows and drives the game by text and buttons alone, for runs without its interface.</summary>
public sealed class HeadlessGUI : DioramaBehaviour
{
    const float CooldownSeconds = 0.5f;
    const int FastForward = 10;

    /// <summary>Offers only what the game's phase allows.</summary>
    public bool smartButtons = true;

    /// <summary>
    /// Whether the window has a button to close it. It needs an interface below it that can open it again.
    /// </summary>
    public bool canClose;

    Vector2 scrollPosition;
    float cooldown;
    bool showStats = true;

    static DioramaContexts Contexts => DioramaContexts.SharedInstance;
    static CoreContext Core => Contexts.Contexts.core;
    static IClientCheats? Cheats => Singletons.ClientCheats;
    static bool IsEvening => Core.GetGroup(CoreMatcher.Evening).count > 0;
    static bool IsAutoDefending => Core is { HasAutoDefend: true, AutoDefend.Enabled: true };

    protected override void OnGui()
    {
        Gui.FillScreen(DebugGUI.Width, DebugGUI.Height);
        cooldown = Math.Max(0, cooldown - Time.UnscaledDelta);
        Gui.Enabled = cooldown == 0;

        using var window = Gui.Window("Headless GUI", new(0, 0, DebugGUI.Width, DebugGUI.Height));
        if (canClose && Gui.Button("X"))
            SceneObject.SetActive(false);
        showStats = Gui.Toggle("Show Stats", showStats);
        var phase = SimulationHeadlessGUI.PhaseOf(Core);
        if (showStats)
            DrawStatistics(phase);
        using var page = Gui.ScrollView(ref scrollPosition);
        if (!smartButtons)
            DrawAllButtons();
        else if (phase != "")
            DrawSmartButtons(phase);
    }

    static void DrawStatistics(string phase)
    {
        Gui.Label($"Main State: {SceneObject.FindAll<Main>().FirstOrDefault()?.State}");
        using (Gui.Row())
        {
            Count("Remaining waves: ", Core.GetGroup(CoreMatcher.DelayedWaveSpawn).count);
            Count("Number of zombies: ", Core.GetGroup(CoreMatcher.Unit).count);
        }
        var guards = CoreMatcher.AllOf(
            CoreMatcher.Survivor,
            CoreMatcher.AvailableForNight,
            CoreMatcher.StationedInSurvivorSpot
        );
        Count("Available survivors: ", Core.GetGroup(guards).count);
        using (Gui.Row())
        {
            if (Core.HasCurrentVillageStorageIncome)
            {
                Gui.Label($"Ammo: {Core.CurrentVillageStorageIncome.Value.resource.ammo}");
                Gui.Label($"Food: {Core.CurrentVillageStorageIncome.Value.resource.food}");
            }
            if (Core.PlayerCurrenciesEntity is { HasGold: true } wallet)
                Gui.Label($"Gold: {wallet.Gold.Amount}");
        }
        using (Gui.Row())
        {
            if (Core.HasDate)
                Gui.Label($"Day: {Core.Date.Day}");
            if (phase != "")
                Gui.Label($"Phase: {phase}");
            if (phase.StartsWith('N'))
                Gui.Label($"AutoDefend: {IsAutoDefending}");
        }
    }

    static void Count(string label, int count)
    {
        if (count > 0)
            Gui.Label($"{label}{count}");
    }

    void DrawSmartButtons(string phase)
    {
        if (phase == "Night-PreSpawn")
        {
            Button("StartSpawn", StartSpawn);
            Button("ToggleAutoDefend", ToggleAutoDefend);
        }
        if (phase == "Day" && !IsEvening)
            Button("SkipTimeByAd", SkipTimeByAd);
        if (phase == "Day" && IsEvening)
            Button("Start Night", StartNight);
        if (Contexts.UI.HasStartDayInfo)
            Button("Proceed with Day", ProceedWithDay);
        if (phase.StartsWith("Night-Wave", StringComparison.Ordinal))
        {
            Button("Toggle Speed", ToggleSpeed);
            Button("Toggle Auto Defend", ToggleAutoDefend);
            Button("Win Night", () => Cheats?.WinNight([]));
            Button("God Mode", () => Cheats?.ToggleGodMode(null));
        }
        Button("Reset Player", () => Cheats?.DeletePlayerAndRestartApp());
        Button("Set Day 28", () => Cheats?.SetDay(28));
        Button("Skip Tutorial", () => Cheats?.SkipTutorial([]));
        Button("Get Resources", () => Cheats?.CheatGrantResources(null));
        Button("Grant Currencies", () => Cheats?.CheatGrantGold(null));
        MaintenanceActions.Draw(Pause);
    }

    void Button(string text, Action act)
    {
        if (!Gui.Button(text))
            return;
        act();
        Pause();
    }

    // The game needs some frames to answer, and a second press in them would act on what is gone.
    void Pause() => cooldown = CooldownSeconds;

    static void DrawAllButtons()
    {
        if (Gui.Button("Proceed with Day") && Contexts.UI.HasStartDayInfo)
            ProceedWithDay();
        if (Gui.Button("Start Night"))
            StartNight();
        if (Gui.Button("StartSpawn"))
            StartSpawn();
        if (Gui.Button("ToggleAutoDefend"))
            ToggleAutoDefend();
        if (Gui.Button("SkipTimeByAd"))
            SkipTimeByAd();
        if (Gui.Button("ResetPlayer"))
            Cheats?.DeletePlayerAndRestartApp();
        if (Gui.Button("Get Resources"))
            Cheats?.CheatGrantResources(null);
        if (Gui.Button("Grant Currencies"))
            Cheats?.CheatGrantGold(null);
        if (Gui.Button("Toggle Speed"))
            ToggleSpeed();
    }

    static CommandEntity NewCommand() => Contexts.Contexts.command.CreateEntity();

    static void ProceedWithDay() =>
        Contexts.Action.CreateEntity().AddProceedWithDayAction(Contexts.UI.StartDayInfo.Value, true);

    static void StartNight()
    {
        if (Core.HasDate && Contexts.Contexts.meta.Balance.TryGetDay(Core.Date.Day) is { } day)
            Contexts.Action.CreateEntity().AddStartNightAction(day.night, 0);
    }

    static void StartSpawn() => NewCommand().IsStartNightSpawnCommand = true;

    static void ToggleAutoDefend() => NewCommand().AddAutoDefendCommand(!IsAutoDefending);

    // Without an advertisement service the server refuses what a film would bring, so the cheat does it.
    static void SkipTimeByAd() => Cheats?.SkipTime(null);

    static void ToggleSpeed()
    {
        var input = Contexts.Input;
        if (input.HasSimulationTimeScale)
            input.ReplaceSimulationTimeScale(input.SimulationTimeScale.Value == 1 ? FastForward : 1);
    }
}
