/*
 * Plays the game at random to find states that break it. Fool makes a number of steps with a rest
 * after each, while GoOn heads for the next change between day and night. Both end their turns in
 * Rest, which runs the frames and then checks the log for errors and the game for having quit or
 * stopped. Deeds are noted in a trail, and Fail prints its end together with the seed. Since the
 * choices come from one Random made from that seed, an added or removed draw changes the rest of a
 * run.
 */
using Point = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>
/// A player without a plan: presses whatever can be pressed, taps and drags on the board, and quits at any moment.
/// A failure tells its last deeds.
/// </summary>
sealed class Monkey(TestClient client, int seed)
{
    // These are in the order in which a player who wants to get on would choose among them.
    static readonly string[] WayOn =
    [
        "Stay_Button",
        "ConfirmResetBuildings_PopUp.Panel_Resize.Undo_Button",
        "StarvationPopup",
        "Click_To_Continue_Button",
        "LootCaseMenu.NextButton",
        "Repair_Button",
        "Start_Day_Button",
        "StartDayDefeat_Button",
        "GameOverMenu.Panel_Resize.Accept_Button",
        "NightResultContinue",
        "Ready Button",
        "No_Survivor_Assigned",
        "Pannel_Resize.Buy_Button",
        "Skip_With_Energy_Button",
        "Timeskip_Layout.Skip_Button",
        "Night_Preparation.Button_Group.Start_Button",
        "Worldmap.Prepare_Button",
        "Map_Button",
    ];

    /// <summary>
    /// Names that the play script can locate on the board. AnyThing tries another one if there is
    /// none of the kind at the moment.
    /// </summary>
    static readonly string[] Things = ["ghost", "site", "enemy", "guard", "loot"];

    readonly Random random = new(seed);
    readonly List<string> trail = [];

    PlayScript Script
    {
        get
        {
            // A restart may bring a new host, so the script is built anew when its host is no
            // longer the client's.
            if (field?.Host != client.Host)
                ClientScript.Extend(field = new(client.Host), client.Main);
            return field;
        }
    }

    public void Fool(int steps)
    {
        for (var i = 0; i < steps; i++)
        {
            Step();
            // One time in four the next step follows after 0 to 2 frames, in the middle of
            // whatever is under way. Otherwise 8 to 19 frames let it settle.
            Rest(random.Next(4) == 0 ? random.Next(3) : random.Next(8, 20));
        }
    }

    /// <summary>Takes the plain way from wherever it is to the next dusk or dawn. A fight is cut short.</summary>
    public void GoOn()
    {
        // The kind of time is remembered at the start, and the loop ends when it has changed. One
        // fight in four is lost on purpose.
        var (wasNight, loses) = (client.Core.HasNight, random.Next(4) == 0);
        for (var tries = 0; client.Core.HasNight == wasNight; tries++)
        {
            // After 120 tries of at least 20 frames each, nothing leads on any more, so the
            // controls that are left are reported.
            if (tries == 120)
                Fail($"Stuck. These can be pressed: {string.Join(", ", ControlIds.Pressable())}");
            // Strikes only once the enemies have begun to come and while the fight is neither lost
            // nor paused. In other cases only the controls are used.
            if (client.Core is { IsNightSpawningStart: true, HasDefeat: false, IsPause: false })
                Strike(loses ? CoreMatcher.MainTarget : CoreMatcher.Unit);
            // The map may show a night that isn't open yet. Opened anew, it shows tonight's.
            const string CloseMap = "Worldmap.Button_Close.button";
            // Tries 9, 19, 29 and so on close the map if they can. StepOn opens it again later.
            if (tries % 10 == 9 && ControlIds.Pressable().Contains(CloseMap))
                Tap(CloseMap, ControlIds.PressPoint(ControlIds.Find(CloseMap)!)!.Value);
            else
                StepOn();
            Rest(20);
        }
    }

    void Strike(IMatcher<CoreEntity> victims)
    {
        foreach (var victim in client.Core.GetGroup(victims))
            victim.IsDead = true;
        // With this wave dead, the next one is called at once instead of being waited for.
        client.Commands.CreateEntity().IsNextWaveCommand = true;
    }

    void StepOn()
    {
        List<string> pressable = [.. ControlIds.Pressable()];
        // A night needs somebody assigned to it, so this comes before the start button, which
        // WayOn would otherwise choose.
        if (
            pressable.Exists(id => id.StartsWith("Night_Preparation"))
            && !client.Core.GetGroup(CoreMatcher.AssignedForNight).Any()
        )
            client.Play("tap NightPreparationAssignableSurvivorView.EventTrigger");
        else if (
            WayOn.Select(way => pressable.Find(id => id.Contains(way))).FirstOrDefault(id => id != null) is { } next
        )
            Tap(next, ControlIds.PressPoint(ControlIds.Find(next)!)!.Value);
        else if (!client.Core.HasNight || client.Core.IsPause || !pressable.Exists(id => id.StartsWith("HUD_Night")))
            Escape();
    }

    void Step()
    {
        // One draw from 0 to 99 picks the deed. If no control can be pressed, the guarded cases
        // fail and the draw goes on to the next that fits: a 10 then ends at the tap on the board,
        // an 81 at Escape.
        switch (random.Next(100))
        {
            case < 48 when AnyControl() is var (id, point):
                Tap(id, point);
                break;
            case < 54 when AnyControl() is var (id, point):
                Tap(id, point);
                client.Run(random.Next(8));
                // The same point is pressed again after 0 to 7 frames, even if the first tap has
                // put something else there.
                Tap("again", point);
                break;
            case < 62 when AnyControl() is var (id, point):
                Drag(id, point);
                break;
            case < 76:
                var (thing, at) = AnyThing();
                Tap(thing, at);
                if (random.Next(3) == 0)
                {
                    client.Run(random.Next(12));
                    Drag(thing, at);
                }
                break;
            case < 80:
                (thing, at) = AnyThing();
                Drag(thing, at);
                break;
            // The two controls are drawn separately and may be the same one, which then gets both
            // fingers.
            case < 82 when (AnyControl(), AnyControl()) is ({ } first, { } second):
                Note($"two fingers on {first.Id} and {second.Id}");
                client.Host.Input.Press(first.Point);
                client.Host.Input.Press(second.Point, finger: 1);
                client.Run();
                client.Host.Input.Release(first.Point);
                client.Host.Input.Release(second.Point, finger: 1);
                break;
            case < 87:
                Escape();
                break;
            case < 93:
                StepOn();
                break;
            case < 95:
                Note("look home");
                Script.Run("look building:MainBuilding");
                break;
            case < 98:
                Note("wait");
                // Waits for up to 299 frames, so that timers and animations also run out
                // undisturbed.
                Rest(random.Next(300));
                break;
            default:
                Restart();
                break;
        }
    }

    void Restart()
    {
        // Only a day at rest has a state to compare with: a night begins anew, and a request under way may be lost.
        var isSudden = random.Next(3) == 0;
        if (!isSudden)
            Rest(40);
        if (isSudden || !client.Core.IsDay)
        {
            // One time in three the player stays away for up to 2999 minutes, about two days.
            // Otherwise no time passes.
            var away = random.Next(3) == 0 ? TimeSpan.FromMinutes(random.Next(3000)) : default;
            Note($"restart after {away}");
            client.Restart(away);
            return;
        }

        Note("restart and compare");
        var before = Possessions();
        client.Restart();
        var after = Possessions();
        // Only losses count as a fault. What was gained over the restart is printed but doesn't
        // fail by itself.
        if (!before.IsSubsetOf(after))
            Fail(
                $"The restart made [{string.Join("; ", before.Except(after))}] into [{string.Join("; ", after.Except(before))}]."
            );
    }

    /// <summary>What a player would miss after a restart, a line for each thing.</summary>
    HashSet<string> Possessions()
    {
        var core = client.Core;
        var (currency, resource) = (core.OwnPlayerIncome.Income.currency, core.OwnPlayerIncome.Income.resource);
        HashSet<string> lines =
        [
            $"day {core.Date.Day}, {currency.gold} gold, {currency.gem} gems",
            $"{resource.wood} wood, {resource.stone} stone, {resource.food} food, {resource.ammo} ammo",
        ];
        foreach (var building in core.GetGroup(CoreMatcher.BuildingTemplate))
        {
            // The template is part of the name, so a building that came back at another level
            // counts as lost.
            var name = $"{building.BuildingTemplate.BuildingId} {building.BuildingTemplate.TemplateId}";
            lines.Add($"{name}{(building.IsRuin ? " ruin" : "")}");
            if (building.HasAssignedSurvivor)
                lines.Add($"{name} has {building.AssignedSurvivor.SurvivorId}");
            // While any building is lifted, positions are left out for all of them, since a move
            // that isn't finished need not be kept.
            if (!core.GetGroup(CoreMatcher.Lifted).Any())
                lines.Add($"{name} at {building.GridPosition.Value}");
        }
        foreach (var survivor in core.GetGroup(CoreMatcher.Survivor))
            lines.Add($"{survivor.Survivor.SurvivorId}");
        return lines;
    }

    (string Id, Point Point)? AnyControl()
    {
        var controls = SceneObject
            .FindAll<DioramaBehaviour>()
            .Where(c => c is { ControlId: not null, Enabled: true })
            .ToArray();
        // Shuffling first and taking the first control with a press point gives a random one
        // without working out the point of each.
        random.Shuffle(controls);
        foreach (var control in controls)
        {
            if (ControlIds.PressPoint(control.SceneObject) is { } point)
                return (control.ControlId!, point);
        }
        return null;
    }

    (string Name, Point Point) AnyThing()
    {
        var buildings = client
            .Core.GetGroup(CoreMatcher.BuildingTemplate)
            .Select(b => b.BuildingTemplate.BuildingId.value)
            .ToArray();
        for (var tries = 0; tries < 4; tries++)
        {
            // The third choice needs a building to pick from and otherwise falls to the last,
            // which names a class. The village may have no building of that class, and then the
            // next try draws again.
            var name = random.Next(4) switch
            {
                0 => Things[random.Next(Things.Length)],
                1 => $"spot:{random.Next(1, 3)},{random.Next(4)}",
                2 when buildings.Length > 0 => $"building:{buildings[random.Next(buildings.Length)]}",
                _ => $"building:{Enum.GetValues<BuildingClass>()[random.Next(Enum.GetValues<BuildingClass>().Length)]}",
            };
            if (Script.TryLocate(name) is { } point && Screen.SafeArea.Contains(point))
                return (name, point);
        }
        // After four misses any point of the screen will do, so a caller gets a point in every
        // case.
        return ("anywhere", new Point(random.NextSingle(), random.NextSingle()) * Screen.Size);
    }

    void Tap(string name, Point point)
    {
        Note($"tap {name} {point:0}");
        client.Host.Input.Press(point);
        // A frame runs between press and release, so that the game sees the finger down before it
        // goes up.
        client.Run();
        client.Host.Input.Release(point);
        client.Run();
    }

    void Drag(string name, Point from)
    {
        // One drag in four aims at a control, if there is one. The others end at something on the
        // board.
        var (goal, to) = random.Next(4) == 0 && AnyControl() is { } control ? control : AnyThing();
        var (frames, escapes) = (random.Next(2, 15), random.Next(8) == 0);
        Note($"drag {name} {from:0} to {goal} {to:0}");
        client.Host.Input.Press(from);
        for (var frame = 1; frame <= frames; frame++)
        {
            client.Run();
            // The finger moves in equal parts: with 4 frames it is at 25, 50, 75 and 100 percent,
            // so it reaches the goal before the release.
            client.Host.Input.Move(Point.Lerp(from, to, (float)frame / frames));
        }
        // One drag in eight is interrupted by Escape while the finger is still down.
        if (escapes)
            Escape();
        client.Run();
        client.Host.Input.Release(to);
    }

    void Escape()
    {
        Note("escape");
        client.Host.Input.KeyDown(Key.Escape);
        client.Run();
        client.Host.Input.KeyUp(Key.Escape);
    }

    void Rest(int frames)
    {
        client.Run(frames);
        // Errors are checked before anything restarts the client, so the report belongs to the
        // deeds that led to them.
        if (client.Host.Log.Errors is [var error, ..])
            Fail($"{error}");
        if (EngineApplication.IsQuitting)
            client.Restart();
        else if (!client.Main.IsPlaying)
        {
            // Whoever parts from a login goes on in the village of his device, which is loaded for that.
            if (!trail.TakeLast(3).Any(deed => deed.Contains("Part_Button")))
                Fail("The game loads itself anew.");
            client.Loaded();
        }
    }

    void Note(string deed) =>
        trail.Add($"{(client.Core.HasNight ? "night" : "day")} {client.Core.DateEntity?.Date.Day}: {deed}");

    /// <summary>
    /// Assert.Fail throws, so nothing after a call to this runs. The report keeps to the last 12
    /// deeds and 20 log entries.
    /// </summary>
    void Fail(string fault) =>
        Assert.Fail(
            $"""
            Seed {seed}: {fault}
            {string.Join('\n', trail.TakeLast(12))}
            The log ends with:
            {string.Join('\n', client.Host.Log.Entries.TakeLast(20).Select(entry => entry.Message))}
            """
        );
}
