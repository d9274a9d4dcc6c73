/*
 * Runs a small wizard that is drawn anew at each call of RenderPage and keeps its progress in
 * fields. The path goes from the main menu to a choice of one night or of several units, then to
 * the survivors, and ends in StartTest. The continue button of each choice page sets the mode,
 * which later decides what is started and where Back leads. StartTest changes the live village: it
 * empties the survivor spots, stations the chosen survivors, starts the test and then resets the
 * wizard. Initialize fills the lists of choices and has to run again after each Reset.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Starts a chosen night, or chosen enemies, against chosen survivors. The player's village comes back when the test
/// is ended with its own display.
/// </summary>
public sealed class NightTestingModeTab : IDebugTab
{
    readonly List<TemplateId> nightIds = [];
    readonly List<TemplateId> survivorIds = [];
    readonly List<TemplateId> survivorsToUse = [];
    /// <summary>
    /// Holds one template for each sub unit type, the first that Initialize meets, and is what the
    /// unit page offers. unitsToUse is the chosen part of it.
    /// </summary>
    readonly Dictionary<SubUnitTypes, TemplateId> availableUnits = [];
    readonly Dictionary<SubUnitTypes, TemplateId> unitsToUse = [];
    TemplateId nightToUse = TemplateId.Empty;
    Page page;
    DebugSystems mode;
    /// <summary>
    /// False makes the next RenderPage call Initialize, which also drops all choices made so far.
    /// </summary>
    bool isInitialized;
    /// <summary>
    /// Switches the night page between the filter field (false) and the list of matches or the
    /// chosen night (true).
    /// </summary>
    bool hasSearched;
    int numberOfSurvivorSpotsAvailable;
    string nightsFilter = "";
    string unitsFilter = "";

    enum Page
    {
        MainMenu,
        Nights,
        Units,
        Survivors,
    }

    public string Name => "Night test";
    public bool IsEnabled => true;
    public int WindowWidth => 600;

    static CoreContext Core => Singletons.ECS.Contexts.core;
    static MetaContext Meta => Singletons.ECS.Contexts.meta;

    public void RenderPage()
    {
        if (!Core.HasVillage)
        {
            Gui.Label("A test needs a village. Wait until yours is loaded.");
            return;
        }
        if (!isInitialized)
            Initialize();
        // The pages are tested one after the other and not as alternatives. A step forward, such
        // as from the main menu to the nights, therefore draws the new page within the same call,
        // while a step back shows at the next call.
        if (page == Page.MainMenu)
            RenderMainMenu();
        if (page == Page.Nights)
            RenderNights();
        if (page == Page.Units)
            RenderUnits();
        if (page == Page.Survivors)
            RenderSurvivors();
    }

    void Initialize()
    {
        // The lists are appended to below, so without this a second run would list every night and
        // survivor twice.
        Reset();
        var balance = Singletons.BalanceValuesProvider;
        var ids = balance.GetAllJSONIds();
        // Counted once here. Spots that are added later don't raise the limit until the page is
        // initialized again.
        numberOfSurvivorSpotsAvailable = Core.GetGroup(CoreMatcher.SurvivorSpot).count;
        nightIds.AddRange(ids.Where(id => id.Contains("json/nights/")).Select(id => new TemplateId(id)));
        // TryAdd keeps the first template of a type and ignores the rest: if two ids under
        // json/units/ share a subUnitType, only the earlier one can be chosen.
        foreach (var id in ids.Where(id => id.Contains("json/units/")).Select(id => new TemplateId(id)))
            availableUnits.TryAdd(balance.GetUnit(id).subUnitType, id);
        survivorIds.AddRange(
            Meta.GetGroup(MetaMatcher.SurvivorUnlocked)
                .GetEntities()
                .Where(survivor => survivor.HasSurvivorTemplate)
                .Select(survivor => survivor.SurvivorTemplate.TemplateId)
        );
        isInitialized = true;
    }

    void Reset()
    {
        nightIds.Clear();
        survivorIds.Clear();
        survivorsToUse.Clear();
        availableUnits.Clear();
        unitsToUse.Clear();
        (nightToUse, page, mode) = (TemplateId.Empty, Page.MainMenu, DebugSystems.None);
        (isInitialized, hasSearched, nightsFilter, unitsFilter) = (false, false, "", "");
    }

    void RenderMainMenu()
    {
        Gui.Space(20);
        Heading("Select which mode you want to test:");
        Gui.Space(20);
        using (Gui.Row())
        {
            Gui.Space(40);
            if (Gui.Button("Night Testing"))
                page = Page.Nights;
            Gui.Space(30);
            if (Gui.Button("Unit Spawn Testing"))
                page = Page.Units;
        }
        if (Gui.Button("Update page if new survivors added"))
            isInitialized = false;
    }

    void RenderNights()
    {
        Gui.Space(20);
        using (Gui.Row())
        {
            if (Gui.Button("Back"))
            {
                page = Page.MainMenu;
                ForgetNight();
            }
            Gui.Space(30);
            // The night stays chosen and hasSearched stays true, so Back on the survivor page
            // returns to the selected night and not to the filter.
            if (!nightToUse.IsEmpty() && Gui.Button("Continue to select survivors"))
                (page, mode, nightsFilter) = (Page.Survivors, DebugSystems.NightTesting, "");
        }
        Gui.Space(20);
        if (hasSearched && Gui.Button("Search again"))
        {
            ForgetNight();
            nightsFilter = "";
        }
        if (!hasSearched)
        {
            Explain("Night test mode.", "Select a night that you want to test and click start.", "Nights Filter:");
            nightsFilter = Gui.TextField(nightsFilter);
            Gui.Space(20);
            // The press takes effect at the next call, since this branch has already been taken.
            // From then on the matches are listed.
            hasSearched = Gui.Button("Load nights");
        }
        else if (!nightToUse.IsEmpty())
        {
            Heading($"Night selected: {nightToUse.value}");
        }
        else
        {
            foreach (var night in nightIds.Where(night => CheatsTab.Matches(night.value, nightsFilter)))
            {
                if (ChoiceRow(night.value, "Use night"))
                    nightToUse = night;
            }
        }
    }

    /// <summary>
    /// Leaves the filter text alone. After Back the old text is still in the field, whereas "Search
    /// again" clears it separately.
    /// </summary>
    void ForgetNight() => (nightToUse, hasSearched) = (TemplateId.Empty, false);

    void RenderUnits()
    {
        Gui.Space(20);
        using (Gui.Row())
        {
            if (Gui.Button("Back"))
            {
                page = Page.MainMenu;
                unitsToUse.Clear();
            }
            if (unitsToUse.Count > 0 && Gui.Button("Continue to select survivors"))
                (page, mode) = (Page.Survivors, DebugSystems.UnitsSpawnTesting);
        }
        Explain("Unit test mode.", "Select the units you want to test with and click start.", "Units Filter:");
        unitsFilter = Gui.TextField(unitsFilter);
        Gui.Space(20);
        // The loop runs over availableUnits and changes only unitsToUse, so a press can't
        // invalidate the enumeration.
        foreach (var (type, unit) in availableUnits.Where(unit => CheatsTab.Matches($"{unit.Key}", unitsFilter)))
        {
            var isChosen = unitsToUse.ContainsKey(type);
            if (!ChoiceRow($"{type}", isChosen ? "Remove unit" : "Add unit"))
                continue;
            if (isChosen)
                unitsToUse.Remove(type);
            else
                unitsToUse.Add(type, unit);
        }
    }

    void RenderSurvivors()
    {
        Gui.Space(20);
        using (Gui.Row())
        {
            if (Gui.Button("Back"))
            {
                // Back drops the survivors and the units, but a chosen night is kept. In unit mode
                // the player thus returns to a page with nothing selected.
                survivorsToUse.Clear();
                unitsToUse.Clear();
                page = mode == DebugSystems.UnitsSpawnTesting ? Page.Units : Page.Nights;
            }
            Gui.Space(30);
            if (survivorsToUse.Count > 0)
            {
                if (Gui.Button("Remove all survivors from list"))
                    survivorsToUse.Clear();
                if (Gui.Button(mode == DebugSystems.NightTesting ? "Start night!" : "Start Unit testing"))
                {
                    StartTest();
                    // StartTest has reset the wizard, so the rest of this page must not be drawn
                    // with the emptied state.
                    return;
                }
            }
        }
        // A full selection hides the list. With three spots it is gone after the third survivor
        // has been added, and "Remove all survivors from list" brings it back. With no spots it
        // isn't shown at all.
        if (survivorsToUse.Count >= numberOfSurvivorSpotsAvailable)
            return;
        foreach (var survivor in survivorIds)
        {
            var isChosen = survivorsToUse.Contains(survivor);
            if (!ChoiceRow(survivor.value, isChosen ? "Remove Survivor" : "Add Survivor"))
                continue;
            if (isChosen)
                survivorsToUse.Remove(survivor);
            else
                survivorsToUse.Add(survivor);
        }
    }

    /// <summary>
    /// The order matters: spots are freed before Station looks for empty ones, and Reset comes last
    /// because the steps before it still read mode, nightToUse, unitsToUse and survivorsToUse.
    /// </summary>
    void StartTest()
    {
        // From here on the village on the screen is no longer the saved one.
        Singletons.ECS.DioramaContexts.Message.IsIgnoreMessages = true;
        FreeSpots();
        Station(survivorsToUse);
        Singletons.DebugGUI.Close();
        Singletons.MenuService.CloseDebug_PopUp(true);
        // The units are handed over as a copy, because Reset clears unitsToUse at the end of this
        // method.
        if (mode == DebugSystems.NightTesting)
            Singletons.ClientCheats?.StartNightTesting(nightToUse);
        else
            Singletons.ClientCheats?.StartNightTesting(new Dictionary<SubUnitTypes, TemplateId>(unitsToUse));
        Singletons.DebugSystemsProvider.CreateFor(mode);
        Template
            .Load("Templates/Debug/HUD_NightTestMode")
            .Instantiate(SceneObject.Find("ScreenSpace_Menus")?.Transform);
        Reset();
    }

    /// <summary>
    /// Takes every unlocked survivor that has an active entity off duty, whether it was chosen for
    /// the test or not. The assignment is kept on both sides, on the meta entity and on the guard
    /// in the core context, so both are cleared.
    /// </summary>
    static void FreeSpots()
    {
        foreach (var survivor in Meta.GetGroup(MetaMatcher.SurvivorUnlocked).GetEntities())
        {
            if (Core.TryGetEntityWithActiveSurvivor(survivor.id) is not { } guard)
                continue;
            if (survivor.HasAssignedToSurvivorSpot)
                survivor.RemoveAssignedToSurvivorSpot();
            guard.IsAssignedForNight = false;
            // The parent is removed only from a guard that stood in a spot. Any other guard keeps
            // its ChildOf.
            if (!guard.HasStationedInSurvivorSpot)
                continue;
            guard.RemoveStationedInSurvivorSpot();
            if (guard.HasChildOf)
                guard.RemoveChildOf();
        }
    }

    /// <summary>
    /// Puts each chosen survivor that is present in the village into the first empty spot. Those
    /// without a meta entity or an active guard are gathered and requested together in one command
    /// after the loop.
    /// </summary>
    static void Station(List<TemplateId> survivors)
    {
        List<ReplaceSurvivorConfig> absent = [];
        foreach (var template in survivors)
        {
            var survivor = Meta.TryGetEntityWithSurvivorTemplate(template);
            if (survivor is null || Core.TryGetEntityWithActiveSurvivor(survivor.id) is not { } guard)
            {
                absent.Add(new() { survivorId = SurvivorId.Empty, templateId = template });
                continue;
            }
            // No spot is left, so the loop ends. The absent survivors gathered up to here are
            // still requested below.
            if (Singletons.SurvivorSpotService.GetFirstEmptySurvivorSpotOrNull(Core) is not { } spot)
                break;
            guard.ReplaceSurvivorStatus(SurvivorStatusType.Available);
            if (guard.HasOnMission)
                guard.RemoveOnMission();
            // The two sides refer to the spot differently: the meta entity stores its SpotId, the
            // guard the id of the spot's entity. FreeSpots took off the earlier assignments, so
            // these are added and not replaced.
            survivor.AddAssignedToSurvivorSpot(spot.SurvivorSpot.SpotId);
            guard.AddStationedInSurvivorSpot(spot.id);
            guard.ReplaceChildOf(spot.id);
            guard.IsAvailableForNight = guard.IsAssignedForNight = true;
        }
        if (absent.Count > 0)
            Singletons.ECS.Contexts.command.CreateEntity().AddReplaceSurvivorCommand(absent);
    }

    static void Heading(string text)
    {
        // The colour applies to whatever is drawn afterwards, so the previous one is put back.
        var color = Gui.Color;
        Gui.Color = new(0.3f, 1, 0.3f);
        Gui.Label(text, bold: true);
        Gui.Color = color;
    }

    static void Explain(string mode, string instruction, string filterCaption)
    {
        Heading(mode);
        Gui.Space(5);
        Heading(instruction);
        Gui.Space(20);
        Heading(filterCaption);
    }

    /// <summary>
    /// Returns true only in the call in which the button is pressed, so callers change their
    /// selection right there.
    /// </summary>
    static bool ChoiceRow(string name, string button)
    {
        using var row = Gui.Row();
        Heading(name);
        Gui.Space(20);
        return Gui.Button(button);
    }
}
