using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The timer over a building at which somebody works, and the buttons that end or resume that work.</summary>
public abstract class BuildingActivityUI : BuildingPanel
{
    /// <summary>The share of the work that is left, from 1 down to 0.</summary>
    public FloatViews progressViews = new();
    public BoolViews runningViews = new();

    [SceneField]
    public StringViews buildingTypeViews => BuildingType;

    protected GameTimeViews TimeLeft { get; } = new();
    protected BoolViews Finished { get; } = new();
    protected BoolViews Paused { get; } = new();

    /// <summary>Whether the player has ended the work, which the simulation is about to do.</summary>
    protected BoolViews FinishClicked { get; } = new();

    protected abstract PausableActivityType Activity { get; }

    /// <summary>Work without a duration is done.</summary>
    public static float ShareLeft(GameTime left, GameTime duration) =>
        duration.seconds > 0 ? Math.Clamp((float)left.seconds / duration.seconds, 0, 1) : 0;

    public virtual void OnRushBuildingClick() => NewAction().AddRushBuildingAction(RawValue);

    public void OnAssignNewSurvivorClick() =>
        NewAction().AddAssignNewSurvivorAction(RawValue, Activity, TimeLeft.Value);

    protected static void AnnounceExperience(CoreEntity building) =>
        NewAction()
            .AddFinishBuildingAction(
                building.HasExperienceGain ? (int)building.ExperienceGain.Value : 0,
                building.HasHeight ? building.Height.Value : 0,
                building.Transform.Value.Position
            );

    /// <summary>Returns the work at a building, or null once it is over.</summary>
    protected abstract Work? WorkAt(CoreEntity building);

    protected abstract void Finish(CoreEntity building);

    protected void FinishOnce()
    {
        if (!FinishClicked.Value && Building is { } building)
            Finish(building);
    }

    protected void Finishes(CoreEntityId building) => FinishClicked.Value |= building == RawValue;

    protected override void Show(CoreEntity building)
    {
        (Shown.Value, isSelectedViews.Value) = (Core.IsDay, building.IsSelected);
        if (WorkAt(building) is not { } work)
        {
            FinishClicked.Value = true;
            return;
        }
        TimeLeft.Value = work.Left ?? work.Duration;
        progressViews.Value = ShareLeft(TimeLeft.Value, work.Duration);
        Paused.Value = work.IsPaused;
        Finished.Value = work is { IsFinished: true, IsPaused: false };
        runningViews.Value = work is { IsFinished: false, IsPaused: false };
    }

    protected override void CleanUp()
    {
        Views.Clear(progressViews, TimeLeft, runningViews, Finished, Paused, FinishClicked);
        base.CleanUp();
    }

    protected readonly record struct Work(GameTime Duration, GameTime? Left, bool IsFinished, bool IsPaused);
}
