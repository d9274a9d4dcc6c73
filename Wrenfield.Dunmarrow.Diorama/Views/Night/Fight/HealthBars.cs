/*
 * HealthBarsUI decides which entities get a bar, and HealthBarUI fills one bar from the health,
 * maximum and display type of its entity. The group adds or drops bars when its listener reports
 * entities, by way of the matcher and Filter. In a bar, each change is stored first and then
 * ShowShare works out the fill and the visibility from all stored values together.
 * FloatViewHealthTone picks the fill's sprite from a share.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A bar over everything that is hurt.</summary>
public sealed class HealthBarsUI
    : CoreEntityGroupStateView<HealthBarUI>,
        IHealthBarWithNotFullHealthAddedOrRemovedEventListener
{
    public string buildingAssetPath = "Moulds/DunmarrowEngineMoulds/PoolResources/UI/HealthBarBuildingUI.mould";

    public HealthBarsUI() => objectUiAssetId = "Moulds/DunmarrowEngineMoulds/PoolResources/UI/HealthBarUI.mould";

    public void HealthBarWithNotFullHealthAddedOrRemoved(ICollection<CoreEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() =>
        CoreMatcher.AllOf(CoreMatcher.HealthBar, CoreMatcher.Health, CoreMatcher.MaxHealth);

    /// <summary>
    /// Health must be strictly below the maximum: 99 of 100 passes, 100 of 100 does not. The Has
    /// checks come first because the values are read right after them.
    /// </summary>
    protected override bool Filter(CoreEntityId entity) =>
        GetEntity(entity) is { HasHealthBar: true, HasHealth: true, HasMaxHealth: true } hurt
        && hurt.Health.Value < hurt.MaxHealth.Value;

    /// <summary>
    /// Buildings use their own mould. Everything else falls back to the base, which works with the
    /// objectUiAssetId set in the constructor.
    /// </summary>
    protected override AssetPath GetAssetPath(CoreEntityId entity) =>
        GetEntity(entity)!.IsBuilding ? AssetPath.FromPath(buildingAssetPath) : base.GetAssetPath(entity);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<IHealthBarWithNotFullHealthAddedOrRemovedEventListener>(this);
}

public sealed class HealthBarUI
    : CoreEntityStateView,
        IHealthBarStateListener,
        IHealthStateListener,
        IMaxHealthStateListener
{
    public BoardPin pin = null!;
    public BoolViews isShownViews = new();
    public BoolViews hasFullHealthViews = new();
    public FloatViews maxHealthViews = new();
    public FloatViews currentHealthViews = new();
    public FloatViews shareViews = new();
    public TriggerViews damageTakenViews = new();

    HealthBarDisplayType displayType;

    public void HealthBarChanged(HealthBarDisplayType newDisplayType, Vector2 newOffset)
    {
        displayType = newDisplayType;

        // The offset lies along the board, and is meant to look like a height.
        pin.above = BoardSpace.ToWorld(newOffset).Y / BoardSpace.Rise(1);
        ShowShare();
    }

    public void HealthBarRemoved() { }

    public void HealthChanged(float newValue)
    {
        // Compared before the new value is stored, or no loss could be seen. Healing and an equal
        // value trigger nothing.
        if (newValue < currentHealthViews.Value)
            damageTakenViews.Trigger();
        currentHealthViews.Value = newValue;
        ShowShare();
    }

    public void HealthRemoved() { }

    public void MaxHealthChanged(float newValue)
    {
        maxHealthViews.Value = newValue;
        ShowShare();
    }

    public void MaxHealthRemoved() { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddHealthBarStateListener(identifier, this);
        listener.AddMaxHealthStateListener(identifier, this);
        listener.AddHealthStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        Views.Clear(maxHealthViews, currentHealthViews, shareViews, isShownViews);
    }

    /// <summary>
    /// With 30 of 120 the share is 0.25. Health at or above the maximum counts as full and gives 1
    /// without dividing, which also covers 0 of 0.
    /// </summary>
    void ShowShare()
    {
        var isFull = currentHealthViews.Value >= maxHealthViews.Value;
        hasFullHealthViews.Value = isFull;
        shareViews.Value = isFull ? 1 : currentHealthViews.Value / maxHealthViews.Value;

        // An empty bar over a body or a ruin tells nothing.
        isShownViews.Value =
            currentHealthViews.Value > 0
            && displayType != HealthBarDisplayType.Never
            && (displayType == HealthBarDisplayType.Always || !isFull);
    }
}

/// <summary>Turns the fill of a bar from green over orange to red as it empties.</summary>
public sealed class FloatViewHealthTone : FloatView
{
    public Image Fill
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() =>
        Fill.Sprite = Sprites.Get(
            Value switch
            {
                > 0.5f => "ui/bar/green",
                > 0.25f => "ui/bar/orange",
                _ => "ui/bar/red",
            }
        );
}
