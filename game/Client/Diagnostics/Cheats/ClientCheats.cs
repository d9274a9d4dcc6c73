/*
 * Carries out the cheats in three ways. Changes to the saved game or the clock are sent to the
 * server as a message, with Reload as callback where the game must be loaded anew. Cheats for the
 * current night change components of core entities directly. The test nights prepare their data
 * and then create a command entity that other code has to pick up. Most methods return null, while
 * ToggleGodMode returns its new state for the cheats page to show.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The cheats of a game that runs for developers. What belongs to the night on the screen changes here. What is saved is
/// changed by the server, and the game is then loaded anew.
/// </summary>
public sealed class ClientCheats(ClientServices services) : NoClientCheats
{
    /// <summary>
    /// Includes the delayed waves, so that WinNight also ends those that haven't begun.
    /// </summary>
    static readonly IMatcher<CoreEntity> waves = CoreMatcher.AnyOf(CoreMatcher.WaveSpawn, CoreMatcher.DelayedWaveSpawn);

    /// <summary>
    /// Kept here because the buildings carry the flag one by one, and a call without arguments
    /// needs a state to reverse.
    /// </summary>
    bool isGodModeOn;

    CoreContext Core => services.CoreContext;
    MetaContext Meta => services.MetaContext;
    CommandContext Commands => services.CommandContext;
    IClient Server => services.ClientProvider;

    public override object? CheatGrantGold(string[]? args) => ChangeSavedGame("GrantGold");

    public override object? CheatGrantResources(string[]? args) => ChangeSavedGame("GrantResources");

    public override object? SkipTime(string[]? args) => ChangeSavedGame("SkipTime");

    public override object? PlayTutorial(string[]? args) => ChangeSavedGame("PlayTutorial");

    public override object? SkipTutorial(string[]? args) => ChangeSavedGame("SkipTutorial");

    public override object? SetDay(int dayNumber) => ChangeSavedGame("SetDay", dayNumber);

    public override object? SetGameTimeFactor(string[]? args) => ChangeClock("SetGameTimeFactor", args);

    public override object? AddGameTimeOffset(string[]? args) => ChangeClock("AddGameTimeOffset", args);

    public override object? DeletePlayer(Action? success)
    {
        Server.SendMessage(new ResetUserMessage(Server, success, null));
        return null;
    }

    /// <summary>
    /// The argument is named because a bare null would fit both overloads, and the call would be
    /// ambiguous.
    /// </summary>
    public override object? DeletePlayer(string[]? args) => DeletePlayer(success: null);

    /// <summary>
    /// The reload is handed over as the callback, so it waits for the server's answer instead of
    /// overtaking the deletion.
    /// </summary>
    public override object? DeletePlayerAndRestartApp() => DeletePlayer(Reload);

    public override object? ReloadApp(string[]? args)
    {
        Reload();
        return null;
    }

    /// <param name="args">The command, and the league's template.</param>
    public override object? ChangeLeague(string[]? args)
    {
        if (FindTemplate(args) is not { } league)
            return null;

        // The league's info lies on the league entity, so a league with a placeholder id is made
        // first if there is none. An existing league keeps its id and gets just the new template.
        if (!Meta.HasLeague)
            Meta.ReplaceLeague(new("debug"));
        Meta.LeagueEntity!.ReplaceLeagueInfo(Meta.League.LeagueId, league);
        return null;
    }

    /// <param name="args">The command, and the bracket's template.</param>
    public override object? ChangeRatingBracket(string[]? args)
    {
        if (FindTemplate(args) is not { } templateId)
            return null;

        // The current bracket is stored as an entity's id, so the template must first be matched
        // to a bracket entity.
        if (Meta.TryGetEntityWithRatingBracket(templateId) is { } bracket)
            Meta.ReplaceCurrentRatingBracket(bracket.id);
        else
            Log.Warning($"The running season has no bracket {templateId}.");
        return null;
    }

    /// <param name="args">The new state; without it, the other one.</param>
    public override object? ToggleGodMode(string[]? args)
    {
        // "true" or "false" as first argument sets the state. No arguments, or a text such as "on"
        // that isn't a bool, reverse it.
        isGodModeOn = args is [var wanted, ..] && bool.TryParse(wanted, out var state) ? state : !isGodModeOn;
        // Reaches the buildings that are in the group at this moment.
        foreach (var building in Core.GetGroup(CoreMatcher.PlayerBuildingGroup).GetEntities())
            building.IsInvulnerable = isGodModeOn;
        return isGodModeOn;
    }

    public override object? WinNight(string[]? args)
    {
        // Needs a night that is still undecided, so a second call after a win or a defeat changes
        // nothing.
        if (Core is not { HasNight: true, HasWin: false, HasDefeat: false })
            return null;
        // The waves are ended along with the units, so that none is left to send more of them once
        // the win is set.
        foreach (var wave in Core.GetGroup(waves).GetEntities())
            wave.IsDead = true;
        KillAllUnits(null);
        Core.SetWin(Core.Night.ID, Core.Night.DifficultyIndex, Core.Night.NightType);
        return null;
    }

    public override object? LoseNight(string[]? args)
    {
        // Sets no defeat itself, unlike WinNight with its win: that is left to whatever reacts to
        // the main target's health. Without a night or a main target nothing happens.
        if (Core.HasNight)
            Core.MainTargetEntity?.ReplaceHealth(0);
        return null;
    }

    public override object? KillAllUnits(string[]? args)
    {
        // Takes every unit that has health, whichever side it is on.
        foreach (var unit in Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Health)).GetEntities())
            unit.ReplaceHealth(0);
        return null;
    }

    /// <summary>Begins the night here alone: the game server neither hears of it nor pays for it.</summary>
    public override void StartNightTesting(TemplateId nightTemplateId)
    {
        // The unit modifier and the power requirement below are both worked out from this night at
        // difficulty index 0.
        var night = Meta.Balance.GetNight(nightTemplateId);
        // Only survivors stationed in a spot take part. With none, the list is empty and the night
        // is still requested.
        SurvivorId[] fighters =
        [
            .. Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.StationedInSurvivorSpot))
                .GetEntities()
                .Select(survivor => survivor.Survivor.SurvivorId),
        ];
        Commands
            .CreateEntity()
            .AddStartNightResponseCommand(
                new()
                {
                    nightInfo = new(
                        new(nightTemplateId.value),
                        NightRules.GetUnitModifier(night, difficultyIndex: 0, UnitModifier.Default),
                        SurvivorModifier.Default,
                        SpawnModifier.Default,
                        0,
                        fighters,
                        0,
                        PowerRatingRules.GetRequirement(night, difficultyIndex: 0),
                        TemplateId.Empty,
                        0,
                        NightTypes.Story
                    ),
                }
            );
    }

    /// <summary>Begins a raid on the player's own village, with one of each unit to send.</summary>
    public override void StartNightTesting(Dictionary<SubUnitTypes, TemplateId> unitsToSpawn)
    {
        // Comes first because the units are tied to the raid by its id. An existing raid entity is
        // used again, and the Replace calls below overwrite what it held.
        var raid = Core.RaidEntity ?? Core.CreateEntity();
        foreach (var (kind, unit) in unitsToSpawn)
            services.Simulation.UnitFactory.CreateSpawnableUnit(
                Meta,
                new()
                {
                    UnitToSpawn = unit,
                    SubUnitType = kind,
                    AvailableCount = 1,
                },
                raid.id
            );
        // Each kind is available once, so the number of kinds is also the number of units: three
        // entries give 3.
        raid.ReplaceTotalRaidUnits(unitsToSpawn.Count);
        raid.ReplaceRaid(false);
        raid.ReplaceRaidAvailableRaidResourcesForBuildings([]);
        raid.ReplaceTotalRaidResources(new());
        raid.ReplaceRemainingTotalRaidResources(new());
        raid.ReplaceAttackingPlayerStartResources(new());
        raid.ReplaceAttackingPlayerCurrentResources(new());
        raid.ReplaceAttackingPlayerStorage(new());
        raid.ReplaceRaidUnitModifier(UnitModifier.Default);
        // Comes last, when the raid has its units, resources and modifier.
        Commands.CreateEntity().IsStartPendingRaidCommand = true;
    }

    /// <summary>
    /// Asks for a new login but not for the tutorial.
    /// </summary>
    void Reload() => services.UIContext.ReplaceReloadApp(newStartTutorial: false, newReAuthenticate: true);

    /// <summary>
    /// Reload is passed as the first callback and not called here, because the game has to be
    /// loaded after the server has changed it.
    /// </summary>
    object? ChangeSavedGame(string cheat, params object[] values)
    {
        Server.SendMessage(new CheatMessage(Server, cheat, Reload, null, values));
        return null;
    }

    // The server pushes the new clock, so nothing has to be loaded anew.
    object? ChangeClock(string cheat, string[]? args)
    {
        // Needs exactly one argument, otherwise nothing is sent. The invariant culture reads "1.5"
        // as one and a half, even on a device whose language writes a comma.
        if (args is [var text] && double.TryParse(text, CultureInfo.InvariantCulture, out var value))
            Server.SendMessage(new CheatMessage(Server, cheat, null, null, value));
        return null;
    }

    /// <summary>
    /// Expects exactly two arguments, of which the second is the id, and accepts it only if the
    /// balance data list it. Otherwise it logs the last argument and returns null, on which the
    /// callers stop without a change.
    /// </summary>
    TemplateId? FindTemplate(string[]? args)
    {
        if (args is [_, var id] && Meta.Balance.GetAllJSONIds().Contains(id))
            return new(id);
        Log.Warning($"There is no template {args?.LastOrDefault()}.");
        return null;
    }
}
