/*
 * Mirrors the health, maximum health and place of one entity in a bar, and decides whether the bar
 * is seen. The listener callbacks each store their part and then work out what depends on it. A
 * change of health or maximum runs UpdateHasMaxHealth and then ScaleBar, which reads the result.
 * Hiding sets the scale to zero and leaves the object active, so the callbacks go on.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class HealthBarUI
    : CoreEntityStateView,
        IHealthBarStateListener,
        IHealthStateListener,
        IMaxHealthStateListener,
        ITransformStateListener
{
    /// <summary>In cells of the board.</summary>
    public Vector2Views positionViews = new();
    public BoolViews hasFullHealthViews = new();
    public FloatViews maxHealthViews = new();
    public FloatViews currentHealthViews = new();
    public TriggerViews damageTakenViews = new();
    public FloatViews shareViews = new();
    public BoolViews isAliveViews = new();

    /// <summary>Its scale while it is shown. The usual one suits a canvas that lies in the world.</summary>
    public float shownScale = 0.01f;

    /// <summary>
    /// Place and offset arrive in separate callbacks, so both are kept and either one can renew the
    /// sum.
    /// </summary>
    Vector2 position;
    Vector2 offset;
    HealthBarDisplayType displayType;

    public void HealthBarChanged(HealthBarDisplayType newDisplayType, Vector2 newOffset)
    {
        (displayType, offset) = (newDisplayType, newOffset);
        positionViews.Value = (position + offset).Convert();
    }

    public void HealthBarRemoved() { }

    public void HealthChanged(float newValue)
    {
        // Has to be worked out before the next line overwrites the old health in the view.
        var isHurt = newValue < currentHealthViews.Value;
        (currentHealthViews.Value, isAliveViews.Value) = (newValue, newValue > 0);
        if (isHurt)
            damageTakenViews.Trigger();
        UpdateHasMaxHealth();
        ScaleBar();
    }

    public void HealthRemoved() { }

    public void MaxHealthChanged(float newValue)
    {
        maxHealthViews.Value = newValue;
        UpdateHasMaxHealth();
        ScaleBar();
    }

    public void MaxHealthRemoved() { }

    public void TransformChanged(Transform2D newValue) =>
        positionViews.Value = ((position = newValue.Position) + offset).Convert();

    public void TransformRemoved() => positionViews.Value = default;

    /// <summary>
    /// Health of 30 with a maximum of 40 gives a share of 0.75. Health of 50 counts as full and its
    /// share stops at 1. With a maximum of zero the share keeps its last value, which avoids the
    /// division.
    /// </summary>
    public void UpdateHasMaxHealth()
    {
        var (health, most) = (currentHealthViews.Value, maxHealthViews.Value);
        hasFullHealthViews.Value = health >= most;
        if (most > 0)
            shareViews.Value = Math.Min(1, health / most);
    }

    public void ScaleBar()
    {
        // A display type outside the enum leaves the scale as it is.
        if (!Enum.IsDefined(displayType))
            return;

        // Always and Never decide by themselves. Any other defined type shows the bar only while
        // health is below the maximum.
        var isShown =
            displayType == HealthBarDisplayType.Always
            || (displayType != HealthBarDisplayType.Never && !hasFullHealthViews.Value);
        Transform.LocalScale = new(isShown ? shownScale : 0);
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceHealthBarStateListener(identifier, this);
        listener.ReplaceHealthStateListener(identifier, this);
        listener.ReplaceMaxHealthStateListener(identifier, this);
        listener.ReplaceTransformStateListener(identifier, this);
    }

    /// <summary>
    /// The bar counts as full until new values arrive. The display type and the offset stay until
    /// the next HealthBarChanged.
    /// </summary>
    protected override void CleanUp()
    {
        base.CleanUp();
        (position, hasFullHealthViews.Value) = (default, true);
        Views.Clear(positionViews, maxHealthViews, currentHealthViews, shareViews, isAliveViews);
    }
}
