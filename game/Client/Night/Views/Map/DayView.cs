/*
 * Shows one night of the story and lets the player prepare it. On setup the component views are
 * bound to the night's entity, and then its state decides the rest: the current night shows the
 * player and follows the game time, while a distant one may show another player. A separate
 * listener watches the progress animation, which can send a coin flying from the night just won.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One night on the story's road.</summary>
public sealed class DayView
    : MetaEntityStateView,
        IGameTimeContextStateListener,
        IMaxGameTimeAnyStateListener,
        IGameTimeOffsetAnyStateListener,
        IPlayNightProgressAnimationUniqueStateListener
{
    /// <summary>
    /// Another player appears only beyond this distance from the current night. With the current
    /// night at index 10, those at 7 and 13 stay empty, while 6 and 14 can show one.
    /// </summary>
    const int DaysToOtherPlayers = 3;

    public StarCountComponentViewClass StarCount = new();
    public DayUnlockedComponentViewClass DayUnlocked = new();
    public DayTemplateIdComponentViewClass DayTemplateId = new();
    public DayOfStoryComponentViewClass DayOfStory = new();
    public CurrentDayComponentViewClass CurrentDay = new();
    public DayPlayerComponentViewClass DayPlayer = new();
    public MilestoneComponentViewClass Milestone = new();
    public SpawnableMouldMetaEntityIdView? SpawnablePlayerView;
    public SpawnableMouldMetaEntityIdView? MySpawnablePlayerView;

    /// <summary>How much of the current day has passed.</summary>
    public FloatViews restTimePercentage = new();
    public BoolViews DayFinished = new();

    /// <summary>
    /// Whether a coin flies from the night that has just been won. That happens only during a limited challenge.
    /// </summary>
    public bool SpawnSurvivalCoin;
    public IInteractableUI? SurvivalCoinInteractableUI;
    public BoolViews DayCurrentlyFinished = new();

    [SceneIgnore]
    public bool HasPlayedSurvivalCoin { get; private set; }

    ComponentViewClass<MetaEntityId>[] Components =>
        field ??= [StarCount, DayUnlocked, DayTemplateId, DayOfStory, CurrentDay, DayPlayer, Milestone];

    public void StartNight() =>
        NewAction().AddNightPreparationAction(Meta.GetEntityWithId(RawValue).DayTemplateId.Value);

    /// <summary>
    /// Takes the share of time between the offset and the village's maximum. With an offset of 100,
    /// a maximum of 400 and a time of 250, it is 150 / 300 = 0.5. A missing offset counts as 0, and
    /// a length of zero or less gives 0 instead of a division. Without a game time or a maximum the
    /// old value stays.
    /// </summary>
    public void UpdateRestTime()
    {
        if (!Core.HasGameTime || Core.VillageEntity is not { HasMaxGameTime: true } village)
            return;
        var start = Core.HasGameTimeOffset ? Core.GameTimeOffset.Value : 0;
        var length = village.MaxGameTime.Value.seconds - start;
        restTimePercentage.Value = length > 0 ? (float)(Core.GameTime.Value.seconds - start) / length : 0;
    }

    public void GameTimeChanged(GameTime newValue) => UpdateRestTime();

    public void GameTimeRemoved() { }

    public void MaxGameTimeChanged(CoreEntityId entityId, GameTime newValue) => UpdateRestTime();

    public void MaxGameTimeRemoved(CoreEntityId entityId) { }

    public void GameTimeOffsetChanged(CoreEntityId entityId, int newValue) => UpdateRestTime();

    public void GameTimeOffsetRemoved(CoreEntityId entityId) { }

    /// <summary>
    /// The coin needs a won night, a running challenge that is not completed, and a view that has
    /// not yet sent one.
    /// </summary>
    public void PlayNightProgressAnimationChanged(UIEntityId entityId, bool newTheoreticallyUnnecessary)
    {
        if (
            !SpawnSurvivalCoin
            || HasPlayedSurvivalCoin
            || UI.TryGetEntityWithId(entityId)
                is not { HasNightProgressAnimation: true, NightProgressAnimation: { Won: true } progress }
            || Meta.ActiveLimitedChallengeEntity is not { IsLimitedChallengeCompleted: false }
        )
            return;

        // Each night's view can hear of the same animation, so the index picks out the one that
        // was just played. The flag is set even if there is no source for a coin.
        DayCurrentlyFinished.Value = Meta.GetEntityWithId(RawValue).DayOfStory.Index == progress.LastDayNumber;
        if (!DayCurrentlyFinished.Value || SurvivalCoinInteractableUI is not { } source)
            return;

        Singletons.CollectibleResourceFactory.CreateCollectable(RewardObjectType.DunmarrowCoin, 1, source.Id);
        // Set only once a coin was made, so that further changes of the same animation make no
        // second one.
        HasPlayedSurvivalCoin = true;
    }

    /// <summary>
    /// Both flags fall with the animation, so the next one can send a coin again.
    /// </summary>
    public void PlayNightProgressAnimationRemoved() => DayCurrentlyFinished.Value = HasPlayedSurvivalCoin = false;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        foreach (var component in Components)
            component.SetupListener(identifier, listener);

        var day = Meta.GetEntityWithId(identifier);
        // Read once during setup. An unlocked night counts as finished unless it is the current
        // one.
        DayFinished.Value = day.IsDayUnlocked && !day.IsCurrentDay;
        listener.AddPlayNightProgressAnimationUniqueStateListener(this);
        // Only the current night listens to the three time values, so UpdateRestTime is not called
        // by them for other nights.
        if (day.IsCurrentDay)
        {
            MySpawnablePlayerView?.Setup(Meta.LoadedPlayerEntity?.id ?? default);
            listener.AddGameTimeContextStateListener(this);
            listener.AddMaxGameTimeAnyStateListener(this);
            listener.AddGameTimeOffsetAnyStateListener(this);
        }
        else if (
            day.HasDayPlayer
            && Meta.TryGetEntityWithCurrentDayOfStory(day.DayOfStory.StoryEntityId) is { } current
            && Math.Abs(day.DayOfStory.Index - current.DayOfStory.Index) > DaysToOtherPlayers
        )
        {
            SpawnablePlayerView?.Setup(day.DayPlayer.PlayerEntityId);
        }
    }

    /// <summary>
    /// A view may be set up again for another night, so the coin's flag and both player views must
    /// not carry over.
    /// </summary>
    protected override void CleanUp()
    {
        foreach (var component in Components)
            component.Clear();
        Views.Clear(DayFinished, DayCurrentlyFinished, restTimePercentage);
        HasPlayedSurvivalCoin = false;
        SpawnablePlayerView.TryClear();
        MySpawnablePlayerView.TryClear();
    }
}
