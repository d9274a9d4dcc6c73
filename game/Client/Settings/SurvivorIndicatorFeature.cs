/*
 * Decides which survivors and quests count as new, and keeps the number on the survivor badge.
 * NewMarkers holds the matchers, the key under which a thing is stored as seen, and the two steps
 * that both badges use: mark it unless seen, and note it as seen. For survivors, the starting ones
 * are stored as seen first, later ones are marked when they become owned, and opening their info
 * or selecting their card clears the marker. The system for the starting survivors stands before
 * the marking one in the list, because marking reads the keys that it writes.
 */
namespace Wrenfield.Dunmarrow.Diorama.Settings;

/// <summary>A survivor or quest is marked as new until a player setting says that it was seen.</summary>
static class NewMarkers
{
    public static IMatcher<MetaEntity> OwnedSurvivors =>
        MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked);
    public static IMatcher<MetaEntity> NewSurvivors =>
        MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.NewIndicator);
    public static IMatcher<MetaEntity> NewQuests => MetaMatcher.AllOf(MetaMatcher.Quest, MetaMatcher.NewIndicator);

    /// <summary>
    /// The quests whose reward waits to be claimed. The quest of the day stays in its place after the claim, so claimed
    /// quests are left out.
    /// </summary>
    public static IMatcher<MetaEntity> CompletedQuests =>
        MetaMatcher.AllOf(MetaMatcher.Quest, MetaMatcher.QuestCompleted).NoneOf(MetaMatcher.QuestCollected);

    /// <summary>
    /// Quests are known by quest id and survivors by template id, so a quest with id 7 gives
    /// "Seen_Indicator_Quest_7". The text is saved with the player's settings: changing its form
    /// would make everything seen look new again. An entity without a quest must have a survivor
    /// template.
    /// </summary>
    public static string SeenKeyOf(MetaEntity thing) =>
        thing.HasQuest
            ? $"Seen_Indicator_Quest_{thing.Quest.QuestId.value}"
            : $"Seen_Indicator_{thing.SurvivorTemplate.TemplateId.value}";

    public static void MarkUnlessSeen(this IPlayerSettingsService settings, MetaEntity thing)
    {
        // The "is var key" part always matches and only names the key. The marker carries the key,
        // so NoteSeen can store the same one without building it again.
        if (SeenKeyOf(thing) is var key && !settings.Get(key, false))
            thing.ReplaceNewIndicator(key);
    }

    public static void NoteSeen(this IPlayerSettingsService settings, MetaEntity? thing)
    {
        // Takes null as well as unmarked entities, so callers can pass the result of a lookup
        // directly, and a thing already seen causes no second write.
        if (thing is not { HasNewIndicator: true })
            return;

        // The key is read from the marker, so this has to come before the marker is removed.
        settings.Change(thing.NewIndicator.Key, true);
        thing.RemoveNewIndicator();
    }
}

[Children(
    typeof(SeeStartingSurvivorsSystem),
    typeof(SetNewSurvivorIndicatorSystem),
    typeof(RemoveNewSurvivorIndicatorSystem),
    typeof(UpdateNewSurvivorIndicatorSystem)
)]
public sealed partial class SurvivorIndicatorFeature : Feature;

/// <summary>
/// Marks the survivors that an account has at its first start as seen, since they are not news. They arrive a tick
/// after the settings.
/// </summary>
public sealed class SeeStartingSurvivorsSystem(
    PlayerSettingContext context,
    MetaContext meta,
    IPlayerSettingsService settings
)
    : ChangeSystem(
        context.CreateCollector(PlayerSettingMatcher.PlayerSettingsLoaded.Added()),
        meta.CreateCollector(NewMarkers.OwnedSurvivors.Added())
    )
{
    const string DoneKey = "New_Survivor_Indicator_Initialized_2";

    protected override void ExecuteOnce()
    {
        var owned = meta.GetGroup(NewMarkers.OwnedSurvivors);
        // Either the settings or the survivors may arrive first; the run that finds both goes on.
        // The stored key then stops every later run, so survivors gained afterwards are still
        // marked as new.
        if (!context.IsPlayerSettingsLoaded || owned.count == 0 || settings.Has(DoneKey, PlayerSettingsValueType.Bool))
            return;

        settings.Change(DoneKey, true);
        foreach (var survivor in owned)
            settings.Change(NewMarkers.SeenKeyOf(survivor), true);
    }
}

public sealed class SetNewSurvivorIndicatorSystem(MetaContext meta, IPlayerSettingsService settings)
    : MetaAddedSystem(meta, NewMarkers.OwnedSurvivors)
{
    protected override void ExecuteOnEach(MetaEntity entity) => settings.MarkUnlessSeen(entity);
}

public sealed class RemoveNewSurvivorIndicatorSystem(UIContext ui, MetaContext meta, IPlayerSettingsService settings)
    : ChangeSystem(ui.CreateCollector(UIMatcher.SurvivorInfoMenu.Added()), ui.CreateCollector(SelectedCards.Added()))
{
    static IMatcher<UIEntity> SelectedCards => UIMatcher.AllOf(UIMatcher.Selected, UIMatcher.DragDroppableMetaInfo);

    protected override void ExecuteOnce()
    {
        // An open info menu decides alone: only its survivor is noted as seen, and selected cards
        // are left for a run without the menu.
        if (ui.HasSurvivorInfoMenu)
        {
            settings.NoteSeen(meta.TryGetEntityWithId(ui.SurvivorInfoMenu.survivorEntityId));
            return;
        }
        foreach (var card in ui.GetGroup(SelectedCards))
            settings.NoteSeen(meta.TryGetEntityWithId(card.DragDroppableMetaInfo.MetaEntityId));
    }
}

public sealed class UpdateNewSurvivorIndicatorSystem(MetaContext meta, PlayerSettingContext settings)
    : ChangeSystem(meta.CreateCollector(NewMarkers.NewSurvivors.AddedOrRemoved()))
{
    protected override void ExecuteOnce()
    {
        // Matches only above zero and names the count for that branch; at zero the component is
        // removed instead of being set to 0.
        if (meta.GetGroup(NewMarkers.NewSurvivors).count is > 0 and var count)
            settings.ReplaceNewSurvivorIndicator(count);
        else if (settings.HasNewSurvivorIndicator)
            settings.RemoveNewSurvivorIndicator();
    }
}
