/*
 * Feeds the day's bar with its limits, the time left, the share of the day that has passed, and
 * the flags of menus and states around it. The game time, the day's limit and its offset arrive
 * through separate listeners. Each stores its value first and then calls ShowProgress, which works
 * out the combined views from what is stored, so the order of arrival does not matter. Skip
 * commands only fire triggers, for effects that play once.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The texts and numbers of the day's bar.</summary>
public sealed class TimeBarUIBehaviour
    : UIListenerBaseBehaviour,
        IGameTimeContextStateListener,
        IFreezeTimeContextStateListener,
        IDateContextStateListener,
        IMaxGameTimeAnyStateListener,
        IGameTimeOffsetAnyStateListener,
        IEveningAnyStateListener,
        ISkipTimeCommandGroupEventListener,
        ISkipTimeByAdCommandGroupEventListener,
        ISkipTimeByEnergyCommandGroupEventListener,
        IBaseEditorMenuContextStateListener,
        IDynamicTutorialMenuContextStateListener
{
    public FloatViews secondsViews = new();
    public StringViews restTimeViews = new();
    public GameTimeViews remainingViews = new();
    public FloatViews maxSecondsViews = new();
    public FloatViews minSecondsViews = new();
    public FloatViews originalSecondsViews = new();
    public FloatViews restTimePercentage = new();
    public BoolViews freezeTimeViews = new();
    public BoolViews IsEvening = new();
    public BoolViews baseEditorOpen = new();
    public BoolViews DynamicTutorialOpen = new();
    public TriggerViews skippedTimeViews = new();
    public TriggerViews skippedTimeByAdViews = new();
    public StringViews mainCategory = new();

    GameTime currentGameTime;
    GameTime maxGameTime;

    /// <summary>
    /// Made from the stored times and not from a view, so a caller gets the text even when no view
    /// shows it.
    /// </summary>
    [SceneIgnore]
    public string GetCurrentDisplayTime() =>
        Singletons.GameTimeService.CalculateDisplayTimeString(currentGameTime.seconds, maxGameTime.seconds);

    public void GameTimeChanged(GameTime newValue)
    {
        currentGameTime = newValue;
        secondsViews.Value = newValue.seconds;
        ShowProgress();
    }

    public void GameTimeRemoved() { }

    public void DateChanged(int newDay) { }

    public void DateRemoved() { }

    public void MaxGameTimeChanged(CoreEntityId entityId, GameTime newValue)
    {
        // The field keeps the limit as a GameTime for the sums in ShowProgress, and the view gets
        // the plain seconds.
        maxGameTime = newValue;
        maxSecondsViews.Value = newValue.seconds;
        ShowProgress();
    }

    public void MaxGameTimeRemoved(CoreEntityId entityId)
    {
        maxGameTime = GameTime.Zero;
        // The evening flag goes together with the day's limit.
        Views.Clear(maxSecondsViews, IsEvening);
    }

    public void GameTimeOffsetChanged(CoreEntityId entityId, int newValue)
    {
        // The offset is where the day starts on the scale. It has no field of its own:
        // ShowProgress reads it back from this view.
        minSecondsViews.Value = newValue;
        ShowProgress();
    }

    public void GameTimeOffsetRemoved(CoreEntityId entityId) => minSecondsViews.Clear();

    public void IsFreezeTimeChanged(bool newValue) => freezeTimeViews.Value = newValue;

    public void IsEveningChanged(CoreEntityId entityId, bool newValue) => IsEvening.Value = newValue;

    public void IsBaseEditorMenuChanged(bool newValue) => baseEditorOpen.Value = newValue;

    /// <summary>
    /// Of all these values only the main category is shown, as the name of its enum value. That the
    /// component is there means the menu is open.
    /// </summary>
    public void DynamicTutorialMenuChanged(
        DynamicTutorialMainCategory newMainCategory,
        TutorialSubCategory[] newSubCategories,
        TemplateId newSuggestedBuilding,
        TemplateId newSuggestedSurvivor,
        TemplateId newSuggestedWeapon,
        CoreEntity newSuggestedGatherableEntity,
        CoreEntity newSuggestedUpgradableSurvivor,
        ActionEntityId newActionEntityId,
        bool newConstructionOrUpgradeFinished,
        bool newMissionsFinished,
        bool newMissionsAvailable
    ) => (DynamicTutorialOpen.Value, mainCategory.Value) = (true, newMainCategory.ToString());

    public void DynamicTutorialMenuRemoved() => DynamicTutorialOpen.Value = false;

    /// <summary>
    /// Only the arrival of the command fires the trigger. Its removal is left without effect, so
    /// one skip does not play twice.
    /// </summary>
    public void SkipTimeCommandAdded(CommandEntityId entityId, SkipTimeCommandComponent component) =>
        skippedTimeViews.Trigger();

    public void SkipTimeCommandRemoved(CommandEntityId entityId, SkipTimeCommandComponent component) { }

    /// <summary>
    /// A skip paid with energy fires the same trigger as a plain one, while a skip by ad has its
    /// own.
    /// </summary>
    public void SkipTimeByEnergyCommandAdded(CommandEntityId entityId, SkipTimeByEnergyCommandComponent component) =>
        skippedTimeViews.Trigger();

    public void SkipTimeByEnergyCommandRemoved(CommandEntityId entityId, SkipTimeByEnergyCommandComponent component) { }

    public void SkipTimeByAdCommandAdded(CommandEntityId entityId, SkipTimeByAdCommandComponent component) =>
        skippedTimeByAdViews.Trigger();

    public void SkipTimeByAdCommandRemoved(CommandEntityId entityId, SkipTimeByAdCommandComponent component) { }

    protected override void BeforeInitialize() =>
        Views.Clear(
            secondsViews,
            restTimeViews,
            remainingViews,
            maxSecondsViews,
            minSecondsViews,
            originalSecondsViews,
            restTimePercentage,
            freezeTimeViews,
            IsEvening,
            baseEditorOpen
        );

    /// <summary>
    /// Listeners of three kinds are added here: for values of a context, for a component on any
    /// entity, and for groups of commands.
    /// </summary>
    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddGameTimeContextStateListener(this);
        listener.AddFreezeTimeContextStateListener(this);
        listener.AddDateContextStateListener(this);
        listener.AddSkipTimeCommandGroupEventListener(this);
        listener.AddSkipTimeByAdCommandGroupEventListener(this);
        listener.AddMaxGameTimeAnyStateListener(this);
        listener.AddGameTimeOffsetAnyStateListener(this);
        listener.AddEveningAnyStateListener(this);
        listener.AddSkipTimeByEnergyCommandGroupEventListener(this);
        listener.AddBaseEditorMenuContextStateListener(this);
        listener.AddDynamicTutorialMenuContextStateListener(this);
    }

    void ShowProgress()
    {
        // The start comes from a float view, so the length is a float too and the division below
        // keeps its fraction.
        var (start, length) = (minSecondsViews.Value, maxGameTime.seconds - minSecondsViews.Value);
        // Despite the name, this is the share that has passed. With a start of 1000, a limit of
        // 1600 and the time at 1150, it is 150 / 600 = 0.25. A length of zero or less, as before
        // the limit is known, gives 0 and avoids the division.
        restTimePercentage.Value = length > 0 ? (currentGameTime.seconds - start) / length : 0;
        // Past the limit nothing remains: at 1650 with a limit of 1600 this is zero, not -50.
        remainingViews.Value = GameTime.Max(maxGameTime - currentGameTime, GameTime.Zero);
        // This runs at each change of the game time, so the text is only built when a view is
        // there to show it.
        if (restTimeViews.Views.Count > 0)
            restTimeViews.Value = GetCurrentDisplayTime();
    }
}
