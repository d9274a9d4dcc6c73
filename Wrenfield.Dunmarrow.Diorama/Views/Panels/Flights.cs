/*
 * Flies reward icons from one control to another. CollectableUIView reacts to entities that have a
 * from-to pair, CollectableEntityStateView passes the kind and amount to its FlightView, and that
 * one animates the icons. Carry chooses pictures, sound and icon count; FromToAnimateChanged fixes
 * the path and restarts the clock; OnUpdate then moves and lands icons until Arrived fires.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using Pixel = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes a view for each reward that is on its way to a counter.</summary>
public sealed class CollectableUIView : AnyEntityStateViewBase<UIEntityId>, IFromToAnimateAnyStateListener
{
    public void FromToAnimateChanged(UIEntityId entityId, ButtonEntityId newFrom, ButtonEntityId newTo)
    {
        // The resource info has to be on the entity already, because this class doesn't listen for
        // it. Other animated entities are passed over.
        if (UI.TryGetEntityWithId(entityId) is { HasCollectableResourceInfo: true })
            ComponentChanged(entityId);
    }

    public void FromToAnimateRemoved(UIEntityId entityId) => ComponentRemoved(entityId);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddFromToAnimateAnyStateListener(this);
}

public sealed class CollectableEntityStateView : UIEntityStateView, ICollectableResourceInfoStateListener
{
    public IntViews AmountViews = new();
    public EnumViews TypeViews = new();
    public FlightView? FromToView;

    public void ReturnEntity() => UI.TryGetEntityWithId(RawValue)?.IsDestroy = true;

    public void CollectableResourceInfoChanged(RewardObjectType newType, int newAmount, Vector2 newWorldPosition)
    {
        (AmountViews.Value, TypeViews.Value) = (newAmount, newType);
        FromToView?.Carry(newType, newAmount);
    }

    public void CollectableResourceInfoRemoved() => Views.Clear(AmountViews, TypeViews);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddCollectableResourceInfoStateListener(identifier, this);
        FromToView?.RawValue = identifier;
    }

    protected override void CleanUp()
    {
        CollectableResourceInfoRemoved();
        FromToView.TryClear();
    }
}

/// <summary>A handful of icons that jump out of one control and fly to another in an arc, one after the other.</summary>
public sealed class FlightView : UIEntityStateView, IFromToAnimateStateListener
{
    const float JumpSeconds = 0.25f;
    const float ArcSeconds = 0.7f;
    const float SecondsApart = 0.06f;
    const float JumpDistance = 44;

    /// <summary>The first one leads, and may carry a label.</summary>
    public List<Image> icons = [];

    /// <summary>
    /// Also the switch for the animation: while it is null, OnUpdate does nothing.
    /// </summary>
    IInteractableUI? target;
    Pixel start;
    Pixel end;
    string sound = "";
    float seconds;
    float firstAngle;
    /// <summary>
    /// Grows with the square root of the amount, limited by the amount and the number of icons.
    /// With five icons, an amount of 1 gives 1, 10 gives 4 and 100 gives 5.
    /// </summary>
    int count;
    /// <summary>
    /// Icons land in list order, so this is also the index of the next one to land.
    /// </summary>
    int landed;

    public SceneEvent Arrived { get; } = new();

    [SceneIgnore]
    public void Carry(RewardObjectType type, int amount)
    {
        // The name goes into both the icon path and the sound. Experience takes its own sprite but
        // still uses the name for its sound.
        var name = type switch
        {
            RewardObjectType.PlayerXP => "experience",
            RewardObjectType.Gems => "gem",
            RewardObjectType.WeaponParts => "weaponParts",
            RewardObjectType.DunmarrowCoin => "gold",
            _ => type.ToString().ToLowerInvariant(),
        };
        var isExperience = type == RewardObjectType.PlayerXP;
        var sprite = Sprites.Get(isExperience ? "ui/sign/star" : $"icon/{name}");
        foreach (var icon in icons)
            (icon.Sprite, icon.Color) = (sprite, isExperience ? new Color(0.45f, 0.78f, 1) : Color.White);

        // Kinds that leave one place together jump in different directions.
        firstAngle = isExperience ? MathF.PI * 0.9f : MathF.PI * 0.1f + (int)type % 3 * 0.6f;
        (sound, count) = (
            $"sfx_collect_{name}",
            Math.Clamp(1 + (int)MathF.Sqrt(amount), 1, Math.Min(amount, icons.Count))
        );
    }

    public void FromToAnimateChanged(ButtonEntityId newFrom, ButtonEntityId newTo)
    {
        target = ControlOf(newTo);
        // Without both controls there is no path, so Arrived fires at once and the flight counts
        // as over.
        if (target is null || ControlOf(newFrom) is not { } source)
        {
            target = null;
            Arrived.Invoke();
            return;
        }
        (start, end, seconds, landed) = (PixelOf(source), PixelOf(target), 0, 0);
        Move();
    }

    public void FromToAnimateRemoved() { }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddFromToAnimateStateListener(identifier, this);

    protected override void CleanUp()
    {
        target = null;
        foreach (var icon in icons)
            Alive(icon)?.SceneObject.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (target is null)
            return;

        seconds += Time.UnscaledDelta;
        // Follows a counter that moves during the flight. Once the control is destroyed, the icons
        // go on to its last known place.
        if (!target.IsDestroyed)
            end = PixelOf(target);
        Move();
        // Icon 0 lands after 0.95 seconds, icon 1 after 1.01. A loop is used because one long
        // frame can cover several landings.
        while (landed < count && seconds >= JumpSeconds + ArcSeconds + landed * SecondsApart)
            Land();
    }

    static IInteractableUI? ControlOf(ButtonEntityId id) =>
        DioramaContexts.SharedInstance.Button.TryGetEntityWithId(id) is { HasInteractableUI: true } entity
            ? entity.InteractableUI.InteractableUI
            : null;

    /// <summary>
    /// A control without a canvas lies in the world and is projected by the main camera. Otherwise
    /// its position is taken as pixels already.
    /// </summary>
    static Pixel PixelOf(IInteractableUI control) =>
        control.Canvas is null && Camera.Main is { } camera
            ? camera.ToScreen(control.WorldPosition)
            : new(control.WorldPosition.X, control.WorldPosition.Y);

    void Move()
    {
        var unit = Transform.LossyScale.Y;
        for (var i = 0; i < count; i++)
        {
            var jump = Ease.OutBack.Apply(Math.Min(1, seconds / JumpSeconds));
            // The jump is shared by the icons, but each starts its arc 0.06 seconds after the one
            // before.
            var arc = Ease.InOutQuad.Apply(Math.Clamp((seconds - JumpSeconds - i * SecondsApart) / ArcSeconds, 0, 1));
            // Steps of 2.4 radians, about 137 degrees, scatter neighbouring icons around the
            // start.
            var (sin, cos) = MathF.SinCos(firstAngle + i * 2.4f);
            var from = start + new Pixel(cos, sin + 0.6f) * (JumpDistance * unit * jump * (i == 0 ? 1.2f : 0.7f));
            // The control point lies most of the way across but little of the way up or down, so
            // the path runs sideways first and then turns towards the target.
            var bend = new Pixel(float.Lerp(from.X, end.X, 0.85f), float.Lerp(from.Y, end.Y, 0.15f));
            // Lerping between two lerps gives a quadratic Bézier curve from the jump's end to the
            // target.
            var at = Pixel.Lerp(Pixel.Lerp(from, bend, arc), Pixel.Lerp(bend, end, arc), arc);
            icons[i].SceneObject.SetActive(arc < 1);
            icons[i].Transform.Position = new(at, 0);
            icons[i].Transform.LocalScale = new(float.Lerp(0.3f, 1, jump) - 0.2f * arc);
        }
    }

    void Land()
    {
        // Sound and counter pop belong to the first landing, so a handful of icons doesn't repeat
        // them.
        if (landed++ == 0)
        {
            Audio.Play(sound);
            if (target is DioramaBehaviour { IsDestroyed: false, Transform.Parent: { } counter })
                counter.SceneObject.GetOrAdd<TriggerViewPop>().Trigger();
        }
        if (landed == count)
            Arrived.Invoke();
    }
}
